#pragma once

#include "host/network/messages/INetworkData.h"
#include "integration/ICasinoController.h"
#include "integration/ICasinoLoader.h"
#include "runtime/Runtime.h"
#include "shell/InitialLoad.h"
#include "shell/LobbyMessages.h"

namespace Pelzo::Casino {

/// Leads from the first connection through the splash, the login and the initial content to the hand-over, and keeps
/// the load screen in the matching state. Whatever goes wrong on the way ends in the login choice or in the failure
/// popup, so that the player can always try again.
class StartUp : public Component {
 public:
  StartUp(ICasinoLoader& loadScreen, ICasinoController& lobby, LobbyMessages& messages);

  /// The player is logged in and the content is there. The lobby is to be built inside this event. If it isn't, the
  /// content counts as damaged, and the event comes again with a fresh copy.
  Event<> ContentLoadedEvent;

  void Begin() { load.Begin(); }
  /// Takes each message that comes before the lobby is built.
  void UpdateData(const INetworkData& message);
  /// The server has turned this version away, and the application goes no further.
  bool IsUpdateRequired() const { return updateRequired; }

 private:
  enum class Login { NotYetDue, PlayerMustChoose, UnderWay, Done };

  // Messages.
  void GameLoadingHandler(const INetworkData& message);
  void PreloadAssetsHandler(const INetworkData& message);
  void SplashScreenHandler(const INetworkData& message);
  void LoginReplyHandler(const INetworkData& message);
  void NewClientVersionRequiredHandler(const INetworkData& message);

  // The login.
  void LoginAndLoadCoreAssets();
  void LoadScreenFacebookLoginHandler();
  void LoadScreenGuestLoginHandler();
  void NetworkErrorHandler(const INetworkData& message);
  void OfferLoginChoice() { SetLogin(Login::PlayerMustChoose); }
  void SetLogin(Login next);

  // The link.
  void DismissedHandler();
  void AwaitGreeting();
  Routine FailWithoutGreeting();

  // The content.
  void AssetsFailedHandler();
  void AssetsFailedPopupHiddenHandler();
  void InitialAssetLoadFinishedHandler();
  void LoadingScreenProgressBarFilledUp();
  void StopListening();

  Ref<ICasinoLoader> loadScreen;
  Ref<ICasinoController> lobby;
  Ref<LobbyMessages> messages;
  InitialLoad load;
  INetworkData splashScreenData;
  Login login = Login::NotYetDue;
  /// Since the start, or since the player has last tried again.
  int socketsOpened = 0;
  bool splashOverdue = false;
  bool failurePopupIsUp = false;
  /// The server has sent the player away, so a lost link comes back only when they ask.
  bool dismissed = false;
  bool updateRequired = false;
  RoutineHandle loginDeadline;
  RoutineHandle greetingDeadline;
  Subscriptions whileLoading;
};

}  // namespace Pelzo::Casino
