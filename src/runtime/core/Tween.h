#pragma once

#include <functional>

#include "runtime/core/Routine.h"

namespace Pelzo {

/// Calls `apply` at once with 0, then every frame with the fraction of `seconds` that has passed, and last with exactly
/// 1. A duration of 0 applies 1 at once. Run it in a slot to stop its predecessor:
///
///     Run(fade, Tween(0.5f, [this, from](float t) { SetVolume(Lerp(from, 0.f, t)); }));
///
/// To wait for one inside a routine, keep it in a local first: `auto fade = Run(Tween(...)); co_await fade;`.
Routine Tween(float seconds, std::function<void(float fraction)> apply);
/// The same in equal steps, one a frame, and as many as so many seconds have fixed steps.
Routine StepTween(float seconds, std::function<void(float fraction)> apply);

}  // namespace Pelzo
