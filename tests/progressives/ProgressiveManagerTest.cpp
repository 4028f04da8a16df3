#include "progressives/game/ProgressiveHitCondition.h"
#include "tests/progressives/JackpotStage.h"

namespace Pelzo {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;
using enum ProgressiveTriggerType;

struct NotingMeter : Component, IProgressiveMeter, IProgressiveAvailability {
  void SetMeter(std::int64_t amount) override { calls.push_back(fmt::format("Set {}", shown = amount)); }
  void ChangeMeter(std::int64_t amount, float growth, std::int64_t last) override {
    calls.push_back(fmt::format("Change {} {} {}", shown = amount, growth, last));
  }
  void SetAvailability(bool available) override { availability.push_back(available); }
  std::vector<std::string> Take() { return std::exchange(calls, {}); }

  std::int64_t shown = -1;
  std::vector<std::string> calls;
  std::vector<bool> availability;
};

class Jackpots : public JackpotStage {
 protected:
  NotingMeter& Follow(int stop, std::string_view level = "Grand", ProgressiveTriggerType trigger = GameTriggered) {
    auto& meter = Spawn<NotingMeter>();
    manager.RegisterProgressiveMeter(GetProgressiveIdentifier("Dice", level, trigger, stop), meter);
    manager.RegisterProgressiveAvailabilityListener(GetProgressiveIdentifier("Dice", level, trigger, stop), meter);
    return meter;
  }

  std::vector<std::int64_t> Values(std::string_view level = "Grand", ProgressiveTriggerType trigger = GameTriggered) {
    Step();
    std::vector<std::int64_t> values;
    for (const int stop : {0, 1, 2}) {
      values.push_back(manager.GetCurrentProgressiveValue(GetProgressiveIdentifier("Dice", level, trigger, stop)));
    }
    return values;
  }
};

TEST_F(Jackpots, ALinkedPoolGrowsBetweenUpdatesWhateverTheTimeScale) {
  NotingMeter& meter = Follow(0);
  PushLevel("Grand", "Linked", {1000}, 3600);
  EXPECT_THAT(meter.Take(), ElementsAre("Set 1000"));
  Time().SetScale(0);
  Advance(10);
  EXPECT_EQ(meter.calls.size(), 600);
  EXPECT_EQ(meter.calls.back(), "Change 1010 1 -1");

  meter.Take();
  PushLevel("Grand", "Linked", {2000});
  Advance(1);
  EXPECT_THAT(meter.calls, ElementsAre("Change 2000 0 -1"));
}

TEST_F(Jackpots, AnHoursSleepIsNotAddedToWhatTheServerSaysAfterIt) {
  NotingMeter& meter = Follow(0);
  PushLevel("Grand", "Linked", {1000}, 36'000);
  App().RunFrame(3600);
  PushLevel("Grand", "Linked", {37'000}, 36'000);
  Step();
  EXPECT_EQ(meter.shown, 37'003) << "What it grows by in the longest frame that counts, and in one more.";
}

TEST_F(Jackpots, APersonalPoolCountsUpForThreeSecondsAndJumpsDown) {
  NotingMeter& meter = Follow(0);
  PushLevel("Grand", "Personal", {1000}, 3600);
  Step();
  PushLevel("Grand", "Personal", {1300});
  Step(89);
  EXPECT_EQ(meter.calls.back(), "Change 1150 100 1300");
  EXPECT_THAT(Follow(0).calls, ElementsAre("Set 1150", "Change 1150 100 1300"));
  Advance(2);
  EXPECT_EQ(meter.Take().back(), "Set 1300");

  for (int twice = 0; twice < 2; ++twice) PushLevel("Grand", "Personal", {900}), Step(5);
  EXPECT_THAT(meter.calls, ElementsAre("Set 900"));
}

TEST_F(Jackpots, AChangeOfBetEndsACountButTheSameBetAgainDoesNot) {
  NotingMeter& meter = Follow(0);
  SetBet(0);
  PushLevel("Grand", "Personal", {1000, 2000}), Step();
  PushLevel("Grand", "Personal", {1300, 2600}), Step();
  SetBet(0), Step();
  EXPECT_LT(meter.shown, 1010);
  SetBet(1), Step();
  EXPECT_EQ(meter.calls.back(), "Set 1300");
}

TEST_F(Jackpots, MetersFollowTheCurrentAndTheHighestBet) {
  NotingMeter& current = Follow(CURRENT_BET_STOP_INDEX);
  NotingMeter& highest = Follow(MAX_BET_STOP_INDEX);
  PushLevel("Grand", "Linked", {100, 200, 300}), Step();
  EXPECT_THAT(current.calls, IsEmpty());

  Push("MaxBetStopUpdate", R"({"index": 2})");
  SetBet(1);
  EXPECT_EQ(highest.shown, 300);
  EXPECT_EQ(current.shown, 200);

  PushLevel("Minor", "Linked", {1, 2, 3});
  EXPECT_EQ(Follow(MAX_BET_STOP_INDEX, "Minor").shown, 3);

  SetBet(7);
  EXPECT_EQ(current.shown, 200) << "A stop without a value leaves the meter where it was.";

  cabinet.configuration.BetIndex = 0;
  Push("machine/info", R"({"machineInfo": {"DefaultBetStop": 2}})");
  EXPECT_EQ(current.shown, 100) << "The dash has kept its own stop.";
  PushLevel("Grand", "Linked", {101, 201, 301}), Step();
  EXPECT_EQ(current.shown, 101) << "A stop that was left is not heard any more.";
}

TEST_F(Jackpots, AGameWithFewerBetsThanOthersPromisesWhatItsHighestWins) {
  NotingMeter& highest = Follow(MAX_BET_STOP_INDEX);
  PushLevel("Grand", "Linked", {100, 200});
  Push("MaxBetStopUpdate", R"({"index": 6})");
  EXPECT_EQ(highest.shown, 200);
  PushLevel("Grand", "Linked", {101, 201}), Step();
  EXPECT_EQ(highest.shown, 201);
  PushLevel("Grand", "Linked", {}), Step();
  EXPECT_EQ(highest.shown, 201) << "An update without amounts changes none.";
}

TEST_F(Jackpots, AMeterThatHasLeftOrIsGoneHearsNothing) {
  NotingMeter& left = Follow(0);
  manager.UnregisterProgressiveMeter(GetProgressiveIdentifier("Dice", "Grand", GameTriggered, 0), left);
  Follow(0).Owner().Destroy();
  Step();
  PushLevel("Grand", "Linked", {100}, 3600);
  Follow(0).Owner().Destroy();
  Step(3);
  EXPECT_THAT(left.calls, IsEmpty());
}

TEST_F(Jackpots, AWonLevelShowsItsPrizeUntilSpinIsEnabledAndThenTheNewestValue) {
  std::vector<IProgressiveHit> hits;
  manager.ProgressiveHit += {this, [&](const IProgressiveHit& hit) { hits.push_back(hit); }};
  SetBet(1);
  PushLevel("Grand", "Linked", {2500, 4900, 7500}, 3600);
  PushWin("ProgressiveJackpotHit", "Grand", "Linked");
  EXPECT_THAT(hits, ElementsAre(IProgressiveHit{GameTriggered, "Grand", ProgressiveRollupType::Linked, 5000}));
  EXPECT_THAT(Values(), ElementsAre(10, 5000, 30));

  PushLevel("Grand", "Linked", {75, 150, 225}, 3600);
  Advance(2);
  cabinet.EnablingControlEvent(DashButtonType::MaxBet);
  EXPECT_THAT(Values(), ElementsAre(77, 5000, 227));
  cabinet.EnableDash();
  EXPECT_THAT(Values(), ElementsAre(77, 152, 227));
}

TEST_F(Jackpots, AHitThatIsToldOnlyInTheNextGameIsNotCelebratedThere) {
  manager.ProgressiveHit += {this, [](const IProgressiveHit&) { ADD_FAILURE(); }};
  SetBet(1);
  PushLevel("Grand", "Linked", {2500, 4900, 7500});
  Instance<IGameLayer>().Load("Gems");
  PushWin("ProgressiveJackpotHit", "Grand", "Linked");
  EXPECT_THAT(Values(), ElementsAre(10, 5000, 30));
}

TEST_F(Jackpots, TheMetersOfAWonLevelGoToThePrizeAtTheHitAndStand) {
  NotingMeter& meter = Follow(0);
  SetBet(0);
  PushLevel("Grand", "Linked", {4920}, 36'000);
  Step();
  PushWin("ProgressiveJackpotHit", "Grand", "Linked");
  Step();
  EXPECT_EQ(meter.Take().back(), "Change 5000 0 -1");
  Advance(9);
  EXPECT_THAT(meter.calls, IsEmpty());
}

TEST_F(Jackpots, APoolThatIsWonTwiceBeforeItsResetGrowsOnAfterwards) {
  SetBet(1);
  PushLevel("Grand", "Linked", {2500, 4900, 7500}, 3600);
  for (int twice = 0; twice < 2; ++twice) PushWin("ProgressiveJackpotHit", "Grand", "Linked");
  manager.ProcessResets();
  Advance(2);
  EXPECT_THAT(Values(), ElementsAre(12, 22, 32));
}

TEST_F(Jackpots, AnotherPlayersWinResetsOnlyWhatIsShared) {
  manager.ProgressiveHit += {this, [](const IProgressiveHit&) { ADD_FAILURE(); }};
  SetBet(1);
  for (const char* type : {"Linked", "Personal"}) {
    PushLevel(type, type, {100, 200, 300});
    PushWin("ProgressiveJackpotWinner", type, type);
  }
  EXPECT_THAT(Values("Linked"), ElementsAre(10, 20, 30));
  EXPECT_THAT(Values("Personal"), ElementsAre(100, 200, 300));
}

TEST_F(Jackpots, AnotherPlayersWinShowsAtOnceAlsoWhereThisPlayersPrizeStands) {
  SetBet(1);
  PushLevel("Grand", "Linked", {2500, 4900, 7500});
  PushWin("ProgressiveJackpotHit", "Grand", "Linked");
  PushWin("ProgressiveJackpotWinner", "Grand", "Linked");
  EXPECT_THAT(Values(), ElementsAre(10, 20, 30));
}

TEST_F(Jackpots, AnOverlayCanBeWonFromItsGamesMinimumStopUp) {
  NotingMeter& meter = Follow(2, "Grand", CasinoTriggered);
  PushLevel("Grand", "Linked", {1, 2, 3}, 0, "CasinoTriggered");
  for (const auto& [data, available] : {std::pair{R"({"casinoMinBetIndices": {"Dice": 3}})", false},
                                        {R"({"casinoMinBetIndices": {"Dice": 2}})", true},
                                        {R"({"index": 1})", true},
                                        {R"({"casinoMinBetIndices": {}})", false}}) {
    Push("MaxBetStopUpdate", data), Step();
    EXPECT_EQ(meter.availability.back(), available) << data;
  }
  EXPECT_EQ(meter.availability.size(), 3);
}

TEST_F(Jackpots, TheOlderLayoutIsReadTooButAnnouncesNoHit) {
  manager.ProgressiveHit += {this, [](const IProgressiveHit&) { ADD_FAILURE(); }};
  NotingMeter& meter = Follow(0, "Grand", CasinoTriggered);
  SetBet(0);
  Push("LinkedProgressiveJackpotUpdate", R"({"currentState": {"Dice": {"type": "LinkedCasinoTriggered",
      "mechanism": "Overlay", "levels": {"Grand": {"amountByBetStop": [100, 200, 300]}}}}})");
  Push("ProgressiveJackpotHit", R"({"machineId": "Dice", "byLevel": {"1": {"name": "Grand",
      "type": "LinkedCasinoTriggered", "amount": 111, "betStopResets": [10, 20, 0]}}})");
  EXPECT_THAT(Values("Grand", CasinoTriggered), ElementsAre(111, 20, 300));
  EXPECT_THAT(meter.availability, ElementsAre(false));
}

TEST_F(Jackpots, WhatIsMalformedIsPassedOverAndTheRestIsRead) {
  Push("ProgressiveJackpotHit", "7");
  Push("ProgressiveJackpotUpdate", R"({"currentState": {"Odd": 3, "Dice": {"Other": {}, "CasinoTriggered": 4,
      "GameTriggered": {"levels": {"Mini": {"type": "Shared", "amountByBetStop": [1]}, "Bare": {"type": "Linked"},
      "Grand": {"type": "Linked", "amountByBetStop": [-5, "x", 3], "growthPerHourByBetStop": [0]}}}}}})");
  EXPECT_THAT(Values(), ElementsAre(0, 0, 3));
  EXPECT_THAT(Values("Mini"), ElementsAre(0, 0, 0));
}

TEST_F(Jackpots, AFlowBranchesOnTheHitsOfThisSpin) {
  Author(R"(
Conditions:
  components:
    - ProgressiveHitData
    - ProgressiveHitCondition: { progressiveHitData: ., anyHitPasses: true }
    - ProgressiveHitCondition: { progressiveHitData: ., hitsToCheck: [{ name: Grand, rollupType: Linked }] }
)");
  const auto conditions = Place("Conditions").FindAll<Games::IConditional>();
  const auto passes = [&] { return std::pair(conditions[0]->Passes(), conditions[1]->Passes()); };
  Step();
  SetBet(0);
  EXPECT_EQ(passes(), std::pair(false, false));
  PushWin("ProgressiveJackpotHit", "Grand", "Personal");
  EXPECT_EQ(passes(), std::pair(true, false));
  PushWin("ProgressiveJackpotHit", "Grand", "Linked");
  EXPECT_EQ(passes(), std::pair(true, true));
  cabinet.StartSpinEvent();
  EXPECT_EQ(passes(), std::pair(false, false));
}

}  // namespace
}  // namespace Pelzo
