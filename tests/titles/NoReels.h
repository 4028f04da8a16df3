#pragma once

#include "engine/slot/reels/IReelContainer.h"

namespace Pelzo::Games {

/// A reel set of which only the events count.
class NoReels : public Component, public IReelContainer {
 public:
  int ReelCount() const override { return 0; }
  IReel* Item(int) const override { return nullptr; }
};

inline const bool noReelsRegistered = (ClassInfo::Register(ClassOf<NoReels>()), true);

}  // namespace Pelzo::Games
