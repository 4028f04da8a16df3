#pragma once

#include "bonuses/nudge/NudgeReelController.h"
#include "engine/flow/audio/GameLayerAudioPlayer.h"
#include "engine/flow/contract/FlowStep.h"
#include "engine/slot/wins/ISymbolAnimationController.h"

namespace Pelzo::Games {

/// Slides the reels from where they landed to their final stops. It belongs ahead of all that shows a win.
class DelayedReelNudge : public FlowStep {
 public:
  static void Describe(Description<DelayedReelNudge>& d);

 protected:
  void WakeStep() override { nudgeAudio.Load(); }
  void Perform() override { FinishAtEndStateAfter(Nudge()); }
  void Interrupt() override;

 private:
  Routine Nudge();
  /// Gives the length of the longest clip.
  float PlaySymbolAnimations();
  /// Says whether any reel had a way to go.
  bool PlayNudge();

  bool waitForSound = false;
  bool waitForSymbolAnimation = false;
  /// These two cut off what still plays when the step ends.
  bool slamAudio = false;
  bool slamSymbolAnimation = false;
  /// 1 is the speed of a spin.
  float nudgeSpeed = 0.25f;
  Ref<NudgeReelController> reelController;
  Ref<ISymbolAnimationController> symbolAnimationController;
  /// In the order of their indices.
  std::vector<Ref<NudgeReel>> reels;
  GameLayerAudioPlayer nudgeAudio;

  std::vector<Ref<INudgeSymbol>> nudgingSymbols;
};

}  // namespace Pelzo::Games
