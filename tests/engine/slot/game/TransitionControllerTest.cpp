#include "tests/engine/slot/game/GameStage.h"

namespace Pelzo::Games {
namespace {

class SceneSwitches : public GameStage {
 protected:
  void Settings(const std::string& settings) {
    baseSet +=
        "allTransitionSettings: [{ transitionFrom: BaseGame, transitionTo: FreeGames }, "
        "{ transitionFrom: BaseGame, transitionTo: FreeGames, " +
        settings + " }], ";
  }
  /// Loads, and plays a spin that leads to the free games until its post-spin flow runs.
  void Trigger() {
    Load();
    PlayUntilLanded(Spin("BaseGame", "FreeGames"));
    Journal();
  }
  std::string SceneAfter(int frames) { return Step(frames), Transitions().CurrentSceneName(); }
  int SpinHolds() { return cabinet.ButtonOf(DashButtonType::Spin).holds; }
};

TEST_F(SceneSwitches, SettingsForASceneThatTheGameLacksFailTheContentBuild) {
  baseSet = "allTransitionSettings: [{ transitionFrom: BaseGame, transitionTo: FreeGame }]";
  EXPECT_THAT([this] { Launch(); }, testing::ThrowsMessage<ContentError>(testing::HasSubstr("no scene \"FreeGame\"")));
}

TEST_F(SceneSwitches, ASwitchRunsItsStagesInOrderWhileAutoPlayRests) {
  baseSet = "Wins.instant: false";
  freeSet = "Scene.startAutoPlay: true, In.instant: false";
  Trigger();
  const auto note = [](const char* what) {
    return [what](const std::string& scene) { FlowJournal::Instance().Note(what + scene); };
  };
  Transitions().BeginTransition += [](auto& from, auto& to) { FlowJournal::Instance().Note(from + ">" + to); };
  Transitions().FinishedChangeScenes += note("now:");
  layer.FinishedTransition += note("done:");

  Probe("Post").Complete();
  EXPECT_EQ(SceneAfter(5), "BaseGame");
  Probe("Wins").Complete();
  EXPECT_EQ(Journal(), "+Wins");
  EXPECT_EQ(cabinet.gameAutoPlay, false);
  Step();
  EXPECT_EQ(Journal(), "BaseGame>FreeGames +Out -Wins -Cycle now:FreeGames +In");
  EXPECT_EQ(cabinet.gameAutoPlay, false);
  Probe("In", "FreeGames").Complete();
  EXPECT_EQ(Journal(), "done:FreeGames");
  EXPECT_EQ(cabinet.gameAutoPlay, true);

  PlayUntilLanded(Spin("FreeGames", "BaseGame"));
  Probe("Post", "FreeGames").Complete();
  EXPECT_EQ(SceneAfter(1), "BaseGame");
  EXPECT_EQ(cabinet.gameAutoPlay, std::nullopt);
  EXPECT_EQ(playsFinished, 2);
}

TEST_F(SceneSwitches, OnceTheDashIsEnabledSpinCutsTheDelayShort) {
  Settings("requireMainPlayInput: true");
  baseSet += "Wins.instant: false";
  Trigger();
  EXPECT_FALSE(cabinet.Press());
  cabinet.EnableDash();
  EXPECT_EQ(cabinet.gameAutoPlay, false);
  Probe("Post").Complete();
  EXPECT_TRUE(cabinet.Press());
  EXPECT_FALSE(Probe("Wins").IsRunning());
  EXPECT_FALSE(cabinet.Press());
  EXPECT_EQ(SceneAfter(1), "FreeGames");
  EXPECT_EQ(SpinHolds(), 0);
}

TEST_F(SceneSwitches, ASwitchThatWantsAPressHoldsSpinAndRunsOnceHoweverManyRepliesCame) {
  Settings("requireMainPlayInput: true");
  Trigger();
  Reply(Spin("BaseGame", "FreeGames"));
  Probe("Post").Complete();
  EXPECT_EQ(SceneAfter(30), "BaseGame");
  EXPECT_TRUE(cabinet.Press());
  EXPECT_EQ(SceneAfter(30), "FreeGames");
  EXPECT_EQ(Probe("Out").performed, 1);
  EXPECT_TRUE(At("Scene", "FreeGames").IsActive());
  EXPECT_EQ(SpinHolds(), 0);
}

TEST_F(SceneSwitches, TheSettingsMayLeaveTheDelayOut) {
  Settings("performBetweenRequestsDelay: false");
  Trigger();
  Probe("Post").Complete();
  EXPECT_EQ(SceneAfter(1), "FreeGames");
  EXPECT_EQ(Probe("Wins").performed, 0);
}

TEST_F(SceneSwitches, APendingSwitchWaitsForTheRulesAndOneUnderWayKeepsThemShut) {
  baseSet = "Wins.instant: false, Out.instant: false";
  Trigger();
  Probe("Post").Complete();
  cabinet.ShowGameInfoEvent();
  Step(30);
  EXPECT_EQ(Probe("Out").performed, 0);
  auto& rules = At<GameRulesController>("Rules");
  rules.HideGameRules();
  Step();
  cabinet.ShowGameInfoEvent();
  EXPECT_FALSE(rules.IsShowing());
  Probe("Out").Complete();
  EXPECT_EQ(SceneAfter(0), "FreeGames");
}

TEST_F(SceneSwitches, ASceneThatIsThroughBeforeItsWayInIsLeftWhenThatEnds) {
  freeSet = "Scene.startAutoPlay: true, In.instant: false";
  Trigger();
  Probe("Post").Complete();
  ASSERT_EQ(SceneAfter(1), "FreeGames");
  PlayUntilLanded(Spin("FreeGames", "BaseGame"));
  Probe("Post", "FreeGames").Complete();
  EXPECT_EQ(SceneAfter(30), "FreeGames");

  Probe("In", "FreeGames").Complete();
  EXPECT_EQ(cabinet.gameAutoPlay, false) << "It would spin in a scene that is over.";
  EXPECT_EQ(SceneAfter(1), "BaseGame");
  EXPECT_EQ(cabinet.gameAutoPlay, std::nullopt);
  EXPECT_EQ(SpinHolds(), 0);
}

TEST_F(SceneSwitches, SpinCutsADelayShortOnlyOnceTheWayInHasEnded) {
  freeSet = "In.instant: false, Wins.instant: false";
  Trigger();
  Probe("Post").Complete();
  Step();
  PlayUntilLanded(Spin("FreeGames", "BaseGame"));
  Probe("Post", "FreeGames").Complete();
  cabinet.EnableDash();
  EXPECT_FALSE(cabinet.Press());

  Probe("In", "FreeGames").Complete();
  EXPECT_EQ(SceneAfter(30), "FreeGames");
  EXPECT_TRUE(cabinet.Press());
  EXPECT_EQ(SceneAfter(1), "BaseGame");
}

TEST_F(SceneSwitches, AnUnknownSceneIsIgnoredAndTheWinsStillCycle) {
  Load();
  PlayUntilLanded(Spin("BaseGame", "Moon"));
  EXPECT_TRUE(TookError("Moon"));
  Probe("Post").Complete();
  EXPECT_EQ(Probe("Wins").performed, 1);
  EXPECT_EQ(SceneAfter(5), "BaseGame");
}

TEST_F(SceneSwitches, TheLateReportOfOneSpinDoesNotSwitchInTheMiddleOfTheNext) {
  Load();
  PlayUntilLanded(Spin("BaseGame", "BaseGame"));
  ASSERT_TRUE(layer.PerformPlay());
  Reply(Spin("BaseGame", "FreeGames"));
  Probe("Post").Complete();
  EXPECT_EQ(playsFinished, 1);
  AwaitLanding();
  EXPECT_EQ(SceneAfter(5), "BaseGame");
  Probe("Post").Complete();
  EXPECT_EQ(SceneAfter(1), "FreeGames");
}

}  // namespace

}  // namespace Pelzo::Games
