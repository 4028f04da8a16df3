#pragma once

#include <optional>
#include <string>
#include <vector>

#include "casino/lobby/ViewRoles.h"
#include "host/network/messages/INetworkData.h"
#include "runtime/base/Callback.h"
#include "toolkit/popups/DialogType.h"

namespace Pelzo::Casino {

struct Lobby;

/// Logins from within the lobby, and what every login reply does to it.
class LobbyLogins : public Tracked {
 public:
  explicit LobbyLogins(Lobby& lobby);

  /// The next login may be another player's, so the widgets of this one's promotions step aside until it is known.
  Event<> StartedEvent;
  /// They come back.
  Event<> FailedEvent;
  /// After every login reply, when the model has taken it.
  Event<> LoggedInEvent;
  Event<> FacebookLoggedOutEvent;
  Event<const std::vector<std::string>&> FacebookPermissionsEvent;

  /// Does nothing while one is under way.
  void ExecuteFacebookLogin(bool updatePermissions = false);
  /// The social network has logged the player in, and the server has just been asked to.
  void FacebookLoginSent(const std::vector<std::string>& permissions);
  void FacebookLoginFailed();
  void FacebookLogout();
  void EmailLogin(const std::string& email, const std::string& password);
  /// Closes the settings popup for that screen. To switch accounts, the player leaves the game first.
  void OpenAccountScreen(AccountScreen screen);

  void LoginReplyHandler(const INetworkData& reply);
  /// Closes the screens of a login and shows the player in the lobby. It also ends a switch that was cancelled.
  void HandleUserLogin();

 private:
  void CheckPermissions();
  void Disconnect();
  void DialogHiddenHandler(DialogType type, std::optional<bool> closeMethod);

  Lobby& lobby;
  /// The last login was the social network's.
  bool isThroughFacebook = false;
};

}  // namespace Pelzo::Casino
