#pragma once

#include "bonuses/wheels/spin/WheelRotation.h"
#include "runtime/core/Component.h"
#include "runtime/pointer/Collider.h"

namespace Pelzo::Games {

/// A pointer that swings about its object's origin, on a spring. At rest it hangs straight down in its parent, so turn
/// the parent to put it elsewhere on the rim. Its angle counts clockwise: a clockwise wheel pushes it below 0.
class PointerHinge : public Component {
 public:
  struct Limits {
    float min = -90;
    float max = 0;

    bool operator==(const Limits&) const = default;
  };

  static void Describe(Description<PointerHinge>& d);

  Event<> CollisionEnteredEvent;

  Limits limits;
  bool useLimits = true;
  /// Those that are enabled push it aside.
  std::vector<Ref<CircleCollider>> pegs;

  float Angle() const { return angle; }
  /// A blow to the tip, in the world's axes. One of 1 from the side adds a degree a second.
  void AddForce(Vec2 force);

 protected:
  void FixedStep() override;
  void DisableStep() override;

 private:
  /// The angles between which the pointer would lie within a peg.
  std::optional<Limits> ShadowOf(const CircleCollider& peg) const;
  void YieldToPegs(float angleBefore);
  void Confine(float min, float max);

  /// From the hinge to the tip.
  float length = 60;
  /// Both count a second: the pull back for each degree, and the loss of speed.
  float spring = 420;
  float damper = 11;

  float angle = 0;
  float speed = 0;
  Ref<CircleCollider> touching;
  bool isAboveTouching = false;
};

}  // namespace Pelzo::Games
