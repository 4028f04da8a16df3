#pragma once

#include <map>

#include "integration/ICabinetManager.h"
#include "runtime/core/Application.h"

namespace Pelzo {

/// A cabinet without a dash. It notes what it is told, lends its buttons as the real one does, and never starts a spin
/// by itself: raise its events to play the player.
///
///     FakeCabinet& cabinet = FakeCabinet::Install();
class FakeCabinet : public ICabinetManager, public IDashButtonManager {
 public:
  struct Button {
    int holds = 0;  ///< By the game.
    bool enabled = true;
    std::optional<std::vector<MediaContainer>> skin;
  };

  static FakeCabinet& Install() { return App().Provide<ICabinetManager, FakeCabinet>(); }

  /// The commands in their order, each with its plain arguments: "EnableDash", "SetRollupEnabled false".
  std::vector<std::string> calls;
  DashConfiguration configuration;
  SpinResult spinResult;
  int lastWinThreshold = 0;
  int playerLevel = 0;
  std::optional<bool> gameAutoPlay;
  bool transitioning = false;
  /// `GiveTurn` also tells of it.
  Turn turn = Turn::Player;
  /// The game has it enabled, and the lobby does not hold it.
  bool dashEnabled = true;
  bool rollupEnabled = true;
  /// What a roll-up of a win says it will take. It lasts until `CompleteRollup` or a slam.
  float rollupDuration = 2;
  bool rollingUp = false;

  std::vector<std::string> TakeCalls() { return std::exchange(calls, {}); }
  Button& ButtonOf(const DashButtonId& id) { return buttons[id.name]; }
  /// Presses a button for the game, and says whether that holds it and has it enabled.
  bool Press(DashButtonType type = DashButtonType::Spin) {
    if (ButtonOf(type).holds == 0 || !ButtonOf(type).enabled) return false;
    GameControlInvokedEvent(type);
    return true;
  }
  void CompleteRollup(bool interrupted = false) { rollingUp = false, WinRollupCompleteEvent(interrupted); }

  bool Transitioning() const override { return transitioning; }
  void SetTransitioning(bool on) override { transitioning = on, Note("SetTransitioning", on); }
  void Init(UiRect&, UiRect&) override { Note("InitCabinet"); }
  bool IsInitialized() const override { return true; }
  void SetDashFont(DashTextField, const IMediaContainer&) override {}
  void SetDashJackpotConfigData(const INetworkData&) override { Note("SetDashJackpotConfigData"); }
  void SetPlayerLevel(int level) override { playerLevel = level; }

  void ShowCabinet() override { Note("ShowCabinet"); }
  void HideCabinet() override { Note("HideCabinet"); }
  void ChangeGameWindowSize(GameWindowSize size) override {
    Note("ChangeGameWindowSize", size == GameWindowSize::FullScreen ? "FullScreen" : "Windowed");
    GameWindowSizeChangedEvent(size);
  }
  void SetGameWindowParentRect(const Rect& r) override { Note("SetGameWindowParentRect", r.x, r.y, r.width, r.height); }
  void ShowOnboardingAnimation() override { Note("ShowOnboardingAnimation"); }
  Object* GetPositionObject(CustomDashPositions) const override { return nullptr; }

  DashConfiguration GetCurrentDashConfiguration() const override { return configuration; }
  void SetBetIndex(int index) override { configuration.BetIndex = index, Note("SetBetIndex", index); }
  void EnableDash() override {
    Note("EnableDash"), EnablingControlEvent(DashButtonType::Spin), enabled = true, UpdateDash();
  }
  void DisableDash() override { enabled = false, UpdateDash(), Note("DisableDash"); }
  Turn WhoseTurn() const override { return turn; }
  void GiveTurn(Turn to) { turn = to, TurnChangedEvent(to); }
  void HoldDash(bool hold) override { held = hold, UpdateDash(), Note("HoldDash", hold); }
  void DisableNonSpinButtons() override { Note("DisableNonSpinButtons"); }
  void RefuseSpin() override { Note("RefuseSpin"); }
  void SetSpinResult(const SpinResult& result) override {
    spinResult = result, configuration.FreePlay = result.FreePlay, Note("SetSpinResult");
  }
  void SetFreePlay(bool on) override { configuration.FreePlay = spinResult.FreePlay = on, Note("SetFreePlay", on); }
  void AllDataReceived() override { Note("AllDataReceived"); }
  void SetGameControlledAutoPlay(std::optional<bool> on) override {
    gameAutoPlay = on;
    configuration.AutoPlayEnabled = on.value_or(false);
    Note("SetGameControlledAutoPlay", on ? fmt::to_string(*on) : "none");
    GameControlledAutoPlayEvent(on.value_or(false));
  }
  void StopAutoPlay() override { Note("StopAutoPlay"); }

  int LastWinThreshold() const override { return lastWinThreshold; }
  float PlayWinRollupAnimation() override {
    Note("PlayWinRollupAnimation");
    const float duration = rollupEnabled && spinResult.SpinWinnings > 0 ? rollupDuration : 0;
    rollingUp = duration > 0;
    WinRollupStartedEvent(duration);
    if (duration == 0) CompleteRollup();
    return duration;
  }
  bool WinAnimationPlaying() const override { return rollingUp; }
  void SlamRollup() override { Note("SlamRollup"), CompleteRollup(true); }
  void StopWinRollupAnimation() override { Note("StopWinRollupAnimation"); }
  void ResetWinAnimation() override { rollingUp = false, Note("ResetWinAnimation"); }
  void ClearWinMeter() override { Note("ClearWinMeter"); }
  void FlashWinMeter(bool on, float interval, float seconds) override { Note("FlashWinMeter", on, interval, seconds); }
  void SetRollupEnabled(bool on) override { rollupEnabled = on, Note("SetRollupEnabled", on); }
  void SetFadeOutWinOnNewSpin(bool on) override { Note("SetFadeOutWinOnNewSpin", on); }
  void SetIncrementScore(bool on) override { Note("SetIncrementScore", on); }
  void SetUseMultiplierInWinMeter(bool on) override { Note("SetUseMultiplierInWinMeter", on); }
  void SetCustomRollupSounds(AssetRef<SoundClip> rollup, AssetRef<SoundClip> terminator) override {
    Note(rollup || terminator ? "SetCustomRollupSounds" : "ClearCustomRollupSounds");
  }
  void AddCustomRollupSound(const CustomRollup& set) override { Note("AddCustomRollupSound", set.winThreshold); }
  void RemoveCustomRollupSound(const CustomRollup& set) override { Note("RemoveCustomRollupSound", set.winThreshold); }

  IDashButtonManager& DashButtons() override { return *this; }
  void SetGameControlledBehavior(LayerId layer, DashButtonType type, std::optional<bool> activeState) override {
    if (activeState) return ControlButton(layer, type, *activeState);
    ReleaseButton(layer, type);
    ButtonOf(type).skin.reset();
  }
  void SetGameControlledSkin(LayerId, DashButtonType type,
                             const std::optional<std::vector<MediaContainer>>& media) override {
    ButtonOf(type).skin = media;
  }
  void UpdateIncrementButtonSkin() override {}
  void UpdateDecrementButtonSkin() override {}

  void AddButton(DashButton&) override {}
  void RemoveButton(LayerId, DashButton&) override {}
  std::vector<DashButton*> GetButtons(const DashButtonId&) const override { return {}; }
  bool ButtonIsAvailable(LayerId layer, const DashButtonId& id) const override {
    return layer == GameLayerCategory || !buttons.contains(id.name) || buttons.at(id.name).holds == 0;
  }
  void SetButtonEnabled(LayerId, const DashButtonId& id, bool enable) override { ButtonOf(id).enabled = enable; }
  void GuardButton(LayerId, const DashButtonId&, bool) override {}
  void ControlButton(LayerId, const DashButtonId& id, bool on) override {
    ++ButtonOf(id).holds, ButtonOf(id).enabled = on;
  }
  void ReleaseButton(LayerId, const DashButtonId& id) override { ButtonOf(id).holds -= ButtonOf(id).holds > 0; }
  void RegisterButtonClick(const DashButtonId&, const Callback<>&) override {}
  void UnregisterButtonClick(const DashButtonId&, const Callback<>&) override {}

 protected:
  virtual void Record(std::string call) { calls.push_back(std::move(call)); }

  template <class... Args>
  void Note(std::string call, const Args&... arguments) {
    ((call += fmt::format(" {}", arguments)), ...);
    Record(std::move(call));
  }

 private:
  void UpdateDash() { dashEnabled = enabled && !held; }

  std::map<std::string, Button> buttons;
  bool enabled = true;
  bool held = false;
};

inline void PrintTo(const SpinResult& result, std::ostream* out) {
  *out << fmt::format("{} in this spin and {} in its round, of tier {}, and the next spin is {}", result.SpinWinnings,
                      result.TotalWinnings, result.WinThreshold, result.FreePlay ? "free" : "paid");
}

}  // namespace Pelzo
