/*
 * Turns the target that a track names into an address it can write to at every pose. Bind finds
 * the object, then the value on it or on one of its components, checks that the track's numbers
 * fit, and stores a raw pointer. Write relies on that pointer and asks the holder's Life first.
 * The Explain functions run when a lookup fails, and list what could have been written instead.
 */
#include "runtime/animation/BoundTrack.h"

#include <fmt/ranges.h>

#include "runtime/content/ContentError.h"
#include "runtime/core/Object.h"

namespace Pelzo {
namespace {

/// A value that a track may write, in an object or a component.
struct Place {
  void* value;
  const FieldType* type;
  const Tracked* holder;
};

// A switch as a value of one channel: a number above 0.5 turns it on, and 0.5 itself is off. The
// pointer must have been made from a T*, since it is cast straight back to that.
template <class T, void (T::*Switch)(bool)>
constexpr FieldType Flag{.channels = 1, .animate = [](void* holder, const float* numbers) {
                           (static_cast<T*>(holder)->*Switch)(*numbers > 0.5f);
                         }};

Place FindOnObject(Object& object, const std::string& field) {
  if (field == "active") return {&object, &Flag<Object, &Object::SetActive>, &object};
  Transform& transform = object.GetTransform();
  // Whatever is not one of the names before it ends up as the scale, so the caller must pass only
  // fields that belong to an object.
  Vec3& vector = field == "position" ? transform.position : field == "rotation" ? transform.rotation : transform.scale;
  return {&vector, &FieldTypeOf<Vec3>, &object};
}

std::optional<Place> FindOnComponent(const Object& object, const TrackTarget& target) {
  int matches = 0;
  for (const auto& component : object.Components()) {
    const FieldInfo* field = component->Class().FindField(target.field);
    const bool fits = target.component.empty() ? field != nullptr : component->Class().AnswersTo(target.component);
    // Ordinals count from 1, and only components that fit are counted. With ordinal 2 the first
    // fit brings `matches` to 1 and is passed over, and the second is taken. Without a component
    // name, having the field is what fits.
    if (!fits || ++matches != target.ordinal) continue;
    // A field is located from the start of the whole component, but the switch below needs the
    // Component pointer that Flag casts back to. A described field named "enabled" goes before the
    // switch.
    if (field) return Place{field->locate(dynamic_cast<void*>(component.get())), field->type, component.get()};
    if (target.field == "enabled")
      return Place{component.get(), &Flag<Component, &Component::SetEnabled>, component.get()};
  }
  return std::nullopt;
}

void CollectPaths(const Object& object, const std::string& prefix, std::vector<std::string>& paths) {
  for (const Object* child : object.Children()) {
    paths.push_back(prefix + child->Name());
    // Deeper names carry the whole path, such as "Arm" and then "Arm/Hand".
    CollectPaths(*child, prefix + child->Name() + "/", paths);
  }
}

std::string ExplainMissingObject(const Object& root, const std::string& path) {
  std::vector<std::string> known;
  CollectPaths(root, "", known);
  return fmt::format(R"("{}" has no child "{}". Put the target in parentheses if it may be missing.{})", root.Name(),
                     path, DidYouMean(path, known));
}

std::string ExplainMissingField(const Object& object) {
  std::vector<std::string> known = {"position", "rotation", "scale", "active"};
  for (const auto& component : object.Components()) {
    const ClassInfo& info = component->Class();
    known.push_back(info.name + ".enabled");
    for (const FieldInfo& field : info.fields) {
      // Fields without channels cannot be animated, and Bind refuses them, so they are not
      // offered.
      if (field.type->channels > 0) known.push_back(info.name + "." + field.key);
    }
  }
  return fmt::format(R"("{}" has no such value. Clips can write its {}.)", object.Name(), fmt::join(known, ", "));
}

}  // namespace

std::variant<BoundTrack, std::string> BoundTrack::Bind(const Track& track, Object& root) {
  const TrackTarget& target = track.target;
  Object* object = target.path.empty() ? &root : root.FindChild(target.path);
  if (!object) return ExplainMissingObject(root, target.path);
  const auto place = target.IsOnObject() ? FindOnObject(*object, target.field) : FindOnComponent(*object, target);
  // A value that exists but has no channels gets the same answer as one that is missing.
  if (!place || place->type->channels == 0) return ExplainMissingField(*object);

  // As on an object in a template, one number is a turn about z, or a scale along every axis.
  const bool isShort = target.IsOnObject() && track.width == 1 && !target.channel;
  const auto channel = isShort && target.field == "rotation" ? 2 : target.channel;
  const int count = isShort && target.field == "scale" ? 3 : track.width;
  const int channels = place->type->channels;
  // Floats may be given in part: two numbers on a value of three write the first two and leave the
  // third alone. A lone number does not count as a part, so one number for a position is refused.
  const bool fitsWhole = count == channels || (place->type->isFloats && count > 1 && count < channels);
  const bool fitsChannel = place->type->isFloats && count == 1 && channel < channels;
  // `channel` is optional, so channel 0 counts as named. On a value of three channels, 2 fits and
  // 3 does not.
  if (!(channel ? fitsChannel : fitsWhole)) {
    return fmt::format("Its keys do not fit a value of {} number(s). Give all of them, or name one channel.", channels);
  }

  BoundTrack bound;
  bound.track = &track;
  // Components on the root still get a Life, since they can go before the root does.
  bound.life = place->holder == &root ? nullptr : place->holder->GetLife();
  bound.value = channel ? static_cast<float*>(place->value) + *channel : place->value;
  bound.animate = place->type->isFloats ? nullptr : place->type->animate;
  bound.count = count;
  return bound;
}

void BoundTrack::Write(float time) const {
  // This must come before any use of `value`, which dangles once its holder is gone.
  if (life && !life->reachable) return;
  const Vec4 numbers = track->At(time);
  if (animate) return animate(value, &numbers.x);
  // A short scale writes three floats here, although its track has a width of 1.
  for (int i = 0; i < count; ++i) static_cast<float*>(value)[i] = numbers[i];
}

}  // namespace Pelzo
