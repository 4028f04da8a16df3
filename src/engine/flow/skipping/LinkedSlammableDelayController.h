#pragma once

#include "engine/flow/skipping/TouchAndButtonSlammableDelayController.h"

namespace Pelzo::Games {

/// A chain whose slam also reaches other chains: at once if they run, and otherwise as soon as they are performed.
class LinkedSlammableDelayController : public TouchAndButtonSlammableDelayController, public ICleanup {
 public:
  static void Describe(Description<LinkedSlammableDelayController>& d);

  void Slam() override;
  /// Slams it now if it runs, and otherwise at its next perform, unless an interrupt or a cleanup comes first.
  void SetPendingSlam();
  void Cleanup() override { pendingSlam = false; }

 protected:
  void Perform() override;
  void Interrupt() override;

 private:
  std::vector<Ref<LinkedSlammableDelayController>> futureDelaysToSlam;

  bool pendingSlam = false;
  /// Keeps a slam from going round and round between chains that name each other.
  bool passingSlamOn = false;
};

}  // namespace Pelzo::Games
