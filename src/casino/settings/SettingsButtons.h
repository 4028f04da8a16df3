#pragma once

#include "runtime/core/Object.h"
#include "toolkit/buttons/AnalyticButton.h"

// The buttons of the settings popup that are more than a picture.
namespace Pelzo::Casino {

/// Shows one child while it is enabled, and another while it is not.
class AddEmailButton : public AnalyticButton {
 public:
  static void Describe(Description<AddEmailButton>& d);

  void Enable() override;
  void Disable() override;

 private:
  void ShowState();

  Ref<Object> Enabled;
  Ref<Object> Disabled;
};

/// A button that cannot be disabled. Its owner hides it instead.
class AlwaysOnButton : public Pressable {
 protected:
  void PointerEntered(const PointerState&) override { AudioOver.Play(); }
  void PointerPressed(const PointerState&) override { AudioDown.Play(); }
  void PointerClicked(const PointerState&) override;
};

class EnablePushNotificationsButton : public AlwaysOnButton {};

/// Connects the player to Facebook, and promises a reward to one who never has.
class FacebookButton : public AlwaysOnButton {
 public:
  static void Describe(Description<FacebookButton>& d);

  void SetState(bool alreadyMerged);

 protected:
  /// That of the look which the player saw.
  void SendClickAnalytic() override;

 private:
  Ref<Object> ConnectButton;
  Ref<Object> RewardButton;
  Ref<Object> shownLook;
};

}  // namespace Pelzo::Casino
