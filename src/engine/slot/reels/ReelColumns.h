#pragma once

#include "runtime/core/Component.h"

namespace Pelzo::Games {

/// Shares the width of its rectangle evenly among the reels that are its children, so that a window of any number of
/// reels needs only its size.
class ReelColumns : public Component {
 protected:
  void WakeStep() override;
};

}  // namespace Pelzo::Games
