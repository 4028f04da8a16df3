/*
 * Hands a slam on to the chains in `futureDelaysToSlam` before slamming its own; a chain that is
 * not running keeps it in `pendingSlam` until `Perform`.
 */
#include "engine/flow/skipping/LinkedSlammableDelayController.h"

namespace Pelzo::Games {

PELZO_REGISTER(LinkedSlammableDelayController);

void LinkedSlammableDelayController::Describe(Description<LinkedSlammableDelayController>& d) {
  d.Base<TouchAndButtonSlammableDelayController>()
      .Field("futureDelaysToSlam", &LinkedSlammableDelayController::futureDelaysToSlam)
      .Operation("SetPendingSlam", &LinkedSlammableDelayController::SetPendingSlam);
}

void LinkedSlammableDelayController::Slam() {
  // If A and B name each other and both run, A slams B, B slams A again, and that second call ends
  // here.
  if (std::exchange(passingSlamOn, true)) return;
  pendingSlam = false;
  for (const auto& future : futureDelaysToSlam) {
    if (future) future->SetPendingSlam();
  }
  passingSlamOn = false;
  TouchAndButtonSlammableDelayController::Slam();
}

void LinkedSlammableDelayController::SetPendingSlam() {
  if (Chain().SequenceRunning()) return Slam();
  pendingSlam = true;
}

void LinkedSlammableDelayController::Perform() {
  TouchAndButtonSlammableDelayController::Perform();
  // The chain has to be started first, as a slam does nothing to an idle one.
  if (pendingSlam) Slam();
}

void LinkedSlammableDelayController::Interrupt() {
  pendingSlam = false;
  TouchAndButtonSlammableDelayController::Interrupt();
}

}  // namespace Pelzo::Games
