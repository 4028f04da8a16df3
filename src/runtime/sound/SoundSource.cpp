#include "runtime/sound/SoundSource.h"

#include <AL/al.h>

#include "runtime/sound/SoundBuffer.h"
#include "runtime/sound/SoundOutput.h"

namespace Pelzo {

// When the output has no source left to give, the handle stays 0. Every call on it then does nothing.
SoundSource::SoundSource() : output(SoundOutput::Instance()) { alGenSources(1, &handle); }

SoundSource::~SoundSource() {
  if (output) alDeleteSources(1, &handle);
}

void SoundSource::SetClip(const SoundClip* clip) {
  Stop();
  auto next = clip ? clip->Data() : nullptr;
  alSourcei(handle, AL_BUFFER, next ? static_cast<ALint>(next->Handle()) : 0);
  data = std::move(next);
  const auto* struck = dynamic_cast<const StruckSound*>(clip);
  take = struck ? struck->NextTake() : StruckSound::Take{};
  SetVolume(volume);
  SetPitch(pitch);
}

void SoundSource::Play() {
  if (IsPaused()) Stop();
  alSourcePlay(handle);
}

void SoundSource::Pause() {
  if (!IsPlaying()) return;
  ALint frame = 0;
  alGetSourcei(handle, AL_SAMPLE_OFFSET, &frame);
  LetFade();
  alSourcei(handle, AL_SAMPLE_OFFSET, frame);
  alSourcePlay(handle);
  alSourcePause(handle);
}

void SoundSource::Resume() {
  if (IsPaused()) alSourcePlay(handle);
}

void SoundSource::Stop(float fadeSeconds) { IsPlaying() ? LetFade(fadeSeconds) : alSourceStop(handle); }

bool SoundSource::IsPlaying() const { return State() == AL_PLAYING; }

bool SoundSource::IsPaused() const { return State() == AL_PAUSED; }

void SoundSource::SetVolume(float newVolume) {
  volume = Clamp01(newVolume);
  alSourcef(handle, AL_GAIN, volume * take.volume);
}

void SoundSource::SetPitch(float newPitch) {
  pitch = std::clamp(newPitch, 0.f, HighestPitch);
  alSourcef(handle, AL_PITCH, pitch * take.pitch);
}

void SoundSource::SetLoop(bool on) {
  loop = on;
  alSourcei(handle, AL_LOOPING, on);
}

float SoundSource::Position() const {
  float seconds = 0;
  alGetSourcef(handle, AL_SEC_OFFSET, &seconds);
  return seconds;
}

void SoundSource::SetPosition(float seconds) {
  if (!data) return;
  // The library refuses the very end, so the last frame stands in for it.
  const auto& format = data->GetFormat();
  const double frame =
      std::clamp<double>(double{seconds} * format.sampleRate, 0, static_cast<double>(format.frames - 1));
  alSourcei(handle, AL_SAMPLE_OFFSET, static_cast<ALint>(frame));
}

void SoundSource::LetFade(float seconds) {
  output->LetFade(std::exchange(handle, 0), data, volume * take.volume, seconds);
  alGenSources(1, &handle);
  alSourcei(handle, AL_BUFFER, static_cast<ALint>(data->Handle()));
  SetVolume(volume);
  SetPitch(pitch);
  SetLoop(loop);
}

int SoundSource::State() const {
  ALint state = AL_STOPPED;
  alGetSourcei(handle, AL_SOURCE_STATE, &state);
  return state;
}

}  // namespace Pelzo
