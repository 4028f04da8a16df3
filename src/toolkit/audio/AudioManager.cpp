#include "toolkit/audio/AudioManager.h"

#include "runtime/base/Text.h"
#include "runtime/base/TypeName.h"
#include "runtime/sound/SoundOutput.h"
#include "toolkit/audio/ClipCoordinator.h"

namespace Pelzo {
namespace {

constexpr float LeadFadeSeconds = 0.3f;

// Beneath a melody music lies 12 decibels lower. It comes back only after a breath, in which the next melody may begin,
// or the last chord of a count sounds.
constexpr float LoweredMusic = 0.25f;
constexpr float LoweringSeconds = 0.2f;
constexpr float ReturnSeconds = 0.8f;
constexpr float BreathSeconds = 0.3f;
constexpr float RingingSeconds = 1;

}  // namespace

float AudioManager::GetMasterVolume() { return SoundOutput::Instance().Volume(); }

void AudioManager::SetMasterVolume(float volume) { SoundOutput::Instance().SetVolume(volume); }

void AudioManager::WakeStep() {
  SoundOutput::Instance();  // Made first, it ends after the groupings and their sources.
  coordinator = Owner().Add<ClipCoordinator>();
  defaultGrouping = CreateAudioGrouping("Default");
}

AudioGrouping& AudioManager::GroupingOf(const std::type_info& marker) {
  Ref<AudioGrouping>& grouping = audioGroupings[marker];
  if (!grouping) grouping = CreateAudioGrouping(Split(TypeName(marker), '.').back());
  return *grouping;
}

AudioGrouping& AudioManager::CreateAudioGrouping(std::string name) {
  auto& grouping = Object::Create(std::move(name), &Owner()).Add<AudioGrouping>(*coordinator);
  grouping.LeadBeganEvent += {this, &AudioManager::LeadBeganHandler};
  return grouping;
}

void AudioManager::LeadBeganHandler(AudioPlayback lead, const SoundClip& melody) {
  leadRingsOutAt = melody.Length() - RingingSeconds;
  const AudioPlayback last = std::exchange(leading, lead);
  // Of those that begin in one frame only the last is heard. The same melody twice would be twice as loud.
  const float seconds = last.Position() > 0 ? LeadFadeSeconds : 0;
  // The first beat of the one falls on the last chord of the other, and both at full volume would be a bang.
  Run(FadeVolume(last, last.Volume() * (1 - lead.Volume() / 2), 0, seconds));
}

bool AudioManager::SomethingLeads() const {
  return leading.IsPlaying() && (leading.Loops() || leading.Position() < leadRingsOutAt);
}

void AudioManager::FrameStep() {
  if (SomethingLeads()) musicReturnsAt = Time().Real() + BreathSeconds;
  const float seconds = Time().Real() < musicReturnsAt ? -LoweringSeconds : ReturnSeconds;
  musicLevel = std::clamp(musicLevel + (1 - LoweredMusic) * Time().UnscaledDelta() / seconds, LoweredMusic, 1.f);
  defaultGrouping->SetMusicLevel(musicLevel);
  for (const auto& [marker, grouping] : audioGroupings) grouping->SetMusicLevel(musicLevel);
}

}  // namespace Pelzo
