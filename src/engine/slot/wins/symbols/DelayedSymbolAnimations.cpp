/*
 * Gathers the players of the listed symbols in view, starts them together and finishes when those
 * that do not loop are done. The gathered list outlives the run, because an interrupt or a cleanup
 * poses the same animations afterwards.
 */
#include "engine/slot/wins/symbols/DelayedSymbolAnimations.h"

#include "engine/slot/reels/Symbol.h"

namespace Pelzo::Games {

PELZO_REGISTER(DelayedSymbolAnimations);

void DelayedSymbolAnimations::Describe(Description<DelayedSymbolAnimations>& d) {
  using Self = DelayedSymbolAnimations;
  d.Field("playType", &Self::playType)
      .Field("ResetAnimationWhenDisabled", &Self::resetAnimationWhenDisabled)
      .Field("Symbols", &Self::symbols)
      .Field("AnimationClip", &Self::animationClip)
      .Field("spriteSequence", &Self::spriteSequence)
      .Field("ReelContainer", &Self::reelContainer, Required)
      .Field("winCycleController", &Self::winCycleController);
}

void DelayedSymbolAnimations::Cleanup() {
  Abandon();
  if (playType == PlayType::Normal) std::ranges::for_each(animations, &Playable::PoseFirstFrame);
}

void DelayedSymbolAnimations::Perform() {
  // Gathered anew each time, since other symbols may be in view after a spin.
  PopulateAnimationComponents();
  animationsPlaying = true;
  FinishAtEndStateAfter(PlayAnimation());
}

void DelayedSymbolAnimations::Interrupt() {
  // Only the first interrupt after a `Perform` sets a pose.
  if (!std::exchange(animationsPlaying, false)) return;
  // One looping animation is enough to leave all of them unposed.
  if (playType == PlayType::Normal && std::ranges::any_of(animations, &Playable::Loops)) return;
  std::ranges::for_each(animations,
                        playType == PlayType::FirstFrame ? &Playable::PoseFirstFrame : &Playable::PoseLastFrame);
}

void DelayedSymbolAnimations::DisableStep() {
  if (resetAnimationWhenDisabled) Cleanup();
}

void DelayedSymbolAnimations::PopulateAnimationComponents() {
  animations.clear();
  for (const SymbolColumn& column : reelContainer->DisplayingSymbols()) {
    for (const Ref<Symbol>& symbol : column) {
      if (!symbol || std::ranges::count(symbols, symbol->SymbolName()) == 0) continue;
      // Both kinds are added without a check, and the entries that test false are dropped after
      // the loops.
      animations.emplace_back(symbol->Owner().Find<ClipPlayer>(), animationClip);
      animations.emplace_back(symbol->Owner().Find<SpriteSequencePlayer>(), spriteSequence.Get());
    }
  }
  std::erase_if(animations, std::logical_not());
}

Routine DelayedSymbolAnimations::PlayAnimation() {
  // The types that only pose play nothing, and their pose is set in `Interrupt`. The win cycle is
  // left alone then, as it is when no symbol matches.
  if (playType != PlayType::Normal || animations.empty()) co_return;
  if (winCycleController) winCycleController->StopWinCycle();
  float delayTime = 0;
  for (const Playable& animation : animations) {
    // Loops and animations that did not start add no time. Beside a loop, two that last 1.5 and 2
    // seconds give a wait of 2.
    if (animation.Play() && !animation.Loops()) delayTime = std::max(delayTime, animation.Duration());
  }
  // Where everything loops, the step does not wait and the loops play on.
  if (delayTime <= 0) co_return;
  // The duration is only the least wait. The check on each frame after it covers animations that
  // are still playing by then.
  co_await Seconds(delayTime);
  // One that loops beside it is not waited for.
  const auto goesOn = [](const Playable& animation) { return animation.IsPlaying() && !animation.Loops(); };
  while (std::ranges::any_of(animations, goesOn)) co_await NextFrame();
}

}  // namespace Pelzo::Games
