/*
 * Turns the keys of a track into values over time. Reading goes key by key through ReadKey, which
 * appends only what is later than the key before, and At relies on that order for its search.
 * Values are held as four numbers throughout, and the track's width tells how many count. A track
 * that ends up without keys is dropped, because At needs at least one.
 */
#include "runtime/animation/Track.h"

#include <fmt/format.h>

#include "runtime/animation/Notation.h"
#include "runtime/base/Text.h"

namespace Pelzo {
namespace {

struct Value {
  Vec4 numbers{0};
  int width = 1;
  bool isFlag = false;
};

Value ReadValue(ValueReader& reader) {
  if (reader.GetForm() == ValueReader::Form::List) {
    std::vector<float> numbers;
    ReadField(numbers, reader);
    if (numbers.size() >= 2 && numbers.size() <= 4) {
      Value value{.width = static_cast<int>(numbers.size())};
      for (int i = 0; i < value.width; ++i) value.numbers[i] = numbers[i];
      return value;
    }
  } else if (reader.GetForm() == ValueReader::Form::Scalar) {
    const std::string text = reader.ReadText().value_or("");
    if (const auto color = Color::Parse(text)) return {{color->r, color->g, color->b, color->a}, 4};
    // The number fills all four places, so it can stand beside wider keys: 1 next to [0, 0, 0]
    // acts as [1, 1, 1].
    if (const auto number = Notation::Number(text)) return {Vec4(*number), 1, text == "true" || text == "false"};
  }
  reader.Fail(R"(Expected a number, a list of 2 to 4 numbers, true, false, or a colour in quotes such as "#FFD700".)");
  return {};
}

/// `when` is a moment, and may go on with the name of an easing.
void ReadKey(Track& track, const std::string& when, ValueReader& reader) {
  const auto words = Words(when);
  const auto time = Notation::Moment(words.size() == 2 ? words[0] : when, reader);
  const Value value = ReadValue(reader);
  // A flag without a named easing gets "step", so it flips at its key rather than sliding from 0
  // to 1.
  const Easing easing = FindEasing(words.size() == 2 ? words[1] : value.isFlag ? "step" : "linear");
  if (!easing) return reader.Fail(fmt::format(R"(There is no easing "{}". Use one of {}.)", words[1], EasingNames()));
  if (!time) return;
  if (!track.keys.empty()) {
    const float previous = track.keys.back().time;
    // End is -1 and cannot be compared as a time: after 0.5 it is accepted, and after it nothing
    // is.
    if (previous == Notation::End || (*time != Notation::End && *time <= previous)) {
      return reader.Fail("Expected a key that is later than the one before it.");
    }
  }
  if (value.width > 1 && track.width > 1 && value.width != track.width) {
    return reader.Fail(fmt::format("Expected {} numbers, as in the keys before this one.", track.width));
  }
  track.width = std::max(track.width, value.width);
  track.keys.push_back({*time, value.numbers, easing});
}

}  // namespace

// Needs keys in ascending time, with End already replaced by a real time. With 0.6 at 0 and 1 at
// 0.3, both linear, time 0.15 is half way and gives 0.8.
Vec4 Track::At(float time) const {
  // A key counts as reached a hair early, as the events at its time do.
  const auto next = std::ranges::upper_bound(keys, time + 1e-5f, {}, &Key::time);
  if (next == keys.begin()) return next->value;
  const Key& previous = next[-1];
  if (next == keys.end()) return previous.value;
  // Just after a key was taken a hair early the fraction would be below 0, hence the clamp.
  const float fraction = Clamp01((time - previous.time) / (next->time - previous.time));
  return previous.value + (next->value - previous.value) * next->easing(fraction);
}

void FieldCodec<std::vector<Track>>::Read(std::vector<Track>& field, ValueReader& reader) {
  field.clear();
  reader.ReadMap([&](const std::string& name, ValueReader& keys) {
    Track track{.name = name, .target = TrackTarget::Parse(name)};
    if (keys.GetForm() == ValueReader::Form::Map) {
      keys.ReadMap([&](const std::string& when, ValueReader& value) { ReadKey(track, when, value); });
    } else {
      ReadKey(track, "0", keys);
    }
    if (!track.keys.empty()) field.push_back(std::move(track));
  });
}

}  // namespace Pelzo
