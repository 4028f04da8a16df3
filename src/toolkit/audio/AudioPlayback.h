#pragma once

#include "runtime/base/Ref.h"
#include "runtime/core/Routine.h"
#include "toolkit/audio/AudioPlaybackParameters.h"

namespace Pelzo {

class AudioGrouping;

/// Leads to one playing instance of a sound. Dropping it leaves the sound playing. One that never started or has ended
/// does nothing, also in disable and destroy steps.
class AudioPlayback {
 public:
  AudioPlayback() = default;
  AudioPlayback(AudioGrouping& grouping, int clipId, int id);

  int Id() const { return id; }
  /// A paused playback counts as playing.
  bool IsPlaying() const;
  float Volume() const;
  bool Loops() const;
  /// Seconds into the sound.
  float Position() const;

  void SetVolume(float volume) const;
  void SetLoop(bool loop) const;
  /// Resuming one that is not paused starts it again.
  void SetPaused(bool paused) const;
  /// It can be heard fading for so many seconds more, whatever becomes of its scene.
  void Stop(float fadeSeconds = 0) const;

 private:
  Ref<AudioGrouping> grouping;
  int clipId = NoClip;
  int id = NoPlayback;
};

/// Moves a playback's volume evenly over so many seconds. It sets `from` at once, and exactly `to` at the end. What has
/// faded to 0 stops.
Routine FadeVolume(AudioPlayback playback, float from, float to, float seconds);
/// The same with one equal step a frame, so that a second lasts for 50 frames.
Routine StepVolume(AudioPlayback playback, float from, float to, float seconds);
/// As `FadeVolume` from its present volume, at so much volume a second. Without a rate it jumps.
Routine RampVolume(AudioPlayback playback, float to, float perSecond);

}  // namespace Pelzo
