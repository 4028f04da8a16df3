#include "bonuses/zorb/ZorbNagController.h"

namespace Pelzo::Games {

PELZO_REGISTER(ZorbNagController);

void ZorbNagController::Describe(Description<ZorbNagController>& d) {
  d.Field("preNagDelay", &ZorbNagController::preNagDelay)
      .Field("nagMessage", &ZorbNagController::nagMessage)
      .Field("flashAnimation", &ZorbNagController::flashAnimation);
}

void ZorbNagController::StartNag() {
  if (!std::exchange(playing, true)) wait = After(preNagDelay, {this, [this] { Flash().Play(); }});
}

void ZorbNagController::StopNag() {
  if (!std::exchange(playing, false)) return;
  wait.Stop();
  Flash().PoseLastFrame();
}

}  // namespace Pelzo::Games
