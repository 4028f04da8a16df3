#pragma once

#include "engine/flow/contract/DelayObject.h"
#include "titles/pindlevast/points/WheelCountsDisplay.h"

namespace Pelzo::Games {

/// Announces mayhem in the free games, with the very point that reaches it. Perform it once for each point.
class Pindle_MayhemController : public WheelCountsDisplay {
 public:
  static void Describe(Description<Pindle_MayhemController>& d);

 protected:
  void Act() override { UpdateMayhemStatus(counts.IsMayhemAt(AddPoint())); }
  void ShowAll() override { UpdateMayhemStatus(MayhemTriggered()); }

 private:
  void UpdateMayhemStatus(bool reached);

  Ref<Object> mayhemAssets;
  DelayObject audioPlayer;

  bool mayhemSoundPlayed = false;
};

}  // namespace Pelzo::Games
