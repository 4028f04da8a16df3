#include "progressives/control/ProgressiveReferenceData.h"

namespace Pelzo {
namespace {

template <class Follower>
void MoveFollowers(std::vector<Ref<Follower>> followers, ProgressiveDataBase* from, ProgressiveDataBase& to) {
  for (const Ref<Follower>& follower : followers) {
    if (!follower) continue;
    if (from) from->Remove(*follower);
    to.Add(*follower);
  }
}

}  // namespace

void ProgressiveReferenceData::PointAt(ProgressiveDataBase& newTarget) {
  ProgressiveDataBase* const oldTarget = std::exchange(target, &newTarget);
  if (oldTarget == target) return;
  MoveFollowers(meters, oldTarget, newTarget);
  MoveFollowers(listeners, oldTarget, newTarget);
}

}  // namespace Pelzo
