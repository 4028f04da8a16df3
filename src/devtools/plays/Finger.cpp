/*
 * Finds a point where the pointer hits a target, and sends presses and releases there through the
 * pointer's queue. Nothing here waits for a target: a tap that finds no point returns false at
 * once and sends nothing. Every event sent runs one frame of the actor.
 */
#include "devtools/plays/Finger.h"

#include "devtools/plays/Actor.h"
#include "devtools/plays/ObjectPath.h"
#include "toolkit/buttons/Pressable.h"

namespace Pelzo::Plays {
namespace {

/// The buttons that leave a popup without buying or opening anything, best first.
constexpr const char* WaysOut[] = {"Close", "NoThanks", "Later", "Collect", "Continue", "Dismiss", "Accept"};

// The lowest number not in use: with fingers 0 and 2 resting it is 1.
int FirstFree(const std::map<int, RestingFinger>& resting) {
  int id = 0;
  while (resting.contains(id)) ++id;
  return id;
}

}  // namespace

Finger::Finger(Actor& actor) : Finger(actor, FirstFree(actor.resting)) {}

bool IsEnabledButton(const Object& object) {
  const auto* button = object.Find<Pressable>();
  return button && button->EnabledState();
}

std::optional<Vec2> Finger::PointOn(const Sight& sight, const Object& target) {
  for (const Sight::Patch& patch : sight.PatchesOf(target)) {
    // A patch may be covered at its centre, so each one is tried until the hit is the target or
    // something inside it.
    const Object* hit = sight.HitAt(patch.area.Center());
    if (hit && IsWithin(*hit, target)) return patch.area.Center();
  }
  return std::nullopt;
}

bool Finger::Tap(const std::string& path) {
  const auto targets = ObjectPath(path).Find();
  // Only the first object that the path finds is tried.
  return !targets.empty() && Tap(Sight(), *targets.front());
}

bool Finger::Tap(const Sight& sight, const Object& target) {
  const auto point = PointOn(sight, target);
  if (point) TapAt(*point);
  return point.has_value();
}

bool Finger::TapWayOutOf(const std::string& place) {
  const Sight sight;
  // The names are the outer loop, so a better way out wins wherever it lies below the place. One
  // `Sight` serves all tries, as no frame runs before the tap that ends the search.
  for (const char* name : WaysOut) {
    for (const Object* button : ObjectPath(fmt::format("{}/{}*", place, name)).Find()) {
      if (IsEnabledButton(*button) && Tap(sight, *button)) return true;
    }
  }
  return false;
}

void Finger::TapAt(Vec2 point) {
  // Press and release fall into separate frames, so a tap takes two.
  Send(PointerInput::Kind::Press, point);
  Send(PointerInput::Kind::Release, point);
}

void Finger::Send(PointerInput::Kind kind, Vec2 point) {
  Pointer::Instance().Queue({.kind = kind, .position = point, .id = id});
  actor.Frame();
}

}  // namespace Pelzo::Plays
