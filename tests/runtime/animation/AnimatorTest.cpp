#include "runtime/animation/Animator.h"

#include "tests/runtime/animation/Puppet.h"
#include "tests/runtime/core/Probe.h"

namespace Pelzo {
namespace {

using testing::HasSubstr;
using testing::ThrowsMessage;

/// Notes each notice among the puppet's calls, with its own count of entries.
struct Diarist : StateBehaviour {
  static void Describe(Description<Diarist>& d) { d.Field("entries", &Diarist::entries); }
  void OnStateEnter(Animator& animator, const StateInfo& state) override {
    animator.Owner().Find<Puppet>()->calls += fmt::format("+{}{} ", state.name, ++entries);
  }
  void OnStateExit(Animator& animator, const StateInfo& state) override {
    animator.Owner().Find<Puppet>()->calls += fmt::format("-{} ", state.name);
  }

  int entries = 0;
};
PELZO_REGISTER(Diarist);

class Animators : public Stage {
 protected:
  Animator& MakeAnimator() {
    Author(R"(
Rise: !Clip { tracks: { level: { 0: 0, 1: 60 } }, events: { 0: Begin, end: Finish } }
Wheel: !StateMachine
  parameters: { Direction: float 1, wedge: int, Go: trigger, Locked: bool, Quit: trigger }
  states:
    Rest: { next: { Spin: Go and not Locked } }
    Show: { clip: Rise, speedParameter: Direction }
    Quick: { clip: Rise, speed: 4, next: Watched }
    Spin:
      clip: { wrap: Loop, length: 0.1, events: { end: Finish } }
      next: { Show: end and wedge == 2, Rest: end and wedge < 0 or Locked }
    Watched: { behaviours: [Diarist: { entries: 10 }] }
  fromAny: { Rest: Quit }
Rig: { components: [Puppet, Animator: { machine: Wheel }] }
)");
    return Place<Animator>("Rig");
  }
  std::string_view State() const { return animator.CurrentState().name; }

  Trace trace;
  Animator& animator = MakeAnimator();
  Puppet& puppet = *animator.Owner().Find<Puppet>();
};

TEST_F(Animators, PlayCountsAtOnceAndAZeroAdvanceShowsTheFirstFrame) {
  EXPECT_EQ(State(), "Rest");
  animator.Play(Animator::Hash("Quick"));
  EXPECT_EQ(animator.CurrentState().nameHash, Animator::Hash("Quick"));
  EXPECT_EQ(animator.CurrentState().fullPathHash, Animator::Hash("Wheel.Quick"));
  EXPECT_EQ(animator.CurrentState().length, 0.25f);
  animator.Advance(0);
  EXPECT_EQ(puppet.level, 0);
  animator.Advance(0);
  Step();
  EXPECT_EQ(puppet.calls, "Begin ");
}

TEST_F(Animators, PlainPlayRestartsOnlyAStateThatHasEnded) {
  animator.Play("Show");
  Step(30);
  animator.Play("Show");
  Step(30);
  EXPECT_EQ(puppet.level, 60);
  Step(10);
  EXPECT_EQ(puppet.TakeCalls(), "Begin Finish ");

  animator.Play("Show");
  Step(10);
  EXPECT_NEAR(puppet.level, 10, 0.01);
  animator.Play("Show", 0);
  Step();
  EXPECT_NEAR(puppet.level, 1, 0.01);
  EXPECT_EQ(puppet.calls, "Begin Begin ");
}

TEST_F(Animators, RunningBackwardsStopsAtZeroWithItsEventsOnce) {
  for (const int framesForwards : {0, 10}) {
    animator.ResetParameter("Direction");
    animator.Play("Show", 0);
    animator.Advance(0);
    Step(framesForwards);
    animator.SetFloat("Direction", -1);
    Step(20);
    EXPECT_EQ(puppet.level, 0);
    EXPECT_EQ(puppet.TakeCalls(), "Begin Begin ") << framesForwards;
  }
}

TEST_F(Animators, ALoopIsLeftAtTheEndOfTheLapWhoseEventAskedForIt) {
  int laps = 0;
  puppet.FinishEvent += {this, [&] { animator.SetInteger("wedge", ++laps); }};
  animator.Play("Spin");
  App().RunFrame(0.33);
  EXPECT_EQ(laps, 2);
  EXPECT_EQ(State(), "Show");
  EXPECT_NEAR(puppet.level, 0.13 * 60, 0.01);

  animator.Play("Spin");
  Step(5);
  EXPECT_EQ(State(), "Spin");
}

TEST_F(Animators, ATriggerWaitsForItsTransitionAndIsUsedUpByIt) {
  animator.SetBool("Locked", true);
  animator.SetTrigger("Go");
  Step();
  EXPECT_EQ(State(), "Rest");
  animator.SetBool("Locked", false);
  Step();
  EXPECT_EQ(State(), "Spin");
  animator.SetBool("Locked", true);
  Step();
  animator.SetBool("Locked", false);
  Step();
  EXPECT_EQ(State(), "Rest");

  animator.Play("Show");
  animator.SetTrigger("Quit");
  Step();
  EXPECT_EQ(State(), "Rest");
}

TEST_F(Animators, EachHasItsOwnBehavioursWhichHearOfEntryAndExit) {
  animator.Play("Quick");
  Advance(0.25);
  animator.Play("Watched", 0);
  Step();
  animator.Play("Show");
  Step();
  EXPECT_EQ(puppet.calls, "Begin Finish +Watched11 -Watched +Watched12 -Watched Begin ");

  Animator& other = Place<Animator>("Rig");
  other.Play("Watched");
  Step();
  EXPECT_EQ(other.Owner().Find<Puppet>()->calls, "+Watched11 ");
}

TEST_F(Animators, DeactivationForgetsButWhatIsAskedMeanwhileTakesHold) {
  animator.Play("Spin");
  animator.SetInteger("wedge", 5);
  animator.Owner().SetActive(false);
  EXPECT_EQ(State(), "Rest");
  EXPECT_EQ(animator.GetInteger("wedge"), 0);

  animator.Play("Show");
  animator.SetFloat("Direction", 2);
  animator.Advance(0.5f);
  EXPECT_EQ(puppet.calls, "");
  animator.Owner().SetActive(true);
  Step();
  EXPECT_NEAR(puppet.level, 2, 0.01);
}

TEST_F(Animators, APlayFromAnEarlierDisableStepTakesHoldToo) {
  Object& panel = Object::Create("Panel");
  panel.Add<Probe>(trace).on["disable"] = [this] { animator.Play("Show"); };
  animator.Owner().SetParent(&panel);
  animator.SetInteger("wedge", 5);
  panel.SetActive(false);
  panel.SetActive(true);
  EXPECT_EQ(State(), "Show");
  EXPECT_EQ(animator.GetInteger("wedge"), 0);
}

TEST_F(Animators, AnEventThatPlaysAnotherStateOverrulesTheTransition) {
  puppet.FinishEvent += {this, [this] { animator.Play("Show"); }};
  animator.Play("Quick");
  Advance(0.25);
  EXPECT_EQ(State(), "Show");
  EXPECT_EQ(puppet.level, 0);
}

TEST_F(Animators, StatesThatLeadIntoEachOtherAtOnceDoNotHangTheFrame) {
  Author("Ring: { components: [Animator: { machine: { states: { A: { next: B }, B: { next: A } } } }] }");
  Place("Ring");
  Step();
  EXPECT_EQ(Time().Frame(), 1);
}

TEST_F(Animators, UnknownNamesAreReportedAndChangeNothing) {
  animator.Play("Shwo");
  EXPECT_TRUE(TookError(R"(has no state "Shwo")"));
  animator.SetTrigger("Og");
  EXPECT_TRUE(TookError(R"(has no parameter "Og")"));
  EXPECT_EQ(State(), "Rest");
}

TEST_F(Animators, TheBuildReportsMistakes) {
  const std::pair<std::string, const char*> cases[] = {
      {"states: {}", "at least one state"},
      {"states: { A: { next: B } }", R"(the state "B")"},
      {"states: { A: { next: { A: Go } } }", R"(the parameter "Go")"},
      {"states: { A: { speedParameter: Pace } }", R"(the parameter "Pace")"},
      {"states: { A: { next: { A: end and } } }", "Expected terms"},
      {"states: { A: ~ }, parameters: { Go: 1 }", "Expected bool"},
      {"states: { A: { behaviours: [Clip] } }", "no state behaviour"},
      {"states: { A: Rise }", R"(The track "level" of the clip "Rise" leads nowhere)"},
  };
  for (const auto& [machine, message] : cases) {
    const auto build = [&, text = machine] {
      Author("Bad: { components: [Animator: { machine: { " + text + " } }] }");
    };
    EXPECT_THAT(build, ThrowsMessage<ContentError>(HasSubstr(message))) << machine;
  }
}

}  // namespace
}  // namespace Pelzo
