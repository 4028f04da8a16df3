#include "runtime/sound/SoundOutput.h"

#define AL_ALEXT_PROTOTYPES
#include <AL/al.h>
#include <AL/alc.h>
#include <AL/alext.h>
#include <fcntl.h>
#include <unistd.h>

#include <array>

#include "runtime/base/Log.h"
#include "runtime/base/Maths.h"
#include "runtime/sound/SoundBuffer.h"

namespace Pelzo {
namespace {

/// However long the program stood still, one frame mixes no more than this.
constexpr double LongestMix = 60;
/// A sound card asks for some hundredths of a second at a time, over which the library evens out a change of volume.
constexpr double ShortestFadeSeconds = 0.1;

constexpr ALCint CardAttributes[] = {ALC_HRTF_SOFT, ALC_FALSE, 0};

std::array<ALCint, 11> MemoryAttributes(SoundOutput::Mix mix) {
  const ALCint channels = mix.channels == 1 ? ALC_MONO_SOFT : ALC_STEREO_SOFT;
  return {ALC_FREQUENCY,
          mix.rate,
          ALC_FORMAT_CHANNELS_SOFT,
          channels,
          ALC_FORMAT_TYPE_SOFT,
          ALC_FLOAT_SOFT,
          ALC_HRTF_SOFT,
          ALC_FALSE,
          ALC_OUTPUT_LIMITER_SOFT,
          ALC_FALSE,
          0};
}

/// The drivers print a screenful of errors where there is no card, though that is no fault. They are not shown.
ALCdevice* OpenSoundCard() {
  const int errors = dup(STDERR_FILENO);
  const int nowhere = open("/dev/null", O_WRONLY | O_CLOEXEC);
  dup2(nowhere, STDERR_FILENO);
  ALCdevice* card = alcOpenDevice(nullptr);
  dup2(errors, STDERR_FILENO);
  close(nowhere);
  close(errors);
  return card;
}

}  // namespace

/// An open device with its current context. Closing it frees every source and buffer that is left.
struct SoundOutput::Connection {
  static std::unique_ptr<Connection> Open(ALCdevice* device, const ALCint* attributes) {
    if (!device) return nullptr;
    auto opened = std::make_unique<Connection>();
    opened->device = device;
    opened->context = alcCreateContext(device, attributes);
    if (!opened->context || !alcMakeContextCurrent(opened->context)) return nullptr;
    return opened;
  }

  ~Connection() {
    alcMakeContextCurrent(nullptr);
    if (context) alcDestroyContext(context);
    alcCloseDevice(device);
  }

  ALCdevice* device = nullptr;
  ALCcontext* context = nullptr;
};

SoundOutput::SoundOutput(Mix mix) : mix(mix) {
  App().PhaseEvent(Phase::Arrivals) += {this, &SoundOutput::ArrivalsHandler};
  if (!App().GetOptions().stepped) {
    connection = Connection::Open(OpenSoundCard(), CardAttributes);
    hasSoundCard = connection != nullptr;
    if (hasSoundCard) return;
    Log::Info("No sound card was found, so the game plays in silence.");
  }
  connection = Connection::Open(alcLoopbackOpenDeviceSOFT(nullptr), MemoryAttributes(mix).data());
  if (!connection) throw std::runtime_error("The sound library cannot mix into memory. Install OpenAL Soft.");
}

SoundOutput::~SoundOutput() {
  for (const auto& work : underWay) work.wait();
}

void SoundOutput::StayOpenFor(std::shared_future<void> work) {
  std::erase_if(underWay,
                [](auto& each) { return each.wait_for(std::chrono::seconds(0)) == std::future_status::ready; });
  underWay.push_back(std::move(work));
}

void SoundOutput::SetVolume(float newVolume) {
  volume = Clamp01(newVolume);
  alListenerf(AL_GAIN, volume);
}

float SoundOutput::LastFramePeak() const {
  float peak = 0;
  for (const float sample : samples) peak = std::max(peak, std::abs(sample));
  return peak;
}

void SoundOutput::LetFade(unsigned source, std::shared_ptr<SoundBuffer> data, float volume, float seconds) {
  if (seconds <= 0) alSourcef(source, AL_GAIN, 0);
  fading.push_back({source, std::move(data), volume, seconds, Time().Real()});
}

void SoundOutput::ArrivalsHandler() {
  if (!hasSoundCard) MixFrame();
  AdvanceFades();
}

void SoundOutput::AdvanceFades() {
  std::erase_if(fading, [](const Fading& each) {
    const double passed = Time().Real() - each.since;
    const double left = passed < each.seconds ? 1 - passed / each.seconds : 0;
    alSourcef(each.source, AL_GAIN, static_cast<float>(each.volume * left));
    const bool isSilent = passed >= each.seconds + ShortestFadeSeconds;
    if (isSilent) alDeleteSources(1, &each.source);
    return isSilent;
  });
}

void SoundOutput::MixFrame() {
  samplesDue += std::min<double>(Time().UnscaledDelta(), LongestMix) * mix.rate;
  const auto count = static_cast<ALCsizei>(samplesDue);
  samplesDue -= count;
  samples.resize(std::size_t(count) * mix.channels);
  if (count > 0) alcRenderSamplesSOFT(connection->device, samples.data(), count);
}

}  // namespace Pelzo
