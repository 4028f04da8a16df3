#pragma once

#include "host/analytics/ClientAnalytics.h"
#include "runtime/animation/Animator.h"
#include "toolkit/audio/MusicLoop.h"
#include "toolkit/panels/IVisualComponent.h"

namespace Pelzo {

/// A panel that animates in and out, with sounds, music and analytics, and is inactive while it is hidden.
///
/// Its animator has the states "Show", "Hide" and "Idle", and the clips of the first two end by calling
/// `AnimationComplete`. Without an animator the panel does nothing.
class AnimatedComponent : public Component, public virtual IVisualComponent {
 public:
  enum class Animation { Hide, Idle, Show };
  static constexpr auto HideAnimation = "Hide";
  static constexpr auto IdleAnimation = "Idle";
  static constexpr auto ShowAnimation = "Show";

  static void Describe(Description<AnimatedComponent>& d);
  AnimatedComponent();

  Ref<Animator> ComponentAnimator;
  ClipLease AudioShow;
  ClipLease AudioHide;
  MusicLoop AudioMusic;
  /// What `Show()` passes on.
  bool AutoClose = false;
  /// Seconds from being shown to closing by itself.
  float AutoCloseInterval = 2;

  void Show() override { Show(AutoClose); }
  /// On a panel that is shown already, true starts the interval anew and false leaves it running.
  void Show(bool autoClose) override;
  void Hide() override;
  void Idle() override;
  /// Tells the close analytic how the panel was closed. Call it before `Hide`.
  virtual void SetExitCondition(AnalyticsManager::UIExitCondition condition);
  virtual void AnimationComplete();

  ComponentState VisualState() const override;
  bool CanBeRendered() const override { return true; }
  bool HasMusic() const override { return static_cast<bool>(AudioMusic); }
  /// Those on its own object.
  OpenAnalytic* GetOpenAnalytic() const override;
  CloseAnalytic* GetCloseAnalytic() const override;

 protected:
  virtual void PlayAnimation(Animation animation);
  /// The panel does not close by itself any more, until its next show.
  void CancelAutoClose();

  // The four moments of a panel's life. Each raises its event, so an override calls its base.
  virtual void ComponentShowing();
  virtual void ComponentShown();
  virtual void ComponentHiding();
  virtual void ComponentHidden();

  // How a show or hide gets under way, for a panel that moves in another manner. The state is the new one by then.
  virtual void AnimateShow(ComponentState from);
  virtual void AnimateHide(ComponentState from);
  /// Ends the show or hide that is under way in `Shown` or `Hidden`.
  void Arrive(ComponentState goal);

  /// Hides a panel that was not woken by `Show`.
  void WakeStep() override;
  void StartStep() override;
  void EnableStep() override;
  /// Switching the panel's own object off makes it hidden, without events. Switching a parent off only suspends it.
  void DisableStep() override;
  void DestroyStep() override;

 private:
  bool CanAnimate() const;
  void AnnounceStart();
  void RestartAutoClose();
  Routine AutoCloseComponent();
  void Resume();
  void ReleaseSounds();

  ComponentState state = ComponentState::Idle;
  bool triggerAutoClose = false;
  /// A show or hide has begun, and its event is still to be raised.
  bool startUnannounced = false;
  bool suspended = false;
  RoutineHandle autoCloseRoutine;
};

}  // namespace Pelzo
