/*
 * Controls three dash buttons for the bonus, with ButtonOf as the one place that maps a type to
 * its button. TakeControl comes before use and Release hands the buttons back. Blinking is a
 * routine that keeps swapping the sprites of the two choices until StopFlash ends it and restores
 * their normal look.
 */
#include "bonuses/giftbox/GiftBoxButtonController.h"

namespace Pelzo::Games {

PELZO_REGISTER(GiftBoxButtonController);

void GiftBoxButtonController::Describe(Description<GiftBoxButtonController>& d) {
  using Self = GiftBoxButtonController;
  d.Field("fastForwardButtonController", &Self::fastForwardButtonController, Required)
      .Field("takeOfferButtonController", &Self::takeOfferButtonController, Required)
      .Field("tryAgainButtonController", &Self::tryAgainButtonController, Required)
      .Field("tryAgainEnabledSprite", &Self::tryAgainEnabledSprite)
      .Field("tryAgainOverSprite", &Self::tryAgainOverSprite)
      .Field("takeOfferEnabledSprite", &Self::takeOfferEnabledSprite)
      .Field("takeOfferOverSprite", &Self::takeOfferOverSprite);
}

void GiftBoxButtonController::TakeControl() {
  using enum ButtonType;
  for (const ButtonType type : {TakeOffer, TryAgain, FastForward}) ButtonOf(type).TakeControl(false);
}

void GiftBoxButtonController::Release() {
  using enum ButtonType;
  for (const ButtonType type : {TakeOffer, TryAgain, FastForward}) ButtonOf(type).ReleaseControl();
}

void GiftBoxButtonController::EnableChoices(bool enable) const {
  for (const ButtonType type : {ButtonType::TakeOffer, ButtonType::TryAgain}) {
    // The guard is set before the button is enabled, so there is no moment in which it takes
    // presses unguarded.
    ButtonOf(type).SetGuarded(enable);
    Enable(type, enable);
  }
}

void GiftBoxButtonController::SetSkin(ButtonType type, ButtonSkinsComponent::MediaName name,
                                      const AssetRef<Sprite>& sprite) const {
  // A sprite that is not set leaves the button's skin as it is.
  if (sprite) ButtonOf(type).SetSkin(name, sprite);
}

void GiftBoxButtonController::StopFlash() {
  // The routine must stop first, or it could light the buttons again after the reset.
  flash.Stop();
  Light(false);
}

TexturedDashButtonController& GiftBoxButtonController::ButtonOf(ButtonType type) const {
  if (type == ButtonType::FastForward) return *fastForwardButtonController;
  return *(type == ButtonType::TakeOffer ? takeOfferButtonController : tryAgainButtonController);
}

Routine GiftBoxButtonController::Flash(float interval) {
  // Starts with the normal look: at an interval of 0.5 the buttons first light up after 1 second
  // and go back after 1.5.
  for (bool on = false;; on = !on) {
    co_await Seconds(interval);
    Light(on);
  }
}

void GiftBoxButtonController::Light(bool on) const {
  using enum ButtonSkinsComponent::MediaName;
  SetSkin(ButtonType::TryAgain, Enabled, on ? tryAgainOverSprite : tryAgainEnabledSprite);
  SetSkin(ButtonType::TakeOffer, Enabled, on ? takeOfferOverSprite : takeOfferEnabledSprite);
}

}  // namespace Pelzo::Games
