#pragma once

#include <future>
#include <memory>
#include <span>
#include <vector>

#include "runtime/core/Singleton.h"

namespace Pelzo {

class SoundBuffer;

/// Where all sources are mixed. With a sound card the mix runs by itself. In a stepped application, and without a card,
/// each frame mixes its own length into memory, so sounds still advance and end.
class SoundOutput : public Tracked, public Singleton<SoundOutput> {
 public:
  /// How finely it mixes into memory.
  struct Mix {
    int rate;
    int channels;
  };

  /// Enough for sounds to run and to have a level, when nobody listens.
  static constexpr Mix CoarseMix{12000, 1};
  /// What a player would hear. Whoever wants it provides this output before the first sound.
  static constexpr Mix FullMix{44100, 2};

  explicit SoundOutput(Mix mix = CoarseMix);
  ~SoundOutput() override;

  /// The listener's volume, from 0 to 1, above that of every source.
  float Volume() const { return volume; }
  void SetVolume(float newVolume);

  bool HasSoundCard() const { return hasSoundCard; }
  /// The highest level that the last frame mixed into memory; 0 is silence.
  float LastFramePeak() const;
  /// What the last frame mixed into memory, with the channels interleaved.
  std::span<const float> LastFrame() const { return samples; }

  /// Takes over a source of the library's that sounds, lets it fall silent in so many seconds, and frees it. Within a
  /// frame is the shortest.
  void LetFade(unsigned source, std::shared_ptr<SoundBuffer> data, float volume, float seconds);
  /// The device is not closed while this work is using it.
  void StayOpenFor(std::shared_future<void> work);

 private:
  struct Connection;

  struct Fading {
    unsigned source;
    /// The library must not lose it before the source.
    std::shared_ptr<SoundBuffer> data;
    float volume;
    float seconds;
    double since;
  };

  void ArrivalsHandler();
  void MixFrame();
  void AdvanceFades();

  std::unique_ptr<Connection> connection;
  std::vector<Fading> fading;
  std::vector<std::shared_future<void>> underWay;
  const Mix mix;
  std::vector<float> samples;
  /// Of each channel.
  double samplesDue = 0;
  float volume = 1;
  bool hasSoundCard = false;
};

}  // namespace Pelzo
