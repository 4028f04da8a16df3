#pragma once

#include "engine/flow/contract/FlowStep.h"
#include "tests/support/FakeGameLayer.h"
#include "tests/support/Stage.h"

namespace Pelzo::Games {

/// What the probes went through, by their objects' names: "+A" was performed, "-A" interrupted, "~A" cleaned up.
struct FlowJournal : Singleton<FlowJournal> {
  void Note(const std::string& entry) { text += (text.empty() ? "" : " ") + entry; }

  std::string text;
};

/// A step that runs until the test completes it. `ProbeStep: { instant: true }` finishes by itself.
class ProbeStep : public FlowStep, public ICleanup {
 public:
  static void Describe(Description<ProbeStep>& d) { d.Field("instant", &ProbeStep::instant); }

  void Complete() { Finish(); }
  void Cleanup() override { Note('~', cleaned); }

  bool instant = false;
  /// For what a step might do to its surroundings from inside a call.
  Callback<> onPerform;
  Callback<> onInterrupt;
  int performed = 0;
  int interrupted = 0;
  int cleaned = 0;

 protected:
  void Perform() override {
    Note('+', performed);
    onPerform();
    if (instant) Finish();
  }
  void Interrupt() override {
    Note('-', interrupted);
    onInterrupt();
  }

 private:
  void Note(char sign, int& count) {
    ++count;
    if (!App().IsQuitting()) FlowJournal::Instance().Note(sign + Owner().Name());
  }
};

/// A condition that the test sets.
class ProbeCondition : public Component, public IConditional {
 public:
  static void Describe(Description<ProbeCondition>& d) { d.Field("passes", &ProbeCondition::passes); }

  bool Passes() const override { return passes; }
  void Set(bool value) {
    if (std::exchange(passes, value) != value) ConditionChangedEvent(value);
  }

 private:
  bool passes = false;
};

inline const bool probesRegistered =
    (ClassInfo::Register(ClassOf<ProbeStep>()), ClassInfo::Register(ClassOf<ProbeCondition>()));

/// A stage on which a game counts as loaded, for testing steps:
///
///     Build("Wait: { components: [DelayedTime: { delayTime: 1 }] }");
///     Perform("Wait");
///     Advance(1);
///     EXPECT_EQ(finished, 1);
class FlowStage : public Stage {
 public:
  FlowStage() { gameLayer.Load("Game"); }

  /// Places a scene whose children are the given objects. They may build on the templates `Probe`, `InstantProbe` and
  /// `Condition`; `probes` names further children that are just a `Probe`, a letter each.
  Object& Build(const std::string& children, std::string_view probes = "") {
    const std::string name = "FlowScene" + std::to_string(++scenes);
    if (scenes == 1) {
      Author(R"(
Probe: { components: [ProbeStep] }
InstantProbe: { components: [ProbeStep: { instant: true }] }
Condition: { components: [ProbeCondition] })");
    }
    std::string yaml = name + ":\n  children:\n    ";
    for (const char letter : probes) yaml += fmt::format("{}: {{ template: Probe }}\n    ", letter);
    for (const char letter : children) yaml += letter == '\n' ? "\n    " : std::string(1, letter);
    Author(yaml);
    return *(scene = Place(name));
  }

  /// An object of the last scene, or its first component of a class.
  template <class T = Object>
  T& At(std::string_view path) {
    Object& object = *Ref<Object>(scene->FindChild(path));
    if constexpr (std::is_same_v<T, Object>) {
      return object;
    } else {
      return *Ref<T>(object.Find<T>());
    }
  }
  ProbeStep& Probe(std::string_view path) { return At<ProbeStep>(path); }
  ProbeCondition& Condition(std::string_view path) { return At<ProbeCondition>(path); }

  /// A completion that counts in `finished`.
  DelayFinished Counted() {
    return {this, [this] { ++finished; }};
  }
  void Perform(std::string_view path) { At<IDelayElement>(path).PerformDelayAction(Counted()); }
  void Interrupt(std::string_view path, bool callDelayFinished) {
    At<IDelayElement>(path).InterruptReset(callDelayFinished);
  }
  /// What the probes went through since this was last asked.
  std::string Journal() { return std::exchange(FlowJournal::Instance().text, {}); }

  FakeGameLayer& gameLayer = App().Provide<IGameLayer, FakeGameLayer>();
  Ref<Object> scene;
  int finished = 0;

 private:
  int scenes = 0;
};

}  // namespace Pelzo::Games
