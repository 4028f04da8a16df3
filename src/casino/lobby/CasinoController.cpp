#include "casino/lobby/CasinoController.h"

#include "casino/lobby/LobbyView.h"
#include "host/errors/ErrorLogger.h"
#include "integration/ICasinoManager.h"
#include "model/utils/FacebookUtils.h"

namespace Pelzo::Casino {

PELZO_REGISTER(CasinoController);

void CasinoController::Describe(Description<CasinoController>& d) { d.Base<LobbyScene>(); }

void CasinoController::Init() {
  if (lobby) return;
  lobby.emplace(*this, *this, *this);
  ErrorLogger::Instance().CasinoModel = lobby->Model;
  // Behind the load screen there is time to make the spinner, as there isn't when it is first wanted.
  loadingSpinnerController->Init();
  App().PauseChangedEvent += {this, [] { FacebookUtils::Instance().OpenedInApp(); }};

  if (appUpdateRequiredPopupDef) {
    lobby->Views.Add(LobbyView::AppUpdateRequired, appUpdateRequiredPopupDef.Instantiate(popupContainer.Get()));
  }
  // A feature whose content is missing logs that, and costs the player only its own views.
  for (ILobbyFeature* feature : Owner().FindAllInChildren<ILobbyFeature>()) Guarded([&] { feature->Join(*lobby); });
}

void CasinoController::StartStep() {
  if (auto* host = Existing<ICasinoManager>()) host->RegisterController(*this);
}

void CasinoController::FrameStep() {
  if (lobby) lobby->Queue.FollowAnimationHold();
}

}  // namespace Pelzo::Casino
