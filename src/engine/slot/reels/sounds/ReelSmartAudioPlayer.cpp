/*
 * Adds landing sounds that depend on which symbols a reel shows. The clips for all reels are
 * chosen together, into currentSmartSoundClips, either when a new window arrives during a spin or
 * at the first landing, whichever is sooner. Each landing then plays the clip at its reel's index.
 * An empty list means that nothing is chosen yet, so ResetReelStopSounds must clear it for each
 * spin.
 */
#include "engine/slot/reels/sounds/ReelSmartAudioPlayer.h"

namespace Pelzo::Games {

PELZO_REGISTER(ReelSmartAudioPlayer);

void ReelSmartAudioPlayer::SmartSound::Describe(Description<SmartSound>& d) {
  d.Base<ReelBounceSound>()
      .Field("applicableSymbols", &SmartSound::applicableSymbols)
      .Field("symbolPerReel", &SmartSound::symbolPerReel)
      .Field("mustBeOnPayline", &SmartSound::mustBeOnPayline);
}

bool ReelSmartAudioPlayer::SmartSound::AppliesTo(const std::string& symbol, int reelIndex) const {
  if (!symbolPerReel) return std::ranges::count(applicableSymbols, symbol) > 0;
  // The place in the list is the reel: with {"A", "B"}, reel 1 matches only B, and reel 2 matches
  // nothing.
  return reelIndex < std::ssize(applicableSymbols) && applicableSymbols[reelIndex] == symbol;
}

void ReelSmartAudioPlayer::Describe(Description<ReelSmartAudioPlayer>& d) {
  d.Base<ReelAudioPlayer>()
      .Field("smartSounds", &ReelSmartAudioPlayer::smartSounds)
      .Field("smartSoundOnStop", &ReelSmartAudioPlayer::smartSoundOnStop);
}

void ReelSmartAudioPlayer::AfterGameLoaded() {
  ReelAudioPlayer::AfterGameLoaded();
  for (const SmartSound& sound : smartSounds) Hold(sound.soundClips);
}

void ReelSmartAudioPlayer::InitReelStopSounds() {
  reelContainer->LandingEvent(smartSoundOnStop) += {this, &ReelSmartAudioPlayer::PlaySmartSounds};
  ReelAudioPlayer::InitReelStopSounds();
}

void ReelSmartAudioPlayer::ResetReelStopSounds() {
  ReelAudioPlayer::ResetReelStopSounds();
  currentSmartSoundClips.clear();
  // Smart sounds left from the last spin are cut off here, whereas the base lets landing sounds
  // ring out.
  for (const AudioPlayback& playback : std::exchange(smartSoundPlaybacks, {})) playback.Stop();
  for (SmartSound& sound : smartSounds) sound.NextSoundIndex = 0;
}

void ReelSmartAudioPlayer::SymbolWindowForwarder_SymbolWindowChanged(const SymbolWindow& newWindow,
                                                                     bool reelStripsChanged) {
  // The base stores the window, which the choice below reads, so it must run first.
  ReelAudioPlayer::SymbolWindowForwarder_SymbolWindowChanged(newWindow, reelStripsChanged);
  if (reelContainer && !Has(reelContainer->State(), ReelState::Stopped)) ApplyReelStopsToSmartSounds();
}

void ReelSmartAudioPlayer::PlaySmartSounds(int reelIndex) {
  ApplyReelStopsToSmartSounds();
  smartSoundPlaybacks.push_back(GameLayerAudio::Play(ClipAt(currentSmartSoundClips, reelIndex)));
}

void ReelSmartAudioPlayer::ApplyReelStopsToSmartSounds() {
  if (!currentSmartSoundClips.empty()) return;
  // Reels are taken from left to right, so a sequence advances in reel order, whatever order they
  // land in.
  for (int i = 0; i < reelContainer->ReelCount(); ++i) currentSmartSoundClips.push_back(FilterSmartSounds(i));
}

AssetRef<SoundClip> ReelSmartAudioPlayer::FilterSmartSounds(int reelIndex) {
  for (SmartSound& sound : smartSounds) {
    if (!IsSmartSoundValid(reelIndex, sound)) continue;
    // The first valid entry decides, even if its clips have run out. Two clips in sequence that
    // match reels 0, 2 and 3 give clip 0, clip 1 and silence.
    return ClipAt(sound.soundClips, sound.soundPerReel ? reelIndex : sound.NextSoundIndex++);
  }
  return nullptr;
}

bool ReelSmartAudioPlayer::IsSmartSoundValid(int reelIndex, const SmartSound& sound) const {
  // Without symbols an entry fits every reel, and neither the window nor mustBeOnPayline is looked
  // at.
  if (sound.applicableSymbols.empty()) return true;
  if (reelIndex >= std::ssize(symbolWindow)) return false;
  if (sound.mustBeOnPayline) {
    return std::ranges::any_of(paylines,
                               [&](auto& line) { return IsSmartSoundValidOnPayline(reelIndex, line, sound); });
  }
  return std::ranges::any_of(symbolWindow[reelIndex], [&](auto& symbol) { return sound.AppliesTo(symbol, reelIndex); });
}

bool ReelSmartAudioPlayer::IsSmartSoundValidOnPayline(int reelIndex, const std::vector<int>& payline,
                                                      const SmartSound& sound) const {
  const std::vector<std::string>& column = symbolWindow.at(reelIndex);
  // A payline holds one row for each reel: {1, 0, 2} looks at row 2 on reel 2. A line too short
  // for this reel gives -1, which never matches.
  const int row = reelIndex < std::ssize(payline) ? payline[reelIndex] : -1;
  return row >= 0 && row < std::ssize(column) && sound.AppliesTo(column[row], reelIndex);
}

}  // namespace Pelzo::Games
