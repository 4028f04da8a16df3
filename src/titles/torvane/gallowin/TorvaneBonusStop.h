#pragma once

#include "engine/flow/animation/Playable.h"

namespace Pelzo::Games {

enum class FlashAnimationType { In, Out };

/// One light of the ring. The clip player of its object has both clips.
class TorvaneBonusStop : public Component {
 public:
  static void Describe(Description<TorvaneBonusStop>& d);

  /// Gives the seconds that it takes; 0 if nothing plays.
  float PlayFlashAnimation(float speed, FlashAnimationType type) const;
  /// Holds it at the start of its going out, or at the end.
  void LightComponent(bool lit) const;

 private:
  AssetRef<Clip> inAnimation;
  AssetRef<Clip> outAnimation;
};

}  // namespace Pelzo::Games
