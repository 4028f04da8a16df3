#pragma once

#include "toolkit/panels/ReversableAnimatedComponent.h"

namespace Pelzo {

/// Darkens the screen behind a popup or dialog, and keeps the pointer from all that lies there.
class ScreenDim : public ReversableAnimatedComponent {
 public:
  /// Does nothing when it is that way already, or getting there.
  void SetShown(bool shown);

 protected:
  /// Fits a box collider on its object to its rectangle.
  void StartStep() override;
};

}  // namespace Pelzo
