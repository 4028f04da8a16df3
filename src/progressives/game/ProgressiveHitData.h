#pragma once

#include <vector>

#include "engine/slot/reels/IReelContainer.h"
#include "integration/ProgressiveTypes.h"
#include "runtime/core/Component.h"

namespace Pelzo::Games {

/// Collects the jackpots that this player has won in the current spin.
class ProgressiveHitData : public Component {
 public:
  static void Describe(Description<ProgressiveHitData>& d);

  const std::vector<IProgressiveHit>& CurrentHits() const { return currentHits; }
  /// Null if this spin has not won that level.
  const IProgressiveHit* LastHitOf(ProgressiveTriggerType trigger, std::string_view level) const;

 protected:
  void StartStep() override;

 private:
  void Instance_ProgressiveHit(const IProgressiveHit& hit) { currentHits.push_back(hit); }
  void StartSpinEvent() { currentHits.clear(); }

  bool clearOnSpinStart = true;
  /// Only the spins of these reels count. Without them, every spin of the cabinet does.
  Ref<IReelContainer> reelContainer;
  std::vector<IProgressiveHit> currentHits;
};

}  // namespace Pelzo::Games
