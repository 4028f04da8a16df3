#include "runtime/base/Text.h"
#include "tests/engine/slot/game/GameStage.h"

namespace Pelzo::Games {
namespace {

class ReelScenes : public GameStage {
 protected:
  void ExpectTheNextSpinToWork() {
    Probe("Pre").instant = true;
    Probe("Post").Complete();
    PlayUntilLanded(Spin("BaseGame", "BaseGame", R"("ReelStops":[3,3])"));
    EXPECT_EQ(Window(), "DA");
    EXPECT_TRUE(Probe("Post").IsRunning());
  }
  const std::string restingAtAD = R"("lastSpin":)" + Spin("BaseGame", "BaseGame", R"("ReelStops":[0,0])");
};

TEST_F(ReelScenes, APlayLandsOnTheRepliesStopsWheneverThatComes) {
  baseSet = "Pre.instant: false";
  Load();
  std::vector<int> landed;
  layer.PlayElementFinished += [&](int reel) { landed.push_back(reel); };
  for (const bool early : {true, false}) {
    const std::string spin = Spin("BaseGame", "BaseGame", early ? R"("ReelStops":[1,1])" : R"("ReelStops":[6,-1])");
    ASSERT_TRUE(layer.PerformPlay());
    EXPECT_FALSE(layer.PerformPlay());
    if (early) Reply(spin);
    Probe("Pre").Complete();
    if (!early) Advance(3), Reply(spin);
    EXPECT_FALSE(layer.ShowEligibleWins());
    AwaitLanding();
    Probe("Post").Complete();
    EXPECT_EQ(Window(), early ? "BC" : "CA");
    EXPECT_EQ(Journal(), "-Wins -Cycle +Pre +Post +Wins");
  }
  EXPECT_EQ(landed, (std::vector{0, 1, 0, 1}));
  EXPECT_EQ(playsFinished, 2);
}

TEST_F(ReelScenes, TheCabinetsSlamLandsTheReelsAtOnceOrAsSoonAsTheyMayStart) {
  Load();
  for (const bool early : {false, true}) {
    Probe("Pre").instant = !early;
    layer.PerformPlay();
    Reply(Spin("BaseGame", "BaseGame"));
    Step(2);
    cabinet.SlamSpinEvent();
    if (early) Probe("Pre").Complete(), Step();
    EXPECT_TRUE(Probe("Post").IsRunning());
    EXPECT_EQ(Window(), "BC");
    Probe("Post").Complete();
  }
}

TEST_F(ReelScenes, ARefusalEndsThePlayInThePreSpinFlowAndInMidSpin) {
  Load(restingAtAD);
  for (const bool spinning : {false, true}) {
    const std::string before = Window();
    Probe("Pre").instant = spinning;
    const int presented = Probe("Post").performed;
    layer.PerformPlay();
    Step(10);
    Refuse();
    EXPECT_FALSE(Probe("Pre").IsRunning());
    EXPECT_EQ(Probe("Post").performed, presented + 1);
    EXPECT_EQ(Window(), before);
    ExpectTheNextSpinToWork();
    Probe("Post").Complete();
  }
}

TEST_F(ReelScenes, WhatIsLeftOfARefusedPlayEndsWithTheNextOne) {
  Load();
  for (int plays = 1; plays <= 2; ++plays) {
    ASSERT_TRUE(layer.PerformPlay());
    EXPECT_FALSE(Probe("Post").IsRunning()) << "It would enable the dash in mid-spin.";
    Refuse();
    EXPECT_TRUE(Probe("Post").IsRunning());
  }
  ExpectTheNextSpinToWork();
  EXPECT_TRUE(Probe("Post").IsRunning());
}

TEST_F(ReelScenes, InfoThatNobodyAskedForEndsASpinButNotThePreSpinFlow) {
  Load();
  link.sent.clear();
  for (const bool spinning : {true, false}) {
    Probe("Pre").instant = spinning;
    layer.PerformPlay();
    Step(10);
    AnswerInfo(restingAtAD);
    // Some reels then come to rest on stops of their own.
    if (!spinning) At<ReelContainer>("Scene/Reels").CancelSpin();
    EXPECT_EQ(Probe("Post").IsRunning(), spinning);
    Probe("Post").Complete();
  }
  Reply(Spin("BaseGame", "BaseGame"));
  Probe("Pre").Complete();
  AwaitLanding();
  EXPECT_EQ(Window(), "BC");
  EXPECT_TRUE(Probe("Post").IsRunning());
}

TEST_F(ReelScenes, ARefusedSpinDoesNotTakeTheLastWinsForItsOwn) {
  baseChildren = "Won: { components: [WinsForwarder, WinCondition: { winsForwarder: ., anyWinPresent: true }] }";
  baseSet = "Scene.allDataForwarders: [Paylines, Won]";
  Load();
  PlayUntilLanded(Spin("BaseGame", "BaseGame", R"("ReelStops":[1,1],"Winnings":{"PaylineWins":{"0":{"Amount":50}}})"));
  EXPECT_TRUE(At<IConditional>("Scene/Won").Passes());
  Probe("Post").Complete();
  layer.PerformPlay();
  Refuse();
  EXPECT_TRUE(Probe("Post").IsRunning());
  EXPECT_FALSE(At<IConditional>("Scene/Won").Passes());
}

TEST_F(ReelScenes, AReplyWithoutUsableStopsIsLoggedAndLocksNothing) {
  Load();
  for (const std::string& spin : {Spin("BaseGame", "BaseGame", ""), Spin("BaseGame", "BaseGame", R"("ReelStops":[1])"),
                                  Spin("FreeGames", "BaseGame"), std::string("null")}) {
    SCOPED_TRACE(spin);
    layer.PerformPlay();
    Step(5);
    Reply(spin);
    EXPECT_TRUE(TookError("has no stops"));
    errors.clear();
    ExpectTheNextSpinToWork();
  }
}

TEST_F(ReelScenes, StopsThatCameAtRestDoNotEndTheNextSpin) {
  Load();
  Reply(Spin("BaseGame/Pick", "BaseGame"));
  layer.PerformPlay();
  Advance(3);
  EXPECT_TRUE(Transitions().CurrentScene()->IsPlaying());
}

TEST_F(ReelScenes, StripsThatCannotBeReadLeaveTheReelsAloneAndTheGameUsable) {
  Launch();
  link.Deliver(R"({"command":"machine/info","data":{"machineInfo":{"BaseGame":{
      "Reels":{"Rows":1,"Strips":{"0":["A"],"1":7}},"Paylines":{"Patterns":{"0":[0,0]}}}}}})");
  EXPECT_TRUE(TookError("lacks sound strips"));
  ASSERT_TRUE(layer.Loaded());
  EXPECT_FALSE(At<ReelController>("Scene/Reels").HasBeenInitialized());
  layer.PerformPlay();
  Refuse();
  EXPECT_TRUE(Probe("Post").IsRunning());
}

TEST_F(ReelScenes, AReturningPlayerFindsEachScenesReelsWhereTheServerSays) {
  const std::string state = R"("MachineState":)" + Spin("BaseGame", "", R"("ReelStops":[2,0])") + ",";
  const std::string lastSpin = Spin("FreeGames", "BaseGame", R"("ReelStops":[3,3])");
  Load(R"("lastSpin":)" + ReplaceAll(lastSpin, R"("NextLocation":{)", R"("NextLocation":{)" + state));
  EXPECT_EQ(Window("BaseGame"), "CD");
  EXPECT_EQ(Window("FreeGames"), "DA");
}

TEST_F(ReelScenes, AFurtherSceneCanComeUpWithTheStopsOfTheOneBefore) {
  baseSet = "Reels.saveSharedReelStops: true";
  freeSet = "Reels.useSharedReelStops: true, Scene.reelStripCopySceneName: [BaseGame]";
  Load(restingAtAD);
  EXPECT_EQ(Window("FreeGames"), "AD");
  PlayUntilLanded(Spin("BaseGame", "FreeGames"));
  Probe("Post").Complete();
  Step(2);
  EXPECT_EQ(Window("FreeGames"), "BC");
  EXPECT_EQ(Probe("Post", "FreeGames").performed, 0);
}

TEST_F(ReelScenes, WithAForwardingManagerTheSceneHasLoadedWhenThatIsThrough) {
  baseChildren = R"(Data: { components: [DataForwardingManager: { allDataForwardedListeners: [Scene],
      onMachineInfo: [{ topDataPaths: data\machineInfo\BaseGame, dataForwarders: [Paylines] }] }] })";
  baseSet = "Scene.useDataForwardingManager: true, Scene.allDataForwarders: []";
  std::string shown;
  layer.FinishedLoading += [&] { shown = Window(); };
  Load(restingAtAD);
  EXPECT_EQ(shown, "AD");
}

class Features : public GameStage {
 protected:
  Features() {
    baseComponents =
        "ReelSceneController as ReelsceneControllerWithFeatures: { featureController: Features, "
        "powerhitDataForwarder: Powerhit, allDataForwarders: [Paylines, Names] }";
    baseChildren = R"($f: { repeat: [Intro, Flow, Second], components: [ProbeStep] },
      Names: { components: [FeatureNameDataForwarder] },
      Powerhit: { components: [PowerhitDataForwarder: { powerhitListeners: [Features] }] },
      Pick: { components: [DelayElementFeatureBase: { featureName: Pick, featureIntroFlow: Intro, featureFlow: Flow }] },
      Dice: { components: [DelayElementFeatureBase: { featureName: Dice, featureIntroFlow: Second, featureFlow: Flow,
                                                      performFlowAfterIntro: false }] },
      Bonus: { components: [BonusTriggeredCondition: Names] },
      Follows: { components: [NextFeatureCondition: Features] },
      Features: { components: [FeatureController: { features: [Pick, Dice], featureNameDataForwarder: Names }] })";
  }
};

TEST_F(Features, FollowOneAnotherAsTheRepliesNameThemAndOnlyThenIsThePlayOver) {
  Load();
  PlayUntilLanded(Spin("BaseGame", "BaseGame/Pick"));
  EXPECT_TRUE(At<IConditional>("Scene/Follows").Passes());
  Journal();
  Probe("Post").Complete();
  EXPECT_FALSE(layer.PerformPlay());
  Probe("Intro").Complete();
  Reply(Spin("BaseGame/Pick", "BaseGame/Dice", ""));
  Probe("Flow").Complete();
  Reply(Spin("BaseGame/Dice", "BaseGame", ""));
  EXPECT_EQ(playsFinished, 0);
  Probe("Second").Complete();
  EXPECT_EQ(Journal(), "+Intro +Flow +Second +Wins");
  EXPECT_EQ(playsFinished, 1);
  EXPECT_TRUE(layer.PerformPlay());
}

TEST_F(Features, OneOfASpinThatBeganInThePostSpinFlowWaitsUntilThatSpinHasLanded) {
  Load();
  PlayUntilLanded(Spin("BaseGame", "BaseGame"));
  ASSERT_TRUE(layer.PerformPlay());
  Reply(Spin("BaseGame", "BaseGame/Pick"));
  Probe("Post").Complete();
  EXPECT_EQ(Probe("Intro").performed, 0);
  AwaitLanding();
  Probe("Post").Complete();
  EXPECT_TRUE(Probe("Intro").IsRunning());
}

TEST_F(Features, OneOfAnotherSceneOrUnlistedEndsThePlayAsAPlainSpin) {
  Load();
  for (const char* next : {"BaseGame/Unlisted", "FreeGames/Pick"}) {
    EXPECT_FALSE(At<IConditional>("Scene/Bonus").Passes());
    PlayUntilLanded(Spin("BaseGame", next));
    EXPECT_FALSE(At<IConditional>("Scene/Follows").Passes());
    Probe("Post").Complete();
  }
  EXPECT_EQ(playsFinished, 2);
}

TEST_F(Features, ABonusCountsAsTriggeredUntilASpinLeadsBack) {
  Load();
  const auto& triggered = At<IConditional>("Scene/Bonus");
  PlayUntilLanded(Spin("BaseGame", "FreeGames"));
  EXPECT_TRUE(triggered.Passes());
  Probe("Post").Complete();
  ASSERT_TRUE(AdvanceUntil([] { return Transitions().CurrentSceneName() == "FreeGames"; }));
  PlayUntilLanded(Spin("FreeGames", "FreeGames"));
  EXPECT_TRUE(triggered.Passes());
  Probe("Post", "FreeGames").Complete();
  Step();
  PlayUntilLanded(Spin("FreeGames", "BaseGame"));
  EXPECT_FALSE(triggered.Passes());
}

TEST_F(Features, APendingOneIsTakenUpWithoutItsIntroAndThenTheGameMovesOn) {
  Load(R"("lastSpin":)" + Spin("BaseGame/Pick", "FreeGames", ""), R"("PowerHitData":{"State":1})");
  EXPECT_EQ(Probe("Intro").performed, 0);
  EXPECT_FALSE(layer.PerformPlay());
  Probe("Flow").Complete();
  Step();
  EXPECT_EQ(Transitions().CurrentSceneName(), "FreeGames");
}

TEST_F(Features, ASceneWithJustOneStartsItByACondition) {
  baseComponents =
      "ReelSceneController as FeatureOnSpinSceneController: { feature: Pick, "
      "featureInitiatedConditionComponent: Won, inFeatureConditionComponent: Busy }";
  baseChildren += ", $c: { repeat: [Won, Busy], components: [ProbeCondition] }";
  Load();
  At<ProbeCondition>("Scene/Won").Set(true);
  PlayUntilLanded(Spin("BaseGame", "BaseGame"));
  Probe("Post").Complete();
  At<ProbeCondition>("Scene/Busy").Set(true);
  EXPECT_FALSE(layer.PerformPlay());
  Probe("Intro").Complete();
  EXPECT_EQ(playsFinished, 0);
  Probe("Flow").Complete();
  EXPECT_EQ(playsFinished, 1);
}

}  // namespace

}  // namespace Pelzo::Games
