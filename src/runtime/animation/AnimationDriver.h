#pragma once

#include "runtime/content/IChecked.h"
#include "runtime/core/Component.h"
#include "runtime/core/Roster.h"

namespace Pelzo {

/// What clip players and animators share: while enabled, they are advanced in the frame's animation phase, and the
/// content build checks that the tracks and events of their clips lead somewhere.
class AnimationDriver : public Component, public IChecked {
 public:
  /// Moves on by so many seconds, at once. Zero shows the pose and makes the calls that lie at the start.
  virtual void Advance(float seconds) = 0;

 protected:
  /// Unlike `IsActiveAndEnabled`, this already holds in the wake and enable steps of the components before this one.
  bool CanRun() const;
  /// Call it when something starts. If this frame's turn is over, the first pose is still shown before drawing.
  void AskForFirstPose();

  void EnableStep() override;
  void DisableStep() override;

 private:
  class Conductor;

  int place = Roster<AnimationDriver>::NoPlace;
};

}  // namespace Pelzo
