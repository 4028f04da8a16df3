#pragma once

#include "runtime/sound/SoundClip.h"

namespace Pelzo {

/// A steady tone of that length, at half the full level.
AssetRef<SoundClip> Tone(double seconds);
/// A clip whose data fails to load.
AssetRef<SoundClip> BrokenSound();

/// How loud the last frame was: 0 in silence, and about 0.5 for one `Tone` at full volume.
float Loudness();

}  // namespace Pelzo
