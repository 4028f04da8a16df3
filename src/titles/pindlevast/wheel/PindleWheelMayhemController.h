#pragma once

#include "engine/flow/animation/Playable.h"
#include "titles/pindlevast/points/WheelCountsDisplay.h"

namespace Pelzo::Games {

/// Dresses the wheel for mayhem. Its clip begins with the plain look and ends with the other, and is never played.
class PindleWheelMayhemController : public WheelCountsDisplay {
 public:
  static void Describe(Description<PindleWheelMayhemController>& d);

 protected:
  void Act() override { ShowAll(); }
  void ShowAll() override;

 private:
  Ref<ClipPlayer> mayhemAnimation;
  AssetRef<Clip> mayhemClip;
};

}  // namespace Pelzo::Games
