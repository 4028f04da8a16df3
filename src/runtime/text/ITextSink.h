#pragma once

#include <string>
#include <string_view>

#include "runtime/base/Maths.h"

namespace Pelzo {

/// Whatever shows a text: a label or a glyph field. A `Ref<ITextSink>` leaves the choice to the content.
class ITextSink {
 public:
  virtual ~ITextSink() = default;

  /// The text as it was set, tags included.
  virtual const std::string& Text() const = 0;
  virtual void SetText(std::string_view text) = 0;

  virtual Color GetColor() const = 0;
  virtual void SetColor(Color color) = 0;
};

}  // namespace Pelzo
