#pragma once

#include <map>

#include "runtime/core/Singleton.h"
#include "runtime/drawing/Composition.h"
#include "runtime/pointer/Contact.h"

namespace Pelzo {

/// What a window or a test reports of the mouse or of one finger.
struct PointerInput {
  static constexpr int Mouse = -1;

  enum class Kind {
    Move,
    Press,
    Release,
    Wheel,
    Leave,  ///< The mouse left the window, or the system took the touch away. A press ends without a click.
  };

  Kind kind;
  Vec2 position{0};
  /// `Mouse`, or a finger's number from 0.
  int id = Mouse;
  /// How far the wheel was turned, to the right and up.
  Vec2 notches{0};
};

/// The mouse and the fingers. Their input reaches the pointer targets at the start of the next frame, before any
/// message and any step. They all leave when the application loses the focus or is paused.
class Pointer : public Tracked, public Singleton<Pointer> {
 public:
  Pointer();

  void Queue(const PointerInput& input);
  /// What the next frame begins with.
  const std::vector<PointerInput>& Queued() const { return queue; }

  // These tell of the primary pointer: the mouse, or the finger that came down while no other was.

  bool WasPressedThisFrame() const { return pressedThisFrame; }
  /// Lifted, and not taken away.
  bool WasReleasedThisFrame() const { return releasedThisFrame; }
  bool IsHeld() const { return heldPrimary.has_value(); }
  /// Where on the screen it is, or last was.
  Vec2 Position() const { return position; }

  /// Of the mouse and every finger, those that are down.
  std::vector<PointerState> Presses() const;
  /// The topmost object that catches the pointer at a screen point, or null.
  Object* HitAt(Vec2 point);
  /// For how many seconds no finger has pressed within a thumb's width of a screen point. It forgets after a while, and
  /// then says forever.
  double CalmAt(Vec2 point) const;

 private:
  void InputHandler();
  void LeaveAll();
  void TrackPrimary(const PointerInput& input);
  void Dispatch(const PointerInput& input);
  void Remember(Vec2 press);

  struct PastPress {
    Vec2 point;
    double time;
  };

  std::vector<PointerInput> queue;
  std::map<int, Contact> contacts;
  Composition composition;
  std::vector<PastPress> pastPresses;
  std::optional<int> heldPrimary;
  Vec2 position{0};
  bool pressedThisFrame = false;
  bool releasedThisFrame = false;
};

}  // namespace Pelzo
