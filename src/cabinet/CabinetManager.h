#pragma once

#include <optional>

#include "cabinet/TurnKeeper.h"
#include "cabinet/window/GameWindowController.h"

namespace Pelzo {

/// Builds the dash and the game window, and hands all that it is told on to the part that does it.
class CabinetManager : public ICabinetManager, public Tracked {
 public:
  bool Transitioning() const override { return turns && turns->Transitioning(); }
  void SetTransitioning(bool on) override { turns->SetTransitioning(on); }

  void Init(UiRect& dashContainer, UiRect& gameWindowContainer) override;
  bool IsInitialized() const override { return dash && gameWindow; }
  void SetDashFont(DashTextField field, const IMediaContainer& media) override { dash->SetDashFont(field, media); }
  void SetDashJackpotConfigData(const INetworkData& data) override { Bet().SetProgressiveBetData(data); }
  void SetPlayerLevel(int level) override { Bet().SetPlayerLevel(level); }

  void ShowCabinet() override;
  void HideCabinet() override;
  void ChangeGameWindowSize(GameWindowSize size) override;
  void SetGameWindowParentRect(const Rect& parentRect) override;
  void ShowOnboardingAnimation() override { dash->PlaySpinNowAnimation(); }
  Object* GetPositionObject(CustomDashPositions item) const override;

  DashConfiguration GetCurrentDashConfiguration() const override { return dash->Configuration(); }
  void SetBetIndex(int betIndex) override { Bet().SetBetIndex(betIndex); }
  Turn WhoseTurn() const override { return turns->Whose(); }
  void EnableDash() override { turns->EnableDash(); }
  void DisableDash() override { dash->UpdateDashState(DashState::Disabled); }
  void HoldDash(bool hold) override { dash->Hold(hold); }
  void DisableNonSpinButtons() override { dash->DisableNonSpinButtons(); }
  void RefuseSpin() override { turns->RefuseSpin(); }
  void SetSpinResult(const SpinResult& spinResult) override;
  void SetFreePlay(bool freePlay) override;
  void AllDataReceived() override { dash->AllDataReceived(); }
  void SetGameControlledAutoPlay(std::optional<bool> enable) override;
  void StopAutoPlay() override { dash->StopAutoPlay(); }

  int LastWinThreshold() const override { return dash->LastWinThreshold(); }
  float PlayWinRollupAnimation() override { return Win().PlayWinAnimation(); }
  bool WinAnimationPlaying() const override { return dash && Win().WinAnimationActive(); }
  void SlamRollup() override { Win().SlamRollup(); }
  void StopWinRollupAnimation() override { Tiers().StopWinAnimation(); }
  void ResetWinAnimation() override { Win().ResetWinAnimation(); }
  void ClearWinMeter() override { Win().ClearWinMeter(); }
  void FlashWinMeter(bool flash, float interval, float seconds) override;
  void SetRollupEnabled(bool enabled) override { Win().options.rollupEnabled = enabled; }
  void SetFadeOutWinOnNewSpin(bool fadeOut) override { Win().options.fadeOutWinOnNewSpin = fadeOut; }
  void SetIncrementScore(bool increment) override { Win().options.incrementScore = increment; }
  void SetUseMultiplierInWinMeter(bool use) override { Win().options.useMultiplier = use; }
  void SetCustomRollupSounds(AssetRef<SoundClip> rollup, AssetRef<SoundClip> terminator) override;
  void AddCustomRollupSound(const CustomRollup& rollup) override { Tiers().AddCustomRollupSound(rollup); }
  void RemoveCustomRollupSound(const CustomRollup& rollup) override;

  IDashButtonManager& DashButtons() override { return *dash->buttons; }
  void SetGameControlledBehavior(LayerId layer, DashButtonType controlType, std::optional<bool> activeState) override;
  void SetGameControlledSkin(LayerId layer, DashButtonType controlType,
                             const std::optional<std::vector<MediaContainer>>& media) override;
  void UpdateIncrementButtonSkin() override { Bet().UpdateIncrementButtonSkin(); }
  void UpdateDecrementButtonSkin() override { Bet().UpdateDecrementButtonSkin(); }

 private:
  using DashState = DashController::DashState;

  BetMeter& Bet() const { return *dash->betMeter; }
  WinMeter& Win() const { return *dash->winMeter; }
  WinMeterAnimator& Tiers() const { return *Win().winMeterAnimator; }
  bool Owns(DashButtonType type) const { return dash->buttons->ButtonIsAvailable(CabinetLayerCategory, type); }

  void ListenToDash();
  void DashSpinButtonClickedHandler();
  void DashMaxBetButtonClickedHandler();
  void DashWinAnimationCompleteHandler(bool interrupted);
  void ServerMessageHandler(const INetworkData& message);
  void ServerErrorHandler(const INetworkData& error);
  void GameUnloadedHandler();

  Ref<DashController> dash;
  Ref<GameWindowController> gameWindow;
  std::optional<TurnKeeper> turns;
};

}  // namespace Pelzo
