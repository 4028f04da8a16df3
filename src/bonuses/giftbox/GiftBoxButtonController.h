#pragma once

#include "engine/flow/controls/DashButtonController.h"

namespace Pelzo::Games {

/// The three buttons that the bonus borrows from the dash. Two of them may be the same, which then looks like the one
/// that was last enabled or disabled.
class GiftBoxButtonController : public Component {
 public:
  enum class ButtonType { FastForward, TakeOffer, TryAgain };

  static void Describe(Description<GiftBoxButtonController>& d);

  /// Takes all three, disabled.
  void TakeControl();
  void Release();

  Event<>& PressedEvent(ButtonType type) const { return ButtonOf(type).ButtonPressedEvent; }
  void Enable(ButtonType type, bool enable) const { ButtonOf(type).Enable(enable); }
  /// Take offer and try again. One of them comes where the skip button was, so neither takes a hurried press.
  void EnableChoices(bool enable) const;
  void SetSkin(ButtonType type, ButtonSkinsComponent::MediaName name, const AssetRef<Sprite>& sprite) const;

  /// Lets the two choices blink, from the second interval on.
  void FlashButtons(float interval) { Run(flash, Flash(interval)); }
  void StopFlash();

 private:
  TexturedDashButtonController& ButtonOf(ButtonType type) const;
  Routine Flash(float interval);
  void Light(bool on) const;

  Ref<TexturedDashButtonController> fastForwardButtonController;
  Ref<TexturedDashButtonController> takeOfferButtonController;
  Ref<TexturedDashButtonController> tryAgainButtonController;
  AssetRef<Sprite> tryAgainEnabledSprite;
  AssetRef<Sprite> tryAgainOverSprite;
  AssetRef<Sprite> takeOfferEnabledSprite;
  AssetRef<Sprite> takeOfferOverSprite;

  RoutineHandle flash;
};

}  // namespace Pelzo::Games
