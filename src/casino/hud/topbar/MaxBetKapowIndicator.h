#pragma once

#include <optional>
#include <string>

#include "runtime/animation/Animator.h"
#include "runtime/pointer/PointerTargets.h"
#include "runtime/text/ITextSink.h"

namespace Pelzo::Casino {

/// Shows, in a game, whether the bet is the highest, which earns more experience. It is locked below the server's
/// unlock level, and celebrates its unlocking once for a player whom it has seen locked. A tap makes the lock shake.
class MaxBetKapowIndicator : public Component, public IClickTarget {
 public:
  static constexpr auto LockedAnimation = "MaxBetKapow1_Locked";
  static constexpr auto UnlockedAnimation = "MaxBetKapow2_Unlocked";
  static constexpr auto DisabledAnimation = "MaxBetKapow3_Disabled";
  static constexpr auto EnabledAnimation = "MaxBetKapow4_Enabled";
  static constexpr auto TriggerEnabledAnimation = "MaxBetKapow5_Trigger_Activated";
  static constexpr auto TriggerDisabledAnimation = "MaxBetKapow6_Trigger_Disabled";
  static constexpr auto LobbyAnimation = "MaxBetKapow7_Lobby";
  static constexpr auto ShakeAnimation = "MaxBetKapow8_LockShake";

  static void Describe(Description<MaxBetKapowIndicator>& d);

  Ref<Animator> ComponentAnimator;
  Ref<ITextSink> UnlockLevelText;
  /// With "%DT%" for the level.
  std::string UnlockLevelInitialText;

  /// The look follows with the next of the other calls.
  void SetUnlockLevel(int level);
  void SetPlayerLevel(int level);
  void SetMaxBetActive(bool active);
  void NoteSpin() { spinStarted = true; }
  /// The next player may have had it for long, or not yet.
  void ForgetPlayer();
  /// Takes the look that suits the level, the scene and the bet. With `stateChange` it gets there with a flourish.
  void UpdateVisualState(bool stateChange = false);
  void PlayLobbyAnimation();
  /// Called at the end of the unlocking and of the two flourishes.
  void AnimationComplete();

 protected:
  void PointerClicked(const PointerState&) override;
  void EnableStep() override { UpdateVisualState(); }

 private:
  bool IsLocked() const { return !playerLevel || *playerLevel < unlockLevel; }
  void ShowBet(bool stateChange);
  Routine ShowUnlockAnimation();
  /// Leaves the state alone if the animator is in it.
  void Enter(const char* state);
  void Restart(const char* state);

  std::optional<int> playerLevel;
  int unlockLevel = 0;
  std::optional<bool> maxBetActive;
  /// None for a player who was never seen below the unlock level.
  std::optional<bool> unlockAnimationPlayed;
  RoutineHandle delayUnlockAnimation;
  /// Since that began to wait for the idle lobby.
  bool spinStarted = false;
};

}  // namespace Pelzo::Casino
