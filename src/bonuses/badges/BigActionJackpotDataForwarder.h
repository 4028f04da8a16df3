#pragma once

#include "engine/flow/data/IDataForwarder.h"
#include "runtime/core/Component.h"

namespace Pelzo::Games {

/// What lands on a reel, by the server's numbers. A half stop is the place just above or below the window, and an
/// ineligible badge is one at a bet that cannot win.
enum class OverlayPlacement { NoOverlay, Overlay, HalfStop, OverlayIneligible, HalfStopIneligible };

constexpr bool IsHalfStop(OverlayPlacement code) {
  return code == OverlayPlacement::HalfStop || code == OverlayPlacement::HalfStopIneligible;
}
constexpr bool IsIneligible(OverlayPlacement code) { return code >= OverlayPlacement::OverlayIneligible; }

/// Keeps what the last spin said of the jackpot badges.
class BigActionJackpotDataForwarder : public Component, public IDataForwarder {
 public:
  /// Raised ahead of keeping a list with any badge in it.
  Event<> SpinResultHasOverlayEvent;
  /// Raised after a spin that leaves both a level and a list.
  Event<> BigActionJackpotDataReceivedEvent;

  void ForwardData(const INetworkData& spin) override;
  void Forget();

  /// For each reel.
  const std::optional<std::vector<OverlayPlacement>>& ReelPositionInfo() const { return reelPositionInfo; }
  /// No badge, for a reel that the list lacks.
  OverlayPlacement PlacementOn(int reelIndex) const;
  /// The last character of the level's name.
  const std::optional<std::string>& Level() const { return level; }
  /// Two neighbouring reels have a full, eligible badge.
  bool Win() const;

 private:
  void ReadPresence(const std::vector<int>& codes);

  std::optional<std::vector<OverlayPlacement>> reelPositionInfo;
  std::optional<std::string> level;
};

}  // namespace Pelzo::Games
