#include "model/ApplicationState.h"

namespace Pelzo::Casino {

void ApplicationState::AwaitLogin() {
  CurrentScene = Scene::Login;
  Idle = false;
}

void ApplicationState::NoteSpinResult(bool fromBaseGame, bool toBaseGame) {
  NextScene = toBaseGame ? Scene::Game : Scene::Bonus;
  if (toBaseGame && !fromBaseGame) GameBonusResultsQueued = true;
}

}  // namespace Pelzo::Casino
