#pragma once

#include <vector>

#include "progressives/control/ProgressiveDataBase.h"

namespace Pelzo {

/// The meters and listeners under one identifier, and the value that they are attached to. For a real bet stop that is
/// the stop's own; for the current and the highest bet it moves. Until there is one they wait here.
class ProgressiveReferenceData {
 public:
  /// Shows the meters the new value at once. It must outlive this.
  void PointAt(ProgressiveDataBase& newTarget);
  std::int64_t GetCurrentValue() const { return target ? target->GetCurrentValue() : 0; }

  template <class Follower>
  void Add(Follower& follower) {
    ListOf(follower).emplace_back(follower);
    if (target) target->Add(follower);
  }

  template <class Follower>
  void Remove(Follower& follower) {
    if (std::erase(ListOf(follower), &follower) > 0 && target) target->Remove(follower);
  }

 private:
  auto& ListOf(IProgressiveMeter&) { return meters; }
  auto& ListOf(IProgressiveAvailability&) { return listeners; }

  std::vector<Ref<IProgressiveMeter>> meters;
  std::vector<Ref<IProgressiveAvailability>> listeners;
  ProgressiveDataBase* target = nullptr;
};

}  // namespace Pelzo
