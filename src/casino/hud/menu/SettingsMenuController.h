#pragma once

#include "casino/hud/menu/MenuButtons.h"
#include "runtime/core/UiRect.h"
#include "toolkit/panels/SelfClosing.h"

namespace Pelzo::Casino {

/// The menu that drops from the top bar's settings button. It works the sound switch itself, reports its other
/// entries, and closes at a tap anywhere outside it.
class SettingsMenuController : public SelfClosing<ReversableAnimatedComponent> {
 public:
  static void Describe(Description<SettingsMenuController>& d);

  Event<> CoinStoreClickEvent;
  Event<> ContactClickEvent;
  Event<> SettingsClickEvent;
  Event<> SocialClickEvent;
  Event<> RateUsClickEvent;

 protected:
  void WakeStep() override;
  void EnableStep() override;
  bool IsPointerInside() const override;

 private:
  void ToggleSound();
  void ShowSound();

  Ref<UiRect> menuBounds;
  Ref<AudioButton> audioButton;
  Ref<AnalyticButton> coinStoreButton;
  Ref<AnalyticButton> contactButton;
  Ref<FullscreenButton> fullscreenButton;
  Ref<AnalyticButton> rateUsButton;
  Ref<AnalyticButton> settingsButton;
  Ref<AnalyticButton> socialButton;
};

}  // namespace Pelzo::Casino
