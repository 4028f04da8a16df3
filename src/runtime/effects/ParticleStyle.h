#pragma once

#include "runtime/drawing/IGeometrySink.h"
#include "runtime/drawing/Sprite.h"
#include "runtime/effects/Spread.h"

namespace Pelzo {

/// Where in an emitter's area particles are born: anywhere within a box or an oval, or on its edge.
BOOST_DEFINE_ENUM_CLASS(EmitterShape, Box, BoxEdge, Oval, OvalEdge)

struct Particle {
  Vec2 position{0};
  Vec2 velocity{0};
  float age = 0;
  float lifetime = 0;
  float size = 0;
  float rotation = 0;
  float spin = 0;
  /// From 0 to 1. It keeps particles from swaying and changing their frames in step.
  float phase = 0;
  Color tint;
};

/// How the particles of one effect are born, move and look. It counts in seconds, degrees and the emitter's units.
struct ParticleStyle {
  static void Describe(Description<ParticleStyle>& d);

  EmitterShape shape = EmitterShape::Box;
  /// The shape's width and height, around the emitter.
  Vec2 area{0};
  /// 0 is to the right and 90 is up.
  Spread direction{0, 360};
  Spread speed = 0;
  Spread lifetime = 1;

  Vec2 gravity{0};
  /// How quickly it loses speed: at 1, nearly two thirds in a second.
  float drag = 0;
  /// How far it swings to each side, as embers and confetti do.
  float sway = 0;
  Spread rotation = 0;
  Spread spin = 0;

  /// Without one a particle is a plain square.
  AssetRef<Sprite> sprite;
  /// How many pictures stand side by side in the sprite. Each particle begins with any of them.
  int frames = 1;
  float framesPerSecond = 0;
  /// Its width.
  Spread size = 32;
  /// Each particle takes one of these.
  std::vector<Color> tints;
  /// Factors that are spread evenly from birth to death, and blend into each other.
  std::vector<float> sizeOverLife;
  std::vector<Color> colorOverLife;

  Particle Bear() const;
  void Move(Particle& particle, float seconds) const;
  void Show(const Particle& particle, const Color& color, IGeometrySink& sink) const;
};

}  // namespace Pelzo
