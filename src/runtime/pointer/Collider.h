#pragma once

#include "runtime/drawing/Figure.h"

namespace Pelzo {

/// An unseen shape that catches the pointer while it is enabled.
class Collider : public Figure {
 public:
  static void Describe(Description<Collider>& d);

  /// The shape's centre in the object's space.
  Vec2 offset{0};
  /// Its place among what a camera shows. Without one it takes that of the drawable on its object.
  std::optional<int> order;

  int Order() const override;
};

class BoxCollider : public Collider {
 public:
  static void Describe(Description<BoxCollider>& d);

  Vec2 size{100};

  bool Catches(Vec2 point) const override;
};

class CircleCollider : public Collider {
 public:
  static void Describe(Description<CircleCollider>& d);

  float radius = 50;

  bool Catches(Vec2 point) const override;
};

}  // namespace Pelzo
