#pragma once

#include "devtools/plays/Sight.h"
#include "runtime/pointer/Pointer.h"

namespace Pelzo::Plays {

class Actor;

/// Touches at once, where a `Hand` first waits for its target to be ready. A tap says whether it reached its target.
class Finger {
 public:
  /// The first that does not rest on the screen.
  explicit Finger(Actor& actor);
  Finger(Actor& actor, int id) : id(id), actor(actor) {}

  /// Where the pointer reaches it, if anywhere.
  static std::optional<Vec2> PointOn(const Sight& sight, const Object& target);

  bool Tap(const std::string& path);
  bool Tap(const Sight& sight, const Object& target);
  /// A button below that object which leaves without buying or opening anything.
  bool TapWayOutOf(const std::string& place);
  void TapAt(Vec2 point);
  /// Takes one frame.
  void Send(PointerInput::Kind kind, Vec2 point);

  const int id;

 private:
  Actor& actor;
};

bool IsEnabledButton(const Object& object);

}  // namespace Pelzo::Plays
