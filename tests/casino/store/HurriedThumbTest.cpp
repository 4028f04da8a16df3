#include "casino/lobby/LobbyView.h"
#include "tests/casino/OfferStage.h"

namespace Pelzo::Casino {
namespace {

/// Real taps, on prices that turn up under them.
class HurriedThumb : public OfferStage {
 protected:
  HurriedThumb() {
    for (const char* bundle : {"deal_default", "piggybank", "progressivejackpots"}) {
      LoadBundle(std::string("casino_") + bundle);
    }
    Deliver("StoreInventoryUpdate",
            fmt::format(R"({{"coinStore": {{"type": "Default", "inventory": [{0}, {0}, {0}]}}, "hourlyBonus": {0},
      "dealButton": {{"assetId": "casino_deal_default/Popup_Deal", "expiryTime": {1}, "product": {0}}}}})",
                        Product("any"), In(3600)));
    Deliver("PiggyBankData",
            fmt::format(R"({{"assetId": "casino_piggybank/Popup_PiggyBank_Default", "total": 1500, "inventory": {}}})",
                        Product("pig")));
  }

  void HitJackpot() {
    EnterGame();
    DeliverEvent("ProgressiveJackpotHit", fmt::format(R"({{"assetId": "casino_progressivejackpots/Popup_JackpotWin",
      "byTrigger": {{"GameTriggered": {{"Grand": {{"amount": 700}}}}}},
      "jackpotPowerUp": {{"assetId": "casino_progressivejackpots/Overlay_PowerUp", "product": {}}}}})",
                                                      Product("boost")));
  }

  bool TapBuys(std::string_view path) {
    Tap(*Ref(Seen(path)));
    // What is bought goes to the platform's store once its dialog is up.
    Advance(0.5);
    const Texts asked = TakeAsked();
    return std::ranges::any_of(asked, [](const std::string& each) { return each.starts_with("buy"); });
  }
};

TEST_F(HurriedThumb, BuysNothingUntilThePriceHasBeenInSightAndThenWithoutAPause) {
  using enum LobbyView;
  const auto show = [this](LobbyView view) { return [this, view] { lobby.Popups.Show(view); }; };
  const std::pair<const char*, std::function<void()>> prices[] = {
      {"CoinStore_Default/Slot1/Buy", show(CoinStore)},
      {"Popup_Deal/Buy", show(Deal)},
      {"Popup_CrashOut/Regular/Buy", show(CrashOut)},
      {"Popup_PiggyBank_Default/Buy", show(PiggyBank)},
      {"Popup_PeriodicBonus_SuperCoinBoost/Buy", show(BoosterCoins)},
      {"Toast_PiggyBank_Full/Title",
       [this] { Deliver("PiggyBankCapped", fmt::format(R"({{"product": {}}})", Product("pig"))); }},
      {"Toast_PiggyBank_Full/Button",
       [this] { Deliver("PiggyBankCapped", fmt::format(R"({{"product": {}}})", Product("pig"))); }},
      {"Overlay_PowerUp/CTA", [this] { HitJackpot(); }},
  };
  for (const auto& [price, open] : prices) {
    open();
    ASSERT_TRUE(AdvanceUntil([&] { return Seen(price) != nullptr; })) << price;
    for (const bool buys : {false, false, true}) EXPECT_EQ(TapBuys(price), buys) << price;

    host.HandleTransactionFailure("any", "USER_CANCELLED");
    for (const LobbyView view : {CoinStore, Deal, CrashOut, PiggyBank, BoosterCoins, JackpotWin})
      lobby.Views.Hide(view);
    Advance(4);
  }
}

TEST_F(HurriedThumb, BuysNothingThatBringsLessSinceItWasPressed) {
  struct Delivery {
    int coins, vipPoints, bagPercent;
  };
  const auto stock = [this](const Delivery& delivery) {
    Deliver("StoreInventoryUpdate", fmt::format(R"({{"coinStore": {{"type": "Default", "inventory": [{{
      "id": "any", "storeId": "store.any", "priceList": {{"USD": {{"amount": "4.99"}}}}, "goodieBagBonusPercent": {2},
      "deliverables": {{"Coins": {{"amount": {0}}}, "VIPXP": {{"amount": {1}}}}}}}]}}}})",
                                                delivery.coins, delivery.vipPoints, delivery.bagPercent));
  };
  lobby.Popups.Show(LobbyView::CoinStore);
  const std::pair<Delivery, bool> rows[] = {
      {{1500, 20, 50}, false}, {{3000, 10, 50}, false}, {{3000, 20, 25}, false}, {{6000, 20, 50}, true}};
  for (const auto& [delivery, buys] : rows) {
    stock({3000, 20, 50});
    Advance(3);
    Press(*Ref(Seen("CoinStore_Default/Slot1/Buy")));
    stock(delivery);
    Release();
    Advance(0.5);
    EXPECT_EQ(!TakeAsked().empty(), buys) << delivery.coins << " " << delivery.vipPoints << " " << delivery.bagPercent;
  }
}

TEST_F(HurriedThumb, BuysNothingThatADialogHasCoveredUntilItsLastTap) {
  lobby.Popups.Show(LobbyView::CoinStore);
  Advance(3);
  lobby.Dialogs.Show(DialogType::PurchasePending);
  Advance(2);
  lobby.Dialogs.Hide(DialogType::PurchasePending);
  ASSERT_TRUE(AdvanceUntil([this] { return !lobby.Dialogs.IsAnyUp(); }));
  Advance(0.4);
  EXPECT_FALSE(TapBuys("CoinStore_Default/Slot1/Buy"));
  Advance(1);
  EXPECT_TRUE(TapBuys("CoinStore_Default/Slot1/Buy"));
}

TEST_F(HurriedThumb, BuysNothingWithATapThatFellIntoAFrameThatHung) {
  lobby.Popups.Show(LobbyView::CoinStore);
  Settle();
  const Spot price(*Ref(Seen("Slot1/Buy")));
  lobby.Views.Hide(LobbyView::CoinStore);
  Settle();
  lobby.Popups.Show(LobbyView::CoinStore);
  Step();
  App().RunFrame(2);
  Tap(price);
  Settle();
  EXPECT_EQ(TakeAsked(), Texts{});
}

TEST_F(HurriedThumb, CollectsBesideAGameAndDoesNotBuyTheBoosterThatComesThere) {
  EnterGame();
  for (const double pause : {0.1, 0.6, 2.0}) {
    Deliver("HourlyBonusUpdate", R"({"collectTime": 5, "total": 100})");
    Settle();
    const Spot bonus(*Ref(Seen("Widget_Panel/Collect")));
    Tap(bonus);
    Deliver("HourlyBonusUpdate", fmt::format(R"({{"collectTime": {}, "total": 100}})", In(3600)));
    Deliver("minigame/play/HourlyBonusMinigame");
    Advance(pause);
    Tap(bonus);
    Advance(4);
    EXPECT_EQ(TakeAsked(), Texts{"send minigame/play/HourlyBonusMinigame"}) << pause;
    lobby.Views.Hide(LobbyView::BoosterCoins);
    Settle();
  }
}

}  // namespace
}  // namespace Pelzo::Casino
