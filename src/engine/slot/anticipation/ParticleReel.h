#pragma once

#include "engine/slot/reels/Reel.h"

namespace Pelzo::Games {

/// A reel with an object that lights it up while it is awaited.
class ParticleReel : public Reel {
 public:
  static void Describe(Description<ParticleReel>& d) {
    d.Base<Reel>().Field("reelParticles", &ParticleReel::reelParticles);
  }

  /// Lights it until the last share has gone.
  SharedHold::Share ShowParticles() {
    SetActive(reelParticles, true);
    return light.Take({this, [this] { SetActive(reelParticles, false); }});
  }

 private:
  Ref<Object> reelParticles;
  SharedHold light;
};

}  // namespace Pelzo::Games
