#include "casino/hud/footer/FooterController.h"

#include "casino/lobby/ViewRoles.h"
#include "runtime/base/Relay.h"

namespace Pelzo::Casino {

PELZO_REGISTER(FooterController);

void FooterController::Describe(Description<FooterController>& d) {
  using Self = FooterController;
  d.Base<AnimatedComponent>()
      .Field("Gifts", &Self::Gifts)
      .Field("InviteFriends", &Self::InviteFriends)
      .Field("Banner", &Self::Banner)
      .Field("HourlyBonus", &Self::HourlyBonus)
      .Field("BuyCoins", &Self::BuyCoins, Required)
      .Field("GoodieBag", &Self::GoodieBag, Required)
      .Field("PeriodicBonusOnboardingAnimation", &Self::PeriodicBonusOnboardingAnimation)
      .Field("GiftingOnboardingAnimation", &Self::GiftingOnboardingAnimation);
}

void FooterController::Show() {
  GoodieBag->RemoveIfExpired();
  AnimatedComponent::Show();
}

void FooterController::UpdateData(const INetworkData& message) {
  for (const Button button : {Button::Banner, Button::HourlyBonus, Button::Gifts}) {
    if (auto* receiver = RoleOf<IDataUpdate>(button)) receiver->UpdateData(message);
  }
  GoodieBag->UpdateData(message);
}

void FooterController::ForgetPlayer() {
  for (const Button button : {Button::HourlyBonus, Button::Gifts}) {
    if (auto* keeper = RoleOf<IPlayerKeeper>(button)) keeper->ForgetPlayer();
  }
  GoodieBag->ForgetPlayer();
}

void FooterController::SetButtonsEnabled(std::initializer_list<Button> buttons, bool enabled) {
  for (const Button name : buttons) {
    if (FooterButton* button = ButtonOf(name)) button->SetEnabledState(enabled);
  }
}

void FooterController::UpdateFacebookPermissions(const std::vector<std::string>& permissions) {
  if (auto* gifts = RoleOf<IGiftsButton>(Button::Gifts)) gifts->UpdateFacebookPermissions(permissions);
}

void FooterController::HandleFacebookLoggedOut() {
  if (auto* strip = RoleOf<IBannerStrip>(Button::Banner)) strip->HandleFacebookLoggedOut();
}

void FooterController::ComponentShown() {
  AnimatedComponent::ComponentShown();
  if (auto* strip = RoleOf<IBannerStrip>(Button::Banner)) strip->StartBannerRollout();
}

void FooterController::EnableStep() {
  AnimatedComponent::EnableStep();
  if (Gifts) whileEnabled.Add(Gifts->ClickEvent, Relay(this, GiftsClickEvent));
  if (InviteFriends) whileEnabled.Add(InviteFriends->ClickEvent, Relay(this, InviteFriendsClickEvent));
  if (auto* strip = RoleOf<IBannerStrip>(Button::Banner)) {
    whileEnabled.Add(strip->BannerClickEvent, Relay(this, BannerClickEvent));
  }
  if (auto* bonus = RoleOf<IHourlyBonusButton>(Button::HourlyBonus)) {
    whileEnabled.Add(bonus->CollectEvent, {this, &FooterController::HourlyBonusCollectHandler});
    whileEnabled.Add(bonus->PurchaseEvent, Relay(this, HourlyBonusPurchaseEvent));
  }
  whileEnabled.Add(BuyCoins->ClickEvent, Relay(this, BuyCoinsClickEvent));
  whileEnabled.Add(GoodieBag->ModuleClickedEvent, {this, &FooterController::GoodieBagClickHandler});
}

FooterButton* FooterController::ButtonOf(Button button) const {
  // clang-format off
  switch (button) {
    case Button::Gifts:         return Gifts.Get();
    case Button::InviteFriends: return InviteFriends.Get();
    case Button::Banner:        return Banner.Get();
    case Button::HourlyBonus:   return HourlyBonus.Get();
    case Button::BuyCoins:      return BuyCoins.Get();
  }
  // clang-format on
  return nullptr;
}

void FooterController::HourlyBonusCollectHandler() {
  HourlyBonusCurrentMode = RoleOf<IHourlyBonusButton>(Button::HourlyBonus)->CurrentMode;
  HourlyBonusCollectEvent();
}

// The bag stands in for the button, and is locked with it.
void FooterController::GoodieBagClickHandler() {
  if (BuyCoins->EnabledState()) BuyCoinsClickEvent();
}

}  // namespace Pelzo::Casino
