/*
 * Applies a multiplier's particle settings to the particle system on the same object; the music
 * controller is only registered here. Each call looks the system up anew and does nothing if there
 * is none.
 */
#include "titles/brevik/MultiplierMoods.h"

#include "runtime/core/Object.h"

namespace Pelzo::Games {

PELZO_REGISTER(MultiplierMusicController);
PELZO_REGISTER(MultiplierParticleController);

void MultiplierParticleController::ParticleSetting::Describe(Description<ParticleSetting>& d) {
  d.Field("multiplier", &ParticleSetting::multiplier, Required)
      .Field("emissionRateOverTime", &ParticleSetting::emissionRateOverTime)
      .Field("startLifetime", &ParticleSetting::startLifetime)
      .Field("startSpeed", &ParticleSetting::startSpeed);
}

void MultiplierParticleController::Describe(Description<MultiplierParticleController>& d) {
  d.Field("particleSettings", &MultiplierParticleController::particleSettings);
}

void MultiplierParticleController::SetMultiplier(int value) {
  auto* particles = Owner().Find<ParticleSystem>();
  for (const ParticleSetting& setting : particleSettings) {
    // The loop runs on after a match, so of two settings for one multiplier the later wins. With
    // no match the values of the previous multiplier stay in force.
    if (!particles || setting.multiplier != value) continue;
    particles->rate = setting.emissionRateOverTime;
    particles->lifetime = setting.startLifetime;
    particles->speed = setting.startSpeed;
  }
}

}  // namespace Pelzo::Games
