/*
 * Steers the load screen from the server's first messages to the lobby. The splash message leads,
 * directly or after its skin has loaded, to `LoginAndLoadCoreAssets`, which sets off the login and
 * the core content together. The login reply sets off the remaining preload, and the end of
 * loading raises `ContentLoadedEvent` and fills the bar. Once that is full, the load screen is
 * destroyed and the lobby takes over. `playerMustChooseLogin` remembers that the login choice is
 * due while another state is on show.
 */
#include "host/startup/StartUp.h"

#include "host/errors/ErrorLogger.h"
#include "host/network/CommandTable.h"
#include "host/network/NetworkManager.h"
#include "host/network/ServerCommands.h"
#include "host/services/ExternalServicesManager.h"

namespace Pelzo::Casino {
namespace {

/// After a login the server has this long to name more content that the lobby will need.
constexpr float PreloadDelay = 2;

}  // namespace

StartUp::StartUp(ICasinoLoader& loadScreen, ICasinoController& lobby) : loadScreen(loadScreen), lobby(lobby) {
  whileLoading.Add(loadScreen.FacebookLoginEvent, {this, &StartUp::LoadScreenFacebookLoginHandler});
  whileLoading.Add(loadScreen.GuestLoginEvent, {this, &StartUp::LoadScreenGuestLoginHandler});
  // Confirming only brings back the loading state. The retry itself waits for
  // `AssetsFailedPopupHidden`.
  whileLoading.Add(loadScreen.AssetsFailedPopupConfirm,
                   {this, [this] { this->loadScreen->SetState(CasinoLoadingState::LoadingAssets); }});
  whileLoading.Add(loadScreen.AssetsFailedPopupHidden, {this, &StartUp::AssetsFailedPopupHiddenHandler});

  auto& services = ExternalServicesManager::Instance();
  whileLoading.Add(services.AutoLoginAttemptedEvent,
                   {this, [this](bool sent) { sent ? ShowLoading() : OfferLoginChoice(); }});
  whileLoading.Add(services.FacebookLoginFailedEvent, {this, &StartUp::OfferLoginChoice});
  whileLoading.Add(NetworkManager::SelectProxy(ServerProxy::RGS).ServerErrorEvent,
                   {this, &StartUp::NetworkErrorHandler});

  whileLoading.Add(load.SplashLoadedEvent, {this, &StartUp::LoginAndLoadCoreAssets});
  whileLoading.Add(load.FailedEvent, {this, &StartUp::AssetsFailedHandler});
  whileLoading.Add(load.CompletedEvent, {this, &StartUp::InitialAssetLoadFinishedHandler});
}

void StartUp::UpdateData(const INetworkData& message) {
  // Built once and shared by all instances, since it holds member pointers and is given the object
  // at each dispatch.
  static const CommandTable<StartUp> commands{
      {ServerEvents::GameLoading, &StartUp::GameLoadingHandler},
      {ServerEvents::PreloadAssets, &StartUp::PreloadAssetsHandler},
      {ServerEvents::SplashScreenEvent, &StartUp::SplashScreenHandler},
      {ServerCommands::Logins, &StartUp::LoginReplyHandler},
      {ServerEvents::NewClientVersionRequired, &StartUp::NewClientVersionRequiredHandler},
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
  // Kept because the skin is applied in `LoginAndLoadCoreAssets`, which may run long after this
  // message.
  splashScreenData = message;
  const AssetId skin = message.Asset("data.assetId");
  // An empty id means no skin to wait for. Otherwise `SplashLoadedEvent` leads to the same step.
  skin.IsEmpty() ? LoginAndLoadCoreAssets() : load.LoadSplash(skin.BundleId);
}

void StartUp::LoginReplyHandler(const INetworkData& message) {
  // A reply can still come after the choice was offered again, and the bar moves only in this state.
  if (playerMustChooseLogin) ShowLoading();
  // The login buttons are cut off ahead of the other subscriptions, so that no second login starts
  // while content still loads.
  loadScreen->FacebookLoginEvent -= {this, &StartUp::LoadScreenFacebookLoginHandler};
  loadScreen->GuestLoginEvent -= {this, &StartUp::LoadScreenGuestLoginHandler};
  loadScreen->StartAnalytics();
  // Only the first id counts. If there is no text in its place, no game is awaited.
  if (const auto game = message.At("data.preloadIds")[0].Try<std::string>()) load.AwaitGame(*game);
  loadScreen->DelayCallback(PreloadDelay, {&load, &InitialLoad::LoadPreloadGroupAndGame});
}

void StartUp::NewClientVersionRequiredHandler(const INetworkData& message) {
  updateRequired = true;
  // Without this, a login error or a finished load could replace the update notice with another
  // state.
  whileLoading.Clear();
  loadScreen->SetState(CasinoLoadingState::AppUpdateRequired, message);
}

void StartUp::LoginAndLoadCoreAssets() {
  loadScreen->SetThemedSkin(splashScreenData);
  ExternalServicesManager::Instance().AttemptAutoLogin();
  load.LoadCoreGroups();
}

void StartUp::LoadScreenFacebookLoginHandler() {
  ShowLoading();
  ExternalServicesManager::Instance().FacebookLogin(false, true);
}

void StartUp::LoadScreenGuestLoginHandler() {
  ShowLoading();
  ExternalServicesManager::Instance().GuestLogin(true);
}

void StartUp::NetworkErrorHandler(const INetworkData& message) {
  // An error in reply to any other command leaves the load screen as it is.
  if (IsOneOf(message.Command(), ServerCommands::Logins)) OfferLoginChoice();
}

void StartUp::OfferLoginChoice() {
  playerMustChooseLogin = true;
  loadScreen->SetState(CasinoLoadingState::Login);
}

void StartUp::ShowLoading() {
  playerMustChooseLogin = false;
  loadScreen->SetState(CasinoLoadingState::LoadingAssets);
}

void StartUp::AssetsFailedHandler() { loadScreen->SetState(CasinoLoadingState::AppAssetsFailedToLoad, {}); }

void StartUp::AssetsFailedPopupHiddenHandler() {
  // The failure notice took the place of the login choice, so the choice is put back before
  // loading goes on.
  if (playerMustChooseLogin) OfferLoginChoice();
  load.Retry();
}

void StartUp::InitialAssetLoadFinishedHandler() {
  // Cleared first, so that no late login or load event changes the state during the hand-over.
  whileLoading.Clear();
  if (playerMustChooseLogin) ShowLoading();
  ContentLoadedEvent();
  // Tested after the event, as its handlers may have destroyed the load screen.
  if (!loadScreen) {
    return ErrorLogger::Log(
        "LoadScreenController is null in a case where that's not expected! Verify app startup mechanism.");
  }
  loadScreen->StopAnalytics();
  // Subscribed before the filling starts, so the event is not missed even if the bar is full at
  // once.
  loadScreen->ProgressBarFilledUp += {this, &StartUp::LoadingScreenProgressBarFilledUp};
  loadScreen->FillProgressBar();
}

void StartUp::LoadingScreenProgressBarFilledUp() {
  // The member is emptied first, so nothing called from here on can reach the dying screen through
  // it.
  const Ref<ICasinoLoader> finished = std::exchange(loadScreen, nullptr);
  finished->ProgressBarFilledUp -= {this, &StartUp::LoadingScreenProgressBarFilledUp};
  finished->SetActive(false);
  finished->Destroy();
  lobby->StartLobbyMusic();
  // Comes last, so that the lobby's queue starts with the load screen already gone.
  lobby->AllowEventQueueExecution();
}

}  // namespace Pelzo::Casino
