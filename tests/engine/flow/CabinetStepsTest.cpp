#include "engine/flow/controls/Button.h"
#include "engine/flow/controls/DashButtonController.h"
#include "tests/cabinet/CabinetStage.h"
#include "tests/engine/FlowStage.h"
#include "tests/support/FakeCabinet.h"
#include "tests/support/Gestures.h"

namespace Pelzo::Games {
namespace {

using Calls = std::vector<std::string>;

class CabinetSteps : public FlowStage {
 protected:
  void BuildSkipButton() {
    Build(R"(
Skip:
  components:
    - TexturedDashButtonController:
        { controlType: Spin, mediaComponents: { Enabled: casino_shared_templates/Slab_Gold } }
    - DelayedSkinButton: { texturedDashButtonController: . })");
  }

  FakeCabinet& cabinet = FakeCabinet::Install();
  FakeCabinet::Button& spin = cabinet.ButtonOf(DashButtonType::Spin);
};

TEST_F(CabinetSteps, AnInstantStepMakesItsCallAndIsDone) {
  const std::pair<std::string, Calls> cases[] = {
      {"DelayedClearWinMeter", {"ClearWinMeter"}},
      {"DelayedEnableDash", {"EnableDash"}},
      {"DelayedEnableDash: { enableDash: false, disableNonSpinButtonsDelay: Lock }",
       {"DisableDash", "DisableNonSpinButtons"}},
      {"DelayedEnableRollup: { enableRollup: false }", {"SetRollupEnabled false"}},
      {"DelayedEnableAutoPlay: { enableAutoPlay: false }", {"SetGameControlledAutoPlay false"}},
      {"DelayedDashTransition", {"SetTransitioning true"}},
      {"DelayedRollup", {"PlayWinRollupAnimation"}},
  };
  cabinet.spinResult.SpinWinnings = 100;
  for (const auto& [step, calls] : cases) {
    Build("Step: { components: [" + step + "] }\nLock: { components: [DelayedDisableNonSpinButtons] }");
    Perform("Step");
    EXPECT_EQ(std::exchange(finished, 0), 1) << step;
    Interrupt("Step", true);
    EXPECT_EQ(cabinet.TakeCalls(), calls) << step;
  }
}

TEST_F(CabinetSteps, AWaitingRollupEndsWithTheCountOrAtOnceWithoutAWin) {
  Build("Step: { components: [DelayedRollup: { waitForRollup: true }] }");
  Perform("Step");
  EXPECT_EQ(finished, 1);
  cabinet.spinResult.SpinWinnings = 100;
  Perform("Step");
  EXPECT_EQ(finished, 1);
  cabinet.CompleteRollup();
  EXPECT_EQ(finished, 2);
}

TEST_F(CabinetSteps, AnInterruptedRollupSlamsOnlyItsOwnCountAndOnlyOnce) {
  Build("Step: { components: [DelayedRollup: { waitForRollup: true }] }");
  cabinet.spinResult.SpinWinnings = 100;
  Perform("Step");
  Interrupt("Step", false);
  cabinet.PlayWinRollupAnimation();
  Interrupt("Step", true);
  EXPECT_EQ(cabinet.TakeCalls(), (Calls{"PlayWinRollupAnimation", "SlamRollup", "PlayWinRollupAnimation"}));
  EXPECT_EQ(finished, 0);
}

TEST_F(CabinetSteps, ARollupWithChecksCountsEachSpinOnce) {
  Build("Step: { components: [DelayedRollupWithChecks: { waitForRollup: true }] }");
  cabinet.spinResult.SpinWinnings = 100;
  cabinet.PlayWinRollupAnimation();
  cabinet.TakeCalls();
  Perform("Step");
  EXPECT_EQ(finished, 0);
  cabinet.CompleteRollup();
  Perform("Step");
  EXPECT_EQ(finished, 2);
  EXPECT_EQ(cabinet.TakeCalls(), Calls{});

  cabinet.StartSpinEvent();
  Perform("Step");
  Interrupt("Step", true);
  EXPECT_EQ(cabinet.TakeCalls(), Calls{"PlayWinRollupAnimation"});
}

TEST_F(CabinetSteps, ALeaseTakesOnceAndGivesBackOnlyWhatItTook) {
  DashControlLease idle;
  std::optional<DashControlLease> holder(std::in_place);
  int presses = 0;
  holder->PressedEvent += [&] { ++presses; };
  idle.PressedEvent += [&] { presses += 100; };
  holder->Take(false);
  holder->Take(true);
  idle.RestoreEnabled();
  idle.Release();
  EXPECT_EQ(spin.holds, 1);
  EXPECT_TRUE(cabinet.Press());
  EXPECT_EQ(presses, 1);
  holder.reset();
  EXPECT_EQ(spin.holds, 0);
}

TEST_F(CabinetSteps, TheNextGameFindsTheControlsWithoutTheLastOnesListeners) {
  ControlReference& control = InputUtility::SelectControl(DashButtonType::Spin);
  int reactivations = 0;
  control.CasinoReactivating += [&] { ++reactivations; };
  control.EnableButton();
  cabinet.EnableDash();
  gameLayer.Unload();
  cabinet.EnableDash();
  EXPECT_EQ(reactivations, 1);
  EXPECT_FALSE(control.Enabled());
}

TEST_F(CabinetSteps, ATexturedControllerWearsItsSkinUntilItIsCleanedUpOrLetsGo) {
  BuildSkipButton();
  auto& controller = At<TexturedDashButtonController>("Skip");
  controller.TakeControl(true);
  EXPECT_TRUE(spin.enabled && spin.skin);
  At<ICleanup>("Skip").Cleanup();
  EXPECT_FALSE(spin.skin);
  Perform("Skip");
  EXPECT_TRUE(spin.skin);
  controller.ReleaseControl();
  EXPECT_EQ(spin.holds, 0);
  EXPECT_FALSE(spin.skin);
}

TEST_F(CabinetSteps, AGameButtonReportsEitherThePressOrTheRelease) {
  Build(R"(
Eye: { components: [Camera] }
Early: { at: [-200, 0], components: [BoxCollider, Games.Button] }
Late: { at: [200, 0], components: [BoxCollider, Games.Button: { eventOnMouseUp: true, buttonAction: Collect }] })");
  Calls heard;
  for (const char* name : {"Early", "Late"}) {
    At<Button>(name).ButtonPressed += [&](const std::string& action) { heard.push_back(action); };
    Press(At(name));
    heard.push_back("held");
    Release();
  }
  At<Button>("Early").SetEnabled(false);
  Tap(At("Early"));
  EXPECT_EQ(heard, (Calls{"Early", "held", "held", "Collect"}));
}

TEST_F(CabinetSteps, AGameButtonReportsOnlyAReleaseThatIsOnItAndItsOwn) {
  Build(R"(
Eye: { components: [Camera] }
Late: { at: [-200, 0], components: [BoxCollider, Games.Button: { eventOnMouseUp: true }] }
Pages:
  components: [GameRulesDragComponent]
  children: { OnPage: { components: [BoxCollider, Games.Button: { eventOnMouseUp: true }] } })");
  Calls heard;
  auto& late = At<Button>("Late");
  auto& onPage = At<Button>("Pages/OnPage");
  late.ButtonPressed += [&](const std::string&) { heard.push_back("late"); };
  onPage.ButtonPressed += [&](const std::string&) { heard.push_back("on page"); };

  Drag(late, {1, 1});
  Drag(onPage, Spot(onPage).point + Vec2(40, 0));
  EXPECT_EQ(heard, Calls{}) << "One finger lifted elsewhere, and the other had begun to turn the page.";

  Press(late);
  App().FocusChangedEvent(false);
  Release(late);
  Press(late);
  late.SetEnabled(false);
  Release();
  EXPECT_EQ(heard, Calls{}) << "The window took the one press away, and the button was disabled under the other.";

  late.SetEnabled(true);
  Press(late);
  MoveTo({1, 1});
  Release(late);
  EXPECT_EQ(heard, Calls{"late"}) << "The finger has come back.";
}

using StepsOnTheRealDash = CabinetStage;

TEST_F(StepsOnTheRealDash, ASkipButtonSlamsTheCountAndMayStillBeHeldWhenTheApplicationEnds) {
  Author(R"(
Game:
  components:
    - DelayedRollup: { waitForRollup: true }
    - TexturedDashButtonController: { mediaComponents: { Enabled: cabinet_content/Dash_Skip } })");
  auto& rollup = Place<IDelayElement>("Game");
  auto& skip = *App().GetWorld().FindFirst<TexturedDashButtonController>();
  skip.ButtonPressedEvent += [&] { rollup.InterruptReset(true); };
  cabinet.DisableDash();
  cabinet.SetSpinResult({.SpinWinnings = 900, .WinThreshold = 5});
  rollup.PerformDelayAction([&] { events.push_back("finished"); });
  skip.TakeControl(true);
  EXPECT_EQ(Face(), "Dash_Skip");
  Tap("Spin");
  EXPECT_EQ(TakeEvents(), (Texts{"Spin", "cut", "finished"}));
  EXPECT_EQ(Part<Label>("Win").Text(), "900");
  rollup.PerformDelayAction();
}

}  // namespace
}  // namespace Pelzo::Games
