#include "runtime/pointer/Collider.h"

#include "runtime/core/Object.h"
#include "runtime/drawing/Drawable.h"

namespace Pelzo {

PELZO_REGISTER(BoxCollider);
PELZO_REGISTER(CircleCollider);

void Collider::Describe(Description<Collider>& d) {
  d.Field("offset", &Collider::offset).Field("order", &Collider::order);
}

int Collider::Order() const {
  if (order) return *order;
  const Drawable* drawable = Owner().Find<Drawable>();
  return drawable ? drawable->order : 0;
}

void BoxCollider::Describe(Description<BoxCollider>& d) { d.Base<Collider>().Field("size", &BoxCollider::size); }

bool BoxCollider::Catches(Vec2 point) const {
  return Rect::Between(offset - size / 2.f, offset + size / 2.f).Contains(point);
}

void CircleCollider::Describe(Description<CircleCollider>& d) {
  d.Base<Collider>().Field("radius", &CircleCollider::radius);
}

bool CircleCollider::Catches(Vec2 point) const { return glm::distance(point, offset) <= radius; }

}  // namespace Pelzo
