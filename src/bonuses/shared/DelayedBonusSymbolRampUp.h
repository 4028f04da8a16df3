#pragma once

#include "bonuses/shared/TriggerWinCycleController.h"
#include "engine/flow/animation/Playable.h"
#include "engine/slot/game/ReelController.h"

namespace Pelzo::Games {

/// Ends the showing of a trigger's win, and works the stage and the symbols up into a frenzy before the bonus begins.
/// With a `WinsForwarder` only the symbols that have won take part, otherwise all in view that have the clip.
class DelayedBonusSymbolRampUp : public FlowStep, public ICleanup {
 public:
  static void Describe(Description<DelayedBonusSymbolRampUp>& d);

  void Cleanup() override;

 protected:
  void WakeStep() override;
  void Perform() override;
  void Interrupt() override;

  Ref<TriggerWinCycleController> winCycleController;
  AssetRef<Clip> symbolFrenzyClip;
  Ref<ClipPlayer> gameStageFrenzyAnimation;
  /// None until a spin has come.
  std::optional<WinList> currentWins;

 private:
  std::vector<Symbol*> SymbolsTakingPart() const;
  Playable StageFrenzy() const { return {gameStageFrenzyAnimation.Get(), gameStageFrenzyClip}; }

  Ref<ReelController> reelController;
  Ref<WinsForwarder> winsForwarder;
  /// A cleanup leaves the symbols at its end, or without it at the end of their frenzy.
  AssetRef<Clip> symbolResetClip;
  AssetRef<Clip> gameStageFrenzyClip;

  std::vector<Ref<ClipPlayer>> playingAnimations;
};

}  // namespace Pelzo::Games
