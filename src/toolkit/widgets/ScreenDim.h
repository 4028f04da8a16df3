#pragma once

#include "toolkit/panels/ReversableAnimatedComponent.h"

namespace Pelzo {

/// Darkens the screen behind a popup or dialog, and keeps the pointer from all that lies there.
class ScreenDim : public ReversableAnimatedComponent {
 protected:
  /// Fits a box collider on its object to its rectangle.
  void StartStep() override;
};

}  // namespace Pelzo
