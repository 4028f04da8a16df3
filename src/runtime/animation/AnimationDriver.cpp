/*
 * Advances the enabled drivers in the animation phase through one shared conductor. Drivers that
 * start something late get an `Advance(0)`, after the main loop or in the layout phase, so that
 * their first pose is not left to the next frame. The first driver to be enabled creates the
 * conductor.
 */
#include "runtime/animation/AnimationDriver.h"

#include "runtime/Runtime.h"

namespace Pelzo {

/// Advances the enabled drivers, in the order in which they were enabled.
class AnimationDriver::Conductor : public Singleton<Conductor>, public Tracked {
 public:
  Conductor() {
    App().PhaseEvent(Phase::Animation) += {this, &Conductor::AdvanceAll};
    App().PhaseEvent(Phase::Layout) += {this, &Conductor::ShowFirstPoses};
  }

  Roster<AnimationDriver> drivers;
  /// Those that started something since this frame's advance began.
  std::vector<Ref<AnimationDriver>> latecomers;

 private:
  void AdvanceAll() {
    latecomers.clear();
    drivers.CloseGaps();
    const float seconds = Time().Delta();
    // The count is fixed beforehand, so a driver enabled during the loop is not moved on by this
    // frame's time.
    for (std::size_t i = 0, count = drivers.Size(); i < count; ++i) {
      if (AnimationDriver* driver = drivers.At(i)) Guarded([&] { driver->Advance(seconds); });
    }
    ShowFirstPoses();
  }

  void ShowFirstPoses() {
    // The list is swapped out first, since an `Advance` may add to it while the loop runs.
    for (const Ref<AnimationDriver>& driver : std::exchange(latecomers, {})) {
      if (driver) Guarded([&] { driver->Advance(0); });
    }
  }
};

bool AnimationDriver::CanRun() const { return IsEnabled() && Owner().IsActiveInHierarchy(); }

void AnimationDriver::AskForFirstPose() {
  Conductor* conductor = Conductor::Existing();
  if (conductor && IsActiveAndEnabled()) conductor->latecomers.push_back(this);
}

void AnimationDriver::EnableStep() {
  Conductor::Instance().drivers.Add(*this, place);
  AskForFirstPose();
}

void AnimationDriver::DisableStep() {
  if (Conductor* conductor = Conductor::Existing()) conductor->drivers.Remove(place);
}

}  // namespace Pelzo
