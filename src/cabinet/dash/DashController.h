#pragma once

#include "cabinet/dash/BetMeter.h"
#include "cabinet/dash/DashCustomContent.h"
#include "cabinet/dash/WinMeter.h"
#include "host/network/messages/IDataUpdate.h"
#include "integration/IMediaContainer.h"

namespace Pelzo {

/// The bar of controls below the game. Its state decides which buttons work and which face the spin button shows.
/// The bet and the win are kept by its two meters, and what a press leads to is up to the `CabinetManager`.
class DashController : public AnimatedComponent, public IDataUpdate {
 public:
  enum class DashState {
    Enabled,
    Disabled,
    Spinning,  ///< The result has not come yet.
    Stopping,  ///< It has, and a press slams.
    Slamming,
  };

  static void Describe(Description<DashController>& d);

  Ref<DashButtonManager> buttons;
  Ref<BetMeter> betMeter;
  Ref<WinMeter> winMeter;
  Ref<DashCustomContent> customContent;

  /// The state, auto-play or the hold has changed.
  Event<> ChangedEvent;
  Event<> InfoButtonClickedEvent;
  Event<> MaxBetButtonClickedEvent;
  /// Not for the press that ends the player's auto-play.
  Event<> SpinButtonClickedEvent;

  /// The dash is driven long before it first shows, so this cannot wait for its wake step.
  void Init();
  /// Also takes back what a game left running or held.
  void Hide() override;
  /// Brings it back to how the first game found it.
  void ForgetGame();
  void UpdateData(const INetworkData& message) override;

  DashState State() const { return state; }
  void UpdateDashState(DashState newState);
  /// Enabled, and not held.
  bool IsReady() const { return state == DashState::Enabled && !held; }
  bool IsHeld() const { return held; }
  /// While it is held, nothing answers but the press that ends the player's auto-play. The state goes on underneath.
  void Hold(bool hold);
  /// Until the state is next set. Meanwhile neither the end of a hold nor of auto-play brings them back.
  void DisableNonSpinButtons();
  void AllDataReceived();
  /// The next spin costs nothing and keeps the bet.
  void SetFreePlay(bool free) { freePlay = free; }
  int LastWinThreshold() const { return lastWinThreshold; }
  DashConfiguration Configuration() const;

  /// The game's choice if it has made one, or else the player's.
  bool AutoPlayEnabled() const { return gameAutoPlay.value_or(userAutoPlay); }
  void SetGameControlledAutoPlay(std::optional<bool> enable);
  /// The buttons stay as they are until the state is next set.
  void StopAutoPlay();

  /// Points at the spin button, as soon as the dash is shown and until that is pressed.
  void PlaySpinNowAnimation();
  /// The next player gets neither that nor the last one's bet.
  void ForgetPlayer();
  void SetDashFont(DashTextField field, const IMediaContainer& media);
  /// No skin gives the buttons their own back.
  void SetCustomButtonSkin(LayerId layer, DashButtonType type, const std::optional<ButtonSkin>& skin);

 protected:
  void ComponentShown() override;
  void EnableStep() override;

 private:
  bool InUserAutoPlay() const { return userAutoPlay && !gameAutoPlay; }
  void MachineInfoHandler(const INetworkData& message);

  void SetUserAutoPlay(bool on);
  void UpdateButtons();
  void LightOnlySpin();
  void EnableBetButtons();
  void UpdateSpinButtonSkin();
  void StopIdleAnimations();
  void UpdateWinMeter();
  void TallyEndedHandler();

  void SpinButtonClickHandler();
  void SpinButtonLongPressHandler();
  void ReportSpinPress();
  void SetSpinNow(bool on);

  Ref<Object> spinNowAnimation;

  DashState state = DashState::Enabled;
  bool held = false;
  bool offersOnlySpin = false;
  std::optional<bool> gameAutoPlay;
  bool userAutoPlay = false;
  bool freePlay = false;
  bool spinNowQueued = false;
  int paylineCount = 0;
  int lastWinThreshold = 0;
};

}  // namespace Pelzo
