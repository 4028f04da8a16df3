#pragma once

#include <optional>

#include "toolkit/buttons/SkinnableButton.h"

namespace Pelzo {

/// The button of a canvas, drawn by an `Image`. A game may lend it a skin of its own.
class ImageButton : public SkinnableButton {
 public:
  /// Draws a custom skin at once; without one, the default again.
  virtual void SetSkin(std::optional<ButtonSkin> skin);
  bool HasCustomSkin() const { return hasCustomSkin; }

 private:
  bool hasCustomSkin = false;
};

}  // namespace Pelzo
