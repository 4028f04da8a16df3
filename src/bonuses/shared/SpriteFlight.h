#pragma once

#include "engine/flow/contract/FlowStep.h"
#include "runtime/drawing/SpriteRenderer.h"

namespace Pelzo::Games {

/// Flies a copy of a sprite to some place: it swells, shrinks, and fades as it arrives. Each flight must be set up.
/// The step's own depth is that of the flight.
class SpriteFlight : public FlowStep {
 public:
  static void Describe(Description<SpriteFlight>& d);

  void SetupSprite(const SpriteRenderer& source, Vec3 worldDestination);

 protected:
  void WakeStep() override;
  void Perform() override;
  void Interrupt() override { copy->sprite = nullptr; }

 private:
  void Pose(float seconds) const;
  float Duration() const { return scaleUpDuration + scaleDownDuration; }

  float fadeOutStartTime = 2.f / 3;
  Color fadeOutColor{1, 1, 1, 0};
  Vec3 scaleUpSize{1.25f, 1.25f, 1};
  float scaleUpDuration = 1.f / 3;
  Vec3 scaleDownSize{0.5f, 0.5f, 1};
  float scaleDownDuration = 2.f / 3;

  Ref<SpriteRenderer> copy;
  Vec2 start{0}, destination{0};
  Vec3 startScale{1};
  Color startColor;
};

}  // namespace Pelzo::Games
