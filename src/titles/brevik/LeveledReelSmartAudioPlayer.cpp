/*
 * Chooses the clip for a landing reel from sounds that have one list of clips per multiplier. The
 * first sound valid for the reel decides, and the base is asked only if none is. SetMultiplier
 * merely stores a number, so a change counts from the next landing on.
 */
#include "titles/brevik/LeveledReelSmartAudioPlayer.h"

namespace Pelzo::Games {

PELZO_REGISTER(LeveledReelSmartAudioPlayer);

void LeveledReelSmartAudioPlayer::LeveledAudioList::Describe(Description<LeveledAudioList>& d) {
  d.Field("level", &LeveledAudioList::level, Required).Field("audio", &LeveledAudioList::audio);
}

void LeveledReelSmartAudioPlayer::LeveledSmartSound::Describe(Description<LeveledSmartSound>& d) {
  d.Base<SmartSound>().Field("levels", &LeveledSmartSound::levels);
}

void LeveledReelSmartAudioPlayer::Describe(Description<LeveledReelSmartAudioPlayer>& d) {
  d.Base<ReelSmartAudioPlayer>().Field("leveledSmartSounds", &LeveledReelSmartAudioPlayer::leveledSmartSounds);
}

void LeveledReelSmartAudioPlayer::AfterGameLoaded() {
  ReelSmartAudioPlayer::AfterGameLoaded();
  for (const LeveledSmartSound& sound : leveledSmartSounds) {
    for (const LeveledAudioList& list : sound.levels) Hold(list.audio);
  }
}

void LeveledReelSmartAudioPlayer::ResetReelStopSounds() {
  ReelSmartAudioPlayer::ResetReelStopSounds();
  for (LeveledSmartSound& sound : leveledSmartSounds) sound.NextSoundIndex = 0;
}

AssetRef<SoundClip> LeveledReelSmartAudioPlayer::FilterSmartSounds(int reelIndex) {
  for (LeveledSmartSound& sound : leveledSmartSounds) {
    if (!IsSmartSoundValid(reelIndex, sound)) continue;
    // Without soundPerReel the sound counts its own landings: the third since the reset gets index
    // 2, whichever reel it is. The count also moves on at a multiplier without a list.
    const int index = sound.soundPerReel ? reelIndex : sound.NextSoundIndex++;
    const auto list = std::ranges::find(sound.levels, multiplier, &LeveledAudioList::level);
    // Null ends the search here, so neither a later sound nor the base fills the silence.
    return list == sound.levels.end() ? nullptr : ClipAt(list->audio, index);
  }
  return ReelSmartAudioPlayer::FilterSmartSounds(reelIndex);
}

}  // namespace Pelzo::Games
