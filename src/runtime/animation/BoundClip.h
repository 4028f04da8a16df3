#pragma once

#include "runtime/animation/BoundTrack.h"
#include "runtime/animation/Clip.h"
#include "runtime/animation/Playhead.h"
#include "runtime/content/IChecked.h"

namespace Pelzo {

/// A clip on one object: it poses the object and calls its components. The tracks find their targets at the first pose.
class BoundClip {
 public:
  explicit BoundClip(AssetRef<Clip> clip) : clip(std::move(clip)) {}

  /// Reports each track and event of the clip that leads nowhere on this object.
  static void Check(const Clip& clip, Object& root, const IChecked::Report& report);

  const AssetRef<Clip>& GetClip() const { return clip; }

  /// `root` must be the same at every call.
  void Pose(Object& root, double moment);
  /// Makes the calls that lie on a leg, in the order of passing. Once a handler has moved the playhead, the rest of
  /// them belong to a play that is over, and are dropped.
  void RaiseEvents(Object& root, const Playhead::Leg& leg, const Playhead& playhead) const;

 private:
  void Bind(Object& root);

  AssetRef<Clip> clip;
  std::vector<BoundTrack> tracks;
  bool bound = false;
};

}  // namespace Pelzo
