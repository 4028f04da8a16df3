#pragma once

#include "runtime/animation/Track.h"
#include "runtime/describe/Description.h"

namespace Pelzo {

BOOST_DEFINE_ENUM_CLASS(WrapMode, Once, Loop)

/// A call of a described operation, on every component of the animated object that has it.
struct ClipEvent {
  float time = 0;
  std::string operation;
  AssetRef<Asset> argument;
  bool optional = false;  ///< It is no mistake when no component has the operation.
};

/// A map from moments to calls: `{ 0.1: { KFA_PlaySound: Click }, end: [Sparkle, AnimationComplete] }`.
template <>
struct FieldCodec<std::vector<ClipEvent>> {
  static void Read(std::vector<ClipEvent>& field, ValueReader& reader);
};

/// A piece of animation: values over time, and calls at given moments. A `ClipPlayer` or an `Animator` plays it.
class Clip : public Asset {
 public:
  static void Describe(Description<Clip>& d);

  /// Seconds. Where the file is silent, it ends with its last key or event.
  float Length() const { return length; }
  WrapMode Wrap() const { return wrap; }
  const std::vector<Track>& Tracks() const { return tracks; }
  /// In the order of their times.
  const std::vector<ClipEvent>& Events() const { return events; }

  bool Calls(std::string_view operation) const;
  /// Everything that plays this clip gets the event.
  void AddEvent(ClipEvent event);

  void Loaded() override;

 private:
  float length = 0;
  WrapMode wrap = WrapMode::Once;
  std::vector<Track> tracks;
  std::vector<ClipEvent> events;
};

}  // namespace Pelzo
