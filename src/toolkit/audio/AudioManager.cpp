#include "toolkit/audio/AudioManager.h"

#include "runtime/base/Text.h"
#include "runtime/base/TypeName.h"
#include "runtime/sound/SoundOutput.h"
#include "toolkit/audio/ClipCoordinator.h"

namespace Pelzo {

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
  return Object::Create(std::move(name), &Owner()).Add<AudioGrouping>(*coordinator);
}

}  // namespace Pelzo
