#include "runtime/animation/AnimationDriver.h"

#include "runtime/Runtime.h"

namespace Pelzo {

/// The enabled drivers, in the order in which they were enabled. One that leaves makes a gap, so that the list can
/// change while it is walked.
class AnimationDriver::Roster : public Singleton<Roster>, public Tracked {
 public:
  Roster() { App().PhaseEvent(Phase::Animation) += {this, &Roster::AdvanceAll}; }

  void Add(AnimationDriver& driver) {
    driver.place = static_cast<int>(drivers.size());
    drivers.push_back(&driver);
  }

  void Remove(AnimationDriver& driver) {
    if (driver.place < 0) return;
    drivers[std::exchange(driver.place, -1)] = nullptr;
    hasGaps = true;
  }

  void NoteStart(AnimationDriver& driver) {
    if (advancing) startedMeanwhile.push_back(&driver);
  }

 private:
  void AdvanceAll() {
    CloseGaps();
    const float seconds = Time().Delta();
    advancing = true;
    for (std::size_t i = 0, count = drivers.size(); i < count; ++i) {
      if (AnimationDriver* driver = drivers[i]) Guarded([&] { driver->Advance(seconds); });
    }
    advancing = false;
    // The pointers are good, as nothing is freed before the frame's end.
    for (AnimationDriver* driver : std::exchange(startedMeanwhile, {})) Guarded([&] { driver->Advance(0); });
  }

  void CloseGaps() {
    if (!std::exchange(hasGaps, false)) return;
    std::erase(drivers, nullptr);
    int place = 0;
    for (AnimationDriver* driver : drivers) driver->place = place++;
  }

  std::vector<AnimationDriver*> drivers;
  std::vector<AnimationDriver*> startedMeanwhile;
  bool hasGaps = false;
  bool advancing = false;
};

bool AnimationDriver::CanRun() const { return IsEnabled() && Owner().IsActiveInHierarchy(); }

void AnimationDriver::AskForFirstPose() {
  if (IsActiveAndEnabled()) Roster::Instance().NoteStart(*this);
}

void AnimationDriver::EnableStep() {
  Roster::Instance().Add(*this);
  AskForFirstPose();
}

void AnimationDriver::DisableStep() {
  if (Roster* roster = Roster::Existing()) roster->Remove(*this);
}

}  // namespace Pelzo
