#pragma once

#include "runtime/pointer/Pointer.h"

namespace Pelzo {

/// The release of the primary pointer that closes what has been opened. Ask for it once in each frame.
class ClosingTap {
 public:
  /// The release in this frame has opened it, or is meant to leave it open.
  void Spare() { spared = true; }
  bool HasCome() { return !std::exchange(spared, false) && Pointer::Instance().WasReleasedThisFrame(); }

 private:
  bool spared = false;
};

}  // namespace Pelzo
