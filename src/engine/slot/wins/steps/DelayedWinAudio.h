#pragma once

#include "engine/flow/audio/DelayedAudio.h"
#include "engine/flow/forwarders/WinMatch.h"
#include "engine/flow/forwarders/WinsForwarder.h"

namespace Pelzo::Games {

/// Plays the sound of the last entry that one of the spin's wins fits, or none.
class DelayedWinAudio : public DelayedAudio {
 public:
  struct WinAudioEntry : WinMatch {
    static void Describe(Description<WinAudioEntry>& d);
    AssetRef<SoundClip> winAudio;
  };

  static void Describe(Description<DelayedWinAudio>& d);

 protected:
  void WakeStep() override;
  virtual void ProcessWins(const WinList& winList);

 private:
  Ref<WinsForwarder> winsForwarder;
  std::vector<WinAudioEntry> winAudioEntries;
};

}  // namespace Pelzo::Games
