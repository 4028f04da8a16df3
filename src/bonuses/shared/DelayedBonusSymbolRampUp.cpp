#include "bonuses/shared/DelayedBonusSymbolRampUp.h"

#include "bonuses/shared/WinQueries.h"

namespace Pelzo::Games {

PELZO_REGISTER(DelayedBonusSymbolRampUp);

void DelayedBonusSymbolRampUp::Describe(Description<DelayedBonusSymbolRampUp>& d) {
  using Self = DelayedBonusSymbolRampUp;
  d.Field("reelController", &Self::reelController, Required)
      .Field("symbolFrenzyClip", &Self::symbolFrenzyClip)
      .Field("symbolResetClip", &Self::symbolResetClip)
      .Field("gameStageFrenzyAnimation", &Self::gameStageFrenzyAnimation)
      .Field("gameStageFrenzyClip", &Self::gameStageFrenzyClip)
      .Field("winCycleController", &Self::winCycleController)
      .Field("WinsForwarder", &Self::winsForwarder);
}

void DelayedBonusSymbolRampUp::WakeStep() {
  if (winsForwarder) winsForwarder->ForwardWins += {this, [this](const WinList& wins) { currentWins = wins; }};
}

void DelayedBonusSymbolRampUp::Perform() {
  if (winCycleController) winCycleController->StopBonusCycle();
  float seconds = 0;
  const auto start = [&](const Playable& frenzy) {
    frenzy.PoseFirstFrame();
    seconds = std::max(seconds, frenzy.Duration());
    return frenzy.Play();
  };
  playingAnimations.clear();
  for (Symbol* symbol : SymbolsTakingPart()) {
    ClipPlayer* player = symbol ? symbol->Owner().Find<ClipPlayer>() : nullptr;
    if (start({player, symbolFrenzyClip})) playingAnimations.emplace_back(player);
  }
  start(StageFrenzy());
  FinishAtEndStateAfter(Pause(seconds));
}

std::vector<Symbol*> DelayedBonusSymbolRampUp::SymbolsTakingPart() const {
  const ReelContainer& reels = reelController->Reels();
  if (winsForwarder) return WinningSymbols(currentWins.value_or(WinList()), reels);
  std::vector<Symbol*> symbols;
  for (const auto& reel : reels.DisplayingSymbols()) {
    for (const auto& symbol : reel) symbols.push_back(symbol.Get());
  }
  return symbols;
}

void DelayedBonusSymbolRampUp::Interrupt() {
  for (const auto& player : std::exchange(playingAnimations, {}))
    Playable(player.Get(), symbolFrenzyClip).PoseLastFrame();
  StageFrenzy().PoseLastFrame();
}

void DelayedBonusSymbolRampUp::Cleanup() {
  const auto players = playingAnimations;
  Interrupt();
  for (const auto& player : players) Playable(player.Get(), symbolResetClip).PoseLastFrame();
}

}  // namespace Pelzo::Games
