#pragma once

#include "integration/ICasinoLoader.h"
#include "runtime/core/Object.h"
#include "runtime/drawing/Image.h"
#include "runtime/text/Label.h"
#include "shell/screen/AppAssetsFailedToLoad.h"
#include "shell/screen/AppUpdateRequiredPopup.h"
#include "shell/screen/FacebookRewardsPopup.h"
#include "shell/screen/LoadScreenThemedSkin.h"
#include "toolkit/audio/MusicLoop.h"
#include "toolkit/widgets/ScreenDim.h"
#include "toolkit/widgets/TapShield.h"

namespace Pelzo::Casino {

/// What the player sees until the lobby takes over: a status line, the login choice, and a bar that moves with time.
class LoadScreenController : public Component, public ICasinoLoader {
 public:
  static void Describe(Description<LoadScreenController>& d);

  void SetState(CasinoLoadingState state) override;
  void SetState(CasinoLoadingState state, const INetworkData& message) override;
  void SetMarketingTexts(const INetworkData& message) override;
  void SetThemedSkin(const INetworkData& message) override { ThemedSkin->UpdateData(message); }
  void FillProgressBar() override;

  void StartAnalytics() override { Run(reporter, TrackLoadProgress()); }
  void StopAnalytics() override { reporter.Stop(); }

  void DelayCallback(float delay, Callback<> callback) override { After(delay, std::move(callback)); }
  void SetActive(bool active) override { Owner().SetActive(active); }
  void Destroy() override { Owner().Destroy(); }

 protected:
  void StartStep() override;
  void FrameStep() override;

 private:
  void ShowLoginButtons(bool shown);
  void ShowProgress(bool shown);
  void ShowNextMarketingText();
  void ReportFilled();
  Routine TrackLoadProgress();

  void FacebookLoginClickHandler();
  void GuestLoginClickHandler();
  void CloseRewardsOffer();
  void AppAssetsFailedPopupOKHandler();
  void AppAssetsFailedPopupHiddenHandler();
  void ThemedSkinOnCompleteHandler();

  Ref<AnalyticButton> facebookLoginButton;
  Ref<AnalyticButton> guestLoginButton;
  Ref<FacebookRewardsPopup> rewardsPopup;
  Ref<AppUpdateRequiredPopup> appUpdateRequiredPopup;
  Ref<AppAssetsFailedToLoad> appAssetsFailedPopup;
  Ref<ScreenDim> popupBackground;
  Ref<TapShield> popupShield;
  Ref<Object> progressBar;
  Ref<Image> progress;
  Ref<Label> statusText;
  Ref<LoadScreenThemedSkin> ThemedSkin;
  Ref<Object> MobilePreloader;
  MusicLoop AudioMusic;
  float MarketingTextDuration = 2.5f;

  CasinoLoadingState currentState = CasinoLoadingState::Login;
  /// Until the final fill, the bar creeps towards a point short of its end.
  float progressBarEndValue = 0.95f;
  float progressBarSmoothTime = 35;
  float progressBarVelocity = 0.05f;
  bool barFilledEventDispatched = false;
  std::vector<std::string> marketingMessages;
  std::size_t currentMarketingMsgIndex = 0;
  float marketingMsgTimePassed = 0;
  RoutineHandle reporter;
};

}  // namespace Pelzo::Casino
