#include "runtime/sound/SoundBuffer.h"

#include <AL/al.h>

#include "runtime/core/Workers.h"
#include "runtime/sound/SoundOutput.h"

namespace Pelzo {

SoundBuffer::SoundBuffer(SoundFile::Decoded sound) : output(SoundOutput::Instance()), format(sound.format) {
  constexpr std::size_t MostSamplesInAFrame = 1 << 17;
  const bool atOnce = sound.samples.size() <= MostSamplesInAFrame || App().GetOptions().stepped;
  alGenBuffers(1, &handle);
  auto fill = [handle = handle, whole = std::move(sound)]() mutable {
    const SoundFile::Decoded taken = std::move(whole);
    alBufferData(handle, taken.format.channels == 1 ? AL_FORMAT_MONO16 : AL_FORMAT_STEREO16, taken.samples.data(),
                 static_cast<ALsizei>(std::span(taken.samples).size_bytes()), taken.format.sampleRate);
  };
  if (atOnce) {
    fill();
  } else {
    filling = Workers::Instance().Do(std::move(fill)).share();
    output->StayOpenFor(filling);
  }
}

SoundBuffer::~SoundBuffer() {
  const unsigned filled = Handle();
  if (output) alDeleteBuffers(1, &filled);
}

bool SoundBuffer::IsFilled() const { return !filling.valid() || Workers::HasDone(filling); }

unsigned SoundBuffer::Handle() const {
  if (filling.valid()) filling.wait();
  return handle;
}

}  // namespace Pelzo
