#pragma once

#include "engine/flow/contract/FlowStep.h"
#include "engine/flow/forwarders/WinsForwarder.h"
#include "runtime/sound/SoundClip.h"

namespace Pelzo::Games {

/// Starts the music of the bonus that the last spin has won, on the bonuses' channel. It waits for the fade-in.
class DelayedWheelMusic : public FlowStep, public ICleanup {
 public:
  struct WinAudioEntry {
    static void Describe(Description<WinAudioEntry>& d);

    std::string winName;
    AssetRef<SoundClip> winAudio;
    WinType winType = WinType::Unknown;
  };

  static void Describe(Description<DelayedWheelMusic>& d);

  /// Chooses the music by the last entry that one of the wins fits, and loads it.
  void ProcessWins(const WinList& wins);
  void Cleanup() override;

 protected:
  void WakeStep() override;
  void DisableStep() override;
  void Perform() override;
  void Interrupt() override;

 private:
  Routine FadeIn() const;

  bool fadeIn = true;
  /// Volume a second.
  float musicFadeInSpeed = 0.2f;
  Ref<WinsForwarder> winsForwarder;
  std::vector<WinAudioEntry> winAudioEntries;
  /// A sound that another step rings. The music stays silent until its last second.
  AssetRef<SoundClip> bonusBell;

  AssetRef<SoundClip> audioClip;
  bool fading = false;
};

}  // namespace Pelzo::Games
