#pragma once

#include "engine/flow/contract/FlowStep.h"
#include "runtime/effects/ParticleSystem.h"

namespace Pelzo::Games {

/// Plays a particle system, waits as its `delayBehavior` says, and stops it. A `Loop` goes on until it is interrupted
/// or cleaned up.
class DelayedParticleSystem : public FlowStep, public ICleanup {
 public:
  enum class DelayBehavior { EmitOne, Loop, WhileEmitting, WhilePlaying, WhileAlive };
  BOOST_DESCRIBE_NESTED_ENUM(DelayBehavior, EmitOne, Loop, WhileEmitting, WhilePlaying, WhileAlive)

  static void Describe(Description<DelayedParticleSystem>& d);
  void Cleanup() override;

 protected:
  void Perform() override;
  void Interrupt() override { Cleanup(); }

 private:
  Routine Play();
  bool IsWaitedFor() const;
  Routine DeactivateWhenDead();

  Ref<ParticleSystem> targetParticleSystem;
  bool playChildParticleSystems = true;
  DelayBehavior delayBehavior = DelayBehavior::EmitOne;
  ParticleStop stopBehavior = ParticleStop::StopEmitting;
  bool activateOnDelay = false;
  bool deactivateWhenDead = false;

  RoutineHandle playing;
  RoutineHandle dying;
};

/// Plays its systems until it is interrupted. It never finishes by itself.
class DelayedParticles : public FlowStep {
 public:
  static void Describe(Description<DelayedParticles>& d);

 protected:
  void Perform() override;
  void Interrupt() override;

 private:
  std::vector<Ref<ParticleSystem>> particlesToPlay;
};

class DelayedStopParticleSystem : public InstantStep {
 public:
  static void Describe(Description<DelayedStopParticleSystem>& d);

 protected:
  void Act() override;

 private:
  Routine DeactivateWhenAllDead();

  std::vector<Ref<ParticleSystem>> targetParticleSystems;
  bool stopChildParticleSystems = true;
  ParticleStop stopBehavior = ParticleStop::StopEmitting;
  bool deactivateWhenAllDead = false;
  RoutineHandle dying;
};

}  // namespace Pelzo::Games
