#include "casino/lobby/actions/LobbyLogins.h"

#include "casino/lobby/Lobby.h"
#include "casino/lobby/LobbyView.h"
#include "host/network/messages/LobbyRequests.h"
#include "host/network/messages/ServerCommands.h"
#include "model/events/ClientEvents.h"

namespace Pelzo::Casino {
namespace {

bool IsFirstLogin() { return ApplicationState::Instance().CurrentScene == Scene::Login; }

}  // namespace

LobbyLogins::LobbyLogins(Lobby& lobby) : lobby(lobby) {
  lobby.Dialogs.HiddenEvent += {this, &LobbyLogins::DialogHiddenHandler};
}

void LobbyLogins::ExecuteFacebookLogin(bool updatePermissions) {
  if (lobby.Dialogs.IsUp(DialogType::LoggingIn)) return;
  lobby.Dialogs.Show(DialogType::LoggingIn);
  StartedEvent();
  lobby.Host.FacebookConnectEvent(updatePermissions);
}

void LobbyLogins::FacebookLoginSent(const std::vector<std::string>& permissions) {
  // Whatever the server has pushed until now is for this player, however long they were at the network's.
  lobby.Model.ExpectPlayer();
  FacebookPermissionsEvent(permissions);
}

void LobbyLogins::FacebookLoginFailed() {
  lobby.Dialogs.Hide(DialogType::LoggingIn);
  CheckPermissions();
  FailedEvent();
  lobby.Queue.ExecuteEventQueue();
}

void LobbyLogins::FacebookLogout() {
  FacebookLoggedOutEvent();
  Disconnect();
  isThroughFacebook = false;
  CheckPermissions();
  lobby.Host.FacebookLogoutEvent();
}

void LobbyLogins::EmailLogin(const std::string& email, const std::string& password) {
  StartedEvent();
  lobby.Send(EmailLoginRequest(email, password));
}

void LobbyLogins::OpenAccountScreen(AccountScreen screen) {
  if (screen == AccountScreen::SwitchAccounts) lobby.Games.QuitGame();
  if (auto* screens = lobby.Views.Find<IAccountManagement>(LobbyView::AccountManagement)) screens->SetScreen(screen);
  lobby.Actions.QueueInPlaceOf(LobbyView::Settings, TriggerAccountManagementScreenEvent());
}

void LobbyLogins::LoginReplyHandler(const INetworkData& reply) {
  lobby.Link.NoteSession();
  HandleUserLogin();
  isThroughFacebook = reply.Command() == ServerCommands::LoginFacebook;
  if (IsOneOf(reply.Command(), ServerCommands::LoginsWithoutFacebook)) Disconnect();
  CheckPermissions();
  LoggedInEvent();
}

void LobbyLogins::HandleUserLogin() {
  lobby.Balance.ShowLevel();
  if (IsFirstLogin()) {
    lobby.Balance.ShowAtLogin(0);
    lobby.Games.EnterLobby();
  } else {
    lobby.Balance.ShowAtLogin();
    lobby.Games.QuitGame();
  }
  // An award's popup may take their place, and until it closes its coins must be missing from the balance.
  lobby.Views.Hide(LobbyView::AccountManagement);
  lobby.Views.Hide(LobbyView::Settings);
  lobby.Dialogs.Hide(DialogType::LoggingIn);
  lobby.Queue.ExecuteEventQueue();
}

void LobbyLogins::Disconnect() {
  if (PlayerModel* player = lobby.Model.Player()) player->FacebookConnected = false;
}

// What the social network has granted opens nothing to a player who has come in by another way.
void LobbyLogins::CheckPermissions() {
  if (!isThroughFacebook) FacebookPermissionsEvent({});
}

// Only a player who would not wait for the social network closes it with its button. The login may still come.
void LobbyLogins::DialogHiddenHandler(DialogType type, std::optional<bool> closeMethod) {
  if (type == DialogType::LoggingIn && closeMethod) FailedEvent();
}

}  // namespace Pelzo::Casino
