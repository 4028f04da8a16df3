#include <gmock/gmock.h>

#include "bonuses/wheels/music/WheelMusicController.h"
#include "sandbox/house/Scenario.h"
#include "sandbox/machines/Catalogue.h"
#include "tests/bonuses/wheels/WheelStage.h"

namespace Pelzo::Games {
namespace {

using testing::Contains;
using testing::Not;

class TitleWheel : public WheelStage {
 protected:
  void Use(const std::string& wheel) {
    wheelScene = "\n    Scene: { template: casino_games_ingame_" + wheel + ", children: { Grand: ~ } }";
  }

  /// Slams a spin, and holds the picture under the pointer against the machine's word for each stop.
  void ExpectEachWedgeToPayWhatItShows(const std::string& title) {
    const Sandbox::Catalogue machines(Sandbox::Scenario().Rules());
    std::vector<std::string> words;
    for (const auto& rule : machines.at(title).File().at("rules")) {
      if (rule.contains("wedges")) words = Sandbox::WordsOf(rule["wedges"]);
    }
    Enter();
    const WheelSegments& wedges = The<WheelRing>().Segments();
    ASSERT_EQ(wedges.size(), words.size());
    for (int stop = 0; stop < std::ssize(words); ++stop) {
      The<WheelRing>().SegmentOffset = stop;
      The<WheelRing>().SpinWheel(300, stop % 2 ? WheelRotation::Clockwise : WheelRotation::CounterClockwise, false);
      The<WheelRing>().SlamWheel(false);
      EXPECT_EQ(wedges[WedgeUnderPointer()]->Owner().Name(), "Wedge" + words[stop]);
      // The pointer must hang clear of the pegs on either side.
      const Vec3 middle = wedges[stop]->GetTransform().ToWorld({0, 1, 0}) - wedges[stop]->GetTransform().ToWorld({});
      EXPECT_LT(std::abs(glm::degrees(std::atan2(middle.x, middle.y))), 4.1) << words[stop];
    }
  }

  void SpinAndSlam(int stop) {
    cabinet.Press();
    Reply(WheelSpin(stop));
    cabinet.Press();
    cabinet.Press();
    Step();
  }
  static bool Shows(const std::string& path) { return At("Scene/Stage/Summary/Panel/" + path).IsActiveInHierarchy(); }
  bool RolledUp() { return std::ranges::count(cabinet.TakeCalls(), "PlayWinRollupAnimation") > 0; }
  static bool HasMusic() { return WheelMusicController::Instance().CheckForIsPlaying(); }

  static constexpr auto TenGames = R"("FreeGamesParameters":{"FreeGamesAwarded":10},)";
};

TEST_F(TitleWheel, SolluxPaysTheWedgeUnderThePointer) {
  Use("sollux/SunWheel");
  ExpectEachWedgeToPayWhatItShows("Sollux");
}

TEST_F(TitleWheel, SorrelPaysTheWedgeUnderThePointer) {
  Use("sorrel/HarvestWheel");
  ExpectEachWedgeToPayWhatItShows("Sorrel");
}

TEST_F(TitleWheel, SorrelsSummaryShowsOnlyTheFaceOfThisSpinAndFreeGamesKeepTheMusic) {
  Use("sorrel/HarvestWheel");
  Enter();
  SpinAndSlam(0);
  cabinet.spinResult.SpinWinnings = 90000;
  EXPECT_TRUE(Shows("Jackpot") && !Shows("Coins") && !Shows("Games"));
  ASSERT_TRUE(AdvanceUntil([this] { return cabinet.rollingUp; }, 2));
  cabinet.Press();
  EXPECT_FALSE(cabinet.Press()) << "the music fades";
  ASSERT_TRUE(AdvanceUntil([] { return !InWheelScene(); }, 2));
  EXPECT_TRUE(RolledUp());
  EXPECT_FALSE(HasMusic());

  ComeAgain();
  besideTheWheel = TenGames;
  SpinAndSlam(18);
  EXPECT_TRUE(Shows("Games/Count/Games10") && !Shows("Games/Count/Games8") && !Shows("Jackpot") && !Shows("Coins"));
  ASSERT_TRUE(AdvanceUntil([] { return !InWheelScene(); }, 2));
  EXPECT_FALSE(RolledUp());
  EXPECT_TRUE(HasMusic());

  // Neither the games' own replies nor their limit in this one make the next wedge one of free games.
  Reply(R"({"Location":{"Scene":"BaseGame"},
            "SpinResult":{"FreeGamesParameters":{"FreeGamesAwarded":10,"FreeGamesUsed":10}}})");
  ComeAgain();
  besideTheWheel = "";
  SpinAndSlam(1);
  EXPECT_TRUE(Shows("Coins") && !Shows("Games"));
}

TEST_F(TitleWheel, APlayerWhoComesBackToSorrelsFreeGamesWedgeIsLedOnWithoutACount) {
  Use("sorrel/HarvestWheel");
  besideTheWheel = TenGames;
  Enter(18);
  EXPECT_EQ(WedgeUnderPointer(), 18);
  EXPECT_TRUE(Shows("Games/Count/Games10"));
  ASSERT_TRUE(AdvanceUntil([] { return !InWheelScene(); }, 2));
  EXPECT_THAT(cabinet.TakeCalls(), Not(Contains("PlayWinRollupAnimation")));
}

}  // namespace
}  // namespace Pelzo::Games
