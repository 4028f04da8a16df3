#pragma once

#include "runtime/core/Component.h"
#include "runtime/drawing/Image.h"

namespace Pelzo {

/// Fills an image from 0 to 1, at once or over time. The latest call always wins.
class ProgressBar : public Component {
 public:
  static void Describe(Description<ProgressBar>& d);

  /// Towards a lower value it fills from empty, as after a new level. While it is inactive the duration counts for 0.
  void SetBarProgress(float percent, float duration = 0);

 protected:
  /// Jumps to where it was going, as nothing would take the move up again.
  void DisableStep() override;

 private:
  Ref<Image> progressBar;

  std::optional<float> goal;
  RoutineHandle filling;
};

}  // namespace Pelzo
