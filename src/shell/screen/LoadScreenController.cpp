#include "shell/screen/LoadScreenController.h"

#include "host/analytics/AnalyticsManager.h"
#include "host/network/messages/ServerEvents.h"
#include "model/events/ServerEventTable.h"
#include "runtime/core/Random.h"
#include "shell/CasinoManager.h"

namespace Pelzo::Casino {
namespace {

using Self = LoadScreenController;
using State = CasinoLoadingState;

constexpr float MusicVolume = 0.8f;
constexpr float TrackLoadProgressInterval = 5;

}  // namespace

PELZO_REGISTER(LoadScreenController);

void LoadScreenController::Describe(Description<Self>& d) {
  d.Field("facebookLoginButton", &Self::facebookLoginButton, Required)
      .Field("guestLoginButton", &Self::guestLoginButton, Required)
      .Field("rewardsPopup", &Self::rewardsPopup, Required)
      .Field("appUpdateRequiredPopup", &Self::appUpdateRequiredPopup, Required)
      .Field("appAssetsFailedPopup", &Self::appAssetsFailedPopup, Required)
      .Field("popupBackground", &Self::popupBackground, Required)
      .Field("popupShield", &Self::popupShield, Required)
      .Field("progressBar", &Self::progressBar, Required)
      .Field("progress", &Self::progress, Required)
      .Field("statusText", &Self::statusText, Required)
      .Field("ThemedSkin", &Self::ThemedSkin, Required)
      .Field("MobilePreloader", &Self::MobilePreloader)
      .Field("AudioMusic", &Self::AudioMusic)
      .Field("MarketingTextDuration", &Self::MarketingTextDuration);
}

void LoadScreenController::SetState(CasinoLoadingState state) {
  currentState = state;
  if (state != State::Login && state != State::NetworkConnecting && state != State::LoadingAssets) return;
  ShowLoginButtons(state == State::Login);
  ShowProgress(state != State::Login);
  if (state == State::NetworkConnecting) statusText->SetText("Connecting to Game Server...");
  if (state == State::LoadingAssets) ShowNextMarketingText();
}

void LoadScreenController::SetState(CasinoLoadingState state, const INetworkData& message) {
  currentState = state;
  if (state != State::AppAssetsFailedToLoad && state != State::AppUpdateRequired) return;
  popupBackground->Show();
  rewardsPopup->Hide();
  if (state == State::AppAssetsFailedToLoad) {
    appAssetsFailedPopup->Show();
    appAssetsFailedPopup->CTAClickEvent.AddOnce({this, &Self::AppAssetsFailedPopupOKHandler});
    appAssetsFailedPopup->ComponentHiddenEvent.AddOnce({this, &Self::AppAssetsFailedPopupHiddenHandler});
  } else {
    // A tap on the failure popup as it goes must not take the background away.
    appAssetsFailedPopup->CTAClickEvent -= {this, &Self::AppAssetsFailedPopupOKHandler};
    appAssetsFailedPopup->Hide();
    appUpdateRequiredPopup->SetData(*CreateEventData(ServerEvents::NewClientVersionRequired, message["data"]));
    appUpdateRequiredPopup->Show();
  }
}

void LoadScreenController::SetMarketingTexts(const INetworkData& message) {
  marketingMessages = message.List<std::string>("data.texts");
  Random::Instance().Shuffle(marketingMessages);
}

void LoadScreenController::FillProgressBar() {
  // The smoothing never quite reaches its target, so it aims past the end.
  progressBarEndValue = 1.1f;
  progressBarSmoothTime = 2;
}

void LoadScreenController::StartStep() {
  Pelzo::SetActive(MobilePreloader, true);
  ShowLoginButtons(false);
  ShowProgress(false);
  facebookLoginButton->ClickEvent += {this, &Self::FacebookLoginClickHandler};
  guestLoginButton->ClickEvent += {this, &Self::GuestLoginClickHandler};
  rewardsPopup->FacebookConnectClickEvent += {this, [this] { CloseRewardsOffer(), FacebookLoginEvent(); }};
  rewardsPopup->NoThanksClickEvent += {this, [this] { CloseRewardsOffer(), GuestLoginEvent(); }};
  ThemedSkin->OnComplete += {this, &Self::ThemedSkinOnCompleteHandler};
  AudioMusic.Play(MusicVolume);
  CasinoManager::Instance().RegisterController(*this);
}

void LoadScreenController::FrameStep() {
  if (currentState != State::LoadingAssets) return;
  const float delta = Time().Delta();
  progress->SetFill(
      SmoothDamp(progress->Fill(), progressBarEndValue, progressBarVelocity, progressBarSmoothTime, delta));
  if (progress->Fill() >= 1 && !std::exchange(barFilledEventDispatched, true)) ReportFilled();
  marketingMsgTimePassed += delta;
  if (marketingMsgTimePassed >= MarketingTextDuration) {
    ShowNextMarketingText();
    marketingMsgTimePassed = 0;
  }
}

void LoadScreenController::ShowLoginButtons(bool shown) {
  facebookLoginButton->Owner().SetActive(shown);
  guestLoginButton->Owner().SetActive(shown);
}

void LoadScreenController::ShowProgress(bool shown) {
  progress->SetFill(0);
  progressBar->SetActive(shown);
  statusText->Owner().SetActive(shown);
}

void LoadScreenController::ShowNextMarketingText() {
  if (marketingMessages.empty()) return;
  if (currentMarketingMsgIndex >= marketingMessages.size()) currentMarketingMsgIndex = 0;
  statusText->SetText(marketingMessages[currentMarketingMsgIndex++]);
}

void LoadScreenController::ReportFilled() {
  Pelzo::SetActive(MobilePreloader, false);
  ProgressBarFilledUp();
}

Routine LoadScreenController::TrackLoadProgress() {
  for (int interval = 1;; ++interval) {
    co_await Seconds(TrackLoadProgressInterval);
    AnalyticsManager::SendLoadIntervalEvent("assets", interval);
  }
}

void LoadScreenController::FacebookLoginClickHandler() {
  ShowLoginButtons(false);
  FacebookLoginEvent();
}

void LoadScreenController::GuestLoginClickHandler() {
  ShowLoginButtons(false);
  rewardsPopup->Show();
  popupBackground->Show();
  // The second tap of a pair would answer it unseen.
  popupShield->Raise();
  ConnectOfferedEvent();
}

void LoadScreenController::CloseRewardsOffer() {
  rewardsPopup->Hide();
  popupBackground->Hide();
}

void LoadScreenController::AppAssetsFailedPopupOKHandler() {
  popupBackground->Hide();
  appAssetsFailedPopup->CTAClickEvent -= {this, &Self::AppAssetsFailedPopupOKHandler};
  AssetsFailedPopupConfirm();
}

void LoadScreenController::AppAssetsFailedPopupHiddenHandler() {
  appAssetsFailedPopup->ComponentHiddenEvent -= {this, &Self::AppAssetsFailedPopupHiddenHandler};
  AssetsFailedPopupHidden();
}

void LoadScreenController::ThemedSkinOnCompleteHandler() {
  ThemedSkin->OnComplete -= {this, &Self::ThemedSkinOnCompleteHandler};
  ReportFilled();
}

}  // namespace Pelzo::Casino
