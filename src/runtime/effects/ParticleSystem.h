#pragma once

#include "runtime/drawing/Drawable.h"
#include "runtime/drawing/Placement.h"
#include "runtime/effects/ParticleStyle.h"

namespace Pelzo {

BOOST_DEFINE_ENUM_CLASS(ParticleStop, StopEmitting, StopEmittingAndClear)

/// Emits and shows particles, before a camera or on a canvas. Switching it off clears them, and a system that is
/// switched off counts as stopped, so that nothing waits for it.
class ParticleSystem : public Drawable, public ParticleStyle {
 public:
  struct Burst {
    static void Describe(Description<Burst>& d) { d.Field("at", &Burst::at).Field("count", &Burst::count, Required); }

    /// Seconds into the round.
    float at = 0;
    int count = 0;
  };

  static constexpr std::size_t MostParticles = 1000;

  static void Describe(Description<ParticleSystem>& d);

  /// The seconds of one round of emitting.
  float duration = 1;
  bool loop = false;
  bool playOnEnable = true;
  /// Begins as if it had been emitting for a while, as a backdrop should.
  bool prewarm = false;
  /// Particles a second.
  float rate = 0;
  std::vector<Burst> bursts;
  /// Particles stay where they were born while the emitter moves on. Otherwise they move with it.
  bool leavesTrail = false;

  /// Begins a round, and keeps the particles that live. A loop that is emitting just goes on.
  /// The children are all systems below its object.
  void Play(bool withChildren = true);
  void Stop(bool withChildren = true, ParticleStop how = ParticleStop::StopEmitting);

  bool IsEmitting() const { return emitting && IsActiveAndEnabled(); }
  /// Whether it emits, or some of its own particles still live.
  bool IsPlaying() const { return IsEmitting() || !particles.empty(); }
  bool IsStopped() const { return !IsPlaying(); }
  bool IsAlive(bool withChildren = true) const;
  const std::vector<Particle>& Particles() const { return particles; }

  void Draw(IGeometrySink& sink) override;

 protected:
  void EnableStep() override;
  void LateStep() override;
  void DisableStep() override { Stop(false, ParticleStop::StopEmittingAndClear); }

 private:
  void PlayAll() { Play(); }
  void StopAll() { Stop(); }
  void BeginEmitting();
  void Simulate(float seconds);
  void EmitFor(float seconds);
  void EmitBursts(float after, float until);
  void Emit(float secondsAgo);
  void LeaveParticlesBehind();

  std::vector<Particle> particles;
  bool emitting = false;
  float intoRound = 0;
  /// The part of a particle that the rate has left over.
  float owed = 0;
  Placement lastPlace;
};

}  // namespace Pelzo
