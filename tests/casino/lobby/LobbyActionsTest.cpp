#include "casino/lobby/LobbyView.h"
#include "runtime/device/LinkOpener.h"
#include "tests/casino/lobby/FakeView.h"

namespace Pelzo::Casino {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

using Actions = LobbyWithFakes;

BaseItemModel Promotion(std::string_view type, std::string_view data = "{}") {
  return BaseItemModel(Received(fmt::format(R"({{"id": "Gems", "type": "{}", "data": {}}})", type, data)));
}

TEST_F(Actions, APromotionOpensItsPopupOnTheRightPage) {
  using enum LobbyView;
  const std::tuple<const char*, LobbyView, Texts> cases[] = {
      {"PromoCoinStore", CoinStore, {}},
      {"PromoPigsInSpace", PiggyBank, {}},
      {"PromoInvite", Gifting, {"tab 2"}},
      {"PromoBeSocialFreeCoins", Settings, {"tab 2"}},
      {"PromoGoodieBag", PromoGoodieBag, {"info"}},
      {"PromoSpinToWin", PromoSpinToWin, {"info"}},
  };
  LogIn();
  for (const auto& [type, view, told] : cases) {
    lobby.Actions.CarouselItemSelectHandler(Promotion(type));
    EXPECT_THAT(CloseAll(), ElementsAre(view)) << type;
    EXPECT_EQ(View(view).told, told) << type;
  }
  for (const char* idle : {"PromoGifts", "PromoNoAction", "PromoOpenToAll", "PromoExternalLink", "Slot", ""}) {
    lobby.Actions.CarouselItemSelectHandler(Promotion(idle));
    EXPECT_TRUE(IsFreeInLobby()) << idle;
  }
  lobby.Actions.CarouselItemSelectHandler(Promotion("PromoOpenToAll", R"({"machines": ["Dice", "Gems"]})"));
  EXPECT_THAT(TakeAsked(), ElementsAre("launch Dice"));
}

TEST_F(Actions, APromotionOpensOnlyWebLinks) {
  Texts opened;
  LinkOpener::Instance().OpenedEvent += {this, [&](const std::string& link) { opened.push_back(link); }};
  lobby.Actions.CarouselItemSelectHandler(Promotion("PromoExternalLink", R"({"url": "file:///etc/passwd"})"));
  lobby.Actions.CarouselItemSelectHandler(Promotion("PromoExternalLink", R"({"url": "https://example.com/a"})"));
  errors.clear();
  EXPECT_THAT(opened, ElementsAre("https://example.com/a"));
}

TEST_F(Actions, SpinToWinSaysFarewellWhenItIsOpenedAfterItsEnd) {
  std::vector<ExpiringPromoTypes> ended;
  lobby.Actions.PromotionEndedEvent += {this, [&](ExpiringPromoTypes type) { ended.push_back(type); }};
  LogIn(R"({"serverTime": 5000})");
  Deliver("PromoSpinToWinProgressUpdate", R"({"expiryTime": 1000, "endedAssetId": "promo/Ended"})");
  lobby.Actions.CarouselItemSelectHandler(Promotion("PromoSpinToWin"));
  EXPECT_EQ(Up(), LobbyView::PromoSpinToWin);
  EXPECT_THAT(View(LobbyView::PromoSpinToWin).told, ElementsAre("TriggerPromoSpinToWinEndedPopup"));
  EXPECT_THAT(ended, ElementsAre(ExpiringPromoTypes::SpinToWin));
}

TEST_F(Actions, AnInvitationThatHasRunOutGoesWhenTheGiftsAreOpened) {
  std::vector<ExpiringPromoTypes> ended;
  lobby.Actions.PromotionEndedEvent += {this, [&](ExpiringPromoTypes type) { ended.push_back(type); }};
  LogIn(R"({"serverTime": 5000})");
  Deliver("TriggerPromoInviteFriendsProgressPopup",
          fmt::format(R"({{"expiryTime": {}}})", CasinoModel::ServerTime() + 2000));
  lobby.Actions.ShowGifting(GiftingTab::CollectGifts);
  CloseAll();
  EXPECT_THAT(ended, IsEmpty());

  Advance(4);
  lobby.Actions.CarouselItemSelectHandler(Promotion("PromoInvite"));
  EXPECT_EQ(Up(), LobbyView::Gifting);
  EXPECT_THAT(ended, ElementsAre(ExpiringPromoTypes::InviteFriends));
  Deliver("Anything");
  CloseAll();
  EXPECT_EQ(ended.size(), 1u);
}

TEST_F(Actions, AnOnboardingButtonActsAndClosesItsPopup) {
  const std::tuple<const char*, std::optional<LobbyView>, Texts> cases[] = {
      {"AddEmail", LobbyView::AccountManagement, {}},   {"CasinoHost", LobbyView::VipRewards, {}},
      {"PiggyBankBreak", LobbyView::PiggyBank, {}},     {"AddFriendsPermission", std::nullopt, {"permit user_friends"}},
      {"MaxBetKapowAvailable", std::nullopt, {}},       {"Unheard", LobbyView::Onboarding, {}},
      {"AddFacebook", std::nullopt, {"connect false"}},
  };
  LogIn();
  for (const auto& [feature, next, requests] : cases) {
    lobby.Popups.Show(LobbyView::Onboarding);
    lobby.Actions.OnboardingCTAClickHandler(feature);
    Settle();
    EXPECT_EQ(Up(), next) << feature;
    EXPECT_EQ(TakeAsked(), requests) << feature;
    CloseAll();
  }
}

TEST_F(Actions, AToastCollectsItsGiftOrAnswersItsRequest) {
  for (const char* type : {"GiftReceived", "HelpRequestReceived", "DailyBonusMysteryHit"}) {
    lobby.Actions.ToastClickHandler(
        ToastBaseModel(Received(fmt::format(R"({{"command": "{}", "data": {{"id": "g1"}}}})", type))));
  }
  ASSERT_THAT(TakeAsked(), ElementsAre("send gift/collect", "send gift/response"));
  EXPECT_THAT(sent[0].List<std::string>("params.ids"), ElementsAre("g1"));
  EXPECT_FALSE(sent[1].Bool("params.declined", true));
}

TEST_F(Actions, APurchaseIsOrderedOnceAndNotAtAllWhenALostLinkTakesItsDialog) {
  LogIn();
  lobby.Purchases.MakePurchase("lost", "store.lost");
  host.ShowConnectingDialog();
  Settle();
  Deliver("account/authenticate");
  Settle();
  lobby.Purchases.MakePurchase("gold", "store.gold");
  EXPECT_THAT(TakeAsked(), IsEmpty());
  for (int tap = 0; tap < 2; ++tap) {
    lobby.Purchases.MakePurchase("twice", "store.twice");
    Settle();
  }
  EXPECT_THAT(TakeAsked(), ElementsAre("buy gold store.gold"));
  host.HandleTransactionFailure("gold", "USER_CANCELLED");
  Settle();
  EXPECT_TRUE(IsFreeInLobby());
}

TEST_F(Actions, ADealGoesWhenItsOwnPurchaseHasSucceededAndTheCoinsFollow) {
  int bought = 0;
  lobby.Purchases.DealBoughtEvent += {this, [&] { ++bought; }};
  const auto finish = [&](const char* verdict, const char* product) {
    Settle();
    Deliver(verdict, fmt::format(R"({{"productId": "{}"}})", product), R"({"passThrough": {"receipt": 1}})");
    Advance(6);
  };
  LogIn();
  lobby.Actions.ShowDeal();
  lobby.Purchases.BuyDeal("deal", "store.deal");
  finish("PurchaseValidationFailure", "deal");
  lobby.Purchases.MakePurchase("gold", "store.gold");
  finish("PurchaseValidationSuccess", "gold");
  EXPECT_EQ(Up(), LobbyView::Deal);
  EXPECT_EQ(bought, 0);

  lobby.Purchases.BuyDeal("deal", "store.deal");
  DeliverEvent("PurchaseCoins");
  finish("PurchaseValidationSuccess", "deal");
  EXPECT_EQ(Up(), LobbyView::PurchaseAnimation);
  EXPECT_EQ(bought, 1);
  EXPECT_EQ(sent.size(), 4u);
}

TEST_F(Actions, TheStoreStaysBehindTheThanksForAPurchaseAndGoesWithThem) {
  LogIn();
  lobby.Popups.Show(LobbyView::CoinStore);
  lobby.Purchases.MakePurchase("gold", "store.gold");
  Settle();
  Deliver("PurchaseValidationSuccess", R"({"productId": "gold"})");
  ASSERT_TRUE(AdvanceUntil([&] { return Dialog() == DialogType::PurchaseSuccess; }, 2));
  Advance(1);
  EXPECT_EQ(Up(), LobbyView::CoinStore);
  Advance(6);
  EXPECT_TRUE(IsFreeInLobby());
}

TEST_F(Actions, AJackpotThatHasWaitedForAPurchaseIsNotClosedWithItsOffers) {
  LogIn();
  EnterGame();
  lobby.Purchases.MakePurchase("pig", "store.pig");
  Settle();
  DeliverEvent("ProgressiveJackpotHit");
  Deliver("PurchaseValidationSuccess", R"({"productId": "pig"})");
  ASSERT_TRUE(AdvanceUntil([&] { return Up().has_value(); }, 8));
  Advance(2);
  EXPECT_EQ(Up(), LobbyView::JackpotWin);
}

TEST_F(Actions, ADealStaysWhenAnotherPurchaseArrivesAfterItWasCancelledAndGoesWhenItArrivesLate) {
  int bought = 0;
  lobby.Purchases.DealBoughtEvent += {this, [&] { ++bought; }};
  LogIn();
  lobby.Purchases.MakePurchase("gold", "store.gold");
  Advance(21);
  Answer("PlayOn");
  lobby.Purchases.BuyDeal("deal", "store.deal");
  Settle();
  host.HandleTransactionFailure("deal", "USER_CANCELLED");
  Deliver("PurchaseValidationSuccess", R"({"productId": "gold"})");
  Advance(6);
  EXPECT_EQ(bought, 0);

  lobby.Purchases.BuyDeal("deal", "store.deal");
  Advance(21);
  Answer("PlayOn");
  lobby.Purchases.MakePurchase("gold", "store.gold");
  Settle();
  Deliver("PurchaseValidationSuccess", R"({"productId": "deal"})");
  Advance(6);
  EXPECT_EQ(bought, 1);
}

TEST_F(Actions, ADialogAddsItsDimOnlyWhereAPopupOrTheLobbyIsBehindIt) {
  const auto dims = [this] {
    const auto* dialogDim = Part("Dialogs/ScreenDim").Find<ScreenDim>();
    return std::pair(IsDimmed(), dialogDim->ShownOrShowing());
  };
  LogIn();
  lobby.Actions.ShowDeal();
  lobby.Purchases.BuyDeal("deal", "store.deal");
  Settle();
  EXPECT_EQ(dims(), std::pair(true, true));
  host.HandleTransactionFailure("deal", "USER_CANCELLED");
  Settle();
  // The backdrop waits for the popup that follows the dialog.
  DeliverEvent("PromoLinkExpired");
  DeliverEvent("TriggerMarketingPopup");
  lobby.Views.Hide(LobbyView::Deal);
  ASSERT_TRUE(AdvanceUntil([&] { return Dialog() == DialogType::PromoLinkExpired; }, 2));
  Settle();
  EXPECT_EQ(dims(), std::pair(true, false));
  Answer();
  CloseAll();
  lobby.Dialogs.Show(DialogType::ErrorGeneric);
  EXPECT_EQ(dims(), std::pair(false, true));
}

TEST_F(Actions, ABoughtDealGoesThoughTheLinkIsLostBeforeThePlayerHearsOfIt) {
  LogIn();
  lobby.Actions.ShowDeal();
  lobby.Purchases.BuyDeal("deal", "store.deal");
  Settle();
  Deliver("PurchaseValidationSuccess", R"({"productId": "deal"})");
  host.ShowConnectingDialog();
  Settle();
  Deliver("account/authenticate");
  Settle();
  EXPECT_TRUE(IsFreeInLobby());
}

TEST_F(Actions, AnErrorInPlaceOfAReceiptsVerdictTellsThatThePurchaseIsStillToCome) {
  LogIn();
  lobby.Purchases.MakePurchase("gold", "store.gold");
  Settle();
  Refuse("ecommerce/validate/receipt");
  Settle();
  EXPECT_EQ(Dialog(), DialogType::PurchasePending);
  Answer();
  EXPECT_TRUE(IsFreeInLobby());
}

TEST_F(Actions, APurchaseThatALostLinkInterruptsGoesOnUntilItsOutcomeOrThePlayerDoes) {
  const auto loseLink = [&] {
    host.ShowConnectingDialog();
    Settle();
    Deliver("account/authenticate");
    Settle();
  };
  LogIn();
  lobby.Purchases.MakePurchase("gold", "store.gold");
  Settle();
  loseLink();
  EXPECT_EQ(Dialog(), DialogType::PurchaseProcessing);
  Advance(21);
  Answer("PlayOn");
  loseLink();
  EXPECT_TRUE(IsFreeInLobby());
}

TEST_F(Actions, AGiftCardIsRedeemedOnlyWhenThePlayerAgrees) {
  LogIn();
  lobby.Purchases.RedeemGiftCard();
  Answer("Cancel");
  EXPECT_TRUE(IsFreeInLobby());
  lobby.Purchases.RedeemGiftCard();
  Answer();
  EXPECT_EQ(Dialog(), DialogType::PurchaseProcessing);
  EXPECT_THAT(TakeAsked(), ElementsAre("redeem"));
}

TEST_F(Actions, EveryDeliveryBeforeTheLoginIsAcknowledgedAfterIt) {
  Deliver("BatchedProductDelivery", "{}", R"({"passThrough": {"order": 1}})");
  Deliver("BatchedProductDelivery", "{}", R"({"passThrough": {"order": 2}})");
  EXPECT_THAT(sent, IsEmpty());
  LogIn();
  Deliver("account/login/auto");
  ASSERT_EQ(sent.size(), 2u);
  EXPECT_EQ(sent[0].Int("params.passThrough.order"), 1);
}

TEST_F(Actions, AFacebookLoginStartsOnceAndItsFailureBringsThePromotionsBack) {
  int hidden = 0;
  lobby.Logins.StartedEvent += {this, [&] { ++hidden; }};
  lobby.Logins.FailedEvent += {this, [&] { --hidden; }};
  LogIn();
  lobby.Logins.ExecuteFacebookLogin(true);
  Settle();
  lobby.Logins.ExecuteFacebookLogin();
  EXPECT_EQ(hidden, 1);
  Refuse("account/login/facebook");
  Settle();
  EXPECT_THAT(TakeAsked(), ElementsAre("connect true"));
  EXPECT_TRUE(hidden == 0 && IsFreeInLobby());
}

TEST_F(Actions, APlayerNeedNotWaitForTheStoreOrTheSocialNetworkAndALateSuccessStillCounts) {
  int hidden = 0;
  lobby.Logins.StartedEvent += {this, [&] { ++hidden; }};
  lobby.Logins.FailedEvent += {this, [&] { --hidden; }};
  LogIn();
  lobby.Logins.ExecuteFacebookLogin();
  Advance(21);
  Answer("PlayOn");
  EXPECT_TRUE(hidden == 0 && IsFreeInLobby());

  lobby.Actions.ShowDeal();
  lobby.Purchases.BuyDeal("deal", "store.deal");
  Advance(21);
  Answer("PlayOn");
  EXPECT_EQ(Dialog(), DialogType::None);
  Deliver("PurchaseValidationSuccess", R"({"productId": "deal"})");
  Advance(6);
  EXPECT_TRUE(IsFreeInLobby());
}

TEST_F(Actions, SwitchingAccountsLeavesTheGameFirstAndTheLoginClosesTheScreen) {
  LogIn();
  EnterGame();
  lobby.Actions.ShowSettings(SettingsTab::Settings);
  lobby.Logins.OpenAccountScreen(AccountScreen::SwitchAccounts);
  Settle();
  EXPECT_THAT(TakeAsked(), ElementsAre("close", "send machine/exit"));
  EXPECT_EQ(Up(), LobbyView::AccountManagement);
  Deliver("account/login/email");
  Settle();
  EXPECT_TRUE(IsFreeInLobby());
}

TEST_F(Actions, ANewPlayerIsLedToTheGiftsTheBonusAndTheStoreAndIsSparedTheFirstBooster) {
  Hint hint = Hint::None;
  lobby.Hints.HintEvent += {this, [&](Hint now) { hint = now; }};
  const auto collect = [&] {
    lobby.HourlyBonus.Collect();
    lobby.HourlyBonus.Collect();
    Deliver("minigame/play/HourlyBonusMinigame");
    EXPECT_FALSE(Allows(Control::HourlyBonus) || Up());
    Advance(3);
  };
  LogIn(R"({"isNewPlayer": true})");
  EXPECT_EQ(hint, Hint::Gifts);
  Deliver("gift/collect");
  EXPECT_EQ(hint, Hint::HourlyBonus);
  collect();
  EXPECT_EQ(hint, Hint::Store);
  EXPECT_TRUE(IsFreeInLobby());
  collect();
  EXPECT_THAT(CloseAll(), ElementsAre(LobbyView::BoosterCoins));
  EXPECT_EQ(sent.size(), 2u);

  lobby.HourlyBonus.Collect();
  Refuse("minigame/play/HourlyBonusMinigame");
  EXPECT_TRUE(IsFreeInLobby());
  EnterGame();
  EXPECT_EQ(hint, Hint::None);
  Deliver("gift/collect");
  EXPECT_EQ(hint, Hint::Store);
}

}  // namespace
}  // namespace Pelzo::Casino
