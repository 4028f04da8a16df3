#include "runtime/sound/SoundBuffer.h"

#include <AL/al.h>

#include "runtime/sound/SoundOutput.h"

namespace Pelzo {

SoundBuffer::SoundBuffer(const SoundFile::Decoded& sound) : output(SoundOutput::Instance()), format(sound.format) {
  alGenBuffers(1, &handle);
  alBufferData(handle, format.channels == 1 ? AL_FORMAT_MONO16 : AL_FORMAT_STEREO16, sound.samples.data(),
               static_cast<ALsizei>(std::span(sound.samples).size_bytes()), format.sampleRate);
}

SoundBuffer::~SoundBuffer() {
  if (output) alDeleteBuffers(1, &handle);
}

}  // namespace Pelzo
