#pragma once

#include "integration/ICabinetManager.h"
#include "integration/IProgressiveManager.h"

// This folder holds the places of the cabinet and the jackpots. Each stand-in goes when the real one comes.

namespace Pelzo {

/// A cabinet without a dash, which raises nothing by itself.
class StandInCabinet : public ICabinetManager {
 public:
  bool Transitioning() const override { return {}; }
  void SetTransitioning(bool) override {}
  void Init(UiRect&, UiRect&) override {}
  bool IsInitialized() const override { return {}; }
  void SetDashFont(DashTextField, const IMediaContainer&) override {}
  void SetDashJackpotConfigData(const INetworkData&) override {}
  void ShowCabinet() override {}
  void HideCabinet() override {}
  void ChangeGameWindowSize(GameWindowSize) override {}
  void SetGameWindowParentRect(const Rect&) override {}
  void ShowOnboardingAnimation() override {}
  Object* GetPositionObject(CustomDashPositions) const override { return {}; }
  DashConfiguration GetCurrentDashConfiguration() const override { return {}; }
  void SetBetIndex(int) override {}
  void EnableDash() override {}
  void DisableDash() override {}
  void DisableNonSpinButtons() override {}
  void RefuseSpin() override {}
  void SetSpinResult(const SpinResult&) override {}
  void SetFreePlay(bool) override {}
  void AllDataReceived() override {}
  void SetGameControlledAutoPlay(std::optional<bool>) override {}
  void StopAutoPlay() override {}
  float PlayWinRollupAnimation() override { return {}; }
  bool WinAnimationPlaying() const override { return {}; }
  void SlamRollup() override {}
  void StopWinRollupAnimation() override {}
  void ResetWinAnimation() override {}
  void ClearWinMeter() override {}
  void FlashWinMeter(bool, float, float) override {}
  void SetRollupEnabled(bool) override {}
  void SetFadeOutWinOnNewSpin(bool) override {}
  void SetIncrementScore(bool) override {}
  void SetUseMultiplierInWinMeter(bool) override {}
  void SetCustomRollupSounds(AssetRef<SoundClip>, AssetRef<SoundClip>) override {}
  void AddCustomRollupSound(const CustomRollup&) override {}
  void RemoveCustomRollupSound(const CustomRollup&) override {}
  IDashButtonManager& DashButtons() override { throw std::logic_error("There is no dash."); }
  void SetGameControlledBehavior(LayerId, DashButtonType, std::optional<bool>) override {}
  void SetGameControlledSkin(LayerId, DashButtonType, const std::optional<std::vector<MediaContainer>>&) override {}
  void UpdateIncrementButtonSkin() override {}
  void UpdateDecrementButtonSkin() override {}
};

class StandInProgressives : public IProgressiveManager {
 public:
  void Init() override {}
};

}  // namespace Pelzo
