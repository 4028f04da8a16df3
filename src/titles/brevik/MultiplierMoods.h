#pragma once

#include "bonuses/freegames/IMultiplierDisplayElement.h"
#include "engine/slot/audio/MultiLevelMusicController.h"
#include "runtime/effects/ParticleSystem.h"

namespace Pelzo::Games {

/// The music has the levels 1, 3 and 5. The multipliers between keep the level before them.
class MultiplierMusicController : public MultiLevelMusicController, public IMultiplierDisplayElement {
 public:
  void SetMultiplier(int value) override { SetMusicLevel(value == 2 || value == 4 ? value - 1 : value); }
};

/// Tunes the particles on its object. A multiplier without a setting leaves them as they are.
class MultiplierParticleController : public Component, public IMultiplierDisplayElement {
 public:
  struct ParticleSetting {
    static void Describe(Description<ParticleSetting>& d);

    int multiplier = 0;
    float emissionRateOverTime = 0;
    float startLifetime = 0;
    float startSpeed = 0;
  };

  static void Describe(Description<MultiplierParticleController>& d);

  void SetMultiplier(int value) override;

 private:
  std::vector<ParticleSetting> particleSettings;
};

}  // namespace Pelzo::Games
