#pragma once

#include <future>

#include "runtime/base/Ref.h"
#include "runtime/sound/SoundFile.h"

namespace Pelzo {

class SoundOutput;

/// The decoded samples of a clip, in the hands of the sound output. The clip and its sources share it.
class SoundBuffer {
 public:
  /// Music is megabytes to copy, so that is done on another thread.
  explicit SoundBuffer(SoundFile::Decoded sound);
  SoundBuffer(const SoundBuffer&) = delete;
  ~SoundBuffer();

  bool IsFilled() const;
  /// It waits until the buffer is filled.
  unsigned Handle() const;
  const SoundFile::Format& GetFormat() const { return format; }

 private:
  Ref<SoundOutput> output;
  SoundFile::Format format;
  unsigned handle = 0;
  std::shared_future<void> filling;
};

}  // namespace Pelzo
