/*
 * Takes a particle through its life: `Bear` rolls its random traits, `Move` advances its motion
 * and age, and `Show` turns its present state into one quad. None of them changes the style, so
 * all that sets particles apart is kept in the `Particle`. Size, colour and sway are worked out
 * from its age when it is shown, and sway never enters the stored position.
 */
#include "runtime/effects/ParticleStyle.h"

#include <glm/gtc/constants.hpp>

#include "runtime/core/Random.h"
#include "runtime/drawing/Blend.h"

namespace Pelzo {
namespace {

constexpr float SwaysPerSecond = 0.6f;

Vec2 Heading(float degrees) { return {std::cos(glm::radians(degrees)), std::sin(glm::radians(degrees))}; }

Vec2 PointOf(EmitterShape shape, Vec2 area) {
  Random& random = Random::Instance();
  if (shape == EmitterShape::Oval || shape == EmitterShape::OvalEdge) {
    // Area grows with the square of the reach, so the root spreads births evenly: a quarter of
    // them fall within half the reach.
    const float reach = shape == EmitterShape::Oval ? std::sqrt(random.Number()) : 1;
    return Heading(random.Number(0, 360)) * reach * area / 2.f;
  }
  Vec2 point{random.Number(-0.5f, 0.5f), random.Number(-0.5f, 0.5f)};
  if (shape == EmitterShape::BoxEdge) {
    // Longer sides get more births: with an area of 30 by 10, three in four land on the top or
    // bottom. The sign of the pinned coordinate then chooses between the two.
    float& pinned = random.Number() * (area.x + area.y) < area.x ? point.y : point.x;
    pinned = std::copysign(0.5f, pinned);
  }
  return point * area;
}

template <class T>
T OverLife(const std::vector<T>& stops, const Particle& particle, const T& otherwise) {
  if (stops.size() < 2) return stops.empty() ? otherwise : stops.front();
  // With three stops, a particle at three quarters of its life is at place 1.5, halfway between
  // the second and the third.
  const float place = Clamp01(particle.age / particle.lifetime) * (stops.size() - 1);
  // At the end of life the place is the last stop itself, and the limit keeps `before + 1` inside
  // the list.
  const auto before = std::min(static_cast<std::size_t>(place), stops.size() - 2);
  return Blend(stops[before], stops[before + 1], place - before);
}

}  // namespace

void ParticleStyle::Describe(Description<ParticleStyle>& d) {
  d.Field("shape", &ParticleStyle::shape)
      .Field("area", &ParticleStyle::area)
      .Field("direction", &ParticleStyle::direction)
      .Field("speed", &ParticleStyle::speed)
      .Field("lifetime", &ParticleStyle::lifetime)
      .Field("gravity", &ParticleStyle::gravity)
      .Field("drag", &ParticleStyle::drag)
      .Field("sway", &ParticleStyle::sway)
      .Field("rotation", &ParticleStyle::rotation)
      .Field("spin", &ParticleStyle::spin)
      .Field("sprite", &ParticleStyle::sprite)
      .Field("frames", &ParticleStyle::frames)
      .Field("framesPerSecond", &ParticleStyle::framesPerSecond)
      .Field("size", &ParticleStyle::size)
      .Field("tints", &ParticleStyle::tints)
      .Field("sizeOverLife", &ParticleStyle::sizeOverLife)
      .Field("colorOverLife", &ParticleStyle::colorOverLife);
}

Particle ParticleStyle::Bear() const {
  Random& random = Random::Instance();
  return {.position = PointOf(shape, area),
          .velocity = Heading(direction.Pick()) * speed.Pick(),
          .lifetime = lifetime.Pick(),
          .size = size.Pick(),
          .rotation = rotation.Pick(),
          .spin = spin.Pick(),
          .phase = random.Number(),
          .tint = tints.empty() ? Color() : tints[random.Integer(0, static_cast<int>(tints.size()))]};
}

void ParticleStyle::Move(Particle& particle, float seconds) const {
  const Vec2 before = particle.velocity;
  // Dividing lets drag slow a particle but never turn it round, however long the step: a drag of 2
  // leaves a third of the speed after one step of a second.
  particle.velocity = (before + gravity * seconds) / (1 + drag * seconds);
  // The mean of the old and new velocity gives the exact path under gravity when there is no drag,
  // whatever the step.
  particle.position += (before + particle.velocity) / 2.f * seconds;
  particle.rotation += particle.spin * seconds;
  particle.age += seconds;
}

void ParticleStyle::Show(const Particle& particle, const Color& color, IGeometrySink& sink) const {
  const int count = std::max(frames, 1);
  // With four frames at 10 per second, a phase of 0.5 starts at frame 2, and at age 0.25 the count
  // of 4.5 wraps to frame 0.
  const int frame = static_cast<int>(particle.phase * count + particle.age * std::abs(framesPerSecond)) % count;
  const float left = static_cast<float>(frame) / count, right = (frame + 1.f) / count;
  // The height of a single frame relative to its width: a 400 by 100 sprite with four frames gives
  // 1.
  const float tallness = sprite ? sprite->Size().y * count / sprite->Size().x : 1;

  const float swing = std::sin((particle.phase + particle.age * SwaysPerSecond) * glm::two_pi<float>());
  const Vec2 center = particle.position + Vec2(sway * swing, 0);
  const Vec2 across = Heading(particle.rotation) * particle.size * OverLife(sizeOverLife, particle, 1.f) / 2.f;
  const Vec2 upward = Vec2(-across.y, across.x) * tallness;
  const Color tint = color * particle.tint * OverLife(colorOverLife, particle, Color());
  const Vertex corners[] = {{center - across - upward, {left, 0}, tint},
                            {center + across - upward, {right, 0}, tint},
                            {center + across + upward, {right, 1}, tint},
                            {center - across + upward, {left, 1}, tint}};
  sink.AddTriangles(sprite ? &sprite->GetTexture() : nullptr, corners, IGeometrySink::QuadTriangles);
}

}  // namespace Pelzo
