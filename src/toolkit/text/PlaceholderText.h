#pragma once

#include "runtime/core/Component.h"
#include "runtime/text/ITextSink.h"

namespace Pelzo {

/// Shows a value within a sentence from the content, such as "Win %DT%\ncoins!".
class PlaceholderText : public Component {
 public:
  static void Describe(Description<PlaceholderText>& d);

  Ref<ITextSink> textfield;
  /// A backslash and an "n" stand for a line break.
  std::string initialText;

  /// Does nothing without a field or a sentence.
  void SetText(std::string_view value);
};

}  // namespace Pelzo
