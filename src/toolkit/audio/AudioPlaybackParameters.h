#pragma once

#include "runtime/base/Callback.h"

namespace Pelzo {

/// The id of a clip that is not there, and of a playback that did not start.
inline constexpr int NoClip = 0;
inline constexpr int NoPlayback = -1;

/// Told the clip's id, and whether its data loaded.
using ClipLoadedCallback = Callback<int, bool>;
/// Told the clip's id.
using ClipUnloadedCallback = Callback<int>;

/// How a clip is played. Name only what differs from the standard: `PlayClip(id, {.volume = 0.5f, .loop = true})`.
struct AudioPlaybackParameters {
  float volume = 1;  ///< From 0 to 1.
  float pitch = 1;   ///< From 0 to 3.
  bool loop = false;
  float startTime = 0;  ///< Seconds into the clip.
  /// Told the ids of clip and playback once it has ended or was stopped, but not when its grouping is unloaded.
  Callback<int, int> playbackFinished;
};

}  // namespace Pelzo
