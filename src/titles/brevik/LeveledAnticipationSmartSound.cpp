/*
 * Picks a set of sounds by the multiplier and keeps the loaded state in step with that choice.
 * SetMultiplier stores the value and reloads only while the component is active; otherwise
 * EnableStep catches up. ChosenSet serves both loading and playing, so a hit is played from the
 * set that was loaded.
 */
#include "titles/brevik/LeveledAnticipationSmartSound.h"

namespace Pelzo::Games {

PELZO_REGISTER(LeveledAnticipationSmartSound);

void LeveledAnticipationSmartSound::LeveledSmartAudioClips::Describe(Description<LeveledSmartAudioClips>& d) {
  d.Field("level", &LeveledSmartAudioClips::level, Required).Field("smartSounds", &LeveledSmartAudioClips::smartSounds);
}

void LeveledAnticipationSmartSound::Describe(Description<LeveledAnticipationSmartSound>& d) {
  d.Base<AnticipationSmartSound>().Field("leveledSmartSounds", &LeveledAnticipationSmartSound::leveledSmartSounds);
}

void LeveledAnticipationSmartSound::SetMultiplier(int value) {
  multiplier = value;
  if (IsActiveAndEnabled()) LoadChosenSet();
}

const std::vector<AnticipationSmartSound::SmartSound>& LeveledAnticipationSmartSound::ChosenSet() const {
  const auto found = std::ranges::find(leveledSmartSounds, multiplier, &LeveledSmartAudioClips::level);
  return found == leveledSmartSounds.end() ? smartSounds : found->smartSounds;
}

void LeveledAnticipationSmartSound::LoadChosenSet() {
  const auto loadIfChosen = [this](std::vector<SmartSound>& set) {
    // Sets are compared by address, so if two share a level, just the first, which the search
    // finds, is loaded.
    for (SmartSound& sound : set) sound.SetLoaded(&set == &ChosenSet());
  };
  loadIfChosen(smartSounds);
  for (LeveledSmartAudioClips& set : leveledSmartSounds) loadIfChosen(set.smartSounds);
}

}  // namespace Pelzo::Games
