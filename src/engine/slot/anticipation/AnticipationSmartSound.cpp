/*
 * Plays a sound for a landed hit and controls which clips are loaded. Enabling loads every entry,
 * a landing of the right pattern picks one by its hit, and an entry that is not loaded stays
 * silent. Loading and unloading split the same list at one count, so the position in `smartSounds`
 * decides.
 */
#include "engine/slot/anticipation/AnticipationSmartSound.h"

#include <ranges>

namespace Pelzo::Games {

PELZO_REGISTER(AnticipationSmartSound);

void AnticipationSmartSound::SmartSound::Describe(Description<SmartSound>& d) {
  d.Field("smartSoundToPlay", &SmartSound::smartSoundToPlay).Field("smartSoundVolume", &SmartSound::smartSoundVolume);
}

void AnticipationSmartSound::SmartSound::SetLoaded(bool loaded) {
  if (!loaded) return held.reset();
  // A clip that is already held is kept, so repeated calls do not load it anew.
  if (held) return;
  held = std::make_shared<GameClip>();
  held->SetClip(smartSoundToPlay);
  held->Load();
}

void AnticipationSmartSound::SmartSound::Play() const {
  if (held) held->Play({.volume = smartSoundVolume});
}

void AnticipationSmartSound::Describe(Description<AnticipationSmartSound>& d) {
  d.Field("patternId", &AnticipationSmartSound::patternId)
      .Field("anticipationController", &AnticipationSmartSound::anticipationController)
      .Field("smartSounds", &AnticipationSmartSound::smartSounds)
      .Field("smartSoundOnStop", &AnticipationSmartSound::smartSoundOnStop);
}

void AnticipationSmartSound::WakeStep() {
  if (!anticipationController) return;
  anticipationController->LandingEvent(smartSoundOnStop) += {this, &AnticipationSmartSound::EligibleReelFinished};
}

void AnticipationSmartSound::EligibleReelFinished(const AnticipationStatus& status) { PlayHit(smartSounds, status); }

void AnticipationSmartSound::LoadSmartSounds(int possibleReelHits) {
  // With five sounds and a count of 3, the last two are unloaded and the first three loaded. A
  // count beyond the list loads them all; it must not be negative.
  UnloadSmartSounds(possibleReelHits);
  for (SmartSound& sound : smartSounds | std::views::take(possibleReelHits)) sound.SetLoaded(true);
}

void AnticipationSmartSound::UnloadSmartSounds(int possibleReelHits) {
  for (SmartSound& sound : smartSounds | std::views::drop(possibleReelHits)) sound.SetLoaded(false);
}

void AnticipationSmartSound::PlayHit(const std::vector<SmartSound>& sounds, const AnticipationStatus& status) const {
  if (status.patternId != patternId) return;
  if (const SmartSound* sound = status.EntryForHit(sounds)) sound->Play();
}

}  // namespace Pelzo::Games
