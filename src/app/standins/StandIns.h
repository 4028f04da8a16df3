#pragma once

#include "integration/IProgressiveManager.h"

// This folder holds the place of the jackpots, and goes when the real ones come.

namespace Pelzo {

class StandInProgressives : public IProgressiveManager {
 public:
  void Init() override {}
};

}  // namespace Pelzo
