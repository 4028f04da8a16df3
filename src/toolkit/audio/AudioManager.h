#pragma once

#include <map>
#include <typeindex>

#include "runtime/core/Singleton.h"
#include "toolkit/audio/AudioGrouping.h"

namespace Pelzo {

/// The way to all sound: `AudioManager::GetGrouping().PlayClip(clipId)`.
/// A component that only plays sounds of its own needs nothing but a `ClipLease` or a `MusicLoop` for each.
class AudioManager : public Component, public Singleton<AudioManager> {
 public:
  static constexpr auto ObjectName = "AudioManager";
  /// Under which the settings keep the master volume.
  static constexpr auto VolumeKey = "appVolume";

  /// The grouping of the lobby, the toolkit and the cabinet.
  static AudioGrouping& GetGrouping() { return *Instance().defaultGrouping; }
  /// The grouping that a marker type names, made on first use.
  template <class Marker>
  static AudioGrouping& GetGrouping() {
    return Instance().GroupingOf(typeid(Marker));
  }

  /// The same in every grouping; `NoClip` without a clip.
  static int GetAudioClipIdentifier(const AssetRef<SoundClip>& clip) { return clip ? clip->Id() : NoClip; }

  /// From 0 to 1, above the volumes of all groupings.
  static float GetMasterVolume();
  static void SetMasterVolume(float volume);

 protected:
  void WakeStep() override;
  /// Lets music make room for the melody that leads.
  void FrameStep() override;

 private:
  AudioGrouping& GroupingOf(const std::type_info& marker);
  AudioGrouping& CreateAudioGrouping(std::string name);
  void LeadBeganHandler(AudioPlayback lead, const SoundClip& melody);
  /// False as soon as it only rings out.
  bool SomethingLeads() const;

  Ref<ClipCoordinator> coordinator;
  Ref<AudioGrouping> defaultGrouping;
  std::map<std::type_index, Ref<AudioGrouping>> audioGroupings;
  /// The last melody that leads, whichever grouping it plays in.
  AudioPlayback leading;
  float leadRingsOutAt = 0;
  /// Of the music that yields to it.
  float musicLevel = 1;
  double musicReturnsAt = 0;
};

}  // namespace Pelzo
