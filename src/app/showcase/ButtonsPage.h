#pragma once

#include "app/showcase/ShowcasePage.h"
#include "toolkit/buttons/Checkbox.h"
#include "toolkit/buttons/CollectGiftButton.h"
#include "toolkit/buttons/FacebookConnectButton.h"
#include "toolkit/buttons/ShareButton.h"
#include "toolkit/buttons/SpriteButton.h"
#include "toolkit/buttons/TempFooterButton.h"
#include "toolkit/buttons/TextButton.h"
#include "toolkit/buttons/ToggleControl.h"

namespace Pelzo {

/// Buttons and toggles of every kind.
class ButtonsPage : public ShowcasePage {
 public:
  static void Describe(Description<ButtonsPage>& d);

 protected:
  void Connect() override;
  void StartStep() override;

 private:
  void ToggleHandler(ToggleControl::ToggleState state);
  void CheckboxHandler();
  void SpriteButtonHandler();
  void ChooseSkins();
  bool Shares() const { return checkbox->State() == Checkbox::CheckState::On; }

  Ref<AnalyticButton> imageButton;
  Ref<LongPressSpriteButton> holdButton;
  Ref<TextButton> textButton;
  Ref<TempFooterButton> hoverButton;
  /// Enables and disables `lockedButton`.
  Ref<ToggleControl> toggle;
  Ref<AnalyticButton> lockedButton;
  /// Chooses the skins of the next two.
  Ref<Checkbox> checkbox;
  Ref<ShareButton> shareButton;
  Ref<CollectGiftButton> giftButton;
  Ref<FacebookConnectButton> spriteButton;

  int clicks = 0;
  bool connected = false;
};

}  // namespace Pelzo
