/*
 * Asks for the loop when enabled, hands it over to the terminator when performed, and fades out
 * whatever is left when interrupted.
 */
#include "engine/slot/audio/BasicMusicController.h"

namespace Pelzo::Games {

PELZO_REGISTER(BasicMusicController);

void BasicMusicController::Describe(Description<BasicMusicController>& d) {
  d.Base<MusicController>()
      .Field("musicLoop", &BasicMusicController::musicLoop)
      .Field("musicTerminator", &BasicMusicController::musicTerminator);
}

void BasicMusicController::WakeStep() {
  for (const auto& clip : {musicLoop, musicTerminator}) AlsoLoad(clip);
}

void BasicMusicController::EnableStep() {
  // This must precede the base call, so that the loop is noted before the wait for loading begins.
  PlayMusic(musicLoop, true);
  MusicController::EnableStep();
}

void BasicMusicController::Perform() {
  if (!musicTerminator) return FinishAtEndState();
  if (IsWorking()) return;
  TerminateMusic(musicTerminator);
  FinishAtEndStateAfter(Pause(musicTerminator->Length()));
}

void BasicMusicController::Interrupt() {
  // Makes the terminator the current sound, so the fade-out has only one sound to deal with.
  EndTerminatorFade();
  FadeOut();
}

}  // namespace Pelzo::Games
