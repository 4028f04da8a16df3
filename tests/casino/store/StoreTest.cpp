#include <fmt/ranges.h>

#include "casino/lobby/LobbyView.h"
#include "casino/store/sales/SalePopups.h"
#include "model/events/ClientEvents.h"
#include "tests/casino/OfferStage.h"

namespace Pelzo::Casino {
namespace {

using testing::Contains;
using testing::HasSubstr;

class Offers : public OfferStage {
 protected:
  Offers() {
    for (const char* bundle :
         {"sale_2x_default", "sale_hotspecial", "sale_bonus", "deal_default", "piggybank", "promo_pigsinspacesale"}) {
      LoadBundle(std::string("casino_") + bundle);
    }
  }

  /// `sale` has the members by which the store differs from the usual one.
  void Stock(const std::vector<std::string>& products, std::string_view sale = R"("type": "Default")") {
    Deliver("StoreInventoryUpdate", fmt::format(R"({{"coinStore": {{{0}, "inventory": [{1}]}},
                                                    "coinStoreDefault": {{"type": "Default", "inventory": [{1}]}}}})",
                                                sale, fmt::join(products, ",")));
  }
  void Open(LobbyView view) {
    lobby.Popups.Show(view);
    Settle();
  }
  /// `record` has the members beside the product and the usual skin.
  void FillPiggyBank(std::string_view skin, std::string_view record) {
    Deliver("PiggyBankData", fmt::format(R"({{"assetId": "casino_{}", "inventory": {}, {},
                                              "defaultAssetId": "casino_piggybank/Popup_PiggyBank_Default"}})",
                                         skin, Product("pig"), record));
  }
};

constexpr auto PiggyBankSale = "promo_pigsinspacesale/Popup_PiggyBank_PigsInSpace";

TEST_F(Offers, AStoreSellsOnlyWhatItsLastUpdateHadAtThePriceThatItShows) {
  Stock({Product("a"), Product("b")});
  Open(LobbyView::CoinStore);
  Stock({Product("c", "4.9", R"("valueFlag": "BestValue")")});

  EXPECT_EQ(TextOf("Slot1/Dollars") + TextOf("Slot1/Cents"), "$4.90");
  EXPECT_TRUE(Seen("Slot1/BestValue"));
  EXPECT_FALSE(Seen("Slot2/Buy"));
  Choose("Slot1/Buy");
  EXPECT_THAT(TakeAsked(), Contains(HasSubstr("c store.c")));
}

TEST_F(Offers, APackageShowsNothingForWhatItsRecordLacksThoughTheLastOneHadIt) {
  Stock({Product("a")});
  Open(LobbyView::CoinStore);
  // A double comes no nearer to 19.99 than a hair less.
  for (const char* price : {"free", "19.99", "free"}) {
    Stock({fmt::format(R"({{"id": "b", "priceList": {{"USD": {{"amount": "{}"}}}}}})", price)});
    const bool isPrice = price != std::string("free");
    EXPECT_EQ(TextOf("Slot1/Dollars") + TextOf("Slot1/Cents"), isPrice ? "$19.99" : "");
    EXPECT_EQ(TextOf("Slot1/Coins") + TextOf("Slot1/Points"), "");
  }
}

TEST_F(Offers, ASaleThatEndsGivesWayToTheUsualStoreWhetherThatIsOpenOrNot) {
  Stock({Product("a")}, fmt::format(R"("type": "Sale_100Extra", "expiryTime": {})", In(5)));
  Open(LobbyView::CoinStore);
  EXPECT_TRUE(Seen("CoinStore_2X_Default"));
  Advance(7);
  EXPECT_TRUE(Seen("CoinStore_Default"));
  Choose("CoinStore_Default/Close");

  constexpr auto Named = R"("type": "Hot", "assetId": "casino_sale_hotspecial/CoinStore_HalfPrice", "expiryTime": {})";
  Stock({Product("a")}, fmt::format(Named, In(8)));
  Open(LobbyView::CoinStore);
  Choose("CoinStore_HalfPrice/Close");
  Advance(8);
  lobby.Popups.Show(LobbyView::CoinStore);
  EXPECT_TRUE(Seen("CoinStore_Default"));
}

TEST_F(Offers, ASaleWhoseUpdateNamesNoUsualPackagesGivesWayToThisPlayersLastOnes) {
  const auto holdSale = [this] {
    Deliver("StoreInventoryUpdate",
            fmt::format(R"({{"coinStore": {{"type": "Sale_100Extra", "expiryTime": {}, "inventory": [{}]}}}})", In(5),
                        Product("sale", "1.99")));
    Advance(6);
  };
  Stock({Product("a"), Product("b"), Product("c")});
  for (const bool isTheirs : {true, false}) {
    holdSale();
    Open(LobbyView::CoinStore);
    EXPECT_EQ(Seen("CoinStore_Default/Slot1/Buy") != nullptr, isTheirs);
    Choose("CoinStore_Default/Close");
    Open(LobbyView::CrashOut);
    EXPECT_EQ(Seen("Popup_CrashOut/Best/Dollars") != nullptr, isTheirs);
    if (isTheirs) Choose("Popup_CrashOut/Close");
    lobby.Model.PlayerChangedEvent();
  }
}

TEST_F(Offers, ASaleWithoutAnEndHasNoTimerAndOutlastsTheSaleBeforeIt) {
  Stock({Product("a")}, fmt::format(R"("type": "Sale_100Extra", "expiryTime": {})", In(5)));
  Open(LobbyView::CoinStore);
  EXPECT_TRUE(Seen("CoinStore_2X_Default/Timer"));
  Stock({Product("a")}, R"("type": "Sale_100Extra")");
  Advance(7);
  EXPECT_TRUE(Seen("CoinStore_2X_Default"));
  EXPECT_FALSE(Seen("CoinStore_2X_Default/Timer"));
}

TEST_F(Offers, TheUsualStoreMayBeASaleThatEndsToo) {
  constexpr auto Records = R"({{"coinStore": {{"type": "Sale_100Extra", "expiryTime": {}}}, "coinStoreDefault":
    {{"type": "Hot", "assetId": "casino_sale_hotspecial/CoinStore_HalfPrice", "expiryTime": {}}}}})";
  Deliver("StoreInventoryUpdate", fmt::format(Records, In(3), In(5)));
  Open(LobbyView::CoinStore);
  EXPECT_TRUE(Seen("CoinStore_2X_Default/Timer"));
  Advance(7);
  EXPECT_FALSE(Seen("CoinStore_HalfPrice/Timer"));
  Choose("CoinStore_HalfPrice/Close");
  EXPECT_FALSE(lobby.Run.IsPresenting());
}

TEST_F(Offers, ASaleNeverStandsUnderTheClaimOfAnotherOfItsType) {
  Stock({Product("a")}, R"("type": "Hot", "assetId": "casino_sale_hotspecial/CoinStore_HalfPrice")");
  Open(LobbyView::CoinStore);
  Stock({Product("b", "9.99")}, R"("type": "Hot", "assetId": "casino_sale_bonus/CoinStore_BonusSale")");
  EXPECT_EQ(TextOf("CoinStore_HalfPrice/Slot1/Dollars"), "$4");
  Choose("CoinStore_HalfPrice/Close");
  Open(LobbyView::CoinStore);
  EXPECT_EQ(TextOf("CoinStore_BonusSale/Slot1/Dollars"), "$9");

  Stock({Product("c", "1.99")}, R"("type": "Hot")");
  EXPECT_EQ(TextOf("CoinStore_BonusSale/Slot1/Dollars"), "$1") << "A record without a skin keeps its type's last one.";
}

TEST_F(Offers, ASalesSkinGoesWithTheSaleEvenIfTheTypeStays) {
  Stock({Product("a")});
  Open(LobbyView::CoinStore);
  Choose("CoinStore_Default/Close");
  constexpr auto Sale =
      R"("type": "Default", "assetId": "casino_sale_hotspecial/CoinStore_HalfPrice", "expiryTime": {})";
  Stock({Product("a")}, fmt::format(Sale, In(5)));
  Open(LobbyView::CoinStore);
  EXPECT_TRUE(Seen("CoinStore_HalfPrice"));
  Advance(7);
  EXPECT_TRUE(Seen("CoinStore_Default"));
}

TEST_F(Offers, AStoreWithoutASkinLeavesTheLobbyFree) {
  Stock({Product("a")}, R"("type": "Odd")");
  Open(LobbyView::CoinStore);
  EXPECT_TRUE(TookError("No asset found for this coin store type!Odd"));
  EXPECT_FALSE(lobby.Locks.Holds(Lock::Popup));
}

TEST_F(Offers, ADealThatIsRenewedShowsItsNewPriceAndHidesAtItsNewEnd) {
  for (const std::string price : {"4.99", "2.99"}) {
    Deliver("StoreInventoryUpdate",
            fmt::format(
                R"({{"dealButton": {{"assetId": "casino_deal_default/Popup_Deal", "expiryTime": {}, "product": {}}}}})",
                In(5), Product("deal", price)));
    Open(LobbyView::Deal);
    EXPECT_EQ(TextOf("Popup_Deal/Dollars"), "$" + price.substr(0, 1));
    Advance(6);
    EXPECT_FALSE(Seen("Popup_Deal"));
    EXPECT_FALSE(lobby.Actions.IsDealAvailable());
  }
}

TEST_F(Offers, ADealShowsThePlayersTierAlsoWhenTheQueueBringsIt) {
  Deliver("StoreInventoryUpdate", fmt::format(
                                      R"({{"player": {{"vipLevel": "Gold"}},
                   "dealButton": {{"assetId": "casino_deal_default/Popup_Deal", "expiryTime": {}, "product": {}}}}})",
                                      In(60), Product("deal")));
  lobby.Queue.Add(TriggerCurrentDealPopupEvent());
  lobby.Queue.ExecuteEventQueue();
  EXPECT_TRUE(Seen("Popup_Deal/BadgeGold"));
}

TEST_F(Offers, ADealThatTheServerTakesAwayIsNotOfferedAnyMore) {
  Deliver("StoreInventoryUpdate", fmt::format(R"({{"dealButton": {{"expiryTime": {}}}}})", In(60)));
  EXPECT_TRUE(lobby.Actions.IsDealAvailable());
  Deliver("StoreInventoryUpdate");
  EXPECT_FALSE(lobby.Actions.IsDealAvailable());
}

TEST_F(Offers, ThePiggyBankFallsBackAtTheEndOfItsSaleAndThenGrowsAgain) {
  FillPiggyBank(PiggyBankSale, fmt::format(R"("total": 1500, "oldTotal": 1000, "expiryTime": {})", In(4) + 500));
  Open(LobbyView::PiggyBank);
  EXPECT_THAT(TextOf("Popup_PiggyBank_PigsInSpace/Coins"), HasSubstr("1,500"));
  ASSERT_TRUE(AdvanceUntil([&] { return !lobby.Run.IsPresenting(); }, 5));
  Open(LobbyView::PiggyBank);
  EXPECT_THAT(TextOf("Popup_PiggyBank_Default/Coins"), HasSubstr("1,000"));
  Choose("Popup_PiggyBank_Default/Close");

  FillPiggyBank("piggybank/Popup_PiggyBank_Default", R"("total": 1200)");
  Open(LobbyView::PiggyBank);
  EXPECT_THAT(TextOf("Popup_PiggyBank_Default/Coins"), HasSubstr("1,200"));
}

TEST_F(Offers, AfterASaleThatNobodyLookedAtThePiggyBankIsSoldForWhatItHolds) {
  const struct {
    std::string_view skin, total, popup, coins;
  } news[] = {
      {"piggybank/Popup_PiggyBank_Full", R"("total": 3000)", "Popup_PiggyBank_Full", "3,000"},
      {PiggyBankSale, R"("total": 1600)", "Popup_PiggyBank_Default", "1,000"},
  };
  for (const auto& [skin, total, popup, coins] : news) {
    FillPiggyBank(PiggyBankSale, fmt::format(R"("total": 1500, "oldTotal": 1000, "expiryTime": {})", In(2)));
    Advance(3);
    FillPiggyBank(skin, total);
    Open(LobbyView::PiggyBank);
    EXPECT_THAT(TextOf(std::string(popup) + "/Coins"), HasSubstr(coins));
    Choose(std::string(popup) + "/Close");
  }
}

TEST_F(Offers, ASaleThatAddsNoCoinsLeavesThePiggyBankFull) {
  FillPiggyBank(PiggyBankSale, fmt::format(R"("total": 900, "oldTotal": 600, "expiryTime": {})", In(2)));
  FillPiggyBank("piggybank/Popup_PiggyBank_Default", R"("total": 1200)");
  FillPiggyBank(PiggyBankSale, fmt::format(R"("total": 1500, "expiryTime": {})", In(2)));
  Advance(3);
  Open(LobbyView::PiggyBank);
  EXPECT_THAT(TextOf("Popup_PiggyBank_Default/Coins"), HasSubstr("1,500"));
}

TEST_F(Offers, AnEmptyPiggyBankIsNotForSale) {
  FillPiggyBank("piggybank/Popup_PiggyBank_Default", R"("total": 0)");
  Open(LobbyView::PiggyBank);
  EXPECT_FALSE(Seen("Popup_PiggyBank_Default") || lobby.Run.IsPresenting());
}

TEST_F(Offers, APlayerWithoutCoinsIsOfferedTheFlaggedPackagesAndTheFirstOfTheRest) {
  const auto shownPrices = [&] {
    std::string prices;
    for (const char* bundle : {"Best", "Popular", "Regular"})
      prices += TextOf(fmt::format("Popup_CrashOut/{}/Dollars", bundle));
    return prices;
  };
  Stock({Product("a", "1"), Product("b", "2")});
  Open(LobbyView::CrashOut);
  EXPECT_FALSE(lobby.Run.IsPresenting());
  Stock({Product("a", "1"), Product("b", "2"), Product("c", "3")});
  Open(LobbyView::CrashOut);
  EXPECT_EQ(shownPrices(), "$1$2$3");
  Stock({Product("a", "1"), Product("b", "2", R"("valueFlag": "BestValue")"), Product("c", "3"),
         Product("d", "4", R"("valueFlag": "MostPopular")")});
  EXPECT_EQ(shownPrices(), "$2$4$1");
  Stock({Product("a", "1"), Product("b", "2")});
  Settle();
  EXPECT_FALSE(lobby.Run.IsPresenting());
}

TEST_F(Offers, OnceASaleIsOverAPlayerWithoutCoinsIsOfferedWhatTheStoreSells) {
  const auto shelf = [](int price) {
    return fmt::format("{}, {}, {}", Product("a", fmt::to_string(price)), Product("b"), Product("c"));
  };
  for (const bool isUpMeanwhile : {false, true}) {
    Deliver("StoreInventoryUpdate",
            fmt::format(R"({{"coinStore": {{"type": "Sale_100Extra", "expiryTime": {}, "inventory": [{}]}},
                             "coinStoreDefault": {{"type": "Default", "inventory": [{}]}}}})",
                        In(5), shelf(1), shelf(2)));
    Open(LobbyView::CrashOut);
    EXPECT_EQ(TextOf("Popup_CrashOut/Best/Dollars"), "$1");
    if (!isUpMeanwhile) lobby.Views.Hide(LobbyView::CrashOut);
    Advance(6);
    if (!isUpMeanwhile) Open(LobbyView::CrashOut);
    EXPECT_EQ(TextOf("Popup_CrashOut/Best/Dollars"), "$2");
  }
}

TEST_F(Offers, TheStickerCardTellsDaysThenHoursAndIsEmptiedWhenItsTimeIsUp) {
  Stock({Product("a")});
  const std::pair<int, const char*> clocks[] = {
      {77 * 3600, "3 days"}, {71 * 3600 + 90, "71:01:"}, {45 * 60 + 30, ": 45:"}, {6, ": 00:"}};
  for (const auto& [seconds, text] : clocks) {
    lobby.Views.Hide(LobbyView::CoinStore);
    Settle();
    Deliver("StickerCardUpdate",
            fmt::format(R"({{"assetId": "casino_sticker_card/Module_StickerCard_Default", "count": 7,
                                                 "expiryTime": {}}})",
                        In(seconds)));
    Open(LobbyView::CoinStore);
    EXPECT_THAT(TextOf("Stickers/Time"), HasSubstr(text));
  }
  EXPECT_TRUE(Seen("Stickers/Sticker4"));
  Advance(6);
  EXPECT_EQ(TextOf("Stickers/Time"), "Time is up!");
  EXPECT_FALSE(Seen("Stickers/Sticker1"));

  // A server may leave the ended card in place. The store then says so from its first frame on.
  lobby.Views.Hide(LobbyView::CoinStore);
  Settle();
  App().PhaseEvent(Phase::Animation).AddOnce({this, [this] { lobby.Popups.Show(LobbyView::CoinStore); }});
  Step();
  EXPECT_EQ(TextOf("Stickers/Time"), "Time is up!");
}

TEST_F(Offers, TheStickerCardDoesNotReachTheNextPlayer) {
  Stock({Product("a")});
  Deliver("StickerCardUpdate", fmt::format(R"({{"assetId": "casino_sticker_card/Module_StickerCard_Default", "count": 2,
                                                "expiryTime": {}}})",
                                           In(600)));
  Open(LobbyView::CoinStore);
  EXPECT_TRUE(Seen("Stickers/Time"));
  Deliver("account/login/email", R"({"player": {"accountId": "2"}})");
  Settle();
  EXPECT_FALSE(lobby.Run.IsPresenting());
  Open(LobbyView::CoinStore);
  EXPECT_TRUE(Seen("CoinStore_Default"));
  EXPECT_FALSE(Seen("Stickers/Time"));
}

TEST_F(Offers, ASaleWithoutAHostAsksForTheStore) {
  Author(R"(
    Sale:
      template: Popup_Base
      components: [PopupComponent as GenericSale: { OpenStoreButton: CTA }]
      children: { CTA: { template: Button_Green } })");
  auto& sale = Place<GenericSale>("Sale", &Part("Popups"));
  int asked = 0;
  sale.OpenStoreEvent += {this, [&] { ++asked; }};
  sale.Show();
  Choose("Sale/CTA");
  EXPECT_EQ(asked, 1);
}

}  // namespace

}  // namespace Pelzo::Casino
