#include "cabinet/buttons/SpinButton.h"

namespace Pelzo {

PELZO_REGISTER(SpinButton);
PELZO_REGISTER(SpinButtonIdleNudge);

void SpinButton::Describe(Description<SpinButton>& d) {
  d.Base<LongPressImageButton>()
      .Field("StopSkin", &SpinButton::StopSkin)
      .Field("AutoSpinSkin", &SpinButton::AutoSpinSkin)
      .Field("IdleAnimator", &SpinButton::IdleAnimator);
}

SpinButton::SpinButton() {
  using enum SpinButtonSkin;
  buttonSkins = {{Spin, &DefaultSkin}, {Stop, &StopSkin}, {AutoSpin, &AutoSpinSkin}};
}

void SpinButton::SetButtonSkin(SpinButtonSkin face) {
  if (HasCustomSkin()) return;
  RestartNudge(face == SpinButtonSkin::Spin ? 1 : 0);
  MultiPurposeButton::SetButtonSkin(face);
}

void SpinButton::RestartNudge(float speed) {
  if (!IdleAnimator) return;
  IdleAnimator->Play("IdleNudge", 0);
  IdleAnimator->speed = speed;
}

void SpinButtonIdleNudge::Describe(Description<SpinButtonIdleNudge>& d) {
  using Self = SpinButtonIdleNudge;
  d.Field("AudioIdle1", &Self::AudioIdle1)
      .Field("AudioIdle2", &Self::AudioIdle2)
      .Field("AudioIdle3", &Self::AudioIdle3)
      .Operation("PlayIdle1", &Self::PlayIdle1)
      .Operation("PlayIdle2", &Self::PlayIdle2)
      .Operation("PlayIdle3", &Self::PlayIdle3);
}

}  // namespace Pelzo
