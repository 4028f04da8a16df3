#include "shell/StartUp.h"

#include "host/content/AvailableGames.h"
#include "host/errors/ErrorLogger.h"
#include "host/network/link/NetworkManager.h"
#include "host/network/link/SocketCosts.h"
#include "host/network/messages/CommandTable.h"
#include "host/network/messages/ServerCommands.h"
#include "host/network/messages/ServerEvents.h"
#include "host/services/ExternalServicesManager.h"

namespace Pelzo::Casino {
namespace {

/// After a login the server has this long to name more content that the lobby will need.
constexpr float PreloadDelay = 2;
/// The link notices only a server that has fallen silent altogether. One that answers pings has this long to answer a
/// login, or to name the content and the splash.
constexpr float Patience = 30;
/// After so many it is not the network: the server hangs up at the automatic login, or when asked for the content.
constexpr RetryPolicy Sockets = SocketCosts::ShortSockets;

IServerProxy& GameServer() { return NetworkManager::SelectProxy(ServerProxy::RGS); }

bool HasAssetMap() { return NetworkManager::SelectProxy(ServerProxy::AssetBundleCDN).Is(ServerProxyState::Ready); }

}  // namespace

StartUp::StartUp(ICasinoLoader& loadScreen, ICasinoController& lobby, LobbyMessages& messages)
    : loadScreen(loadScreen), lobby(lobby), messages(messages) {
  whileLoading.Add(loadScreen.FacebookLoginEvent, {this, &StartUp::LoadScreenFacebookLoginHandler});
  whileLoading.Add(loadScreen.GuestLoginEvent, {this, &StartUp::LoadScreenGuestLoginHandler});
  whileLoading.Add(loadScreen.AssetsFailedPopupConfirm,
                   {this, [this] { this->loadScreen->SetState(CasinoLoadingState::LoadingAssets); }});
  whileLoading.Add(loadScreen.AssetsFailedPopupHidden, {this, &StartUp::AssetsFailedPopupHiddenHandler});

  auto& services = ExternalServicesManager::Instance();
  whileLoading.Add(services.AutoLoginAttemptedEvent,
                   {this, [this](bool sent) { SetLogin(sent ? Login::UnderWay : Login::PlayerMustChoose); }});
  whileLoading.Add(services.FacebookLoginFailedEvent, {this, &StartUp::OfferLoginChoice});
  whileLoading.Add(loadScreen.ConnectOfferedEvent, {&services, &ExternalServicesManager::StopWaitingForFacebook});

  whileLoading.Add(GameServer().ServerReadyEvent, {this, &StartUp::AwaitGreeting});
  whileLoading.Add(GameServer().ServerErrorEvent, {this, &StartUp::NetworkErrorHandler});

  whileLoading.Add(load.SplashLoadedEvent, {this, &StartUp::LoginAndLoadCoreAssets});
  whileLoading.Add(load.FailedEvent, {this, &StartUp::AssetsFailedHandler});
  whileLoading.Add(load.CompletedEvent, {this, &StartUp::InitialAssetLoadFinishedHandler});
}

void StartUp::UpdateData(const INetworkData& message) {
  static const CommandTable<StartUp> commands{
      {ServerEvents::GameLoading, &StartUp::GameLoadingHandler},
      {ServerEvents::PreloadAssets, &StartUp::PreloadAssetsHandler},
      {ServerEvents::SplashScreenEvent, &StartUp::SplashScreenHandler},
      {ServerCommands::Logins, &StartUp::LoginReplyHandler},
      {ServerEvents::NewClientVersionRequired, &StartUp::NewClientVersionRequiredHandler},
      {ServerEvents::Dismissals, &StartUp::DismissedHandler},
  };
  commands.Dispatch(*this, message);
}

void StartUp::GameLoadingHandler(const INetworkData& message) { loadScreen->SetMarketingTexts(message); }

void StartUp::PreloadAssetsHandler(const INetworkData& message) {
  const auto bundles = message.List<std::string>("data.assetIds");
  load.AddPreloadBundles(bundles);
  ErrorLogger::Instance().AddPreloadedAssets(bundles);
}

void StartUp::SplashScreenHandler(const INetworkData& message) {
  splashScreenData = message;
  const AssetId skin = message.Asset("data.assetId");
  if (skin.IsEmpty()) {
    LoginAndLoadCoreAssets();
  } else {
    load.LoadSplash(skin.BundleId);
  }
}

void StartUp::LoginReplyHandler(const INetworkData& message) {
  SetLogin(Login::Done);
  loadScreen->FacebookLoginEvent -= {this, &StartUp::LoadScreenFacebookLoginHandler};
  loadScreen->GuestLoginEvent -= {this, &StartUp::LoadScreenGuestLoginHandler};
  loadScreen->StartAnalytics();
  if (const auto game = message.At("data.preloadIds")[0].Try<std::string>()) load.AwaitGame(*game);
  loadScreen->DelayCallback(PreloadDelay, {&load, &InitialLoad::LoadPreloadGroupAndGame});
}

void StartUp::NewClientVersionRequiredHandler(const INetworkData& message) {
  updateRequired = true;
  StopListening();
  loadScreen->SetState(CasinoLoadingState::AppUpdateRequired, message);
}

void StartUp::LoginAndLoadCoreAssets() {
  loadScreen->SetThemedSkin(splashScreenData);
  if (Sockets.AllowsAnother(socketsOpened)) {
    ExternalServicesManager::Instance().AttemptAutoLogin();
  } else {
    OfferLoginChoice();
  }
  load.LoadCoreGroups();
}

void StartUp::LoadScreenFacebookLoginHandler() {
  SetLogin(Login::UnderWay);
  ExternalServicesManager::Instance().FacebookLogin(false, true);
}

void StartUp::LoadScreenGuestLoginHandler() {
  SetLogin(Login::UnderWay);
  ExternalServicesManager::Instance().GuestLogin(true);
}

void StartUp::NetworkErrorHandler(const INetworkData& message) {
  if (IsOneOf(message.Command(), ServerCommands::Logins)) OfferLoginChoice();
}

void StartUp::SetLogin(Login next) {
  // From the first reply on, it is for the link to win a lost session back.
  if (login == Login::Done) return;
  const Login before = std::exchange(login, next);
  loginDeadline.Stop();
  if (login == Login::UnderWay) loginDeadline = After(Patience, {this, &StartUp::OfferLoginChoice});

  if (failurePopupIsUp || login == before) return;
  if (login == Login::PlayerMustChoose) {
    loadScreen->SetState(CasinoLoadingState::Login);
  } else if (before != Login::UnderWay) {
    loadScreen->SetState(CasinoLoadingState::LoadingAssets);
  }
}

void StartUp::DismissedHandler() {
  dismissed = true;
  // With a login and the map, the load needs the link no more, and the lobby will tell the player in its own words.
  if (login != Login::Done || !HasAssetMap()) load.Fail();
}

void StartUp::AwaitGreeting() {
  Run(greetingDeadline, FailWithoutGreeting());
  if (!Sockets.AllowsAnother(++socketsOpened) && !HasAssetMap()) load.Fail();
}

Routine StartUp::FailWithoutGreeting() {
  co_await Seconds(Patience);
  if (!GameServer().Is(ServerProxyState::Ready)) co_return;
  splashOverdue = !splashScreenData && login == Login::NotYetDue;
  // The catalogue comes after the map, and its attempts may each outlast a silent host.
  if (splashOverdue || !AvailableGames::IsReady()) load.Fail();
}

void StartUp::AssetsFailedHandler() {
  failurePopupIsUp = true;
  loadScreen->SetState(CasinoLoadingState::AppAssetsFailedToLoad, {});
}

void StartUp::AssetsFailedPopupHiddenHandler() {
  failurePopupIsUp = false;
  socketsOpened = 0;
  if (login == Login::PlayerMustChoose) loadScreen->SetState(CasinoLoadingState::Login);
  if (std::exchange(dismissed, false)) {
    // The player has now asked to come back, and the lobby must not ask them again.
    messages->DiscardDismissals();
    GameServer().Reconnect();
  }
  AwaitGreeting();
  load.Retry();
  // The server greets once for each socket, so asking again would be in vain.
  if (std::exchange(splashOverdue, false) && !splashScreenData) LoginAndLoadCoreAssets();
}

void StartUp::InitialAssetLoadFinishedHandler() {
  ContentLoadedEvent();
  if (!lobby->IsInitialized()) return load.Reject();
  StopListening();
  if (!loadScreen) {
    return ErrorLogger::Log(
        "LoadScreenController is null in a case where that's not expected! Verify app startup mechanism.");
  }
  loadScreen->StopAnalytics();
  loadScreen->ProgressBarFilledUp += {this, &StartUp::LoadingScreenProgressBarFilledUp};
  loadScreen->FillProgressBar();
}

void StartUp::LoadingScreenProgressBarFilledUp() {
  const Ref<ICasinoLoader> finished = std::exchange(loadScreen, nullptr);
  finished->ProgressBarFilledUp -= {this, &StartUp::LoadingScreenProgressBarFilledUp};
  finished->SetActive(false);
  finished->Destroy();
  lobby->StartLobbyMusic();
  lobby->AllowEventQueueExecution();
}

void StartUp::StopListening() {
  whileLoading.Clear();
  StopRoutines();
}

}  // namespace Pelzo::Casino
