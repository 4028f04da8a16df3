#include "casino/hud/footer/FooterController.h"
#include "casino/lobby/Lobby.h"

namespace Pelzo::Casino {

/// Brings the footer into the lobby. It leaves the screen for as long as a game runs.
class FooterFeature : public Component, public ILobbyFeature {
 public:
  static void Describe(Description<FooterFeature>& d) {
    d.Field("footerContainer", &FooterFeature::footerContainer, Required);
  }

  void Join(Lobby& lobby) override {
    const AssetId id(CasinoAssetBundles::Footer, "Footer");
    footer = LoadTemplate<FooterController>(id).Instantiate(footerContainer.Get());
    Follow(lobby);
    Wire(lobby);
  }

 private:
  void Follow(Lobby& lobby) {
    lobby.Views.MessageEvent += {footer.Get(), &FooterController::UpdateData};
    lobby.Model.PlayerChangedEvent += {footer.Get(), &FooterController::ForgetPlayer};
    lobby.Games.SceneEnteredEvent += {this, &FooterFeature::SceneEnteredHandler};
    lobby.Hints.HintEvent += {this, &FooterFeature::HintHandler};
    lobby.Logins.StartedEvent += {footer->GoodieBag.Get(), &GoodieBagSlot::RemovePromoWidgetsDuringLogin};
    lobby.Logins.FailedEvent += {footer->GoodieBag.Get(), &GoodieBagSlot::RestorePromoWidgetsAfterFailedLogin};
    lobby.Logins.FacebookPermissionsEvent += {footer.Get(), &FooterController::UpdateFacebookPermissions};
    lobby.Logins.FacebookLoggedOutEvent += {footer.Get(), &FooterController::HandleFacebookLoggedOut};
    lobby.Locks.Watch(Control::Footer, {this, &FooterFeature::AllowButtons});
    lobby.Locks.Watch(Control::HourlyBonus, {this, &FooterFeature::AllowHourlyBonus});
  }

  void Wire(Lobby& lobby) {
    LobbyActions& actions = lobby.Actions;
    footer->GiftsClickEvent += {&actions, [&actions] { actions.ShowGifting(GiftingTab::CollectGifts); }};
    footer->InviteFriendsClickEvent += {&actions, [&actions] { actions.ShowGifting(GiftingTab::InviteFriends); }};
    footer->BannerClickEvent += {&actions, &LobbyActions::BannerClickHandler};
    footer->BuyCoinsClickEvent += {&actions, &LobbyActions::ShowCoinStore};
    footer->HourlyBonusCollectEvent += {&lobby.HourlyBonus, &HourlyBonusCollection::Collect};
    footer->HourlyBonusPurchaseEvent += {&lobby.Purchases, &LobbyPurchases::MakePurchase};
  }

  void SceneEnteredHandler(Scene scene) {
    if (scene == Scene::Game) return footer->Hide();
    footer->Show();
  }

  void HintHandler(Hint hint) {
    footer->ShowGiftingOnboardingAnimation(hint == Hint::Gifts);
    footer->ShowPeriodicBonusOnboardingAnimation(hint == Hint::HourlyBonus);
  }

  void AllowButtons(bool allowed) {
    using enum FooterController::Button;
    footer->SetButtonsEnabled({Gifts, InviteFriends, Banner, BuyCoins}, allowed);
  }

  void AllowHourlyBonus(bool allowed) { footer->SetButtonsEnabled({FooterController::Button::HourlyBonus}, allowed); }

  Ref<Object> footerContainer;
  Ref<FooterController> footer;
};

PELZO_REGISTER(FooterFeature);

}  // namespace Pelzo::Casino
