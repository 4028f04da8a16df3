#include "runtime/animation/Playhead.h"

#include <algorithm>
#include <cmath>
#include <utility>

namespace Pelzo {
namespace {

/// Frames that add up to a moment must reach it, though their sum falls a hair short.
constexpr double Hair = 1e-5;

}  // namespace

bool Playhead::Leg::Passes(float moment) const {
  const double sign = backwards ? -1 : 1;
  const double pastStart = (moment - from) * sign;
  const double beforeStop = (to - moment) * sign;
  if (beforeStop < -Hair) return false;
  // Turning back at the very start covers no distance, and is an arrival there all the same.
  return pastStart > (setsOut ? -Hair : Hair) || (arrives && beforeStop < Hair);
}

void Playhead::Seek(double time) {
  lap = length > 0 && std::isfinite(time) ? std::floor(time / length) : 0;
  within = std::isfinite(time) ? std::clamp(time - lap * length, 0.0, length) : 0;
  resting = 0;
  fresh = true;
  ++seeks;
}

void Playhead::Seek(double time, float newLength) {
  length = newLength;
  Seek(time);
}

Playhead::Leg Playhead::Move(double distance, bool loops) {
  if (!loops) within = Moment(false), lap = 0;
  Leg leg{.from = within, .to = within, .backwards = distance < 0, .setsOut = std::exchange(fresh, false)};
  const int direction = leg.backwards ? -1 : 1;
  const bool moves = length > 0 ? std::abs(distance) > 0 : !loops && (leg.setsOut || leg.backwards);
  if (!moves || resting == direction) return leg;

  const double goal = leg.backwards ? 0 : length;
  const double overshoot = (within + distance - goal) * direction;
  leg.arrives = overshoot > -Hair;
  leg.to = within = leg.arrives ? goal : within + distance;
  leg.beyond = std::max(overshoot, 0.0) * direction;
  resting = leg.arrives && !loops ? direction : 0;
  if (leg.arrives && loops) {
    lap += direction;
    within = length - goal;
    fresh = true;
  }
  return leg;
}

}  // namespace Pelzo
