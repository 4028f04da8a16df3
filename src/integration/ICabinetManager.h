#pragma once

#include "integration/CustomRollup.h"
#include "integration/IDashButtonManager.h"
#include "integration/MediaContainer.h"
#include "runtime/base/Maths.h"

namespace Pelzo {

class INetworkData;
class Object;
class UiRect;

/// The frame around a game, with its dash, as the host, the lobby and the game see it: `Instance<ICabinetManager>()`.
///
/// A spin: the player presses and `StartSpinEvent` is raised. The game answers with `SetSpinResult` and
/// `AllDataReceived`, after which a press slams. Then it calls `PlayWinRollupAnimation` and `EnableDash`. In auto-play
/// the next spin starts when the roll-up is complete and the dash enabled, inside whichever call comes last. A spin
/// that runs refuses another.
class ICabinetManager {
 public:
  virtual ~ICabinetManager() = default;

  Event<> CabinetManagerInitializedEvent;
  /// With the bet's index and whether it is the highest that is unlocked.
  Event<int, bool> BetIndexChangedEvent;
  /// Spin or max bet was pressed while the game holds it.
  Event<DashButtonType> GameControlInvokedEvent;
  Event<bool> GameControlledAutoPlayEvent;
  Event<GameWindowSize> GameWindowSizeChangedEvent;
  /// Raised with `Spin` at the start of every `EnableDash`.
  Event<DashButtonType> EnablingControlEvent;
  Event<> ShowGameInfoEvent;
  Event<> SlamSpinEvent;
  Event<> StartSpinEvent;
  Event<Turn> TurnChangedEvent;
  /// With the roll-up's duration.
  Event<float> WinRollupStartedEvent;
  /// With whether it was cut short.
  Event<bool> WinRollupCompleteEvent;

  /// The game is on its way to another scene.
  virtual bool Transitioning() const = 0;
  virtual void SetTransitioning(bool transitioning) = 0;
  /// The cabinet keeps it for others, and does not look at it.
  bool InBonus = false;

  // Start-up. Events may be subscribed to before it.

  virtual void Init(UiRect& dashContainer, UiRect& gameWindowContainer) = 0;
  virtual bool IsInitialized() const = 0;
  virtual void SetDashFont(DashTextField field, const IMediaContainer& media) = 0;

  // Told before the cabinet listened to the link: the "data" of a "MaxBetStopUpdate", and the player's level.

  virtual void SetDashJackpotConfigData(const INetworkData& data) = 0;
  virtual void SetPlayerLevel(int level) = 0;

  // The frame.

  virtual void ShowCabinet() = 0;
  virtual void HideCabinet() = 0;
  /// Full screen takes the dash away. The game keeps the buttons that it holds.
  virtual void ChangeGameWindowSize(GameWindowSize size) = 0;
  /// The part of the screen that the interface takes, in fractions.
  virtual void SetGameWindowParentRect(const Rect& parentRect) = 0;
  /// Points at the spin button until that is pressed.
  virtual void ShowOnboardingAnimation() = 0;
  /// Null when the dash has none.
  virtual Object* GetPositionObject(CustomDashPositions dashItem) const = 0;

  // Bets and spins.

  virtual DashConfiguration GetCurrentDashConfiguration() const = 0;
  virtual void SetBetIndex(int betIndex) = 0;
  virtual Turn WhoseTurn() const = 0;
  /// For the game, once its play is over.
  virtual void EnableDash() = 0;
  virtual void DisableDash() = 0;
  /// For the lobby: the dash rests, and auto-play with it, while the game goes on.
  virtual void HoldDash(bool hold) = 0;
  virtual void DisableNonSpinButtons() = 0;
  /// The host's answer to a `StartSpinEvent` that it does not play. Auto-play goes on after a hold that has begun
  /// meanwhile. Without one, the player's ends, and a game's tries again when the link is ready.
  virtual void RefuseSpin() = 0;
  virtual void SetSpinResult(const SpinResult& spinResult) = 0;
  /// Takes effect when the dash is next enabled.
  virtual void SetFreePlay(bool freePlay) = 0;
  virtual void AllDataReceived() = 0;
  /// Overrides the player's choice. No value gives it back.
  virtual void SetGameControlledAutoPlay(std::optional<bool> enable) = 0;
  /// Ends the player's auto-play.
  virtual void StopAutoPlay() = 0;

  // The win meter.

  /// The tier of all that the round has won, by the server's last reply, whichever scene that was for.
  virtual int LastWinThreshold() const = 0;
  /// Gives the duration. With nothing to roll up that is 0, and both events are raised inside the call.
  virtual float PlayWinRollupAnimation() = 0;
  virtual bool WinAnimationPlaying() const = 0;
  /// Shows the final amount and raises `WinRollupCompleteEvent`, also when no roll-up runs.
  virtual void SlamRollup() = 0;
  /// Stops the meter's animation and sounds. The count goes on.
  virtual void StopWinRollupAnimation() = 0;
  /// Only makes `WinAnimationPlaying` false.
  virtual void ResetWinAnimation() = 0;
  virtual void ClearWinMeter() = 0;
  /// With a duration of 0 it blinks until told to stop.
  virtual void FlashWinMeter(bool flash, float interval, float flashDuration) = 0;
  virtual void SetRollupEnabled(bool enabled) = 0;
  virtual void SetFadeOutWinOnNewSpin(bool fadeOut) = 0;
  /// Counts on from the total before the spin, instead of from 0.
  virtual void SetIncrementScore(bool increment) = 0;
  /// Shows an "x" after the number.
  virtual void SetUseMultiplierInWinMeter(bool use) = 0;
  /// For every tier that no `CustomRollup` serves. Either may be left out.
  virtual void SetCustomRollupSounds(AssetRef<SoundClip> rollup, AssetRef<SoundClip> terminator) = 0;
  void ClearCustomRollupSounds() { SetCustomRollupSounds(nullptr, nullptr); }
  virtual void AddCustomRollupSound(const CustomRollup& rollup) = 0;
  virtual void RemoveCustomRollupSound(const CustomRollup& rollup) = 0;

  // Lending buttons. A game's component is better served by a `DashControlLease`.

  virtual IDashButtonManager& DashButtons() = 0;
  /// With a value, takes the button and enables or disables it. Without one, releases it and removes its custom skin.
  virtual void SetGameControlledBehavior(LayerId layer, DashButtonType controlType,
                                         std::optional<bool> activeState) = 0;
  /// The sprites are named "Disabled", "Down", "Enabled" and "Over". No value gives the button its own look back.
  virtual void SetGameControlledSkin(LayerId layer, DashButtonType controlType,
                                     const std::optional<std::vector<MediaContainer>>& media) = 0;
  /// Gives the bet buttons the skins that fit the bet, whoever holds them.
  virtual void UpdateIncrementButtonSkin() = 0;
  virtual void UpdateDecrementButtonSkin() = 0;
};

}  // namespace Pelzo
