/*
 * Splits a track's name from its end: first a channel, then the field, then the component with its
 * ordinal, and what is left is the path.
 */
#include "runtime/animation/TrackTarget.h"

#include "runtime/animation/Notation.h"

namespace Pelzo {
namespace {

/// Takes off what follows the last `separator`, if there is one.
std::optional<std::string> TakeEnd(std::string& text, char separator) {
  const auto place = text.rfind(separator);
  if (place == text.npos) return std::nullopt;
  std::string end = text.substr(place + 1);
  text.resize(place);
  return end;
}

}  // namespace

TrackTarget TrackTarget::Parse(std::string_view name) {
  constexpr std::string_view Channels = "xyzwrgba";
  TrackTarget target;
  std::string rest(name);
  target.optional = Notation::TakeOptionalMark(rest);
  // With the leading dot, TakeEnd finds a separator even in a bare field name.
  rest = "." + rest;
  target.field = *TakeEnd(rest, '.');
  // "Body.scale.x" gives channel 0 of scale, but a lone "x" leaves rest empty and stays a field.
  if (target.field.size() == 1 && Channels.find(target.field) != Channels.npos && !rest.empty()) {
    // Both spellings share the numbers 0 to 3: "g" at place 5 becomes 1, like "y".
    target.channel = Channels.find(target.field) % 4;
    target.field = *TakeEnd(rest, '.');
  }
  target.component = TakeEnd(rest, ':').value_or("");
  if (const auto ordinal = TakeEnd(target.component, '#')) target.ordinal = Notation::Number(*ordinal).value_or(0);
  if (!rest.empty()) target.path = rest.substr(1);
  return target;
}

bool TrackTarget::IsOnObject() const {
  return component.empty() && (field == "position" || field == "rotation" || field == "scale" || field == "active");
}

}  // namespace Pelzo
