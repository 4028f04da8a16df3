#pragma once

#include "runtime/animation/Animator.h"

namespace Pelzo::Games {

enum class BetUpAnimationStates { Play, Loop, Stop };

/// The invitation to raise the bet. Its animator has a state for each of the clips, named after it.
class BigActionJackpotBetUpMessage : public Component {
 public:
  static void Describe(Description<BigActionJackpotBetUpMessage>& d);

  /// Plays the intro, the loop or the outro, and gives its length: 0 when there is none.
  float SetState(BetUpAnimationStates state);
  /// Poses it as it is before its intro.
  void Hide();

 protected:
  void WakeStep() override { Hide(); }

 private:
  Ref<Animator> animator;
  AssetRef<Clip> introClip;
  AssetRef<Clip> loopClip;
  AssetRef<Clip> outroClip;
};

}  // namespace Pelzo::Games
