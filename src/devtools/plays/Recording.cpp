#include "devtools/plays/Recording.h"

#include <sndfile.h>

#include "devtools/plays/Step.h"
#include "devtools/plays/Theatre.h"
#include "runtime/sound/SoundOutput.h"

namespace Pelzo::Plays {

Recording::Recording(Theatre& theatre, const std::filesystem::path& path) {
  std::filesystem::create_directories(path.parent_path());
  constexpr auto Mix = SoundOutput::FullMix;
  SF_INFO info{.samplerate = Mix.rate, .channels = Mix.channels, .format = SF_FORMAT_WAV | SF_FORMAT_PCM_16};
  file = {sf_open(path.c_str(), SFM_WRITE, &info), sf_close};
  if (!file) throw PlayError("{} cannot be written: {}", path.string(), sf_strerror(nullptr));
  // What is too loud is held at the highest level, as a sound card does. Otherwise it would wrap around.
  sf_command(file.get(), SFC_SET_CLIPPING, nullptr, SF_TRUE);
  theatre.FrameEndedEvent += {this, &Recording::FrameEndedHandler};
}

void Recording::FrameEndedHandler() {
  const std::span<const float> mix = SoundOutput::Instance().LastFrame();
  sf_write_float(file.get(), mix.data(), std::ssize(mix));
}

}  // namespace Pelzo::Plays
