#include "engine/flow/particles/DelayedParticleSystem.h"

#include "runtime/core/Object.h"

namespace Pelzo::Games {

PELZO_REGISTER(DelayedParticleSystem);
PELZO_REGISTER(DelayedParticles);
PELZO_REGISTER(DelayedStopParticleSystem);

void DelayedParticleSystem::Describe(Description<DelayedParticleSystem>& d) {
  using Self = DelayedParticleSystem;
  d.Field("targetParticleSystem", &Self::targetParticleSystem, Required)
      .Field("playChildParticleSystems", &Self::playChildParticleSystems)
      .Field("delayBehavior", &Self::delayBehavior)
      .Field("stopBehavior", &Self::stopBehavior)
      .Field("activateOnDelay", &Self::activateOnDelay)
      .Field("deactivateWhenDead", &Self::deactivateWhenDead);
}

void DelayedParticleSystem::Cleanup() {
  if (targetParticleSystem) targetParticleSystem->Stop(playChildParticleSystems, stopBehavior);
}

void DelayedParticleSystem::Perform() {
  if (activateOnDelay) targetParticleSystem->Owner().SetActive(true);
  if (!IsSwitchedOn()) return FinishAtEndState();
  dying.Stop();
  // An interrupt leaves it running, so that the system is still switched off in the end.
  Run(playing, Play());
  FinishAfter(playing);
}

Routine DelayedParticleSystem::Play() {
  targetParticleSystem->Play(playChildParticleSystems);
  if (delayBehavior == DelayBehavior::EmitOne || delayBehavior == DelayBehavior::Loop) co_await NextFrame();
  while (IsWaitedFor()) co_await NextFrame();
  if (delayBehavior != DelayBehavior::Loop) Cleanup();
  if (deactivateWhenDead) Run(dying, DeactivateWhenDead());
}

bool DelayedParticleSystem::IsWaitedFor() const {
  using enum DelayBehavior;
  return (delayBehavior == WhileEmitting && targetParticleSystem->IsEmitting()) ||
         (delayBehavior == WhilePlaying && targetParticleSystem->IsPlaying()) ||
         (delayBehavior == WhileAlive && targetParticleSystem->IsAlive(playChildParticleSystems));
}

Routine DelayedParticleSystem::DeactivateWhenDead() {
  while (targetParticleSystem->IsAlive(playChildParticleSystems)) co_await NextFrame();
  targetParticleSystem->Owner().SetActive(false);
}

void DelayedParticles::Describe(Description<DelayedParticles>& d) {
  d.Field("particlesToPlay", &DelayedParticles::particlesToPlay);
}

void DelayedParticles::Perform() {
  for (const auto& system : particlesToPlay) system->Play();
}

void DelayedParticles::Interrupt() {
  for (const auto& system : particlesToPlay) system->Stop();
}

void DelayedStopParticleSystem::Describe(Description<DelayedStopParticleSystem>& d) {
  using Self = DelayedStopParticleSystem;
  d.Field("targetParticleSystems", &Self::targetParticleSystems)
      .Field("stopChildParticleSystems", &Self::stopChildParticleSystems)
      .Field("stopBehavior", &Self::stopBehavior)
      .Field("deactivateWhenAllDead", &Self::deactivateWhenAllDead);
}

void DelayedStopParticleSystem::Act() {
  for (const auto& system : targetParticleSystems) system->Stop(stopChildParticleSystems, stopBehavior);
  if (deactivateWhenAllDead && IsSwitchedOn()) Run(dying, DeactivateWhenAllDead());
}

Routine DelayedStopParticleSystem::DeactivateWhenAllDead() {
  const auto isAlive = [this](const auto& system) { return system->IsAlive(stopChildParticleSystems); };
  while (std::ranges::any_of(targetParticleSystems, isAlive)) co_await NextFrame();
  for (const auto& system : targetParticleSystems) system->Owner().SetActive(false);
}

}  // namespace Pelzo::Games
