#pragma once

#include "runtime/sound/SoundClip.h"

namespace Pelzo {

/// What is heard a thousand times, as a knock or a click. Like anything that is struck by hand, it never sounds quite
/// the same twice: each playing is another take, a little apart from the last in pitch and volume.
class StruckSound : public SoundClip {
 public:
  /// As factors.
  struct Take {
    float pitch = 1;
    float volume = 1;
  };

  static void Describe(Description<StruckSound>& d) { d.Base<SoundClip>(); }

  Take NextTake() const;

 private:
  mutable int takes = 0;
};

}  // namespace Pelzo
