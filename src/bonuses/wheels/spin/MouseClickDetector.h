#pragma once

#include "runtime/core/Component.h"
#include "runtime/pointer/PointerTargets.h"

namespace Pelzo::Games {

/// Reports presses on its object's collider, and their releases.
class MouseClickDetector : public Component, public IPressTarget {
 public:
  Event<> MouseDownEvent;
  Event<> MouseUpEvent;

  void PointerPressed(const PointerState&) override { MouseDownEvent(); }
  void PointerReleased(const PointerState&) override { MouseUpEvent(); }
};

/// Does nothing to an object without a collider.
void SetColliderEnabled(const Object& object, bool on);

}  // namespace Pelzo::Games
