#include "runtime/sound/SoundOutput.h"

#define AL_ALEXT_PROTOTYPES
#include <AL/al.h>
#include <AL/alc.h>
#include <AL/alext.h>
#include <fcntl.h>
#include <unistd.h>

#include "runtime/base/Log.h"
#include "runtime/base/Maths.h"

namespace Pelzo {
namespace {

/// Nobody listens to the mix in memory, so it is coarse and cheap.
constexpr int MemoryRate = 12000;
/// However long the program stood still, one frame mixes no more than this.
constexpr double LongestMix = 60;

constexpr ALCint CardAttributes[] = {ALC_HRTF_SOFT, ALC_FALSE, 0};
constexpr ALCint MemoryAttributes[] = {ALC_FREQUENCY,
                                       MemoryRate,
                                       ALC_FORMAT_CHANNELS_SOFT,
                                       ALC_MONO_SOFT,
                                       ALC_FORMAT_TYPE_SOFT,
                                       ALC_FLOAT_SOFT,
                                       ALC_OUTPUT_LIMITER_SOFT,
                                       ALC_FALSE,
                                       0};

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

SoundOutput::SoundOutput() {
  if (!App().GetOptions().stepped) {
    connection = Connection::Open(OpenSoundCard(), CardAttributes);
    hasSoundCard = connection != nullptr;
    if (hasSoundCard) return;
    Log::Info("No sound card was found, so the game plays in silence.");
  }
  connection = Connection::Open(alcLoopbackOpenDeviceSOFT(nullptr), MemoryAttributes);
  if (!connection) throw std::runtime_error("The sound library cannot mix into memory. Install OpenAL Soft.");
  App().PhaseEvent(Phase::Input) += {this, &SoundOutput::InputPhaseHandler};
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

void SoundOutput::InputPhaseHandler() {
  samplesDue += std::min<double>(Time().UnscaledDelta(), LongestMix) * MemoryRate;
  mix.resize(static_cast<std::size_t>(samplesDue));
  samplesDue -= static_cast<double>(mix.size());
  if (!mix.empty()) alcRenderSamplesSOFT(connection->device, mix.data(), static_cast<ALCsizei>(mix.size()));
  lastFramePeak = 0;
  for (const float sample : mix) lastFramePeak = std::max(lastFramePeak, std::abs(sample));
}

}  // namespace Pelzo
