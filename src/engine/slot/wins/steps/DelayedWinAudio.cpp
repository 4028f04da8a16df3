/*
 * Sets the base step's sound from the wins of each spin.
 */
#include "engine/slot/wins/steps/DelayedWinAudio.h"

namespace Pelzo::Games {

PELZO_REGISTER(DelayedWinAudio);

void DelayedWinAudio::WinAudioEntry::Describe(Description<WinAudioEntry>& d) {
  d.Base<WinMatch>().Field("winAudio", &WinAudioEntry::winAudio);
}

void DelayedWinAudio::Describe(Description<DelayedWinAudio>& d) {
  d.Base<DelayedAudio>()
      .Field("winsForwarder", &DelayedWinAudio::winsForwarder)
      .Field("winAudioEntries", &DelayedWinAudio::winAudioEntries);
}

void DelayedWinAudio::WakeStep() {
  if (winsForwarder) winsForwarder->ForwardWins += {this, &DelayedWinAudio::ProcessWins};
}

void DelayedWinAudio::ProcessWins(const WinList& winList) {
  // Starts empty, so a spin that fits no entry takes the previous sound away.
  AssetRef<SoundClip> chosen;
  for (const WinAudioEntry& entry : winAudioEntries) {
    // The search goes on after a match: if the first and third entries fit, the third one's sound
    // is used.
    if (entry.MatchesAny(winList)) chosen = entry.winAudio;
  }
  if (chosen != audioClip.GetClip()) audioClip.SetClip(chosen);
}

}  // namespace Pelzo::Games
