#pragma once

#include "runtime/pointer/PointerTargets.h"

namespace Pelzo {

/// Follows one finger or the mouse through hovering, pressing and dragging, and tells the targets. Any of them may be
/// switched off or destroyed meanwhile.
class Contact {
 public:
  explicit Contact(int id) : state{.id = id} {}

  const PointerState& State() const { return state; }
  bool IsDown() const { return down; }

  /// `hit` is the topmost object at the position, if there is one.
  void MoveTo(Vec2 position, Object* hit);
  void Press();
  void Release();
  void TurnWheel(Vec2 notches);
  /// Ends a press without a click, and the hovering. From here on nothing is under the pointer.
  void Leave();

 private:
  void Hover(Object* hit);
  void Drag();
  void BeginDrag();

  PointerState state;
  Ref<Object> hoverTarget;
  Ref<Object> pressTarget;
  Ref<Object> clickTarget;
  Ref<Object> dragTarget;
  Vec2 draggedTo{0};
  bool down = false;
  bool dragging = false;
};

}  // namespace Pelzo
