#pragma once

#include "runtime/base/Maths.h"
#include "runtime/base/Ref.h"

// A component hears the pointer by implementing some of these interfaces. Each kind of event goes to the object that
// was hit or to its nearest ancestor with an enabled component of that interface, and there to all such components.
//
// The order is: entered, pressed, drag began, dragged, released, clicked, drag ended, and for a finger, exited.

namespace Pelzo {

class Object;

/// One finger or the mouse, at the moment of an event. Positions are screen points.
struct PointerState {
  int id = 0;
  Vec2 position{0};
  /// The movement since the last drag event, or for the first since the press. For the wheel, its notches: right and
  /// up.
  Vec2 delta{0};
  Vec2 pressPosition{0};
  /// When the press began, in scaled time, which counts little of a frame that hung and showed nothing.
  double pressTime = 0;
  Ref<Object> hitAtPress;
  Ref<Object> hitNow;
};

class IHoverTarget {
 public:
  virtual ~IHoverTarget() = default;
  virtual void PointerEntered(const PointerState&) {}
  virtual void PointerExited(const PointerState&) {}
};

class IPressTarget {
 public:
  virtual ~IPressTarget() = default;
  virtual void PointerPressed(const PointerState&) {}
  /// Comes wherever the pointer is by then, and early when another object takes the drag.
  virtual void PointerReleased(const PointerState&) {}
};

class IClickTarget {
 public:
  virtual ~IClickTarget() = default;
  /// Pressed and released over this object, with no drag taken by another.
  virtual void PointerClicked(const PointerState&) = 0;
};

class IDragTarget {
 public:
  virtual ~IDragTarget() = default;
  virtual void DragBegan(const PointerState&) {}
  virtual void Dragged(const PointerState&) {}
  virtual void DragEnded(const PointerState&) {}
};

class IWheelTarget {
 public:
  virtual ~IWheelTarget() = default;
  virtual void WheelTurned(const PointerState&) = 0;
};

}  // namespace Pelzo
