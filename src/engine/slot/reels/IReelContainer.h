#pragma once

#include "engine/slot/reels/IReel.h"
#include "engine/slot/reels/SymbolLocation.h"

namespace Pelzo::Games {

/// The instances in the window, by reel and row.
using SymbolGrid = std::vector<SymbolColumn>;

/// The reels of one scene, as listeners see them. Events with a number tell the reel's index.
class IReelContainer {
 public:
  /// The index that `Slammed` tells after a slam of the whole set.
  static constexpr int WholeSet = -1;

  virtual ~IReelContainer() = default;

  /// A play of their scene begins. Its request has not left yet.
  Event<> SpinPrepared;
  Event<> FirstReelStarted;
  Event<int> ReelStarted;
  Event<> AllReelsStarted;
  Event<int> Slammed;
  /// The reel has landed and begins its bounce. One without a bounce clip only stops.
  Event<int> ReelBounced;
  Event<int> ReelStopped;
  Event<> AllReelsStopped;
  /// For what may be configured to come with either end of the bounce.
  Event<int>& LandingEvent(bool onStop) { return onStop ? ReelStopped : ReelBounced; }

  virtual int ReelCount() const = 0;
  /// Null for an index outside the set.
  virtual IReel* Item(int reelIndex) const = 0;

  /// Every bit that some reel has.
  ReelState State() const;
  SymbolGrid DisplayingSymbols() const;
  /// Null for an empty place, and for a location outside the window.
  Symbol* SymbolAt(SymbolLocation location) const;
};

/// Says whether a component that listens to reels was given some, and logs it if not.
bool ExpectReels(const Ref<IReelContainer>& reelContainer, const Component& listener);

}  // namespace Pelzo::Games
