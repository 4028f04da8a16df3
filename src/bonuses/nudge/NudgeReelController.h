#pragma once

#include <map>

#include "bonuses/nudge/NudgeReel.h"
#include "bonuses/nudge/NudgeSymbol.h"
#include "engine/slot/game/ReelController.h"

namespace Pelzo::Games {

/// Lands the reels on a spin's "PreNudgeReelStops", and knows how far they then are from its final stops.
class NudgeReelController : public ReelController {
 public:
  bool ProcessSpinResult(const INetworkData& spinResult) override;

  bool IsReelNudging(int index) const;
  /// By the index of each reel that nudges: the shorter way round its strip.
  std::map<int, int> GetNudgeDistances(const std::vector<Ref<NudgeReel>>& reels) const;
  /// Those in the rows of the reels that nudge.
  std::vector<Ref<INudgeSymbol>> GetNudgingSymbols() const;
  /// The nudge has been played. A spin that the server refuses must not find it again.
  void ForgetNudge() { preNudgeReelStops = postNudgeReelStops; }

 private:
  std::vector<int> postNudgeReelStops;
  std::vector<int> preNudgeReelStops;
};

}  // namespace Pelzo::Games
