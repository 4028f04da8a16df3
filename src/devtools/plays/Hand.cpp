/*
 * Plays a careful finger that waits until a target can be used, then presses, drags or types.
 * Gestures go through `Actor::Await`, which calls `Approach` once per frame; that calls `Reach` to
 * find a point and decides whether the target has come to rest. Success leaves the point in `aim`,
 * which the gesture then uses. The times of reaching and resting persist between calls, so one
 * `Hand` must be kept for as long as it follows a target.
 */
#include "devtools/plays/Hand.h"

#include "devtools/plays/Actor.h"
#include "devtools/plays/Finger.h"
#include "devtools/plays/ObjectPath.h"
#include "runtime/core/Screen.h"
#include "runtime/drawing/Camera.h"
#include "runtime/keyboard/Keyboard.h"
#include "toolkit/buttons/Pressable.h"
#include "toolkit/buttons/PriceGuard.h"
#include "toolkit/panels/IVisualComponent.h"

namespace Pelzo::Plays {
namespace {

// How long the aim must stay unchanged. A drag into view also holds this long before it lifts.
constexpr double RestSeconds = 0.1;
/// What pulses or sways never rests, and is pressed after so long.
constexpr double RestlessSeconds = 0.8;
constexpr double DragSeconds = 0.4;

/// The object that a press on this one goes to, or null.
const Object* ControlOf(const Object* object) {
  while (object && !object->Find<IClickTarget>() && !object->Find<IPressTarget>()) object = object->Parent();
  return object;
}

/// A button is reached by the name of its label too, but one thing on a panel is not reached through another.
bool Counts(const Object& hit, const Object& target) {
  // The second case is for a path that names a label: the pointer hits the button around it, and
  // both lead to the same control. Where neither has a control, as with a picture on a plain
  // panel, hitting the panel does not count.
  return IsWithin(hit, target) || (IsWithin(target, hit) && ControlOf(&hit) && ControlOf(&hit) == ControlOf(&target));
}

bool IsArrivingOrLeaving(const Object& object) {
  using enum ComponentState;
  const auto* panel = object.Find<IVisualComponent>();
  if (panel && (panel->VisualState() == Showing || panel->VisualState() == Hiding)) return true;
  // Asks every ancestor, as a button at rest still moves along with a popup that is opening around
  // it.
  return object.Parent() && IsArrivingOrLeaving(*object.Parent());
}

/// The middle of the whole, then the middles of its parts, then the margins, as of a veil behind a popup.
std::vector<Vec2> PointsToTry(const std::vector<Sight::Patch>& patches) {
  // Needs at least one patch, which `Reach` makes sure of.
  Rect whole = patches.front().area;
  for (const auto& patch : patches) {
    whole = Rect::Between(glm::min(whole.Min(), patch.area.Min()), glm::max(whole.Max(), patch.area.Max()));
  }
  std::vector points{whole.Center()};
  for (const auto& patch : patches) points.push_back(patch.area.Center());
  // Adds a grid of nine points, so 3 patches give 1 + 3 + 9 = 13 in all. The points near the edges
  // find a veil whose middle is hidden by its popup.
  for (const float x : {0.5f, 0.05f, 0.95f}) {
    for (const float y : {0.5f, 0.05f, 0.95f}) points.push_back(whole.At({x, y}));
  }
  return points;
}

}  // namespace

void Hand::AimAt(const std::string& path) {
  actor.Await([&] { return Approach(path); });
}

void Hand::Hold(const std::string& path, double seconds) {
  AimAt(path);
  // Forgets after the aim and before the press, so that sounds from the wait do not count and
  // those of the press do.
  actor.ear.Forget();
  Press(seconds);
}

void Hand::Rest(const std::string& path) {
  AimAt(path);
  actor.ear.Forget();
  Finger finger(actor);
  finger.Send(PointerInput::Kind::Press, aim.point);
  // From here on this number is taken, and later input gets another finger until `Lift`.
  actor.resting[finger.id] = {path, aim.point};
}

void Hand::Lift(const std::string& path) {
  const auto found = std::ranges::find(actor.resting, path, [](const auto& each) { return each.second.path; });
  if (found == actor.resting.end()) throw PlayError("No finger is on it. Expected the step \"press {}\" before.", path);
  // A copy, as the erase below destroys the entry that it comes from.
  const auto [id, finger] = *found;
  actor.resting.erase(found);
  Finger(actor, id).Send(PointerInput::Kind::Release, finger.point);
}

void Hand::TapUntil(const std::string& path, const std::string& goal) {
  actor.Await([&]() -> Obstacle {
    // The goal is checked before each tap, so one that is already shown gets no tap.
    const Obstacle unseen = Sight().WhyNotShown(goal);
    if (!unseen) return std::nullopt;
    if (const Obstacle obstacle = Approach(path)) return *unseen + " " + *obstacle;
    actor.ear.Forget();
    Press(0);
    // Still reports the goal as unseen, so that `Await` looks again after the tap has had its
    // effect.
    return unseen;
  });
}

void Hand::TapIfReady(const std::string& path) {
  // Never waits, as `Actor::Await` calls this between its own looks. The target comes to rest over
  // several such calls.
  if (!ObjectPath(path).Find().empty() && !Approach(path)) Press(0);
}

void Hand::Drag(const std::string& path, Vec2 way) {
  AimAt(path);
  // Pixels for each point of the design. Were the design 1000 by 500 and the screen 2000 by 1500,
  // the ratios would be 2 and 3; the smaller counts, and a way of 100 becomes 200 pixels.
  const Vec2 ratio = Screen::Instance().size / Screen().size;
  Stroke(way * std::min(ratio.x, ratio.y), PointerInput::Kind::Release);
}

void Hand::DragIntoView(const std::string& path, const std::string& name) {
  actor.Await([&]() -> Obstacle {
    if (const Obstacle obstacle = Approach(path)) return obstacle;
    const auto children = ObjectPath(path).Find().front()->Children();
    const auto child = std::ranges::find(children, name, &Object::Name);
    if (child == children.end() || !Camera::Main()) return fmt::format("No \"{}\" is before the main camera.", name);
    const float width = Screen::Instance().size.x;
    // How far the child must move to reach the middle, positive when it lies to the left. On a
    // screen 1000 wide, a child at 950 gives -450 and needs a drag, while one at 200 gives 300 and
    // is within the limit of 400.
    const float way = width / 2 - Camera::Main()->WorldToScreen((*child)->GetTransform().WorldPosition()).x;
    if (std::abs(way) < width * 0.4f) return std::nullopt;

    // Starts on the side that leaves room for the way. The child at 950 is dragged from 900 to
    // 450, and even the longest way, 800, ends within the screen.
    aim.point.x = width * (way > 0 ? 0.1f : 0.9f);
    const Vec2 end = Stroke({std::clamp(way, -0.8f * width, 0.8f * width), 0}, PointerInput::Kind::Move);
    // A finger that rests before it lifts does not fling. A row that was pulled past its end takes a while to return.
    actor.Wait(RestSeconds);
    Send(PointerInput::Kind::Release, end);
    // Lets the row settle, so that the next look measures its final place.
    actor.Wait(RestlessSeconds);
    // Reported after every drag, even a successful one, as only the next look can tell.
    return "It is still out of view.";
  });
}

void Hand::Type(const std::string& path, const std::string& text) {
  // The tap gives the field the focus, without which the text would have nowhere to go.
  Hold(path, 0);
  Keyboard& keyboard = Keyboard::Instance();
  if (!keyboard.Focused()) throw PlayError("\"{}\" takes no text. Expected an input field that is not locked.", path);
  // With everything selected, the typed text replaces the old instead of joining it.
  keyboard.Press(Key::SelectAll);
  keyboard.Type(text);
  actor.Frame();
}

Vec2 Hand::Stroke(Vec2 way, PointerInput::Kind arrival) {
  Send(PointerInput::Kind::Press, aim.point);
  const double start = actor.theatre.Seconds();
  for (float done = 0; done < 1;) {
    // Follows the clock and not the number of frames, so a drag lasts as long at any frame rate:
    // 0.1 seconds after the press it has covered a quarter. The clamp makes the last event land
    // exactly at the end of the way.
    done = Clamp01((actor.theatre.Seconds() - start) / DragSeconds);
    Send(done < 1 ? PointerInput::Kind::Move : arrival, aim.point + way * done);
  }
  return aim.point + way;
}

Obstacle Hand::Approach(const std::string& path) {
  // `Reach` overwrites `aim`, so the old one is kept to tell whether the target moved, grew or
  // faded since.
  const Aim before = aim;
  if (const Obstacle obstacle = Reach(path)) {
    reachableSince.reset();
    return obstacle;
  }
  const double now = actor.theatre.Seconds();
  // Must come before the next line, which sets `reachableSince` and would hide that this is the
  // first success. A changed aim restarts this time but not the other, so a button that pulses is
  // pressed after 0.8 seconds, and a still one after 0.1.
  if (!reachableSince || aim != before) restingSince = now;
  if (!reachableSince) reachableSince = now;
  if (now - restingSince >= RestSeconds || now - *reachableSince >= RestlessSeconds) return std::nullopt;
  return "It has yet to come to rest.";
}

Obstacle Hand::Reach(const std::string& path) {
  const auto targets = ObjectPath(path).Find();
  if (targets.empty()) return ObjectPath(path).WhyNone();
  const Sight sight;
  Obstacle first;
  for (const Object* target : targets) {
    const Obstacle obstacle = Reach(sight, *target);
    if (!obstacle) return std::nullopt;
    // When no target can be reached, the message tells about the first one alone.
    if (!first) first = fmt::format("\"{}\" {}.", target->Path(), *obstacle);
  }
  return first;
}

Obstacle Hand::Reach(const Sight& sight, const Object& target) {
  const auto patches = sight.PatchesOf(target);
  if (patches.empty()) return "is not on the screen";
  const auto points = PointsToTry(patches);
  const auto point = std::ranges::find_if(points, [&](Vec2 each) {
    const Object* hit = sight.HitAt(each);
    return hit && Counts(*hit, target);
  });
  if (point == points.end()) {
    // The cover is looked up at the middle of the whole target, the first point tried.
    const Object* cover = sight.HitAt(points.front());
    return cover ? fmt::format("is not reached, as the pointer hits \"{}\"", cover->Path())
                 : "does not catch the pointer";
  }

  const Object& hit = *sight.HitAt(*point);
  if (IsArrivingOrLeaving(hit)) return "is in a panel that is still showing or hiding";
  const auto* button = ControlOf(&hit) ? ControlOf(&hit)->Find<Pressable>() : nullptr;
  // What has no `Pressable` counts as enabled, so a hand that wants a disabled target never
  // accepts it.
  const bool enabled = !button || (button->EnabledState() && button->IsEnabled());
  if (enabled != (wanted == Wanted::Enabled)) return enabled ? "is enabled" : "is disabled";
  // Describes a press as it would happen now, to ask the guard before any real input is sent.
  const PointerState press{.pressTime = Time().Scaled(), .hitAtPress = Pointer::Instance().HitAt(*point)};
  if (!PriceGuard::Allows(press)) return "sells nothing yet, as a hurried thumb might buy by mistake";
  // Written only after every check has passed, so a refusal leaves the earlier aim.
  aim = {*point, patches.front().area, patches.front().opacity};
  return std::nullopt;
}

void Hand::Press(double seconds) {
  Send(PointerInput::Kind::Press, aim.point);
  actor.Wait(seconds);
  Send(PointerInput::Kind::Release, aim.point);
  // The press may have changed the target, so the next approach has to see it rest anew.
  reachableSince.reset();
}

// Picks the first free finger each time. Press, move and release still share a number, as
// `actor.resting` does not change between them.
void Hand::Send(PointerInput::Kind kind, Vec2 point) { Finger(actor).Send(kind, point); }

}  // namespace Pelzo::Plays
