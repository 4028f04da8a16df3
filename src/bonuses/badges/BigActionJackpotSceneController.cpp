#include "bonuses/badges/BigActionJackpotSceneController.h"

#include "engine/flow/data/SpinReply.h"
#include "host/network/link/NetworkManager.h"

namespace Pelzo::Games {

PELZO_REGISTER(BigActionJackpotSceneController);

void BigActionJackpotSceneController::Describe(Description<BigActionJackpotSceneController>& d) {
  using Self = BigActionJackpotSceneController;
  d.Field("overlayController", &Self::overlayController, Required)
      .Field("celebrationController", &Self::celebrationController, Required)
      .Field("dataForwarder", &Self::dataForwarder, Required)
      .Field("baseGameSceneName", &Self::baseGameSceneName);
}

void BigActionJackpotSceneController::WakeStep() {
  IServerProxy& server = NetworkManager::SelectProxy(ServerProxy::RGS);
  server.ServerMessageEvent += {this, &BigActionJackpotSceneController::UpdateData};
  server.ServerErrorEvent += {this, &BigActionJackpotSceneController::ProcessError};
}

void BigActionJackpotSceneController::UpdateData(const INetworkData& message) {
  if (!IsSpinCommand(message)) return;
  const SpinReply spin = SpinReply::Of(message);
  if (spin.Scene() == baseGameSceneName || spin.NextScene() == baseGameSceneName)
    dataForwarder->ForwardData(spin.Node());
}

/// A spin that is refused ends like any other, and must not celebrate the jackpot of the one before. Behind a bonus the
/// reels keep their badges.
void BigActionJackpotSceneController::ProcessError(const INetworkData& error) {
  if (!IsSpinCommand(error) || !IsActiveAndEnabled()) return;
  dataForwarder->Forget();
  celebrationController->Stop();
  overlayController->Stop();
}

}  // namespace Pelzo::Games
