#pragma once

#include "engine/slot/reels/IReelContainer.h"

namespace Pelzo::Games {

/// A reel set that a test moves by hand. Its symbols are authored: each child is a reel, and each of its children a
/// row.
///
///     Reels:
///       components: [FakeReels]
///       children:
///         Reel0: { children: { A: { components: [Symbol] }, B: { components: [Symbol] } } }
class FakeReels : public Component, public IReelContainer {
 public:
  int ReelCount() const override { return static_cast<int>(Owner().ChildCount()); }
  IReel* Item(int reelIndex) const override;

  /// Replaces all reels by bare symbols of these names, by reel and row.
  void Show(const std::vector<std::vector<std::string>>& window);

  // These set the states and raise the events, in the order of the real set.
  void Start();
  void Bounce(int reelIndex);
  void Stop(int reelIndex);
  /// Bounces and stops every reel that has not stopped.
  void Land();

 private:
  void SetState(int reelIndex, ReelState state);
};

}  // namespace Pelzo::Games
