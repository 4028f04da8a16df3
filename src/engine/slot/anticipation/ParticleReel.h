#pragma once

#include "engine/slot/reels/Reel.h"

namespace Pelzo::Games {

/// A reel with an object that lights it up while it is awaited.
class ParticleReel : public Reel {
 public:
  static void Describe(Description<ParticleReel>& d) {
    d.Base<Reel>().Field("reelParticles", &ParticleReel::reelParticles);
  }

  void ShowParticles(bool on) const { SetActive(reelParticles, on); }

 private:
  Ref<Object> reelParticles;
};

}  // namespace Pelzo::Games
