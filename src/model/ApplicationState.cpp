/*
 * Keeps the scene and the bonus state, and raises an event only for a real change, once the new
 * values are in place.
 */
#include "model/ApplicationState.h"

namespace Pelzo::Casino {

void ApplicationState::AwaitLogin() {
  Idle = false;
  Enter(Scene::Login);
}

void ApplicationState::NoteSpinResult(bool fromBaseGame, bool toBaseGame) {
  // Queued results outlast later spins, until `BonusResultsShown` or `RuleOutBonus` clears them.
  SetBonus(toBaseGame ? Scene::Game : Scene::Bonus, GameBonusResultsQueued || (toBaseGame && !fromBaseGame));
}

void ApplicationState::BonusResultsShown() { SetBonus(NextScene, false); }

void ApplicationState::Enter(Scene scene) {
  if (std::exchange(CurrentScene, scene) != scene) SceneChangedEvent();
}

void ApplicationState::SetBonus(Scene next, bool resultsQueued) {
  const bool wasPending = IsBonusPending();
  NextScene = next;
  GameBonusResultsQueued = resultsQueued;
  if (IsBonusPending() != wasPending) BonusPendingChangedEvent();
}

}  // namespace Pelzo::Casino
