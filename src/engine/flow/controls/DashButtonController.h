#pragma once

#include "engine/flow/controls/DashControlLease.h"

namespace Pelzo::Games {

/// Holds one button of the dash for other components, and reports its presses.
class DashButtonController : public Component {
 public:
  static void Describe(Description<DashButtonController>& d);
  DashButtonController();

  Event<> ButtonPressedEvent;

  /// May also be subscribed to a game's `Button`.
  virtual void ButtonPressed() { ButtonPressedEvent(); }
  /// Does nothing while it has control.
  void TakeControl(bool buttonEnabled);
  void ReleaseControl() { control.Release(); }
  bool HasControl() const { return control.IsHeld(); }
  virtual void Enable(bool enable) { control.Control().SetEnabled(enable); }
  void SetGuarded(bool on) { control.Control().SetGuarded(on); }

 protected:
  DashControlLease control;
};

/// The same with a skin of its own, which it puts on whenever it takes, enables or disables the button.
class TexturedDashButtonController : public DashButtonController {
 public:
  static void Describe(Description<TexturedDashButtonController>& d);

  void Enable(bool enable) override;
  /// Replaces a sprite that the skin has, and shows the result.
  void SetSkin(ButtonSkinsComponent::MediaName mediaName, AssetRef<Sprite> skinObject);
  void ReskinButton() { ReskinButton(mediaComponents); }
  /// An empty skin gives the button its own look back.
  void ReskinButton(const ButtonSkinsComponent& skin) { control.Control().ReSkinDirectControl(skin); }

 private:
  ButtonSkinsComponent mediaComponents;
};

}  // namespace Pelzo::Games
