#include "tests/runtime/core/Probe.h"

namespace Pelzo {
namespace {

Routine NoteAfter(Wait wait, Trace* trace, std::string what) {
  co_await wait;
  trace->push_back(what);
}

/// An inactive parent "a" with an active child "b".
class Lifecycle : public Stage {
 protected:
  Trace Took() { return std::exchange(trace, {}); }

  Trace trace;
  Object& a = Object::Create("a", nullptr, false);
  Object& b = Object::Create("b", &a);
  Probe& first = a.Add<Probe>(trace);
  Probe& second = b.Add<Probe>(trace);
};

TEST_F(Lifecycle, AllWakesRunBeforeAnyEnableWithTheWholeSubtreeActive) {
  bool childWasActive = false;
  first.on["wake"] = [&] { childWasActive = b.IsActiveInHierarchy(); };
  a.SetActive(true);
  EXPECT_EQ(Took(), (Trace{"a wake", "b wake", "a enable", "b enable"}));
  EXPECT_TRUE(childWasActive);

  a.SetActive(false);
  a.SetActive(true);
  EXPECT_EQ(Took(), (Trace{"a disable", "b disable", "a enable", "b enable"}));
}

TEST_F(Lifecycle, ARemovedComponentEndsForGoodWhileItsObjectGoesOn) {
  const Ref<Probe> removed = first;
  a.SetActive(true);
  first.Run(NoteAfter(Seconds(0), &trace, "routine"));
  a.Remove(first);
  first.SetEnabled(false);
  first.SetEnabled(true);
  EXPECT_EQ(a.Find<Probe>(), nullptr);
  EXPECT_TRUE(removed);
  Step();
  EXPECT_FALSE(removed);
  EXPECT_EQ(Took(), (Trace{"a wake", "b wake", "a enable", "b enable", "a disable", "b start", "b frame", "b late",
                           "a destroy"}));
}

TEST_F(Lifecycle, AComponentMayRemoveItselfAndAnotherAsItWakes) {
  first.on["wake"] = [&] {
    a.Remove(first);
    b.Remove(second);
  };
  a.SetActive(true);
  Step();
  EXPECT_EQ(Took(), (Trace{"a wake", "a destroy"}));
}

TEST_F(Lifecycle, AnObjectActivatedByInputStartsBeforeDrawingAndHasItsFirstFrameStepNextFrame) {
  b.SetActive(false);
  App().PhaseEvent(Phase::Input) += [&] { a.SetActive(true); };
  App().PhaseEvent(Phase::Animation) += [&] { trace.push_back("animation"); };
  App().PhaseEvent(Phase::Drawing) += [&] { trace.push_back("drawing"); };
  Step();
  EXPECT_EQ(Took(), (Trace{"a wake", "a enable", "a start", "animation", "a late", "drawing"}));
  Step();
  EXPECT_EQ(Took(), (Trace{"a fixed", "a frame", "animation", "a late", "drawing"}));
}

TEST_F(Lifecycle, AnObjectActivatedByALateStepStillStartsBeforeDrawing) {
  b.SetActive(false);
  a.SetActive(true);
  first.on["late"] = [&] { Took(), b.SetActive(true); };
  App().PhaseEvent(Phase::Drawing) += [&] { trace.push_back("drawing"); };
  Step();
  EXPECT_EQ(Took(), (Trace{"b wake", "b enable", "b start", "drawing"}));
}

TEST_F(Lifecycle, ComponentsMayLeaveAndJoinInTheMiddleOfTheFrameSteps) {
  a.SetActive(true);
  Probe& third = Object::Create("c").Add<Probe>(trace);
  const auto stepped = [&] {
    Took(), Step();
    std::erase_if(trace, [](const std::string& note) { return !note.ends_with("frame") && !note.ends_with("start"); });
    return Took();
  };
  Step();
  first.on["frame"] = [&] { second.SetEnabled(false), second.SetEnabled(true); };
  EXPECT_EQ(stepped(), (Trace{"a frame", "c frame"}));
  first.on["frame"] = [&] { third.SetEnabled(false); };
  EXPECT_EQ(stepped(), (Trace{"a frame", "b frame"}));
}

TEST_F(Lifecycle, SwitchingOffInWakePutsOffEnableStartAndTheChildren) {
  first.on["wake"] = [&] { a.SetActive(false); };
  a.SetActive(true);
  Step(2);
  EXPECT_EQ(Took(), (Trace{"a wake"}));
  a.SetActive(true);
  EXPECT_EQ(Took(), (Trace{"b wake", "a enable", "b enable"}));
}

TEST_F(Lifecycle, AWakeThatEnablesWhatIsEnabledAlreadyDoesNotBringItForward) {
  second.on["wake"] = [&] {
    first.SetEnabled(true);
    trace.push_back("b woke");
  };
  a.SetActive(true);
  EXPECT_EQ(Took(), (Trace{"a wake", "b wake", "b woke", "a enable", "b enable"}));
}

TEST_F(Lifecycle, ADisabledComponentWakesButNeitherStartsNorSteps) {
  b.SetActive(false);
  first.SetEnabled(false);
  a.SetActive(true);
  Step(2);
  EXPECT_EQ(Took(), (Trace{"a wake"}));
}

TEST_F(Lifecycle, DestroyingDisablesAndDetachesAtOnceAndFreesAtTheFramesEnd) {
  a.SetActive(true);
  Step();
  const Ref<Probe> kept = second;
  first.on["frame"] = [&] {
    Took();
    a.Destroy();
    EXPECT_EQ(App().GetWorld().FindFirst<Probe>(), nullptr);
  };
  second.on["disable"] = [&] { EXPECT_FALSE(b.IsActive()); };
  first.on["destroy"] = [&] { EXPECT_TRUE(kept); };
  Step();
  EXPECT_EQ(Took(), (Trace{"a disable", "b disable", "a destroy", "b destroy"}));
  EXPECT_FALSE(kept);
  EXPECT_THROW(kept->SetEnabled(true), std::logic_error);
}

TEST_F(Lifecycle, OnlyWhatWokeHasADestroyStepAndThatMayDestroyMore) {
  Object& other = Object::Create("c");
  other.Add<Probe>(trace).on["destroy"] = [kept = Ref(first)] { EXPECT_TRUE(kept); };
  b.SetActive(false);
  a.SetActive(true);
  first.on["destroy"] = [&] { other.Destroy(); };
  a.Destroy();
  a.SetActive(true);
  Took();
  Step();
  EXPECT_THAT(Took(), testing::ElementsAre("c start", "c frame", "c late", "a destroy", "c disable", "c destroy"));
}

TEST_F(Lifecycle, ADisableStepMayDestroyTheParent) {
  a.SetActive(true);
  second.on["disable"] = [&] { a.Destroy(); };
  Took();
  b.Destroy();
  Step();
  EXPECT_THAT(Took(), testing::UnorderedElementsAre("b disable", "a disable", "a destroy", "b destroy"));
}

TEST_F(Lifecycle, AFailingStepIsLoggedWithItsStackAndEndsOnlyItself) {
  first.on["wake"] = [] { (void)std::vector<int>().at(3); };
  a.SetActive(true);
  EXPECT_EQ(Took(), (Trace{"a wake", "b wake", "a enable", "b enable"}));
  ASSERT_EQ(errors.size(), 1u);
  EXPECT_EQ(errors[0].level, LogLevel::Exception);
  EXPECT_THAT(errors[0].stack, testing::HasSubstr("Probe:WakeStep (at tests/runtime/core/Probe.h:"));
  EXPECT_TRUE(TookError("out_of_range"));
}

TEST_F(Lifecycle, MovingUnderAnotherParentTakesOnItsState) {
  Object& stage = Object::Create("stage");
  b.SetParent(&stage);
  b.SetParent(&a);
  EXPECT_EQ(Took(), (Trace{"b wake", "b enable", "b disable"}));
  EXPECT_THROW(a.SetParent(&b), std::logic_error);
}

TEST_F(Lifecycle, SubscriptionsWhileEnabledEndAtDisableAndOthersAtDestroy) {
  Event<> event;
  first.on["enable"] = [&] { first.whileEnabled.Add(event, {&first, [&] { trace.push_back("scoped"); }}); };
  event += {&first, [&] { trace.push_back("plain"); }};
  const auto raise = [&] { return Took(), event(), Took(); };
  a.SetActive(true);
  EXPECT_EQ(raise(), (Trace{"plain", "scoped"}));
  a.SetActive(false);
  EXPECT_EQ(raise(), (Trace{"plain"}));
  a.Destroy();
  EXPECT_EQ(raise(), Trace{});
}

TEST_F(Lifecycle, ComingBackInsideTheDisableStepLeavesOneSubscriptionAndNoOldRoutine) {
  Event<> event;
  int heard = 0;
  first.on["enable"] = [&] { first.whileEnabled.Add(event, {&first, [&] { ++heard; }}); };
  a.SetActive(true);
  const RoutineHandle routine = second.After(1, nullptr);
  first.on["disable"] = [&] { a.SetActive(true); };
  a.SetActive(false);
  event();
  EXPECT_EQ(heard, 1);
  EXPECT_FALSE(routine.IsRunning());
}

TEST_F(Lifecycle, TheFrameRunsInItsOrder) {
  const auto note = [&](std::string what) { return [this, what] { trace.push_back(what); }; };
  b.SetActive(false);
  a.SetActive(true);
  Step();
  App().PhaseEvent(Phase::Drawing) += note("drawing");
  App().PhaseEvent(Phase::Layout) += note("layout");
  App().PhaseEvent(Phase::Animation) += note("animation");
  App().PhaseEvent(Phase::Arrivals) += note("arrivals");
  App().PhaseEvent(Phase::Input) += note("input");
  first.Run(NoteAfter(EndOfFrame(), &trace, "end of frame"));
  first.Run(NoteAfter(NextFrame(), &trace, "routine"));
  Object::Create("c").Add<Probe>(trace).Owner().Destroy();
  Took();
  Step();
  EXPECT_EQ(Took(), (Trace{"input", "arrivals", "a fixed", "a frame", "routine", "animation", "a late", "layout",
                           "drawing", "end of frame", "c destroy"}));
}

TEST_F(Lifecycle, FixedStepsFollowScaledTimeOfWhichAFrameCountsAThirdOfASecondAtMost) {
  a.SetActive(true);
  first.on["fixed"] = [] { EXPECT_EQ(Time().Delta(), Clock::FixedStepLength); };
  Advance(1);
  EXPECT_EQ(std::ranges::count(Took(), "a fixed"), 50);
  App().RunFrame(3600);
  EXPECT_EQ(std::ranges::count(Took(), "a fixed"), 16);
  EXPECT_NEAR(Time().Real(), 3601, 1e-6);
  Time().SetScale(0);
  Advance(1);
  EXPECT_EQ(std::ranges::count(Took(), "a fixed"), 0);
}

Trace ended;

struct Older : Singleton<Older> {
  ~Older() { ended.push_back("older"); }
};
struct Newer : Component, Singleton<Newer> {
  static constexpr auto ObjectName = "Newer";
  void WakeStep() override { EXPECT_EQ(&Newer::Instance(), this); }
  void DestroyStep() override { ended.push_back(Older::Existing() ? "newer" : "newer, too late"); }
};
struct Unused : Singleton<Unused> {};

TEST_F(Lifecycle, ObjectsEndFirstThenSingletonsNewestFirstAndNoneIsCreatedMeanwhile) {
  ended.clear();
  a.SetActive(true);
  Older::Instance();
  Newer::Instance();
  first.on["destroy"] = [] {
    ended.push_back("object");
    Unused::Instance();
  };
  Restart();
  EXPECT_EQ(ended, (Trace{"object", "newer", "older"}));
  EXPECT_TRUE(TookError("Unused cannot be created while the application ends"));
  EXPECT_EQ(Older::Existing(), nullptr);
}

TEST_F(Lifecycle, AnObjectMadeWhileTheApplicationEndsNeverWakes) {
  a.SetActive(true);
  Older::Instance();
  first.on["destroy"] = [&] { Object::Create("straggler").Add<Probe>(trace); };
  Took();
  Restart();
  EXPECT_EQ(Took(), (Trace{"a disable", "b disable", "a destroy", "b destroy"}));
}

TEST_F(Lifecycle, ASingletonWhoseObjectWasDestroyedIsAbsentAndComesAnew) {
  Newer::Instance().Owner().Destroy();
  Step();
  ASSERT_EQ(Newer::Existing(), nullptr);
  EXPECT_TRUE(Newer::Instance().IsActiveAndEnabled());
}

}  // namespace
}  // namespace Pelzo
