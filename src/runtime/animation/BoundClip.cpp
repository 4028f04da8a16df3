/*
 * Plays one clip's tracks and events on an object. The first Pose binds the tracks and later ones
 * reuse them, while events look up their operation by name at every call. Check makes the same
 * lookups ahead of time, without writing or calling anything, and reports what would fail.
 */
#include "runtime/animation/BoundClip.h"

#include "runtime/base/Log.h"
#include "runtime/core/Object.h"

namespace Pelzo {
namespace {

std::optional<std::string> MistakeIn(const ClipEvent& event, const Object& root) {
  // Being optional excuses an operation that no component has, but not an asset that a component
  // refuses: that is still returned as a mistake below.
  bool isHeard = event.optional;
  std::vector<std::string> known;
  for (const auto& component : root.Components()) {
    for (const OperationInfo& each : component->Class().operations) known.push_back(each.name);
    const OperationInfo* operation = component->Class().FindOperation(event.operation);
    if (!operation) continue;
    isHeard = true;
    if (event.argument && !(operation->accepts && operation->accepts(*event.argument))) {
      return fmt::format(R"({} does not take the asset "{}" there.)", component->Class().name, event.argument->Name());
    }
  }
  if (isHeard) return std::nullopt;
  return fmt::format(R"(No component of "{}" has that operation. Write ({}) if it may go unheard.{})", root.Name(),
                     event.operation, DidYouMean(event.operation, known));
}

void Call(const ClipEvent& event, const Object& root) {
  // The size and the root are looked at again in each round, because an operation may add or
  // remove components or destroy the object.
  for (std::size_t i = 0; i < root.Components().size() && !root.IsDestroyed(); ++i) {
    Component& component = *root.Components()[i];
    if (const OperationInfo* operation = component.Class().FindOperation(event.operation)) {
      // The operation gets the address of the whole component, which can differ from that of its
      // Component base.
      Guarded([&] { operation->call(dynamic_cast<void*>(&component), event.argument); });
    }
  }
}

}  // namespace

void BoundClip::Check(const Clip& clip, Object& root, const IChecked::Report& report) {
  const auto fail = [&](std::string_view kind, const std::string& name, const std::string& reason) {
    report(fmt::format(R"(The {} "{}" of the clip "{}" leads nowhere. {})", kind, name, clip.Name(), reason));
  };
  for (const Track& track : clip.Tracks()) {
    const auto bound = BoundTrack::Bind(track, root);
    const auto* reason = std::get_if<std::string>(&bound);
    if (reason && !track.target.optional) fail("track", track.name, *reason);
  }
  for (const ClipEvent& event : clip.Events()) {
    if (const auto reason = MistakeIn(event, root)) fail("event", event.operation, *reason);
  }
}

void BoundClip::Pose(Object& root, double moment) {
  if (!bound) Bind(root);
  // A later track overwrites an earlier one that writes the same value.
  for (const BoundTrack& track : tracks) track.Write(static_cast<float>(moment));
}

void BoundClip::RaiseEvents(Object& root, const Playhead::Leg& leg, const Playhead& playhead) const {
  if (!clip || clip->Events().empty()) return;
  // A handler may wake something that adds an event to this very clip.
  std::vector<ClipEvent> due;
  for (const ClipEvent& event : clip->Events()) {
    if (leg.Passes(event.time)) due.push_back(event);
  }
  // Events are kept by rising time. If a backward leg passes those at 0.2 and 0.5, the one at 0.5
  // must be called first.
  if (leg.backwards) std::ranges::reverse(due);
  const unsigned seeks = playhead.Seeks();
  for (std::size_t i = 0; i < due.size() && playhead.Seeks() == seeks; ++i) Call(due[i], root);
}

void BoundClip::Bind(Object& root) {
  // Set even if tracks fail, so that their errors are logged once and not at every pose.
  bound = true;
  if (!clip) return;
  // The loop must go by reference: a bound track keeps a pointer to its track in the clip's own
  // list.
  for (const Track& track : clip->Tracks()) {
    auto result = BoundTrack::Bind(track, root);
    if (auto* found = std::get_if<BoundTrack>(&result)) {
      tracks.push_back(std::move(*found));
    } else if (!track.target.optional) {
      Log::Error(R"({}: the track "{}" of the clip "{}" is skipped. {})", root.Path(), track.name, clip->Name(),
                 std::get<std::string>(result));
    }
  }
}

}  // namespace Pelzo
