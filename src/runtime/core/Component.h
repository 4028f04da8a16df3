#pragma once

#include <array>
#include <memory>
#include <vector>

#include "runtime/base/Ref.h"
#include "runtime/base/Subscriptions.h"
#include "runtime/core/Routine.h"
#include "runtime/describe/Description.h"

namespace Pelzo {

class Object;
class Transform;

/// One aspect of an object: something it shows, or something it does. A subclass overrides the steps that it needs.
/// Its operations may be called before it has woken, and must keep their effect.
class Component : public Tracked {
 public:
  Component() = default;
  Component(const Component&) = delete;

  /// For members that follow their component, so that its steps need no code for them. Their handlers take and give
  /// back what the member holds; they must not switch the component, and must bear being called twice in a row.
  Event<> BeforeEnableEvent;
  Event<> AfterDisableEvent;

  Object& Owner() const { return *owner; }
  Transform& GetTransform() const;
  const ClassInfo& Class() const { return *classInfo; }

  /// The component's own flag, which files set with "enabled".
  bool IsEnabled() const { return enabled; }
  void SetEnabled(bool on);
  /// True from its enable step until its disable step.
  bool IsActiveAndEnabled() const { return live; }

  // Timed routines. They end without a word when the object is deactivated, and go on when only the component is
  // disabled.

  /// Runs the routine at once, to its first wait. On an inactive object nothing starts, and the handle tests false.
  RoutineHandle Run(Routine routine);
  /// The same in place of the routine that `slot` holds, which is stopped.
  void Run(RoutineHandle& slot, Routine routine);
  /// Calls back after so many scaled seconds, and in a later frame at the earliest.
  RoutineHandle After(float seconds, Callback<> callback);
  /// A routine that calls this itself goes on to its next wait. Routines started afterwards live.
  void StopRoutines();

  /// For the runtime and the content loader. Other code uses `Object::Add` and `Instantiate`.
  template <class T, class... Args>
  static std::unique_ptr<Component> MakeComponent(Args&&... args);
  Component& CopyWithOwner(Object* parent) const;

 protected:
  /// Once, when the object first becomes active. All wakes of one activation run before any enable.
  virtual void WakeStep() {}
  virtual void EnableStep() {}
  /// Once, after the calls that follow the first enable, and before drawing or any of the next three.
  virtual void StartStep() {}
  virtual void FixedStep() {}
  /// Every frame, from the one after the enable step.
  virtual void FrameStep() {}
  /// Every frame, after clips and animators.
  virtual void LateStep() {}
  virtual void DisableStep() {}
  /// At the end of the frame in which the object was destroyed, if the component ever woke.
  virtual void DestroyStep() {}

  /// Subscriptions that end right after the disable step. Others, made with `+=`, end with the component.
  Subscriptions whileEnabled;

 private:
  friend class Object;
  friend class ComponentSteps;

  enum class Wake : std::uint8_t { NotYet, UnderWay, Done };
  enum Repeated { Fixed, Frame, Late, RepeatedCount };

  void WakeIfDue();
  void Refresh();
  void RunDestroyStep();
  std::unique_ptr<Component> MakeBlankTwin() const;

  Object* owner = nullptr;
  const ClassInfo* classInfo = nullptr;
  std::vector<RoutineHandle> routines;
  std::array<bool, RepeatedCount> repeats{};
  /// Its places in the lists of `ComponentSteps`: the repeated steps, then the start step.
  std::array<int, RepeatedCount + 1> places{-1, -1, -1, -1};
  Wake wake = Wake::NotYet;
  bool enabled = true;
  bool live = false;
  bool started = false;
  bool removed = false;
};

template <class T, class... Args>
std::unique_ptr<Component> Component::MakeComponent(Args&&... args) {
  std::unique_ptr<Component> made = std::make_unique<T>(std::forward<Args>(args)...);
  made->classInfo = &ClassOf<T>();
  // A step that no subclass overrides is still a member of this class, and is never put on a list.
  using Inherited = void (Component::*)();
  // clang-format off
  made->repeats[Fixed] = !requires { Inherited{&T::FixedStep}; };
  made->repeats[Frame] = !requires { Inherited{&T::FrameStep}; };
  made->repeats[Late] = !requires { Inherited{&T::LateStep}; };
  // clang-format on
  return made;
}

}  // namespace Pelzo
