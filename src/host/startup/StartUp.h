#pragma once

#include "host/network/INetworkData.h"
#include "host/startup/InitialLoad.h"
#include "integration/ICasinoController.h"
#include "integration/ICasinoLoader.h"
#include "runtime/base/Ref.h"

namespace Pelzo::Casino {

/// Leads from the first connection through the splash, the login and the initial content to the hand-over, and keeps
/// the load screen in the matching state.
class StartUp : public Tracked {
 public:
  StartUp(ICasinoLoader& loadScreen, ICasinoController& lobby);

  /// The player is logged in and the content is there. The lobby is to be built inside this event.
  Event<> ContentLoadedEvent;

  void Begin() { load.Begin(); }
  /// Takes each message that comes before the lobby is built.
  void UpdateData(const INetworkData& message);
  /// The server has turned this version away, and the application goes no further.
  bool IsUpdateRequired() const { return updateRequired; }

 private:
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
  void OfferLoginChoice();
  void ShowLoading();

  // The content.
  void AssetsFailedHandler();
  void AssetsFailedPopupHiddenHandler();
  void InitialAssetLoadFinishedHandler();
  void LoadingScreenProgressBarFilledUp();

  Ref<ICasinoLoader> loadScreen;
  Ref<ICasinoController> lobby;
  InitialLoad load;
  INetworkData splashScreenData;
  bool playerMustChooseLogin = false;
  bool updateRequired = false;
  Subscriptions whileLoading;
};

}  // namespace Pelzo::Casino
