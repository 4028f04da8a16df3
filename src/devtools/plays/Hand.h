#pragma once

#include "devtools/plays/Sight.h"
#include "runtime/pointer/Pointer.h"

namespace Pelzo::Plays {

class Actor;

/// An actor's finger. Its input takes the way of real input, so it first waits until its target can be reached, is
/// enabled and has come to rest. Of several objects that a path names, it takes the first that it can reach.
class Hand {
 public:
  enum class Wanted { Enabled, Disabled };

  explicit Hand(Actor& actor, Wanted wanted = Wanted::Enabled) : actor(actor), wanted(wanted) {}

  /// Waits until the target could be pressed.
  void AimAt(const std::string& path);
  /// Without any seconds it is a tap.
  void Hold(const std::string& path, double seconds);
  /// Presses and does not let go, so that the next steps happen under this finger.
  void Rest(const std::string& path);
  void Lift(const std::string& path);
  /// Taps whenever it can, until the goal is shown.
  void TapUntil(const std::string& path, const std::string& goal);
  /// One frame's step towards a tap, for a target that may never come.
  void TapIfReady(const std::string& path);
  /// The way is in points of the design size, to the right and up.
  void Drag(const std::string& path, Vec2 way);
  /// Drags a row of the main camera's world sideways, until its child of that name is well within the screen.
  void DragIntoView(const std::string& path, const std::string& name);
  /// Taps a field, and types over all that it holds.
  void Type(const std::string& path, const std::string& text);

 private:
  /// A point at which the pointer reaches a target, and the looks of what it hits there.
  struct Aim {
    Vec2 point{0};
    Rect area;
    float opacity = 0;

    bool operator==(const Aim&) const = default;
  };

  /// Called once a frame. There is no obstacle when `aim` is good.
  Obstacle Approach(const std::string& path);
  Obstacle Reach(const std::string& path);
  Obstacle Reach(const Sight& sight, const Object& target);
  /// Presses where it aims, and moves so many pixels. It flings what it lets go of as it arrives.
  Vec2 Stroke(Vec2 way, PointerInput::Kind arrival);
  void Press(double seconds);
  void Send(PointerInput::Kind kind, Vec2 point);

  Actor& actor;
  Wanted wanted;
  Aim aim;
  std::optional<double> reachableSince;
  double restingSince = 0;
};

}  // namespace Pelzo::Plays
