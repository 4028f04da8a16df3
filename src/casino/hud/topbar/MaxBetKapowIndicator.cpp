#include "casino/hud/topbar/MaxBetKapowIndicator.h"

#include <utility>

#include "model/ApplicationState.h"
#include "runtime/core/Wait.h"
#include "runtime/text/TextPattern.h"

namespace Pelzo::Casino {

PELZO_REGISTER(MaxBetKapowIndicator);

void MaxBetKapowIndicator::Describe(Description<MaxBetKapowIndicator>& d) {
  d.Field("ComponentAnimator", &MaxBetKapowIndicator::ComponentAnimator, Required)
      .Field("UnlockLevelText", &MaxBetKapowIndicator::UnlockLevelText)
      .Field("UnlockLevelInitialText", &MaxBetKapowIndicator::UnlockLevelInitialText)
      .Operation("AnimationComplete", &MaxBetKapowIndicator::AnimationComplete);
}

void MaxBetKapowIndicator::SetUnlockLevel(int level) {
  unlockLevel = level;
  SetText(UnlockLevelText, UnlockLevelInitialText, std::to_string(level));
}

void MaxBetKapowIndicator::SetPlayerLevel(int level) {
  const bool changed = std::exchange(playerLevel, level).value_or(level) != level;
  if (IsLocked() && !unlockAnimationPlayed) unlockAnimationPlayed = false;
  UpdateVisualState(changed);
}

void MaxBetKapowIndicator::SetMaxBetActive(bool active) {
  UpdateVisualState(std::exchange(maxBetActive, active) != active);
}

void MaxBetKapowIndicator::ForgetPlayer() {
  playerLevel.reset();
  unlockAnimationPlayed.reset();
  delayUnlockAnimation.Stop();
}

void MaxBetKapowIndicator::UpdateVisualState(bool stateChange) {
  if (IsLocked()) return Enter(LockedAnimation);
  if (!ApplicationState::Instance().InGame()) {
    // Who was sent home before it could celebrate sees that in the next game.
    delayUnlockAnimation.Stop();
    return Restart(LobbyAnimation);
  }
  if (unlockAnimationPlayed != false) return ShowBet(stateChange);
  if (!delayUnlockAnimation.IsRunning()) Run(delayUnlockAnimation, ShowUnlockAnimation());
}

void MaxBetKapowIndicator::PlayLobbyAnimation() {
  if (!IsLocked()) Restart(LobbyAnimation);
}

void MaxBetKapowIndicator::AnimationComplete() {
  if (ComponentAnimator->IsIn(TriggerEnabledAnimation)) return Enter(EnabledAnimation);
  if (ComponentAnimator->IsIn(TriggerDisabledAnimation)) return Enter(DisabledAnimation);
  if (ComponentAnimator->IsIn(UnlockedAnimation)) UpdateVisualState();
}

void MaxBetKapowIndicator::PointerClicked(const PointerState&) {
  if (IsLocked()) Restart(ShakeAnimation);
}

void MaxBetKapowIndicator::ShowBet(bool stateChange) {
  if (!maxBetActive) return Enter(DisabledAnimation);
  const char* flourish = *maxBetActive ? TriggerEnabledAnimation : TriggerDisabledAnimation;
  const char* steady = *maxBetActive ? EnabledAnimation : DisabledAnimation;
  if (!ComponentAnimator->IsIn(flourish)) Enter(stateChange ? flourish : steady);
}

// The pause lets the level's own popup open, and then the celebration waits for that to close. In auto-play the lobby
// is idle for less than a frame, and the next spin is the only sign of it.
Routine MaxBetKapowIndicator::ShowUnlockAnimation() {
  co_await Seconds(0.1f);
  spinStarted = false;
  co_await Until([this] { return spinStarted || ApplicationState::Instance().Idle; });
  unlockAnimationPlayed = true;
  Restart(UnlockedAnimation);
}

void MaxBetKapowIndicator::Enter(const char* state) {
  if (!ComponentAnimator->IsIn(state)) Restart(state);
}

void MaxBetKapowIndicator::Restart(const char* state) {
  ComponentAnimator->Play(state, 0);
  ComponentAnimator->Advance(0);
}

}  // namespace Pelzo::Casino
