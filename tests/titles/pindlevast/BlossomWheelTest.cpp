#include <gmock/gmock.h>

#include "runtime/drawing/SpriteRenderer.h"
#include "runtime/text/Label.h"
#include "sandbox/house/Scenario.h"
#include "sandbox/machines/Catalogue.h"
#include "tests/bonuses/wheels/WheelStage.h"
#include "tests/support/Messages.h"
#include "titles/pindlevast/summary/PindleWheelSummary.h"
#include "titles/pindlevast/summary/WheelWins.h"
#include "titles/pindlevast/wheel/PindleWheel.h"
#include "titles/pindlevast/wheel/PindleWheelBonusData.h"
#include "titles/pindlevast/wheel/PindleWheelUtilities.h"

namespace Pelzo::Games {
namespace {

TEST(WheelWinsTest, WinsAreSortedSummedAndLaidOut) {
  using enum SummaryType;
  // From stop 1 the pointers read the wedges 1, 3, 9, 5 and 7.
  const struct {
    const char* wedges;
    int pointers;
    bool mayhem;
    std::vector<int> order;
    SummaryType type;
    std::int64_t total;
  } cases[] = {{"0 5 0 Mini 0 0 0 0 0 10", 3, false, {1, 9, 3}, MixedOneProgressive, 150 + 700},
               {"0 5 0 5 0 0 0 0 0 0", 2, false, {3, 1}, NoProgressives, 100},
               {"0 Mini 0 0 0 0 0 0 0 0", 1, false, {1}, ProgressiveOnly, 700},
               {"0 Major 0 2 0 Mini 0 3 0 4", 5, true, {3, 7, 9, 5, 1}, MayhemTwoProgressives, 90 + 700 + 9000 + 4000},
               {"0 5 0 6 0 0 0 0 0 0", 2, true, {1, 3}, NoProgressives, 110 + 4000},
               {"0 Major 0 Minor 0 0 0 0 0 Mini", 3, false, {9, 3, 1}, MixedTwoProgressives, 700 + 2000 + 9000},
               {"0 5 0 Unheard 0 0 0 0 0 0", 2, true, {1, 3}, MayhemOneProgressive, 77'777},
               {"0 5 0 6 0 0 0 0 0 0", 6, false, {}, NoProgressives, 0},
               {"", 1, false, {}, NoProgressives, 0}};
  for (const auto& each : cases) {
    const WheelWins wins({Sandbox::WordsOf(each.wedges),
                          1,
                          each.pointers,
                          each.mayhem,
                          10,
                          77'777,
                          {{"Mini", 700}, {"Minor", 2000}, {"Major", 9000}}});
    std::vector<int> order;
    for (const WheelWin& win : wins.List()) order.push_back(win.wheelStop);
    EXPECT_EQ(order, each.order) << each.wedges;
    EXPECT_EQ(wins.Type(), each.type) << each.wedges;
    EXPECT_EQ(wins.Total(wins.Count(), true), each.total) << each.wedges;
  }
}

struct BlossomWheel : WheelStage {
  BlossomWheel() {
    wheelScene = "\n    Scene: { template: casino_games_ingame_pindlevast/BlossomWheel, children: { Jackpots: ~ } }";
  }

  void EnterWith(const Sandbox::Json& wedges, int pointers) {
    Enter();
    Tell(wedges, pointers);
    Advance(2);
  }
  static void Tell(const Sandbox::Json& wedges, int pointers) {
    const Sandbox::Json data = {{"wheelSegmentValues", wedges},
                                {"SpinResult", {{"WheelPointersParameters", {{"WheelPointers", pointers}}}}}};
    The<PindleWheelBonusData>().ForwardData(Received(data.dump()));
  }
};

TEST_F(BlossomWheel, EachPointerStandsOverTheWedgeThatPaysForIt) {
  const Sandbox::Catalogue machines(Sandbox::Scenario().Rules());
  const Sandbox::Json words = machines.at("PindleVast").Info()["Wheel"]["wheelSegmentValues"];
  EnterWith(words, 5);
  const WheelSegments& wedges = The<WheelRing>().Segments();
  ASSERT_EQ(wedges.size(), words.size());
  for (int stop = 0; stop < std::ssize(words); ++stop) {
    The<WheelRing>().SegmentOffset = stop;
    The<WheelRing>().SpinWheel(300, stop % 2 ? WheelRotation::Clockwise : WheelRotation::CounterClockwise, false);
    The<WheelRing>().SlamWheel(false);
    for (int pointer = 0; pointer < 5; ++pointer) {
      const Object& mount = At("Scene/Stage/Wheel/" + (pointer ? fmt::format("Extra{}", pointer + 1) : "Mount0"));
      const int paying = PindleWheelUtilities::GetWedgeIndex(stop, pointer, 20);
      const Vec3 gap = mount.GetTransform().ToWorld({0, 400, 0}) - wedges[paying]->GetTransform().ToWorld({0, 400, 0});
      EXPECT_TRUE(mount.IsActive());
      EXPECT_LT(glm::length(Vec2(gap)), 15) << "stop " << stop << ", pointer " << pointer;
    }
    const auto& value = *wedges[stop]->Owner().FindChild("Prize/Value")->Find<SpriteRenderer>();
    EXPECT_EQ(value.sprite->Name(), "Value" + words[stop].get<std::string>());
  }
}

TEST_F(BlossomWheel, TheSummaryIsWholeWhenTheDashRollsUpAndShowsMayhemWithoutAJackpot) {
  EnterWith(Sandbox::WordsOf("2 0 3 0 0 0 0 0 0 0 0 0 0 0 0 0 0 0 4 0"), 3);
  cabinet.Press();
  Reply(R"({"Location":{"Scene":"Wheel"},"NextLocation":{"Scene":"BaseGame"},"BetInformation":{"TotalWager":1000},
            "SpinResult":{"WheelBonusParameters":{"WedgeStops":0,"MayhemTriggered":true,"TotalWheelBonusWin":409000}}})");
  const auto text = [](const std::string& path) {
    Object& figure = At("Scene/Stage/Summary/Sheet/Terms/" + path);
    return figure.IsActiveInHierarchy() ? figure.Find<Label>()->Text() : "";
  };
  ASSERT_TRUE(AdvanceUntil([&] { return text("Wedges/Value") == "5,000"; }, 30));
  EXPECT_EQ(text("Extra/Value"), "");
  ASSERT_TRUE(AdvanceUntil([&] { return std::ranges::count(cabinet.TakeCalls(), "PlayWinRollupAnimation") > 0; }));
  EXPECT_EQ(text("Wedges/Value"), "9,000");
  EXPECT_EQ(text("Extra/Value"), "400,000");
  EXPECT_EQ(text("First/Value"), "");
  EXPECT_TRUE(AdvanceUntil([] { return !InWheelScene(); }, 10));
}

TEST_F(BlossomWheel, MayhemIsOverWithTheNextWheelAlsoWhereItsReplyDoesNotSaySo) {
  EnterWith(Sandbox::WordsOf("2 0 3 0 0 0 0 0 0 0 0 0 0 0 0 0 0 0 4 0"), 3);
  for (const auto& [told, isMayhem] : {std::pair(R"("MayhemTriggered":true)", true), {R"("WedgeStops":0)", false}}) {
    auto& data = The<PindleWheelBonusData>();
    data.ForwardData(Received(fmt::format(R"({{"SpinResult":{{"WheelBonusParameters":{{{}}}}}}})", told)));
    EXPECT_EQ(data.Data().ValueOr(PindleWheelBonusData::MAYHEM_TRIGGERED, false), isMayhem);
  }
}

TEST_F(BlossomWheel, ASummaryHasABadgeForEachPointerOfItsOwnSpinAndNoneOfTheLast) {
  const auto wedges = Sandbox::WordsOf("2 0 3 0 0 0 0 0 0 0 0 0 0 0 0 0 0 0 4 0");
  EnterWith(wedges, 3);
  for (const int pointers : {3, 1}) {
    Tell(wedges, pointers);
    The<PindleWheelSummary>().StartSummary();
    Advance(2);
    for (const int row : {1, 3}) {
      EXPECT_EQ(At(fmt::format("Scene/Stage/Summary/Sheet/Row{}", row)).IsActive(), row == pointers) << pointers;
    }
  }
}

TEST_F(BlossomWheel, WhoComesBackSeesTheWholeSummaryForAsLongAsItWouldHaveGrownBeforeTheDashRollsUp) {
  EnterWith(Sandbox::WordsOf("2 0 3 0 0 0 0 0 0 0 0 0 0 0 0 0 0 0 4 0"), 3);
  The<PindlePowerHitRestartDelay>().PerformDelayAction();
  The<DelayedSlamWheelSummary>().PerformDelayAction();
  EXPECT_TRUE(At("Scene/Stage/Summary/Sheet/Row3/Win2").IsActiveInHierarchy());
  Advance(2.6);
  EXPECT_THAT(cabinet.TakeCalls(), testing::Not(testing::Contains("PlayWinRollupAnimation")));
  Advance(0.2);
  EXPECT_THAT(cabinet.TakeCalls(), testing::Contains("PlayWinRollupAnimation"));
}

TEST_F(BlossomWheel, ARefusedThrowEndsTheZoomAndItsSound) {
  EnterWith(Sandbox::WordsOf("2 0 3 0 0 0 0 0 0 0 0 0 0 0 0 0 0 0 4 0"), 3);
  const Transform& wheel = At("Scene/Stage/Wheel").GetTransform();
  const auto sound = LoadAsset<SoundClip>("casino_games_ingame_pindlevast/Sound_WheelTurns");
  const float small = wheel.scale.x;
  cabinet.Press();
  Advance(0.4);
  EXPECT_GT(wheel.scale.x, small);
  EXPECT_EQ(GameLayerAudio::AllOf(sound).size(), 1u);
  link.Deliver(R"({"command":"machine/spin","success":false})");
  Advance(1.5);
  EXPECT_EQ(wheel.scale.x, small);
  EXPECT_TRUE(GameLayerAudio::AllOf(sound).empty());
}

}  // namespace
}  // namespace Pelzo::Games
