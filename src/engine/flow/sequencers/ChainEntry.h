#pragma once

#include "engine/flow/contract/DelayObject.h"

namespace Pelzo::Games {

/// One step of a chain as content gives it. A step that does not wait starts together with the next.
struct ChainEntry {
  static void Describe(Description<ChainEntry>& d) {
    d.Field("delayElement", &ChainEntry::delayElement).Field("waitForActiveDelays", &ChainEntry::waitForActiveDelays);
  }

  DelayObject delayElement;
  bool waitForActiveDelays = true;
};

}  // namespace Pelzo::Games
