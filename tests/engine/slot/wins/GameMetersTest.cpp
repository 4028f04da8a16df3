#include "engine/flow/forwarders/BetInfoForwarder.h"
#include "engine/flow/forwarders/BetStopsForwarder.h"
#include "engine/slot/meters/RollupMeterBase.h"
#include "engine/slot/wins/ThresholdValues.h"
#include "tests/engine/slot/wins/WinStage.h"
#include "tests/support/FakeCabinet.h"

namespace Pelzo::Games {
namespace {

class GameMeters : public WinStage {
 protected:
  RollupMeterBase& BuildMeter(const std::string& meter) {
    Build(
        "Copier: { components: [WinMeterRollupCopier: { rollupMeters: [Meter] }] }\n"
        "Meter: { components: [Label: { font: Lato-Heavy }, " +
        meter + "] }");
    finished = 0;
    return At<RollupMeterBase>("Meter");
  }

  FakeCabinet& cabinet = FakeCabinet::Install();
};

TEST_F(GameMeters, AHigherValueIsCountedUpToAndALowerOneJumpedTo) {
  auto& meter = BuildMeter("RollupMeter: { rollupTime: 2, useCommaSeparation: true }");
  meter.ChangeValue(1'000'000);
  Perform("Meter");
  Advance(0.5);
  EXPECT_NEAR(meter.CurrentDisplayValue(), 250'000, 10'000);
  EXPECT_EQ(finished, 0);
  Advance(1.6);
  EXPECT_EQ(TextOf("Meter"), "1,000,000");
  EXPECT_EQ(finished, 1);

  meter.ChangeValue(50);
  Perform("Meter");
  EXPECT_EQ(TextOf("Meter"), "50");
  EXPECT_EQ(finished, 2);
}

TEST_F(GameMeters, StepsAreSpreadOverTheTimeAndWithoutOneEachRollUpTakesOne) {
  BuildMeter("IncrementalRollupMeter: { rollupTime: 1, fixedIncrementAmount: 10 }").ChangeValue(35);
  Perform("Meter");
  Advance(0.1);
  for (const char* expected : {"10", "20", "30", "35"}) {
    EXPECT_EQ(TextOf("Meter"), expected);
    EXPECT_EQ(finished, 0);
    Advance(0.25);
  }
  EXPECT_EQ(finished, 1);

  BuildMeter("IncrementalRollupMeter: { fixedIncrementAmount: 10 }").ChangeValue(35);
  Perform("Meter");
  EXPECT_EQ(TextOf("Meter"), "10");
  Interrupt("Meter", true);
  EXPECT_EQ(TextOf("Meter"), "20");
}

TEST_F(GameMeters, AMeterThatIsHiddenInMidCountComesBackAtItsEnd) {
  for (const char* kind :
       {"RollupMeter: { rollupTime: 1 }", "IncrementalRollupMeter: { rollupTime: 1, fixedIncrementAmount: 10 }"}) {
    for (const bool asStep : {true, false}) {
      auto& meter = BuildMeter(kind);
      meter.ChangeValue(100);
      asStep ? Perform("Meter") : meter.RollupToChangedValue(1);
      Advance(0.3);
      meter.Owner().SetActive(false);
      Step(2);
      meter.Owner().SetActive(true);
      EXPECT_EQ(TextOf("Meter"), "100") << kind << asStep;
      EXPECT_EQ(finished, asStep ? 1 : 0) << kind;
    }
  }
}

TEST_F(GameMeters, ACopierKeepsPaceWithTheDashUnlessItsMeterIsQuicker) {
  for (const auto& [ownTime, taken] : {std::pair(5, 3.0), std::pair(2, 2.0)}) {
    auto& meter = BuildMeter(fmt::format("RollupMeter: {{ rollupTime: {} }}", ownTime));
    meter.ChangeValue(1000);
    cabinet.WinRollupStartedEvent(3);
    Perform("Copier");
    Advance(taken / 2);
    EXPECT_NEAR(meter.CurrentDisplayValue(), 500, 20);
    EXPECT_EQ(finished, 0);
    Advance(taken / 2 + 0.1);
    EXPECT_EQ(TextOf("Meter"), "1000");
    EXPECT_EQ(finished, 1);
  }
}

TEST_F(GameMeters, ACopiersMetersAreSkippedWithTheDashsCount) {
  auto& meter = BuildMeter("RollupMeter: { rollupTime: 5 }");
  meter.ChangeValue(1000);
  cabinet.WinRollupStartedEvent(3);
  Perform("Copier");
  Advance(0.5);
  cabinet.WinRollupCompleteEvent(true);
  EXPECT_EQ(TextOf("Meter"), "1000");
  EXPECT_EQ(finished, 1);
}

TEST_F(GameMeters, AChicletShowsTheLineBetOfAStopThatItKnows) {
  const std::pair<std::string, const char*> cases[] = {
      {"useCommas: false", "12500"},
      {"useCommas: true, parameterizedDisplay: 'BET {0}'", "BET 12,500"},
      {"abbreviatedDigits: 4, useShortAbbreviation: true", "12.5K"},
  };
  for (const auto& [format, expected] : cases) {
    Build(R"(Bet: { components: [BetInfoForwarder, BetStopsForwarder] }
Chiclet:
  components:
    - Label: { font: Lato-Heavy }
    - ChicletTextController: { betInfoForwarder: Bet, betStopsForwarder: Bet, chicletDisplays: [.], textFormat: { )" +
          format + " } }");
    Step();
    At<BetInfoForwarder>("Bet").ForwardBetInfo({.CurrentBetStop = 1});
    At<BetStopsForwarder>("Bet").BetStopsReceived({5, 12'500});
    At<BetInfoForwarder>("Bet").ForwardBetInfo({.CurrentBetStop = 2});
    EXPECT_EQ(TextOf("Chiclet"), expected);
  }
}

TEST_F(GameMeters, ARollUpLastsAsLongAsTheHighestThresholdThatItsWinReaches) {
  Build(R"(Bet:
  components:
    - BetInfoForwarder
    - ThresholdValues:
        betInfoForwarder: .
        thresholdValues: [{ multiplier: 10, rollupDuration: 6 }, { multiplier: 2, rollupDuration: 3 }])");
  At<BetInfoForwarder>("Bet").ForwardBetInfo({.CreditsPerLine = 5, .TotalWager = 100});
  for (const auto& [award, seconds] : {std::pair(199, 0), std::pair(200, 3), std::pair(1000, 6)}) {
    EXPECT_EQ(At<ThresholdValues>("Bet").FindRollupDuration(award), seconds);
  }
}

}  // namespace
}  // namespace Pelzo::Games
