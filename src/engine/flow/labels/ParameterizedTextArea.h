#pragma once

#include "runtime/core/Object.h"
#include "runtime/text/ITextSink.h"

namespace Pelzo::Games {

/// Fills the label on its object, whose first text is the pattern: "{0} GAMES", or "{0:n0}" for a number in some form.
class ParameterizedTextArea : public Component {
 public:
  void SetText(const std::vector<std::string>& values);

 private:
  Ref<ITextSink> textArea;
  std::string originalText;
};

}  // namespace Pelzo::Games
