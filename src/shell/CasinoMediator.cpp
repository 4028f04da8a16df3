/*
 * Wires the lobby's events to the server link, the outside services and the game layer, and their
 * reports back to the lobby. Many connections join an event straight to its target; the handlers
 * cover launching, closing and showing games, where the cabinet, the held messages or a pending
 * launch are involved too. A launch refused during an unload is kept in `waitingLaunch` and tried
 * again when the unload ends.
 */
#include "shell/CasinoMediator.h"

#include "cabinet/GameLayer.h"
#include "host/network/link/NetworkManager.h"
#include "host/services/ExternalServicesManager.h"

namespace Pelzo::Casino {

// The `cabinet` member is built before this body runs, so the dash is connected ahead of the
// events below.
CasinoMediator::CasinoMediator(ICasinoManager& manager, ICasinoController& lobby, LobbyMessages& messages)
    : manager(manager), lobby(lobby), messages(messages), cabinet(lobby) {
  lobby.PopupOpenedEvent += {this, [&manager] { manager.PopupOpenedEvent(); }};
  lobby.PopupQueueFinishedEvent += {this, [&manager] { manager.PopupQueueFinishedEvent(); }};
  ConnectLink();
  ConnectServices();
  ConnectGames();
}

void CasinoMediator::ConnectLink() {
  IServerProxy& server = NetworkManager::SelectProxy(ServerProxy::RGS);
  lobby->SendServerRequestEvent += {&server, &IServerProxy::CallServer};
  lobby->UserInitiatedReconnectEvent += {&server, &IServerProxy::Reconnect};
  lobby->AuthenticateEvent += {&server, &IServerProxy::Authenticate};
  server.ServerDisconnectedEvent += {lobby.Get(), &ICasinoController::ShowConnectingDialog};
  server.ServerErrorEvent += {lobby.Get(), &ICasinoController::HandleServerError};
}

void CasinoMediator::ConnectServices() {
  using Services = ExternalServicesManager;
  Services* services = &ExternalServicesManager::Instance();
  lobby->PurchaseRequestEvent += {services, &Services::PurchaseProduct};
  // The event carries one value while the call takes two, so the second is fixed to false here.
  lobby->FacebookConnectEvent += {services, [services](bool update) { services->FacebookLogin(update, false); }};
  lobby->FacebookLoginWithPermissionsEvent += {services, &Services::FacebookLoginWithPermissions};
  lobby->FacebookLogoutEvent += {services, &Services::FacebookLogout};
  lobby->FacebookRedeemGiftCardEvent += {services, &Services::FacebookRedeemGiftCard};
  lobby->RateAppEvent += {services, &Services::RateApp};
  lobby->SendFeedbackEvent += {services, &Services::SendFeedback};
  lobby->SendEmailInvitesEvent += {services, &Services::SendEmailInvites};
  lobby->SendSmsInvitesEvent += {services, &Services::SendSmsInvites};
  services->FacebookLoginFailedEvent += {lobby.Get(), &ICasinoController::FacebookLoginFailed};
  services->FacebookPermissionsUpdatedEvent += {lobby.Get(), &ICasinoController::UpdateFacebookPermissions};
  services->PurchaseNotProcessedEvent += {lobby.Get(), &ICasinoController::HandleTransactionFailure};
}

void CasinoMediator::ConnectGames() {
  IGameLayer& games = GameLayer::Instance();
  lobby->LaunchGameEvent += {this, &CasinoMediator::LaunchGameHandler};
  lobby->CloseGameEvent += {this, &CasinoMediator::CloseGameHandler};
  games.FinishedLoading += {this, &CasinoMediator::GameLoadedHandler};
  games.ErrorLoading += {this, &CasinoMediator::GameErrorLoadingHandler};
  games.FinishedUnloading += {this, &CasinoMediator::GameFinishedUnloadingHandler};
  games.DeadEndEvent += {lobby.Get(), &ICasinoController::HandleGameDeadEnd};
  games.LeftBehindEvent += {lobby.Get(), &ICasinoController::HandleGameLeftBehind};
  games.FinishedTransition += {this, &CasinoMediator::GameFinishedTransitionHandler};
  games.AllPlayElementsFinished += {lobby.Get(), &ICasinoController::UpdateExperience};
}

void CasinoMediator::LaunchGameHandler(const std::string& gameId) {
  IGameLayer& games = GameLayer::Instance();
  // The latest choice wins. If B and then C are chosen while A unloads, B is kept, then cleared
  // here and replaced by C, which is tried when A is gone.
  waitingLaunch.reset();
  if (games.Load(gameId)) return;
  // A layer that refuses while idle does not list the game, and has reported that itself.
  if (games.Unloading()) waitingLaunch = gameId;
  // The refusal came while a game was loading or loaded, so the lobby is told that this launch
  // failed.
  if (games.Loading() || games.Loaded()) lobby->HandleGameLoadError(gameId);
}

void CasinoMediator::CloseGameHandler() {
  GameLayer::Instance().Unload();
  Instance<ICabinetManager>().HideCabinet();
  NetworkManager::SelectProxy(ServerProxy::RGS).ForgetGame();
}

void CasinoMediator::GameLoadedHandler(const std::string& gameId) {
  lobby->GameLoaded(gameId);
  Instance<ICabinetManager>().ShowCabinet();
}

void CasinoMediator::GameErrorLoadingHandler(const std::string& gameId) {
  // Hands over the waiting messages even if a content group still holds them back, so the lobby
  // has them before it hears of the failure. Later ones go on waiting for that group.
  messages->Replay();
  lobby->HandleGameLoadError(gameId);
}

void CasinoMediator::GameFinishedUnloadingHandler(const std::string& gameId) {
  lobby->GameUnloaded(gameId);
  // The id is moved into a local copy because `LaunchGameHandler` clears `waitingLaunch` at its
  // start, which would invalidate a reference into it.
  if (const auto waiting = std::exchange(waitingLaunch, std::nullopt)) LaunchGameHandler(*waiting);
}

void CasinoMediator::GameFinishedTransitionHandler() {
  // A false answer raises the same event that the lobby's `PopupQueueFinishedEvent` leads to, so
  // the manager's listeners are told here as well.
  if (!lobby->GameTransitionComplete()) manager.PopupQueueFinishedEvent();
}

}  // namespace Pelzo::Casino
