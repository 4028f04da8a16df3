#include "bonuses/nudge/NudgeReel.h"

namespace Pelzo::Games {

PELZO_REGISTER(NudgeReel);

void NudgeReel::PlayNudge(int nudgeDistance, float speed) {
  if (!spinState) return;
  targetStep = targetStep.value_or(std::llrint(Steps())) - nudgeDistance;
  reelStopIndex = Wrap(reelStopIndex + nudgeDistance, ReelStripLength());
  spinState->speed = nudgeDistance >= 0 ? -speed : speed;

  StopRoutines();
  const double nudgeTime = std::abs(*targetStep - Steps()) / Ring().Size() * spinState->Length();
  const bool slides = nudgeDistance != 0 && speed > 0 && After(nudgeTime / speed, {this, &NudgeReel::SlamNudge});
  if (!slides) SlamNudge();
}

void NudgeReel::SlamNudge() {
  const std::optional<std::int64_t> step = std::exchange(targetStep, std::nullopt);
  if (!step) return;
  StopRoutines();
  spinState->speed = 0;
  spinState->SetNormalizedTime(double(*step) / Ring().Size());
  ApplyReelLocation();
  // Across the strip's seam the stop rests at another step, which would deal the symbols out to other mount points.
  Ring().Renumber(*step - Wrap(-AdjustedReelStop(), ReelStripLength()));
  SetReelLocation();
  ReelNudgeComplete(ReelIndex());
}

}  // namespace Pelzo::Games
