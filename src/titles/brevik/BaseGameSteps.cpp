/*
 * Registers a win cycle controller and two audio steps, and binds the one required field of each
 * step, its audio player; their behaviour is all in the header.
 */
#include "titles/brevik/BaseGameSteps.h"

namespace Pelzo::Games {

PELZO_REGISTER(VIPWinCycleController);
PELZO_REGISTER(DelayedCrossSceneAudioStart);
PELZO_REGISTER(DelayedCrossSceneAudioStop);

void DelayedCrossSceneAudioStart::Describe(Description<DelayedCrossSceneAudioStart>& d) {
  d.Field("audioPlayer", &DelayedCrossSceneAudioStart::audioPlayer, Required);
}

void DelayedCrossSceneAudioStop::Describe(Description<DelayedCrossSceneAudioStop>& d) {
  d.Field("audioPlayer", &DelayedCrossSceneAudioStop::audioPlayer, Required);
}

}  // namespace Pelzo::Games
