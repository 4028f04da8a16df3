/*
 * Maps a level number to a clip and passes it to the inherited calls: a loop to PlayMusic, a
 * terminator to TerminateMusic. A terminator also clears the last loop, so the music stays silent
 * when it is enabled again. DelayedSetMusicLevel makes the same change as a step.
 */
#include "engine/slot/audio/MultiLevelMusicController.h"

namespace Pelzo::Games {

PELZO_REGISTER(MultiLevelMusicController);
PELZO_REGISTER(DelayedSetMusicLevel);

void MultiLevelMusicController::MusicLevel::Describe(Description<MusicLevel>& d) {
  d.Field("levelNumber", &MusicLevel::levelNumber)
      .Field("musicClip", &MusicLevel::musicClip)
      .Field("musicTerminator", &MusicLevel::musicTerminator);
}

void MultiLevelMusicController::Describe(Description<MultiLevelMusicController>& d) {
  d.Base<MusicController>().Field("levels", &MultiLevelMusicController::levels);
}

void MultiLevelMusicController::SetMusicLevel(int musicLevel) {
  // The level is stored first, since FindLevel reads it. Asking for the present level again does
  // not restart its music.
  if (std::exchange(currentMusicLevel, musicLevel) == musicLevel) return;
  if (const MusicLevel* level = FindLevel(false)) return PlayMusic(level->musicClip, true);
  if (const MusicLevel* level = FindLevel(true)) TerminateMusic(level->musicClip);
}

void MultiLevelMusicController::WakeStep() {
  for (const MusicLevel& level : levels) AlsoLoad(level.musicClip);
}

void MultiLevelMusicController::EnableStep() {
  // Disabling drops the opening music but not the last loop, so the loop is asked for again before
  // the base begins to wait.
  if (LastLoop()) PlayMusic(LastLoop(), true);
  MusicController::EnableStep();
}

const MultiLevelMusicController::MusicLevel* MultiLevelMusicController::FindLevel(bool terminator) const {
  // Searched from the back: of two entries with the same level and kind, the later one wins.
  const auto found = std::find_if(levels.rbegin(), levels.rend(), [&](const MusicLevel& level) {
    return level.levelNumber == currentMusicLevel && level.musicTerminator == terminator;
  });
  return found == levels.rend() ? nullptr : &*found;
}

void DelayedSetMusicLevel::Describe(Description<DelayedSetMusicLevel>& d) {
  d.Field("musicController", &DelayedSetMusicLevel::musicController, Required)
      .Field("musicLevel", &DelayedSetMusicLevel::musicLevel);
}

}  // namespace Pelzo::Games
