#pragma once

#include "engine/slot/reels/Reel.h"

namespace Pelzo::Games {

/// A reel that can slide by a few places after it has stopped. The symbols that stay in sight keep their instances.
class NudgeReel : public Reel {
 public:
  /// With the reel's index.
  Event<int> ReelNudgeComplete;

  int ReelStripLength() const { return reelStrip.Length(); }
  bool IsNudging() const { return targetStep.has_value(); }

  /// A positive distance raises the stop, so the symbols rise. A speed of 1 is that of a spin.
  void PlayNudge(int nudgeDistance, float speed);
  /// Ends a nudge at once, on its stop.
  void SlamNudge();

 protected:
  void DisableStep() override { SlamNudge(); }

 private:
  std::optional<std::int64_t> targetStep;
};

}  // namespace Pelzo::Games
