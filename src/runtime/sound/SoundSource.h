#pragma once

#include "runtime/sound/StruckSound.h"

namespace Pelzo {

class SoundOutput;

/// Plays one clip at a time. It runs in real time, whatever the time scale. What is stopped or paused falls silent
/// within a frame, as a sound that is cut off clicks.
class SoundSource {
 public:
  static constexpr float HighestPitch = 3;

  SoundSource();
  SoundSource(const SoundSource&) = delete;
  ~SoundSource();

  /// Stops, and takes the clip's data as it is now: a clip that is not loaded plays nothing. Null takes the clip away.
  void SetClip(const SoundClip* clip);

  /// Starts from the position that was set while it was stopped, and otherwise from the beginning.
  void Play();
  void Pause();
  /// Goes on if it is paused.
  void Resume();
  /// It can be heard fading for longer, though it has stopped.
  void Stop(float fadeSeconds = 0);
  bool IsPlaying() const;
  bool IsPaused() const;

  /// From 0 to 1.
  float Volume() const { return volume; }
  void SetVolume(float newVolume);
  /// From 0 to `HighestPitch`; it changes the speed too.
  float Pitch() const { return pitch; }
  void SetPitch(float newPitch);
  bool Loop() const { return loop; }
  void SetLoop(bool on);
  /// Seconds into the clip, held within its length.
  float Position() const;
  void SetPosition(float seconds);

 private:
  int State() const;
  /// Leaves what sounds to the output, and goes on with another source of the library's like it, which is stopped.
  void LetFade(float seconds = 0);

  Ref<SoundOutput> output;
  std::shared_ptr<SoundBuffer> data;
  unsigned handle = 0;
  /// It lies beneath the volume and the pitch that were asked for.
  StruckSound::Take take;
  float volume = 1;
  float pitch = 1;
  bool loop = false;
};

}  // namespace Pelzo
