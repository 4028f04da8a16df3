#include "toolkit/panels/AnimatedComponent.h"

#include "runtime/Runtime.h"
#include "toolkit/audio/AudioManager.h"

namespace Pelzo {

using enum ComponentState;

namespace {

constexpr float MelodyFadeSeconds = 0.5f;

/// A fanfare is gone with its panel, while a short sound rings out.
void EndMelody(const ClipLease& sound) {
  if (!sound || !sound.GetClip()->leads) return;
  for (const AudioPlayback& playback : AudioManager::GetGrouping().PlaybacksOf(sound.ClipId())) {
    playback.Stop(MelodyFadeSeconds);
  }
}

}  // namespace

PELZO_REGISTER(AnimatedComponent);

void AnimatedComponent::Describe(Description<AnimatedComponent>& d) {
  d.Field("ComponentAnimator", &AnimatedComponent::ComponentAnimator)
      .Field("AudioShow", &AnimatedComponent::AudioShow)
      .Field("AudioHide", &AnimatedComponent::AudioHide)
      .Field("AudioMusic", &AnimatedComponent::AudioMusic)
      .Field("AutoClose", &AnimatedComponent::AutoClose)
      .Field("AutoCloseInterval", &AnimatedComponent::AutoCloseInterval)
      .Operation("AnimationComplete", &AnimatedComponent::AnimationComplete);
}

AnimatedComponent::AnimatedComponent() {
  AudioShow.LoadedEvent += {this, [this] { AudioShow.Play(); }};
}

void AnimatedComponent::Show(bool autoClose) {
  if (!CanAnimate()) return;
  triggerAutoClose = autoClose;
  const ComponentState from = AnimatedComponent::VisualState();
  if (from == Shown) RestartAutoClose();
  if (from == Shown || from == Showing) return;

  state = Showing;
  Owner().SetActive(true);
  if (state != Showing || !CanAnimate()) return;
  startUnannounced = true;
  AnimateShow(from);
  AnnounceStart();
}

void AnimatedComponent::Hide() {
  if (!CanAnimate()) return;
  CancelAutoClose();
  const ComponentState from = AnimatedComponent::VisualState();
  if (from == Hiding) return;
  // One that was switched off under an inactive parent still holds its sounds.
  if (from == Hidden) return ReleaseSounds();

  state = Hiding;
  startUnannounced = true;
  AnimateHide(from);
  AnnounceStart();
}

void AnimatedComponent::Idle() {
  if (!CanAnimate()) return;
  PlayAnimation(Animation::Idle);
  state = ComponentState::Idle;
}

void AnimatedComponent::SetExitCondition(AnalyticsManager::UIExitCondition condition) {
  if (CloseAnalytic* analytic = GetCloseAnalytic()) analytic->ExitCondition = condition;
}

void AnimatedComponent::AnimationComplete() {
  if (!CanAnimate()) return;
  if (ComponentAnimator->IsIn(ShowAnimation)) {
    Arrive(Shown);
  } else if (ComponentAnimator->IsIn(HideAnimation)) {
    Arrive(Hidden);
  }
}

ComponentState AnimatedComponent::VisualState() const {
  // An object that was switched off under an inactive parent has had no disable step to say so.
  return Owner().IsActive() || state == ComponentState::Idle ? state : Hidden;
}

OpenAnalytic* AnimatedComponent::GetOpenAnalytic() const { return Owner().Find<OpenAnalytic>(); }

CloseAnalytic* AnimatedComponent::GetCloseAnalytic() const { return Owner().Find<CloseAnalytic>(); }

void AnimatedComponent::PlayAnimation(Animation animation) {
  if (!ComponentAnimator) return;
  if (animation == Animation::Idle) return ComponentAnimator->Play(IdleAnimation);
  ComponentAnimator->Play(animation == Animation::Show ? ShowAnimation : HideAnimation, 0);
}

void AnimatedComponent::CancelAutoClose() {
  autoCloseRoutine.Stop();
  triggerAutoClose = false;
}

void AnimatedComponent::ComponentShowing() {
  ComponentShowingEvent(*this);
  if (OpenAnalytic* analytic = GetOpenAnalytic()) analytic->Send();
}

void AnimatedComponent::ComponentShown() {
  state = Shown;
  if (OpenAnalytic* analytic = GetOpenAnalytic()) analytic->Auto = false;
  RestartAutoClose();
  ComponentShownEvent(*this);
}

void AnimatedComponent::ComponentHiding() {
  ComponentHidingEvent(*this);
  if (CloseAnalytic* analytic = GetCloseAnalytic()) analytic->Send();
}

void AnimatedComponent::ComponentHidden() {
  state = Hidden;
  Owner().SetActive(false);
  ComponentHiddenEvent(*this);
}

void AnimatedComponent::AnimateShow(ComponentState from) {
  // No enable step brings back the music that the hide is fading out.
  if (from == Hiding && IsActiveAndEnabled()) AudioMusic.Play(1);
  PlayAnimation(Animation::Show);
  ComponentAnimator->Advance(0);
}

void AnimatedComponent::AnimateHide(ComponentState) {
  AudioMusic.FadeOut();
  EndMelody(AudioShow);
  AudioHide.Play();
  PlayAnimation(Animation::Hide);
  ComponentAnimator->Advance(0);
}

void AnimatedComponent::Arrive(ComponentState goal) {
  // A clip may end within the call that starts it. Listeners still hear of the start first, and may change course.
  const ComponentState before = state;
  AnnounceStart();
  if (state != before) return;
  if (goal == Shown) {
    ComponentShown();
  } else {
    ComponentHidden();
  }
}

void AnimatedComponent::WakeStep() {
  if (state == Shown || state == Showing) return;
  state = Hidden;
  Owner().SetActive(false);
}

void AnimatedComponent::StartStep() {
  if (ComponentAnimator) ComponentAnimator->Advance(Time().Delta());
}

void AnimatedComponent::EnableStep() {
  // Sounds that are still held from before a suspension are neither loaded nor played again.
  AudioShow.Acquire();
  AudioHide.Acquire();
  if (state != Hiding) AudioMusic.Play(1);
  if (std::exchange(suspended, false)) Resume();
}

void AnimatedComponent::DisableStep() {
  suspended = Owner().IsActive() && !Owner().IsActiveInHierarchy();
  if (Owner().IsActive()) return;
  state = Hidden;
  ReleaseSounds();
}

void AnimatedComponent::DestroyStep() {
  ReleaseSounds();
  ComponentAnimator = nullptr;
}

bool AnimatedComponent::CanAnimate() const { return ComponentAnimator && !Owner().IsDestroyed(); }

void AnimatedComponent::AnnounceStart() {
  if (!std::exchange(startUnannounced, false)) return;
  if (state == Showing) {
    ComponentShowing();
  } else if (state == Hiding) {
    ComponentHiding();
  }
}

void AnimatedComponent::RestartAutoClose() {
  if (triggerAutoClose) Run(autoCloseRoutine, AutoCloseComponent());
}

Routine AnimatedComponent::AutoCloseComponent() {
  co_await Seconds(AutoCloseInterval);
  SetExitCondition(AnalyticsManager::UIExitCondition::Auto);
  Hide();
}

/// While a parent was off, the animator forgot its state and the routines ended.
void AnimatedComponent::Resume() {
  if (state == Showing) PlayAnimation(Animation::Show);
  if (state == Hiding) PlayAnimation(Animation::Hide);
  if (state == Shown) RestartAutoClose();
}

void AnimatedComponent::ReleaseSounds() {
  AudioShow.Release();
  AudioHide.Release();
  AudioMusic.Stop();
}

}  // namespace Pelzo
