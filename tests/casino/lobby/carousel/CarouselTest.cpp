#include "runtime/core/Screen.h"
#include "tests/casino/lobby/carousel/CarouselStage.h"
#include "tests/support/Messages.h"

namespace Pelzo::Casino {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

struct GameCarousel : CarouselStage {
  void Fling(float way) { Drag({640, 360}, {640 + way, 360}, 5); }
  Object& Skin() const { return *Row().Owner().Parent(); }
};

TEST_F(GameCarousel, LeavesNoGapForWhatItCannotShow) {
  Open({Game("Unlisted"), Game("Dice"), Entry("Odd", "Poster", "casino_shared_carousel_1/Carousel_Game"),
        Game("Dice", {}, "Missing"), Game("Dice", {}, "../Carousel_Game"), Teasers(1)[0], Game("Gems")});
  EXPECT_THAT(NamesBelow(Row().Owner()), ElementsAre("Dice", "0", "Gems"));
  EXPECT_FLOAT_EQ(XOf("Gems"), FirstX + 2 * Pitch);
  EXPECT_TRUE(TookError("Unable to find carousel item casino_shared_carousel_1/Missing"));
  EXPECT_TRUE(TookError("Missing not found"));
  EXPECT_TRUE(TookError("../Carousel_Game"));
}

TEST_F(GameCarousel, KeepsItsSkinUntilAnotherHasLoaded) {
  Deliver("GameUnlocked", R"({"machineId": "Dice"})");
  Open({Game("Dice")}, "casino_theme_unknown/Carousel");
  EXPECT_TRUE(TookError("casino_theme_unknown"));
  const Ref<Object> standard = &Skin();

  Open({Game("Gems")});
  Open({Game("Dice"), Game("Gems")}, "Carousel");
  EXPECT_TRUE(TookError("Expected an asset id"));
  EXPECT_TRUE(standard);
  EXPECT_THAT(NamesBelow(Row().Owner()), ElementsAre("Dice", "Gems"));

  Author("Winter: { template: casino_carousel/Carousel }", "casino_theme_winter");
  Open({Game("Gems")}, "casino_theme_winter/Winter");
  EXPECT_FALSE(standard);
  Tap(Tile("Gems"));
  EXPECT_THAT(TakeSelected(), ElementsAre("Gems"));
}

TEST_F(GameCarousel, MakesTheTilesOfAllLoginsInAFrameOnce) {
  Open({Game("Dice")});
  const Ref<Object> old = &Tile("Dice");
  const std::string reply = Json{{"carouselData", {{"slots", {Game("Gems")}}}}}.dump();
  for (int i = 0; i < 3; ++i) Deliver("account/login/guest", reply);
  EXPECT_THAT(NamesBelow(Row().Owner()), ElementsAre("Dice"));
  Step();
  EXPECT_FALSE(old);
  EXPECT_THAT(NamesBelow(Row().Owner()), ElementsAre("Gems"));
}

TEST_F(GameCarousel, OfAnyLengthComesToRestAndShowsOnlyWhatIsInView) {
  for (const int count : {0, 1, 200}) {
    Open(Teasers(count));
    Row().Move(-1e5f);
    Advance(3);
    Fling(-500);
    Advance(3);
    const Texts inView = NamesBelow(Row().Owner(), true);
    EXPECT_EQ(std::ssize(inView), std::min(count, 4));
    EXPECT_THAT(NamesBelow(*Skin().FindChild("Scenery/Canopy"), true), testing::SizeIs(testing::Ge(2)));
    if (count == 0) continue;
    Tap(Tile(inView.back()));
    EXPECT_THAT(TakeSelected(), ElementsAre(std::to_string(count - 1)));
  }
}

TEST_F(GameCarousel, SelectsOnlyByATapOnATileAtRest) {
  Open(Teasers(20));
  Tap({640, 110});
  Drag(Tile("1"), Spot(Tile("1")).point + Vec2(0, 60));
  Fling(-300);
  Step(3);
  Press({640, 360});
  Advance(2);
  Release();
  EXPECT_THAT(TakeSelected(), IsEmpty());

  // The eye sees a glide end long before its last step.
  Row().ScrollTo("5");
  Advance(0.9);
  Tap(Tile("5"));
  EXPECT_THAT(TakeSelected(), ElementsAre("5"));
  EXPECT_NEAR(XOf("5"), 0, 3);
}

TEST_F(GameCarousel, SelectsNothingWhenTheWindowTakesThePressAway) {
  Open(Teasers(3));
  Press(Tile("1"));
  App().FocusChangedEvent(false);
  Step();
  EXPECT_THAT(TakeSelected(), IsEmpty());
}

TEST_F(GameCarousel, FollowsOnlyTheFirstFinger) {
  Open(Teasers(20));
  Press({900, 360});
  MoveTo({700, 360});
  Drag({300, 360}, {1200, 360}, 5, With::SecondFinger);
  Advance(1);
  EXPECT_NEAR(XOf("0"), FirstX - 200, 1);
}

TEST_F(GameCarousel, FollowsTheWheelToItsEnds) {
  Open(Teasers(20));
  const auto firstAfter = [&](float notches) {
    TurnWheel({640, 360}, notches);
    Advance(3);
    return XOf("0");
  };
  EXPECT_NEAR(firstAfter(-2), FirstX - 600, 1);
  EXPECT_NEAR(firstAfter(9), FirstX, 1);
}

TEST_F(GameCarousel, MovesItsSceneryAndPutsItBackWithNewTiles) {
  Open(Teasers(20));
  const auto palms = [&] { return XOf("../Scenery/Palms/Piece1"); };
  Row().Move(-1000);
  Advance(3);
  EXPECT_NEAR(palms(), -300, 1);
  Open(Teasers(20));
  EXPECT_EQ(palms(), 0);
  EXPECT_EQ(XOf("0"), FirstX);
}

TEST_F(GameCarousel, MakesRoomForATileAndClosesTheGapAtItsEnd) {
  Open(Teasers(8));
  controller.AddItem(std::make_shared<SlotItemModel>(Received(Game("Dice").dump())), 1);
  controller.RemoveItem("0");
  EXPECT_EQ(XOf("Dice"), FirstX);

  controller.ScrollTo("7");
  Advance(3);
  EXPECT_NEAR(XOf("7"), -FirstX, 1);
  Deliver("PurchaseTimedPromo", R"({"id": "7"})");
  Advance(3);
  EXPECT_NEAR(XOf("6"), -FirstX, 1);
}

TEST_F(GameCarousel, KeepsToItsEndsWhenTheWindowIsResized) {
  Open(Teasers(8));
  Screen::Instance().size = {1024, 768};
  Step(3);
  EXPECT_NEAR(XOf("0"), -480 + 190, 1);
  controller.ScrollTo("7");
  Advance(3);
  Screen::Instance().size = {1560, 720};
  Step(3);
  EXPECT_NEAR(XOf("7"), 780 - 190, 1);
}

TEST_F(GameCarousel, LaunchesOneGameAndIsBackAfterIt) {
  auto slots = Teasers(8);
  slots[0] = Game("Dice");
  slots[1] = Game("Gems");
  Open(slots);
  for (const char* game : {"Dice", "Dice", "Gems"}) Tap(Tile(game));
  EXPECT_THAT(TakeAsked(), ElementsAre("launch Dice"));

  // The game opens under a dragging finger.
  Press({900, 360});
  MoveTo({850, 360});
  host.GameLoaded("Dice");
  Release();
  EXPECT_FALSE(Row().Owner().IsActiveInHierarchy());

  Deliver("machine/exit");
  Advance(2);
  Tap(Tile("Gems"));
  EXPECT_THAT(TakeAsked(), ElementsAre("close", "launch Gems"));
}

TEST_F(GameCarousel, LaunchesNoGameByTheTapThatClosesAMenu) {
  Open({Game("Dice")});
  for (const char* opener : {"Settings", "Level"}) {
    Tap(Part(std::string("Casino/TopHudContainer/TopHud/Body/") + opener));
    Settle();
    Tap(Tile("Dice"));
    Settle();
  }
  EXPECT_THAT(TakeAsked(), ElementsAre());
  Tap(Tile("Dice"));
  EXPECT_THAT(TakeAsked(), ElementsAre("launch Dice"));
}

TEST_F(GameCarousel, TurnsPagesWhereItsSkinUsesTheControls) {
  Open(Teasers(10));
  EXPECT_FALSE(Tile("../Paging").IsActive());

  Author("Paged: { template: casino_carousel/Carousel, set: { usesControls: true } }", "paged");
  Open(Teasers(14), "paged/Paged");
  const auto pageAfter = [&](Spot control) {
    Tap(control);
    Advance(3);
    return Row().GetCurrentPage();
  };
  const Object& dots = Tile("../Paging/Dots");
  EXPECT_EQ(NamesBelow(dots, true).size(), 5);
  EXPECT_EQ(pageAfter(Tile("../Paging/Onward")), 1);
  EXPECT_NEAR(XOf("3"), FirstX, 1);
  EXPECT_EQ(pageAfter(dots.Child(3)), 2);
  EXPECT_EQ(pageAfter(Tile("../Paging/Back")), 1);
  EXPECT_TRUE(dots.Child(2).Find<PageDot>()->Selected());
  pageAfter(Tile("../Paging/Last"));
  EXPECT_NEAR(XOf("13"), -FirstX, 1);
  EXPECT_EQ(Tile("../Paging/Onward").Find<PictureSink>()->color.a, 0);
  EXPECT_EQ(pageAfter(Tile("../Paging/First")), 0);

  for (const char* id : {"0", "1"}) controller.RemoveItem(id);
  EXPECT_EQ(NamesBelow(dots, true).size(), 4);
}

}  // namespace
}  // namespace Pelzo::Casino
