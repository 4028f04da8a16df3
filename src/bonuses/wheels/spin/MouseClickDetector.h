#pragma once

#include "runtime/core/Component.h"
#include "runtime/pointer/PointerTargets.h"

namespace Pelzo::Games {

/// Reports presses on its object's collider, and their releases.
class MouseClickDetector : public Component, public IPressTarget {
 public:
  Event<> MouseDownEvent;
  /// With whether anything is under the pointer, as there is not when a press was taken away.
  Event<bool> MouseUpEvent;

  void PointerPressed(const PointerState&) override { MouseDownEvent(); }
  void PointerReleased(const PointerState& pointer) override { MouseUpEvent(bool(pointer.hitNow)); }
};

/// Does nothing to an object without a collider.
void SetColliderEnabled(const Object& object, bool on);

}  // namespace Pelzo::Games
