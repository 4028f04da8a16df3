#include "runtime/effects/ParticleSystem.h"

#include "runtime/core/Clock.h"
#include "runtime/core/Object.h"

namespace Pelzo {
namespace {

constexpr float ShortestRound = 0.01f;
constexpr float PrewarmStep = 0.1f;

std::vector<ParticleSystem*> FamilyOf(const ParticleSystem& head) {
  return head.Owner().FindAllInChildren<ParticleSystem>();
}

}  // namespace

PELZO_REGISTER(ParticleSystem);

void ParticleSystem::Describe(Description<ParticleSystem>& d) {
  d.Base<Drawable>()
      .Base<ParticleStyle>()
      .Field("duration", &ParticleSystem::duration)
      .Field("loop", &ParticleSystem::loop)
      .Field("playOnEnable", &ParticleSystem::playOnEnable)
      .Field("prewarm", &ParticleSystem::prewarm)
      .Field("rate", &ParticleSystem::rate)
      .Field("bursts", &ParticleSystem::bursts)
      .Field("leavesTrail", &ParticleSystem::leavesTrail)
      .Operation("Play", &ParticleSystem::PlayAll)
      .Operation("Stop", &ParticleSystem::StopAll);
}

void ParticleSystem::Play(bool withChildren) {
  if (withChildren) {
    for (ParticleSystem* system : FamilyOf(*this)) system->Play(false);
    return;
  }
  // A round that has only just begun is not begun twice, as when an object is switched on and then played.
  if (emitting && (loop || intoRound == 0)) return;
  emitting = true;
  intoRound = 0;
  if (IsActiveAndEnabled()) BeginEmitting();
}

void ParticleSystem::Stop(bool withChildren, ParticleStop how) {
  for (ParticleSystem* system : withChildren ? FamilyOf(*this) : std::vector{this}) {
    system->emitting = false;
    if (how == ParticleStop::StopEmittingAndClear) system->particles.clear();
  }
}

bool ParticleSystem::IsAlive(bool withChildren) const {
  return withChildren ? std::ranges::any_of(FamilyOf(*this), &ParticleSystem::IsPlaying) : IsPlaying();
}

void ParticleSystem::Draw(IGeometrySink& sink) {
  for (const Particle& particle : particles) Show(particle, color, sink);
}

void ParticleSystem::EnableStep() {
  emitting = emitting || playOnEnable;
  if (emitting) BeginEmitting();
}

void ParticleSystem::LateStep() {
  if (!IsPlaying()) return;
  if (leavesTrail) LeaveParticlesBehind();
  Simulate(Time().Delta());
}

void ParticleSystem::BeginEmitting() {
  if (particles.empty()) lastPlace = Placement::Of(GetTransform().WorldMatrix());
  intoRound = owed = 0;
  EmitBursts(-1, 0);
  for (float warmed = 0; prewarm && warmed < lifetime.most; warmed += PrewarmStep) Simulate(PrewarmStep);
}

void ParticleSystem::Simulate(float seconds) {
  for (Particle& particle : particles) Move(particle, seconds);
  if (emitting) EmitFor(seconds);
  std::erase_if(particles, [](const Particle& particle) { return particle.age >= particle.lifetime; });
}

void ParticleSystem::EmitFor(float seconds) {
  const float round = std::max(duration, ShortestRound);
  owed += std::max(rate, 0.f) * (loop ? seconds : std::min(seconds, round - intoRound));
  owed = std::min<float>(owed, MostParticles);
  // Each is born at its own moment within the frame, or a slow frame would show them in clumps.
  for (; owed >= 1; --owed) Emit((owed - 1) / rate);

  EmitBursts(intoRound, intoRound + seconds);
  intoRound += seconds;
  if (intoRound < round) return;
  emitting = loop;
  intoRound = std::fmod(intoRound, round);
  if (loop) EmitBursts(-1, intoRound);
}

void ParticleSystem::EmitBursts(float after, float until) {
  for (const Burst& burst : bursts) {
    if (burst.at <= after || burst.at > until) continue;
    for (int i = 0; i < burst.count; ++i) Emit(until - burst.at);
  }
}

void ParticleSystem::Emit(float secondsAgo) {
  if (particles.size() < MostParticles) Move(particles.emplace_back(Bear()), secondsAgo);
}

void ParticleSystem::LeaveParticlesBehind() {
  const Placement before = std::exchange(lastPlace, Placement::Of(GetTransform().WorldMatrix()));
  const Placement turnOnly{lastPlace.right, lastPlace.up};
  for (Particle& particle : particles) {
    particle.position = lastPlace.Undo(before.Apply(particle.position)).value_or(particle.position);
    particle.velocity = turnOnly.Undo(before.Turn(particle.velocity)).value_or(particle.velocity);
  }
}

}  // namespace Pelzo
