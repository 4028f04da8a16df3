#pragma once

#include "cabinet/buttons/DashButton.h"
#include "runtime/animation/Animator.h"
#include "toolkit/buttons/MultiPurposeButton.h"

namespace Pelzo {

enum class SpinButtonSkin { Spin, Stop, AutoSpin };

/// The button with three faces. While it says "spin", its animator plays the state "IdleNudge" to invite a press.
class SpinButton : public MultiPurposeButton<LongPressImageButton, SpinButtonSkin> {
 public:
  static void Describe(Description<SpinButton>& d);
  SpinButton();

  ButtonSkin StopSkin;
  ButtonSkin AutoSpinSkin;
  Ref<Animator> IdleAnimator;

  /// Does nothing while it wears a game's skin.
  void SetButtonSkin(SpinButtonSkin face) override;
  void StopIdleAnimation() { RestartNudge(0); }

 private:
  void RestartNudge(float speed);
};

/// The sounds that the clip of "IdleNudge" calls for.
class SpinButtonIdleNudge : public Component {
 public:
  static void Describe(Description<SpinButtonIdleNudge>& d);

  ClipLease AudioIdle1{*this};
  ClipLease AudioIdle2{*this};
  ClipLease AudioIdle3{*this};

  void PlayIdle1() { AudioIdle1.Play(); }
  void PlayIdle2() { AudioIdle2.Play(); }
  void PlayIdle3() { AudioIdle3.Play(); }
};

}  // namespace Pelzo
