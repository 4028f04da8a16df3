#pragma once

#include "runtime/core/Component.h"

namespace Pelzo {

/// The controls of a video. No content has one, so there is no decoder, and nothing is shown.
class VideoPlayer : public Component {
 public:
  static void Describe(Description<VideoPlayer>& d) { d.Field("loop", &VideoPlayer::loop); }

  bool loop = false;

  void Play() { playing = IsActiveAndEnabled(); }
  bool IsPlaying() const { return playing; }

 protected:
  void DisableStep() override { playing = false; }

 private:
  bool playing = false;
};

}  // namespace Pelzo
