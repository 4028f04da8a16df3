#include "engine/slot/dash/BonusCompleteDashDataUpdater.h"
#include "runtime/base/Text.h"
#include "tests/engine/slot/game/GameStage.h"

namespace Pelzo::Games {
namespace {

using testing::Contains;
using testing::ElementsAre;
using testing::Not;

class WinMeterUpdaters : public GameStage {
 protected:
  /// Gives the base game an updater, which a manager feeds in the given order.
  void Use(const std::string& updater, const std::string& order = "Awards, Meter, Totals", bool listens = false) {
    baseChildren += fmt::format(R"(Meter: {{ components: [{}] }},
      Awards: {{ components: [WinsForwarder: BaseGame] }},
      Totals: {{ components: [GenericDataForwarder: [{{ paths: SpinResult\Bonus, type: Int, use64Bit: true }},
        {{ paths: SpinResult\Base, type: Float }}, {{ paths: SpinResult\Trigger_P1, type: Bool }},
        {{ paths: SpinResult\Trigger_P2, type: Bool }}, {{ paths: SpinResult\Amount_P2, type: Int, use64Bit: true }}]] }},
      Data: {{ components: [DataForwardingManager: {{ allDataForwardedListeners: [{}],
        onSpin: [{{ topDataPaths: data\spinResult, dataForwarders: [{}] }}] }}] }})",
                                updater, listens ? "Meter" : "", order);
  }
  void UseBonusComplete(const std::string& type, const std::string& fields, bool listens = false) {
    Use(type +
            ": { winsForwarder: Awards, winCycleController: Cycle, bonusWinNames: [SC], customDataList: "
            "{ SC: { customData: Totals, itemValueNames: [Bonus] } }, " +
            fields + " }",
        "Awards, Meter, Totals", listens);
  }

  static std::string Won(std::int64_t total, const std::string& more = "", const std::string& name = "A") {
    return fmt::format(R"({}"ReelStops":[1,1],"Winnings":{{"Total":{},"ScatterWins":{{"0":{{"WinName":"{}"}}}}}})",
                       more, total, name);
  }
  void PlayAndLeave(const std::string& from, const std::string& to, const std::string& result) {
    PlayUntilLanded(Spin(from, to, result));
    Probe("Post", from).Complete();
    Step();
  }
  /// A spin of 100 starts free games that win 900.
  void PlayABonus() {
    PlayAndLeave("BaseGame", "FreeGames", Won(100, "", "SC"));
    host.withheld = 100;
    PlayAndLeave("FreeGames", "BaseGame", Won(40, R"("Bonus":900,)"));
    Journal();
    cabinet.calls.clear();
  }

  const std::string legacyFields = "transitionController: /, gameRulesController: Rules";
  /// As the titles have it.
  const std::string legacyWithServersSums =
      R"(LegacyBonusCompleteDashDataUpdater: { transitionController: /, winsForwarder: Awards, bonusWinNames: [SC],
           customDataList: { BaseGameWin: { customData: Totals, itemValueNames: [Base] },
                             "": { customData: Totals, itemValueNames: [Bonus] } } })";
  const std::string roundTotal =
      "customDataList: { CurrentWinMeterValue: { customData: Totals, itemValueNames: [Bonus, Base, Missing] } }";
};

TEST_F(WinMeterUpdaters, TheNewerOneHandsOverTheSettingsAtTheStartAndEachSpinOnceAllIsForwarded) {
  Use("DashDataUpdater: { freePlay: true, incrementWinMeter: true, " + roundTotal + " }", "Meter, Totals", true);
  Load();
  EXPECT_TRUE(cabinet.configuration.FreePlay);
  EXPECT_THAT(cabinet.TakeCalls(), Not(Contains("AllDataReceived")));
  Reply(R"({"Location":{"Scene":"BaseGame"},"PresentationEffects":{"WinThreshold":3},
            "SpinResult":{"Winnings":{"Total":9007199254740993},"Bonus":7,"Base":5}})");
  EXPECT_THAT(cabinet.calls, ElementsAre("SetFadeOutWinOnNewSpin false", "SetIncrementScore true", "SetSpinResult",
                                         "SetTransitioning false", "AllDataReceived"));
  EXPECT_EQ(cabinet.spinResult, (SpinResult{12, 9007199254740993, true, 3}));
  Reply(Spin("BaseGame", "BaseGame", Won(20)));
  EXPECT_EQ(cabinet.spinResult, (SpinResult{0, 20, true, 3}));
  // A server may leave out what is zero.
  Reply(R"({"Location":{"Scene":"BaseGame"},"SpinResult":{"ReelStops":[1,1]},"PresentationEffects":{}})");
  EXPECT_EQ(cabinet.spinResult, (SpinResult{0, 0, true, 0}));
}

class LegacyHandshakes : public WinMeterUpdaters, public testing::WithParamInterface<const char*> {};
INSTANTIATE_TEST_SUITE_P(, LegacyHandshakes, testing::Values("Meter, Totals", "Totals, Meter"));

TEST_P(LegacyHandshakes, WhicheverComesSecondTellsTheCabinetOnceForEachSpin) {
  Use("LegacyDashDataUpdater: { " + roundTotal + " }", GetParam());
  Load();
  for (const int total : {30, 70}) {
    cabinet.calls.clear();
    Reply(Spin("BaseGame", "BaseGame", Won(20, fmt::format(R"("Bonus":{},)", total))));
    EXPECT_EQ(std::ranges::count(cabinet.calls, "AllDataReceived"), 1);
    EXPECT_EQ(cabinet.calls.back(), "AllDataReceived");
    EXPECT_EQ(cabinet.spinResult, (SpinResult{total, 20}));
  }
}

TEST_F(WinMeterUpdaters, TheLegacyOneSavesTheTriggersWinAndPresentsTheRoundOnceAfterThePopups) {
  UseBonusComplete("LegacyBonusCompleteDashDataUpdater", "transitionController: /");
  Load();
  PlayUntilLanded(Spin("BaseGame", "BaseGame", Won(5, "", "SC")));
  EXPECT_TRUE(cabinet.rollupEnabled);
  PlayUntilLanded(Spin("BaseGame", "FreeGames", Won(100, "", "SC")));
  EXPECT_FALSE(cabinet.rollupEnabled || host.popupsAllowed);
  PlayABonus();
  EXPECT_EQ(host.withheld, 100);

  host.PopupQueueFinishedEvent();
  EXPECT_EQ(cabinet.spinResult, (SpinResult{1000, 1000}));
  EXPECT_EQ(host.withheld, 0);
  EXPECT_EQ(Journal(), "+Cycle");
  cabinet.ShowGameInfoEvent();
  At<GameRulesController>("Rules").HideGameRules();
  host.PopupQueueFinishedEvent();
  EXPECT_EQ(std::ranges::count(cabinet.calls, "PlayWinRollupAnimation"), 1);
}

TEST_F(WinMeterUpdaters, TheLegacyOneCountsTheWholeRoundForAPlayerWhoCameBackInTheMiddleOfIt) {
  Use(legacyWithServersSums);
  Load(R"("lastSpin":)" + Spin("FreeGames", "FreeGames"));
  host.withheld = 100;
  PlayAndLeave("FreeGames", "BaseGame", Won(0, R"("Bonus":900,"Base":100,)"));
  host.PopupQueueFinishedEvent();
  EXPECT_EQ(cabinet.spinResult, (SpinResult{1000, 1000}));
  EXPECT_THAT(cabinet.calls, Contains("PlayWinRollupAnimation"));
  EXPECT_EQ(host.withheld, 0);
}

TEST_F(WinMeterUpdaters, TheStartingSpinsWinCountsOnceThoughTwoBonusesOfTheRoundTellIt) {
  Use(ReplaceAll(legacyWithServersSums, "[Base]", "[Amount_P2, Base]"));
  Load(R"("lastSpin":)" + Spin("FreeGames", "FreeGames"));
  PlayAndLeave("FreeGames", "BaseGame", Won(0, R"("Bonus":900,"Base":100,"Amount_P2":100,)"));
  host.PopupQueueFinishedEvent();
  EXPECT_EQ(cabinet.spinResult.TotalWinnings, 1000);
}

TEST_F(WinMeterUpdaters, AJackpotOfTheSpinThatStartedTheBonusCountsThoughTheServerNamesThatSpinsWinWithoutIt) {
  Use(legacyWithServersSums);
  Load();
  PlayAndLeave("BaseGame", "FreeGames", Won(7100, "", "SC"));
  PlayAndLeave("FreeGames", "BaseGame", Won(0, R"("Bonus":900,"Base":100,)"));
  host.PopupQueueFinishedEvent();
  EXPECT_EQ(cabinet.spinResult.TotalWinnings, 8000);
}

TEST_F(WinMeterUpdaters, WithheldCoinsAreReleasedHoweverThePresentationIsDropped) {
  UseBonusComplete("LegacyBonusCompleteDashDataUpdater", legacyFields);
  Load();
  const auto peekAtRules = [&] {
    cabinet.ShowGameInfoEvent();
    At<GameRulesController>("Rules").HideGameRules();
  };
  const auto expectDropped = [&] {
    EXPECT_EQ(host.withheld, 0);
    host.PopupQueueFinishedEvent();
    EXPECT_THAT(cabinet.calls, Not(Contains("PlayWinRollupAnimation")));
  };
  PlayABonus();
  peekAtRules();
  expectDropped();

  PlayABonus();
  PlayAndLeave("BaseGame", "BaseGame", Won(0));
  expectDropped();

  PlayUntilLanded(Spin("BaseGame", "FreeGames", Won(100, "", "SC")));
  host.withheld = 100;
  peekAtRules();
  EXPECT_EQ(host.withheld, 100);
  Probe("Post").Complete();
  Step();
  PlayAndLeave("FreeGames", "BaseGame", Won(0));
  expectDropped();
}

TEST_F(WinMeterUpdaters, AJackpotsAmountStandsInForTheWinAndKeepsTheRollUpOnInATrigger) {
  UseBonusComplete("ProgressiveDashDataUpdater", legacyFields + ", dataForwarder: Totals");
  Load();
  Reply(Spin("BaseGame", "FreeGames", Won(5, R"("Trigger_P1":false,"Trigger_P2":true,"Amount_P2":7000,)", "SC")));
  EXPECT_EQ(cabinet.spinResult.SpinWinnings, 7000);
  EXPECT_TRUE(cabinet.rollupEnabled && host.popupsAllowed);
  Reply(Spin("BaseGame", "FreeGames", Won(6, R"("Trigger_P1":true,"Trigger_P2":true,"Amount_P2":7000,)")));
  EXPECT_EQ(cabinet.spinResult.SpinWinnings, 6);
  Reply(Spin("BaseGame", "FreeGames", Won(5, "", "SC")));
  EXPECT_FALSE(cabinet.rollupEnabled);
}

TEST_F(WinMeterUpdaters, TheNewerOneAddsTheBonusAsAStepAndRollsUpUnlessAReplyCameFirst) {
  UseBonusComplete("BonusCompleteDashDataUpdater", "", true);
  baseSet = "Scene.transitionInDelay: Meter";
  Load();
  cabinet.lastWinThreshold = 4;
  PlayABonus();
  EXPECT_EQ(cabinet.spinResult, (SpinResult{1000, 1000, false, 4}));
  EXPECT_EQ(host.withheld, 0);
  host.PopupQueueFinishedEvent();
  host.PopupQueueFinishedEvent();
  EXPECT_EQ(Journal(), "+Cycle");
  EXPECT_THAT(cabinet.calls, ElementsAre("PlayWinRollupAnimation"));

  PlayABonus();
  Reply(Spin("BaseGame", "BaseGame"));
  host.PopupQueueFinishedEvent();
  EXPECT_EQ(Journal(), "");
}

TEST_F(WinMeterUpdaters, APlayerWhoCameBackInABonusGetsTheBaseWinFromTheServerAndTheTitlesOwnStep) {
  Use("BonusCompleteDashDataUpdater: { winsForwarder: Awards, onResumeBaseGameDelayComponent: Pre, "
      "customDataList: { BaseGameWin: { customData: Totals, itemValueNames: [Base] } } }");
  baseSet = "Scene.transitionInDelay: Meter";
  Load(R"("lastSpin":)" + Spin("FreeGames", "FreeGames"));
  PlayAndLeave("FreeGames", "BaseGame", Won(40, R"("Base":100,)"));
  EXPECT_EQ(cabinet.spinResult.SpinWinnings, 100);
  Journal();
  host.PopupQueueFinishedEvent();
  EXPECT_EQ(Journal(), "+Pre");
}

}  // namespace

}  // namespace Pelzo::Games
