#include "engine/slot/meters/MeterBase.h"
#include "runtime/text/Label.h"
#include "tests/engine/FlowStage.h"
#include "tests/support/Messages.h"
#include "titles/pindlevast/points/PindleFreeGamesData.h"

namespace Pelzo::Games {
namespace {

struct WheelPoints : FlowStage {
  WheelPoints() {
    Build(R"(Counts: { components: [PindleFreeGamesData] }
P$i: { repeat: 5, children: { S$n: { repeat: 5, active: false } } }
$s: { repeat: [Petal, Bloom, Fanfare], template: InstantProbe }
$t: { repeat: [Start, Filled], components: [Label: { font: Lato-Heavy }] }
$m: { repeat: [PointsMeter, PointersMeter], components: [Label: { font: Lato-Heavy }, BasicMeter] }
Banner: { active: false }
Fill: { components: [FreeGamesWheelController: { dataForwarder: Counts, partialFillAudio: Petal, pointerFilledAudio: Bloom,
  pointers: [sections: P0/*, sections: P1/*, sections: P2/*, sections: P3/*, sections: P4/*] }] }
Mayhem: { components: [Pindle_MayhemController: { dataForwarder: Counts, mayhemAssets: Banner, audioPlayer: Fanfare }] }
Meters: { components: [DelayedSetPointerMeters: { dataForwarder: Counts, pointersMeter: PointersMeter, totalPointsMeter: PointsMeter,
  addSpinPointsOnDelay: true }] }
Texts: { components: [SummaryTextHelper: { dataForwarder: Counts, triggerPointers: Start, pointersFromFreeGames: Filled }] }
AtMost3: { components: [PointersCondition: { pointerDataForwarder: Counts, pointersForComparision: 3, comparisionType: GreaterThanEqual }] }
Gated: { components: [PointerCountDelayController: { pointerDataForwarder: Counts,
  delays: [{ delayElement: Petal }, { delayElement: Bloom, requiredPointers: 4 }] }] })");
  }

  /// It does not tell the pointers of the spin.
  void Spin(int symbols, int points, int ofSpin) {
    At<PindleFreeGamesData>("Counts").ForwardData(Received(fmt::format(
        R"({{"SpinResult":{{"WheelPointersParameters":{{"WheelPointers":{}}},
            "FreeGamesParameters":{{"TriggeredSymbols":{},"WheelPoints":{},"WheelPointsAwardedForSpin":{}}}}}}})",
        std::min(symbols - 2 + points / 4, 5), symbols, points, ofSpin)));
  }
  /// How full the pointers after the first are.
  std::string Rack() {
    std::string levels;
    for (int pointer = 1; pointer < 5; ++pointer) {
      for (int n = 0; n < 5; ++n) levels += At(fmt::format("P{}/S{}", pointer, n)).IsActive() ? std::to_string(n) : "";
    }
    return levels;
  }
  std::int64_t Meter(std::string_view name) { return At<MeterBase>(name).CurrentDisplayValue(); }
};

TEST_F(WheelPoints, EachPointFillsAQuarterAndOnlyTheFourthRings) {
  Spin(3, 13, 0);
  EXPECT_EQ(Rack(), "4441");
  Spin(3, 17, 4);
  for (const char* rack : {"4442", "4443", "4444", "4444"}) {
    Perform("Fill");
    EXPECT_EQ(Rack(), rack);
  }
  EXPECT_EQ(Journal(), "+Petal +Petal +Bloom +Petal");
}

TEST_F(WheelPoints, AnInterruptShowsTheRestAndTheNextSpinGoesOnFromThere) {
  Spin(5, 0, 0);
  Spin(5, 5, 5);
  Perform("Fill");
  EXPECT_EQ(Rack(), "4410");
  Interrupt("Fill", false);
  EXPECT_EQ(Rack(), "4441");
  Spin(5, 6, 1);
  Perform("Fill");
  EXPECT_EQ(Rack(), "4442");
}

TEST_F(WheelPoints, MayhemComesWithThePointThatReachesItAndAnewInEachRun) {
  for (const auto& [symbols, needed] : {std::pair{4, 44}, {3, 48}, {3, 48}, {5, 40}}) {
    Spin(symbols, needed - 2, 0);
    Interrupt("Mayhem", false);
    Spin(symbols, needed + 1, 3);
    for (const bool reached : {false, true, true}) {
      Perform("Mayhem");
      EXPECT_EQ(At("Banner").IsActive(), reached) << symbols;
    }
    EXPECT_EQ(Journal(), "+Fanfare") << symbols;
  }
}

TEST_F(WheelPoints, ARoundBeginsWithoutPointsAlsoWhereTheServerLeavesOutZerosAndThenGoesOnFromTheLast) {
  const auto tell = [this](const char* from, const char* to, const char* counts) {
    At<PindleFreeGamesData>("Counts").ForwardData(Received(fmt::format(
        R"({{"Location":{{"Scene":"{}"}},"NextLocation":{{"Scene":"{}"}},
            "SpinResult":{{"FreeGamesParameters":{{"TriggeredSymbols":3{}}}}}}})",
        from, to, counts)));
    Interrupt("Mayhem", false);
  };
  for (const char* zeros : {R"(,"WheelPoints":null,"WheelPointsAwardedForSpin":null)", ""}) {
    tell("BaseGame", "FreeGames", zeros);
    EXPECT_FALSE(At("Banner").IsActive()) << zeros;
    EXPECT_EQ(Meter("PointsMeter"), 0) << zeros;
    tell("FreeGames", "FreeGames", R"(,"WheelPoints":50,"WheelPointsAwardedForSpin":2)");
    tell("FreeGames", "Wheel", "");
    EXPECT_TRUE(At("Banner").IsActive());
    EXPECT_EQ(Meter("PointsMeter"), 50);
    // This is how a game begins that was closed after the wheel.
    tell("Wheel", "BaseGame", "");
  }
}

TEST_F(WheelPoints, TheMetersGiveNothingAwayBeforeTheReelsLand) {
  Spin(4, 17, 10);
  EXPECT_EQ(Meter("PointsMeter"), 7);
  EXPECT_EQ(Meter("PointersMeter"), 3);
  Perform("Meters");
  EXPECT_EQ(Meter("PointsMeter"), 17);
  EXPECT_EQ(Meter("PointersMeter"), 5);
  EXPECT_EQ(At<Label>("Start").Text(), "2");
  EXPECT_EQ(At<Label>("Filled").Text(), "3");
}

TEST_F(WheelPoints, StepsAndConditionsGoByThePointersEarned) {
  for (const bool four : {false, true}) {
    Spin(5, four ? 4 : 3, 0);
    EXPECT_EQ(At<IConditional>("AtMost3").Passes(), !four);
    EXPECT_EQ(At<IConditional>("Texts").Passes(), four);  // Fewer than four points fill no pointer to tell of.
    Perform("Gated");
    EXPECT_EQ(Journal(), four ? "+Petal +Bloom" : "+Petal");
  }
  EXPECT_EQ(finished, 2);
}

}  // namespace
}  // namespace Pelzo::Games
