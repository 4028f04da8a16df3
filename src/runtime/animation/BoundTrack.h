#pragma once

#include <variant>

#include "runtime/animation/Track.h"

namespace Pelzo {

/// A track that has found the value it writes. Once that value's object or component is gone, it writes nothing.
class BoundTrack {
 public:
  /// Follows the track's target from `root`, or says why it leads nowhere. The track must outlive the result.
  static std::variant<BoundTrack, std::string> Bind(const Track& track, Object& root);

  void Write(float time) const;

 private:
  BoundTrack() = default;

  const Track* track = nullptr;
  std::shared_ptr<const Life> life;  ///< Null on the root itself, which outlives whatever plays on it.
  void* value = nullptr;
  void (*animate)(void* value, const float* numbers) = nullptr;  ///< Null where `value` is a row of `count` floats.
  int count = 0;
};

}  // namespace Pelzo
