#pragma once

#include <cstdint>
#include <optional>

#include "casino/hud/menu/MenuButtons.h"
#include "runtime/core/UiRect.h"
#include "toolkit/panels/ReversableAnimatedComponent.h"

namespace Pelzo::Casino {

/// The menu that drops from the top bar's settings button. It works the sound switch itself, reports its other
/// entries, and closes at a tap anywhere outside it.
class SettingsMenuController : public ReversableAnimatedComponent {
 public:
  static void Describe(Description<SettingsMenuController>& d);

  Event<> CoinStoreClickEvent;
  Event<> ContactClickEvent;
  Event<> SettingsClickEvent;
  Event<> SocialClickEvent;
  Event<> RateUsClickEvent;

  using ReversableAnimatedComponent::Show;
  /// The tap that opens the menu does not close it.
  void Show() override;

 protected:
  void WakeStep() override;
  void EnableStep() override;
  void FrameStep() override;

 private:
  void ToggleSound();
  void ShowSound();
  bool IsPointerInside() const;

  Ref<UiRect> menuBounds;
  Ref<AudioButton> audioButton;
  Ref<AnalyticButton> coinStoreButton;
  Ref<AnalyticButton> contactButton;
  Ref<FullscreenButton> fullscreenButton;
  Ref<AnalyticButton> rateUsButton;
  Ref<AnalyticButton> settingsButton;
  Ref<AnalyticButton> socialButton;
  /// The frame in which it was last shown.
  std::optional<std::uint64_t> shownInFrame;
};

}  // namespace Pelzo::Casino
