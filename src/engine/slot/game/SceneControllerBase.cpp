/*
 * Holds what scenes have in common: it listens to the game server, registers the scene with the
 * game layer, and on showing loads the sounds and sets whether popups may appear. The transitions
 * in and out are configured flows whose completion lets the TransitionController go on. Server
 * messages are subscribed to at start and not at showing, so a hidden scene hears them too.
 */
#include "engine/slot/game/SceneControllerBase.h"

#include "cabinet/GameLayer.h"
#include "engine/slot/audio/MusicController.h"
#include "host/network/link/NetworkManager.h"
#include "integration/ICasinoManager.h"

namespace Pelzo::Games {

PELZO_REGISTER(MetersController);

void SceneControllerBase::Describe(Description<SceneControllerBase>& d) {
  d.Field("sceneName", &SceneControllerBase::sceneName, Required)
      .Field("controlMainPlayButton", &SceneControllerBase::controlMainPlayButton)
      .Field("startAutoPlay", &SceneControllerBase::startAutoPlay)
      .Field("disablePopups", &SceneControllerBase::disablePopups)
      .Field("transitionInDelay", &SceneControllerBase::transitionInDelay)
      .Field("transitionOutDelay", &SceneControllerBase::transitionOutDelay)
      .Field("allDataForwarders", &SceneControllerBase::dataForwarders)
      .Field("gameDataForwarders", &SceneControllerBase::betInfoForwarders)
      .Field("audioClipsToPreload", &SceneControllerBase::audioClipsToPreload);
}

void SceneControllerBase::StartStep() {
  // Comes before the registration, so that a message which that brings about finds the scene
  // listening.
  RegisterGameLayerEvents();
  GameLayer::LayerFunctionality().RegisterLoadingScene(*this, sceneName);
}

void SceneControllerBase::RegisterGameLayerEvents() {
  IServerProxy& server = NetworkManager::SelectProxy(ServerProxy::RGS);
  server.ServerMessageEvent += {this, &SceneControllerBase::UpdateData};
  server.ServerErrorEvent += {this, &SceneControllerBase::ProcessError};
}

void SceneControllerBase::ShowScene() {
  AllowPopups(!disablePopups);
  // The rules screen switches the scene off, which gives the sounds back.
  audioClipsToPreload.Load();
}

// Popups are allowed whatever disablePopups says; the scene shown next decides anew in its
// ShowScene.
void SceneControllerBase::HideScene() { AllowPopups(true); }

void SceneControllerBase::CoverScene() {
  // Told first, since a subclass's HideScene may deactivate the object and with it the music.
  for (MusicController* music : Owner().FindAllInChildren<MusicController>()) music->PlayOnWhenDisabled();
  HideScene();
}

void SceneControllerBase::PerformTransitionFromScene(const std::string&, DelayFinished transitionFinished) {
  transitionOutDelay.Perform(std::move(transitionFinished));
}

void SceneControllerBase::PerformTransitionToScene(const std::string&, DelayFinished transitionFinished) {
  transitionInDelay.Perform(std::move(transitionFinished));
}

void SceneControllerBase::AllowPopups(bool allow) const {
  // Without a casino host there is nobody to tell, and the call does nothing.
  if (auto* host = Existing<ICasinoManager>()) host->AllowPopups(allow);
}

}  // namespace Pelzo::Games
