#pragma once

#include <initializer_list>
#include <string>
#include <vector>

#include "casino/hud/footer/FooterRoles.h"
#include "casino/hud/footer/GoodieBagSlot.h"
#include "toolkit/buttons/FooterButton.h"
#include "toolkit/panels/AnimatedComponent.h"

namespace Pelzo::Casino {

/// The bar along the bottom of the lobby. It hosts five buttons, hands them the server's messages and reports their
/// clicks. FooterRoles.h has what it asks of them; any but the one for coins may be absent.
class FooterController : public AnimatedComponent, public IDataUpdate {
 public:
  enum class Button { Gifts, InviteFriends, Banner, HourlyBonus, BuyCoins };

  static void Describe(Description<FooterController>& d);

  Ref<GoodieBagSlot> GoodieBag;
  /// The hourly bonus button's mode at the last collection.
  IHourlyBonusButton::Modes HourlyBonusCurrentMode = IHourlyBonusButton::Modes::Booster;

  Event<> GiftsClickEvent;
  Event<> InviteFriendsClickEvent;
  Event<const BannerModel&> BannerClickEvent;
  Event<> HourlyBonusCollectEvent;
  /// With the booster's product id and store id.
  Event<const std::string&, const std::string&> HourlyBonusPurchaseEvent;
  /// For the button, and for the goodie bag in its place.
  Event<> BuyCoinsClickEvent;

  using AnimatedComponent::Show;
  /// Drops a goodie bag that ended while the footer was away.
  void Show() override;

  void UpdateData(const INetworkData& message) override;
  void ForgetPlayer();
  void SetButtonsEnabled(std::initializer_list<Button> buttons, bool enabled);
  void UpdateFacebookPermissions(const std::vector<std::string>& permissions);
  void HandleFacebookLoggedOut();

  void ShowGiftingOnboardingAnimation(bool show) { SetActive(GiftingOnboardingAnimation, show); }
  void ShowPeriodicBonusOnboardingAnimation(bool show) { SetActive(PeriodicBonusOnboardingAnimation, show); }

 protected:
  void ComponentShown() override;
  void EnableStep() override;

 private:
  FooterButton* ButtonOf(Button button) const;
  template <class Role>
  Role* RoleOf(Button button) const {
    return dynamic_cast<Role*>(ButtonOf(button));
  }
  void HourlyBonusCollectHandler();
  void GoodieBagClickHandler();

  Ref<FooterButton> Gifts;
  Ref<FooterButton> InviteFriends;
  Ref<FooterButton> Banner;
  Ref<FooterButton> HourlyBonus;
  Ref<FooterButton> BuyCoins;
  Ref<Object> PeriodicBonusOnboardingAnimation;
  Ref<Object> GiftingOnboardingAnimation;
};

}  // namespace Pelzo::Casino
