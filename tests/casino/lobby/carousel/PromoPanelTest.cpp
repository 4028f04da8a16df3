#include <fmt/ranges.h>

#include "runtime/text/ITextSink.h"
#include "tests/casino/lobby/carousel/CarouselStage.h"

namespace Pelzo::Casino {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

struct PromoPanel : CarouselStage {
  /// The show clip and the wait after it.
  static constexpr double Turn = 3.4;

  static Json Promo(std::string id, std::string kind = "", Json data = Json::object()) {
    return Entry(id, "PromoNoAction", "casino_shared_carousel_2/Carousel_Promo" + kind, data);
  }
  static Json Panel(const std::vector<Json>& promos) {
    return Entry("Panel", "PromoPanel", "casino_shared_carousel_1/Carousel_PromoPanel", {{"promos", promos}});
  }

  Object& Promos() const { return Tile("Panel/Window/Promos"); }
  std::string Showing() const { return fmt::format("{}", fmt::join(NamesBelow(Promos(), true), "+")); }
  /// What shows now, and after each of the next turns.
  Texts Rotation(int turns) {
    Texts seen{Showing()};
    for (; turns > 0; --turns) {
      Advance(Turn);
      seen.push_back(Showing());
    }
    return seen;
  }
  std::string TextOf(std::string_view path) const { return Ref(Promos().FindChild(path))->Find<ITextSink>()->Text(); }
};

TEST_F(PromoPanel, ShowsItsPromotionsInTurnAndSelectsOneOnlyAtRest) {
  Open({Panel({Promo("A"), Promo("B"), Promo("C")})});
  EXPECT_THAT(Rotation(4), ElementsAre("A", "B", "C", "A", "B"));
  Tap(Promos());
  EXPECT_THAT(TakeSelected(), ElementsAre("B"));

  ASSERT_TRUE(AdvanceUntil([&] { return Showing() == "C+B"; }));
  Tap(Promos());
  EXPECT_THAT(TakeSelected(), IsEmpty());
}

TEST_F(PromoPanel, DropsAPromotionWithoutATemplateWhenItsTurnComes) {
  Open({Panel({Promo("A"), Promo("B", "_Missing"), Promo("C")})});
  EXPECT_THAT(Rotation(4), ElementsAre("A", "", "C", "A", "C"));
  EXPECT_TRUE(TookError("Carousel_Promo_Missing"));
}

TEST_F(PromoPanel, GoesOnAtOnceWithoutThePromotionThatShows) {
  Open({Panel({Promo("BannerSpinBonusPromo"), Promo("B"), Promo("C")})});
  lobby.Actions.PromotionEndedEvent(ExpiringPromoTypes::SpinToWin);
  EXPECT_EQ(Showing(), "B+BannerSpinBonusPromo");
  Settle();
  EXPECT_THAT(NamesBelow(Promos()), ElementsAre("B"));
  EXPECT_THAT(Rotation(2), ElementsAre("B", "C", "B"));
}

TEST_F(PromoPanel, RestsAfterLosingAHiddenPromotionUntilItComesIntoViewAgain) {
  Open({Panel({Promo("A"), Promo("B"), Promo("C")})});
  Advance(Turn);
  Deliver("PurchaseTimedPromo", R"({"id": "A"})");
  EXPECT_THAT(Rotation(2), ElementsAre("B", "B", "B"));
  EnterGame();
  Deliver("machine/exit");
  Advance(0.5);
  EXPECT_THAT(Rotation(2), ElementsAre("B", "C", "B"));
}

TEST_F(PromoPanel, LosesTimedPromotionsAtTheirEndAndStaysWithoutThem) {
  Open({Panel({Promo("Over", "_Timed", {{"expiryTime", Start - 1}}),
               Promo("Soon", "_TimedPurchase", {{"expiryTime", Start + 10'000}})})});
  EXPECT_EQ(Showing(), "Soon");
  EXPECT_THAT(TextOf("Soon/Card/Clock/Time"), testing::StartsWith("00:"));
  Advance(10);
  EXPECT_THAT(NamesBelow(Promos()), IsEmpty());
}

TEST_F(PromoPanel, TakesATapThoughItsOnlyPromotionWasCutShortOutOfView) {
  auto slots = Teasers(10);
  slots.push_back(Panel({Promo("A")}));
  Open(slots);
  controller.ScrollTo("Panel");
  Advance(3);
  Tap(Promos());
  EXPECT_THAT(TakeSelected(), ElementsAre("A"));
}

TEST_F(PromoPanel, SellsOnlyToWhoHasSeenThePrice) {
  const Json product = Json::parse(R"({"product": {"id": "gold", "storeId": "store.gold"}})");
  const std::string asset = "casino_shared_carousel_2/Carousel_Promo_Purchase";
  Open({Panel({Promo("A"), Entry("Sale", "PromoBonusPurchase", asset, product)})});
  const auto tap = [this] {
    Tap(Promos());
    Advance(0.5);
    return TakeAsked();
  };
  ASSERT_TRUE(AdvanceUntil([&] { return Showing() == "Sale"; }));
  EXPECT_THAT(tap(), IsEmpty());
  // What was pressed is sold, though the next promotion comes up under the finger.
  Press(Promos());
  ASSERT_TRUE(AdvanceUntil([&] { return Showing() == "A"; }));
  Release();
  Advance(0.5);
  EXPECT_THAT(TakeAsked(), ElementsAre("buy gold store.gold"));
}

TEST_F(PromoPanel, FillsEachPromotionFromItsOwnData) {
  const Json product = Json::parse(R"({"priceList": {"USD": {"amount": "4.90"}},
      "deliverables": {"Coins": {"amount": 1, "totalAmount": 7500000000}, "VIPXP": {"amount": 1200}}})");
  Open(
      {Panel({Promo("A", "_Sale", {{"promoText", "200%"}}), Promo("B", "_Sale", {{"promoText", "<size=900>"}}),
              Promo("C", "_Purchase", {{"product", product}}),
              Promo("D", "_Purchase", Json::parse(R"({"product": {"deliverables": {"Coins": {"amount": 1000}}}})"))})});
  Rotation(3);
  EXPECT_EQ(TextOf("A/Card/Text"), "<color=#FFE48F>200%</color> MORE!");
  EXPECT_EQ(TextOf("B/Card/Text"), "<color=#FFE48F><lt>size=900></color> MORE!");
  EXPECT_EQ(TextOf("C/Card/Coins"), "*7,500,000,000");
  EXPECT_EQ(TextOf("C/Card/Points"), "+1,200V");
  EXPECT_EQ(TextOf("C/Card/Button/Price"), "O$4.90");
  EXPECT_EQ(TextOf("D/Card/Coins"), "*1,000");
  EXPECT_EQ(TextOf("D/Card/Points"), "");
}

}  // namespace
}  // namespace Pelzo::Casino
