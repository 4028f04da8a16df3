#include "runtime/core/Component.h"

#include "runtime/base/Log.h"
#include "runtime/core/Application.h"

namespace Pelzo {
namespace {

Routine CallLater(float seconds, Callback<> callback) {
  co_await Seconds(seconds);
  callback();
}

}  // namespace

Transform& Component::GetTransform() const { return owner->GetTransform(); }

void Component::SetEnabled(bool on) {
  if (std::exchange(enabled, on) != on) Refresh();
}

RoutineHandle Component::Run(Routine routine) {
  RoutineHandle handle;
  Run(handle, std::move(routine));
  return handle;
}

void Component::Run(RoutineHandle& slot, Routine routine) {
  slot.Stop();
  if (removed || !owner->IsActiveInHierarchy()) {
    slot = {};
    return;
  }
  // The slot is filled before the body runs, which may stop or replace its own routine through it.
  slot = App().Routines().Add(std::move(routine), *this);
  std::erase_if(routines, [](const RoutineHandle& each) { return !each.IsRunning(); });
  routines.push_back(slot);
  RoutineScheduler::Resume(slot);
}

RoutineHandle Component::After(float seconds, Callback<> callback) {
  return Run(CallLater(seconds, std::move(callback)));
}

void Component::StopRoutines() {
  for (const RoutineHandle& routine : std::exchange(routines, {})) routine.Stop();
}

Component& Component::CopyWithOwner(Object* parent) const {
  const auto& siblings = owner->Components();
  const auto index = std::ranges::find(siblings, this, &std::unique_ptr<Component>::get) - siblings.begin();
  return *owner->Copy(parent).Components()[index];
}

void Component::WakeIfDue() {
  if (wake != Wake::NotYet || removed || !owner->IsActiveInHierarchy()) return;
  wake = Wake::UnderWay;
  Guarded([this] { WakeStep(); });
  wake = Wake::Done;
}

void Component::Refresh() {
  const bool due = enabled && !removed && wake == Wake::Done && owner->IsActiveInHierarchy();
  if (due == std::exchange(live, due)) return;
  if (live) {
    App().Steps().Add(*this);
    BeforeEnableEvent();
    Guarded([this] { EnableStep(); });
  } else {
    App().Steps().Remove(*this);
    // These end after the step even if it enables the component again, which then subscribes anew.
    const Subscriptions ending = std::move(whileEnabled);
    Guarded([this] { DisableStep(); });
  }
  // Either step may have switched the component again.
  if (live) return;
  whileEnabled.Clear();
  AfterDisableEvent();
}

void Component::RunDestroyStep() {
  if (wake == Wake::Done) Guarded([this] { DestroyStep(); });
}

std::unique_ptr<Component> Component::MakeBlankTwin() const {
  if (!classInfo->createComponent) {
    throw std::logic_error(classInfo->name + " on \"" + owner->Path() + "\" needs a default constructor to be copied.");
  }
  auto twin = classInfo->createComponent();
  twin->enabled = enabled;
  return twin;
}

}  // namespace Pelzo
