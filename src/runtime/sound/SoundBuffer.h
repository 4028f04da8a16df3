#pragma once

#include "runtime/base/Ref.h"
#include "runtime/sound/SoundFile.h"

namespace Pelzo {

class SoundOutput;

/// The decoded samples of a clip, in the hands of the sound output. The clip and its sources share it.
class SoundBuffer {
 public:
  explicit SoundBuffer(const SoundFile::Decoded& sound);
  SoundBuffer(const SoundBuffer&) = delete;
  ~SoundBuffer();

  unsigned Handle() const { return handle; }
  const SoundFile::Format& GetFormat() const { return format; }

 private:
  Ref<SoundOutput> output;
  SoundFile::Format format;
  unsigned handle = 0;
};

}  // namespace Pelzo
