#pragma once

#include <future>
#include <memory>
#include <vector>

#include "runtime/core/Singleton.h"

namespace Pelzo {

/// Where all sources are mixed. With a sound card the mix runs by itself. In a stepped application, and without a card,
/// each frame mixes its own length into memory, so sounds still advance and end.
class SoundOutput : public Tracked, public Singleton<SoundOutput> {
 public:
  SoundOutput();
  ~SoundOutput() override;

  /// The listener's volume, from 0 to 1, above that of every source.
  float Volume() const { return volume; }
  void SetVolume(float newVolume);

  bool HasSoundCard() const { return hasSoundCard; }
  /// The highest level that the last frame mixed into memory; 0 is silence.
  float LastFramePeak() const { return lastFramePeak; }

  /// The device is not closed while this work is using it.
  void StayOpenFor(std::shared_future<void> work);

 private:
  struct Connection;

  void InputPhaseHandler();

  std::unique_ptr<Connection> connection;
  std::vector<std::shared_future<void>> underWay;
  std::vector<float> mix;
  double samplesDue = 0;
  float lastFramePeak = 0;
  float volume = 1;
  bool hasSoundCard = false;
};

}  // namespace Pelzo
