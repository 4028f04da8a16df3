/*
 * Reads clips from content and puts their moments in order. The codec turns a map of moments into
 * a flat list of events, in which the end may still be a placeholder. Loaded then settles the
 * length, replaces the placeholders and sorts the events, and AddEvent keeps that order
 * afterwards.
 */
#include "runtime/animation/Clip.h"

#include <fmt/format.h>

#include "runtime/animation/Notation.h"

namespace Pelzo {
namespace {

void ReadCalls(std::vector<ClipEvent>& events, float time, ValueReader& reader) {
  // Any asset is accepted here, because which one fits depends on the components; BoundClip::Check
  // tests that.
  const ValueReader::Wanted<Asset> anyAsset{typeid(Asset), [](Asset&) { return true; }};
  const auto add = [&](std::string operation, AssetRef<Asset> argument) {
    // The mark is taken off before the name is moved into the event.
    const bool optional = Notation::TakeOptionalMark(operation);
    events.push_back({time, std::move(operation), std::move(argument), optional});
  };
  switch (reader.GetForm()) {
    case ValueReader::Form::Scalar:
      return add(reader.ReadText().value_or(""), nullptr);
    case ValueReader::Form::Map:
      return reader.ReadMap(
          [&](const std::string& operation, ValueReader& asset) { add(operation, asset.ReadAsset(anyAsset)); });
    case ValueReader::Form::List:
      // The calls in a list share its moment and keep their written order.
      return reader.ReadList([&](ValueReader& call) { ReadCalls(events, time, call); });
    case ValueReader::Form::Empty:
      return reader.Fail("Expected the name of an operation, { Operation: Asset }, or a list of those.");
  }
}

}  // namespace

PELZO_REGISTER(Clip);

void FieldCodec<std::vector<ClipEvent>>::Read(std::vector<ClipEvent>& field, ValueReader& reader) {
  field.clear();
  reader.ReadMap([&](const std::string& when, ValueReader& calls) {
    // Calls under a key that gives no moment are left out.
    if (const auto time = Notation::Moment(when, calls)) ReadCalls(field, *time, calls);
  });
}

void Clip::Describe(Description<Clip>& d) {
  d.Field("length", &Clip::length)
      .Field("wrap", &Clip::wrap)
      .Field("tracks", &Clip::tracks)
      .Field("events", &Clip::events);
}

bool Clip::Calls(std::string_view operation) const {
  return std::ranges::find(events, operation, &ClipEvent::operation) != events.end();
}

void Clip::AddEvent(ClipEvent event) {
  // The upper bound puts a new event behind those of the same time.
  const auto place = std::ranges::upper_bound(events, event.time, {}, &ClipEvent::time);
  events.insert(place, std::move(event));
}

void Clip::Loaded() {
  std::vector<float*> moments;
  for (Track& track : tracks) {
    for (Track::Key& key : track.keys) moments.push_back(&key.time);
  }
  for (ClipEvent& event : events) moments.push_back(&event.time);

  float last = 0;
  for (const float* moment : moments) last = std::max(last, *moment);
  // A length of 0 counts as not given. With keys up to 0.4 and an event at 0.9 it becomes 0.9,
  // while a given length of 0.5 is refused below.
  if (length == 0) length = last;
  if (length < last) {
    throw std::invalid_argument(fmt::format("The clip is {} s long, but has a key or event at {} s.", length, last));
  }
  if (length == 0 && wrap == WrapMode::Loop) throw std::invalid_argument("A clip that loops needs a length.");
  for (float* moment : moments) {
    if (*moment == Notation::End) *moment = length;
  }
  // Sorting has to wait until the placeholders are real times, and because `moments` points into
  // the list. A stable sort keeps the written order of events at the same time.
  std::ranges::stable_sort(events, {}, &ClipEvent::time);
}

}  // namespace Pelzo
