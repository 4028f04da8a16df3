/*
 * Shows or hides the mayhem assets, whether the points come one by one or all at once.
 */
#include "titles/pindlevast/points/Pindle_MayhemController.h"

namespace Pelzo::Games {

PELZO_REGISTER(Pindle_MayhemController);

void Pindle_MayhemController::Describe(Description<Pindle_MayhemController>& d) {
  d.Base<WheelCountsDisplay>()
      .Field("mayhemAssets", &Pindle_MayhemController::mayhemAssets)
      .Field("audioPlayer", &Pindle_MayhemController::audioPlayer);
}

void Pindle_MayhemController::UpdateMayhemStatus(bool reached) {
  SetActive(mayhemAssets, reached);
  // The sound plays only on the change from not reached to reached; falling back arms it again.
  if (!std::exchange(mayhemSoundPlayed, reached) && reached) audioPlayer.Perform();
}

}  // namespace Pelzo::Games
