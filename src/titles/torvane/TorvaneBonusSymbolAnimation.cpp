/*
 * Animates symbols on the reels in two ways. The first step keeps the latest wins it was forwarded
 * and, when performed, plays or poses its clip on their symbols; Interrupt stops what it played.
 * The second takes no notice of wins and looks for its symbols by name through the whole world,
 * from the root down.
 */
#include "titles/torvane/TorvaneBonusSymbolAnimation.h"

#include "bonuses/shared/WinQueries.h"
#include "runtime/Runtime.h"

namespace Pelzo::Games {

PELZO_REGISTER(TorvaneBonusSymbolAnimation);
PELZO_REGISTER(TorvaneAggressiveBonusSymbolAnimationResetter);

void TorvaneBonusSymbolAnimation::Describe(Description<TorvaneBonusSymbolAnimation>& d) {
  using Self = TorvaneBonusSymbolAnimation;
  d.Field("reelController", &Self::reelController, Required)
      .Field("animationClip", &Self::animationClip, Required)
      .Field("playMode", &Self::playMode)
      .Field("winsForwarder", &Self::winsForwarder, Required);
}

void TorvaneBonusSymbolAnimation::WakeStep() {
  // The wins are copied as they arrive, because Perform may run long after the event.
  winsForwarder->ForwardWins += {this, [this](const WinList& wins) { currentWins = wins; }};
}

void TorvaneBonusSymbolAnimation::Perform() {
  if (!IsSwitchedOn()) return Finish();
  for (const Symbol* symbol : WinningSymbols(currentWins, reelController->Reels())) {
    ClipPlayer* player = symbol->Owner().Find<ClipPlayer>();
    if (Playable(player, animationClip)) Animate(*player);
  }
  // Posed symbols are not listed as playing, so the step waits for the clip only in Normal mode
  // and when a symbol had it. Otherwise it finishes at once.
  playingAnimations.empty() ? Finish() : FinishAtEndStateAfter(Pause(animationClip->Length()));
}

void TorvaneBonusSymbolAnimation::Animate(ClipPlayer& symbol) {
  symbol.Stop();
  if (playMode != PlayMode::Normal) return symbol.Pose(animationClip->Name(), playMode == PlayMode::LastFrame ? 1 : 0);
  symbol.Play(animationClip->Name());
  playingAnimations.emplace_back(&symbol);
}

void TorvaneBonusSymbolAnimation::Interrupt() {
  // The list is emptied before the loop, so a second call stops nothing and the next Perform
  // starts with an empty list. A player may have gone since it was listed, hence the check.
  for (const auto& player : std::exchange(playingAnimations, {})) {
    if (player) player->Stop();
  }
}

void TorvaneAggressiveBonusSymbolAnimationResetter::Describe(
    Description<TorvaneAggressiveBonusSymbolAnimationResetter>& d) {
  using Self = TorvaneAggressiveBonusSymbolAnimationResetter;
  d.Field("animationClip", &Self::animationClip, Required).Field("playMode", &Self::playMode);
}

void TorvaneAggressiveBonusSymbolAnimationResetter::Perform() {
  for (ClipPlayer* player : App().GetWorld().Root().FindAllInChildren<ClipPlayer>()) {
    const Object& symbol = player->Owner();
    if (symbol.Name() != "Q7" || !symbol.IsActiveInHierarchy() || !Playable(player, animationClip)) continue;
    player->Pose(animationClip->Name(), playMode == PlayMode::LastFrame ? 1 : 0);
  }
  // The switch decides only whether the step waits for the frame's end; the posing above is done
  // either way.
  IsSwitchedOn() ? FinishAfter(RestOfFrame()) : Finish();
}

}  // namespace Pelzo::Games
