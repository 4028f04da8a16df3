#pragma once

#include "runtime/base/Callback.h"

namespace Pelzo {

class INetworkData;

enum class CasinoLoadingState {
  Login,
  NetworkConnecting,
  LoadingAssetManifests,
  LoadingAssets,
  AppUpdateRequired,
  AppAssetsFailedToLoad,
};

/// The load screen, as the host drives it.
class ICasinoLoader {
 public:
  virtual ~ICasinoLoader() = default;

  Event<> FacebookLoginEvent;
  /// The player would rather play as a guest, and is asked first whether to connect.
  Event<> ConnectOfferedEvent;
  Event<> GuestLoginEvent;
  /// The player pressed the failure popup's button; then that popup has gone.
  Event<> AssetsFailedPopupConfirm;
  Event<> AssetsFailedPopupHidden;
  Event<> ProgressBarFilledUp;

  /// The states of the status line, the bar and the login buttons.
  virtual void SetState(CasinoLoadingState state) = 0;
  /// The two states that show a popup.
  virtual void SetState(CasinoLoadingState state, const INetworkData& message) = 0;
  virtual void SetMarketingTexts(const INetworkData& message) = 0;
  virtual void SetThemedSkin(const INetworkData& message) = 0;
  /// Lets the bar race to its end.
  virtual void FillProgressBar() = 0;

  /// Between these two it reports how long the load has lasted.
  virtual void StartAnalytics() = 0;
  virtual void StopAnalytics() = 0;

  virtual void DelayCallback(float delay, Callback<> callback) = 0;
  virtual void SetActive(bool active) = 0;
  virtual void Destroy() = 0;
};

}  // namespace Pelzo
