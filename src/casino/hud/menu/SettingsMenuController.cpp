#include "casino/hud/menu/SettingsMenuController.h"

#include "runtime/base/Relay.h"
#include "runtime/core/Screen.h"
#include "runtime/device/SettingsStore.h"
#include "toolkit/audio/AudioManager.h"

namespace Pelzo::Casino {

PELZO_REGISTER(SettingsMenuController);

void SettingsMenuController::Describe(Description<SettingsMenuController>& d) {
  using Self = SettingsMenuController;
  d.Base<ReversableAnimatedComponent>()
      .Field("menuBounds", &Self::menuBounds, Required)
      .Field("audioButton", &Self::audioButton, Required)
      .Field("coinStoreButton", &Self::coinStoreButton, Required)
      .Field("contactButton", &Self::contactButton, Required)
      .Field("fullscreenButton", &Self::fullscreenButton)
      .Field("rateUsButton", &Self::rateUsButton, Required)
      .Field("settingsButton", &Self::settingsButton, Required)
      .Field("socialButton", &Self::socialButton, Required);
}

void SettingsMenuController::WakeStep() {
  ShowSound();
  if (fullscreenButton) fullscreenButton->SetActive(false);
  menuBounds->Owner().SetActive(false);
  ReversableAnimatedComponent::WakeStep();
}

void SettingsMenuController::EnableStep() {
  ReversableAnimatedComponent::EnableStep();
  whileEnabled.Add(audioButton->ClickEvent, {this, &SettingsMenuController::ToggleSound});
  whileEnabled.Add(coinStoreButton->ClickEvent, Relay(this, CoinStoreClickEvent));
  whileEnabled.Add(contactButton->ClickEvent, Relay(this, ContactClickEvent));
  whileEnabled.Add(rateUsButton->ClickEvent, Relay(this, RateUsClickEvent));
  whileEnabled.Add(settingsButton->ClickEvent, Relay(this, SettingsClickEvent));
  whileEnabled.Add(socialButton->ClickEvent, Relay(this, SocialClickEvent));
}

// Any volume but 0 counts as on.
void SettingsMenuController::ToggleSound() {
  const float volume = AudioManager::GetMasterVolume() <= 0 ? 1 : 0;
  AudioManager::SetMasterVolume(volume);
  SettingsStore::Instance().SetFloat(AudioManager::VolumeKey, volume);
  ShowSound();
}

void SettingsMenuController::ShowSound() {
  audioButton->SetButtonSkin(AudioManager::GetMasterVolume() != 0 ? AudioButtonSkin::Unmuted : AudioButtonSkin::Muted);
}

bool SettingsMenuController::IsPointerInside() const {
  const Vec2 point = Pointer::Instance().Position();
  return Rect::Between(Vec2(0), Screen::Instance().size).Contains(point) && menuBounds->WorldRect().Contains(point);
}

}  // namespace Pelzo::Casino
