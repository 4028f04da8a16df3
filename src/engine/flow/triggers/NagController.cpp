/*
 * Runs its steps as a chain of callbacks: `preNag` once, then `nag` and `betweenNags` by turns
 * until stopped. `playing` makes a repeated start or stop do nothing. `stops` tells a callback
 * whether the nagging it belongs to has ended, even if a new one has begun meanwhile.
 */
#include "engine/flow/triggers/NagController.h"

namespace Pelzo::Games {

PELZO_REGISTER(NagController);

void NagController::Describe(Description<NagController>& d) {
  d.Field("preNagDelayObject", &NagController::preNag)
      .Field("nagDelayObject", &NagController::nag)
      .Field("betweenNagsDelayObject", &NagController::betweenNags)
      .Operation("StartNag", &NagController::StartNag)
      .Operation("StopNag", &NagController::StopNag);
}

void NagController::Nag(bool shouldNag) {
  if (shouldNag) return StartNag();
  StopNag();
}

void NagController::StartNag() {
  if (!std::exchange(playing, true)) Play(preNag, &NagController::PlayNag);
}

void NagController::StopNag() {
  if (!std::exchange(playing, false)) return;
  // Raised before the interrupts, so a step that ends because of them, or later, finds its number
  // outdated. A callback made at 0 does nothing once this is 1, although `playing` may be true
  // again.
  ++stops;
  StopRoutines();
  for (const DelayObject* step : {&nag, &preNag, &betweenNags}) step->Interrupt(false);
}

void NagController::Play(const DelayObject& step, void (NagController::*next)()) {
  step.Perform({this, [this, next, stopsSoFar = stops] {
                  if (stops == stopsSoFar) (this->*next)();
                }});
}

void NagController::PlayNag() {
  // Noted at the nag, so a round counts as taking time if either the nag or the pause after it
  // does.
  roundBeganInFrame = Time().Frame();
  Play(nag, &NagController::NagComplete);
}

void NagController::RoundComplete() {
  if (roundBeganInFrame != Time().Frame()) return PlayNag();
  // Steps that take no time would never let this call return. On an inactive object the nagging ends here.
  if (!After(0, {this, &NagController::PlayNag})) playing = false;
}

}  // namespace Pelzo::Games
