#pragma once

#include "runtime/animation/ClipPlayer.h"

namespace Pelzo {

/// At every enable, puts an object that plays no clip back into the first pose of one.
class AnimationClipResetter : public Component {
 public:
  static void Describe(Description<AnimationClipResetter>& d);

  AssetRef<Clip> defaultClip;
  /// The one on the same object, unless it is set.
  Ref<ClipPlayer> animationComponent;

 protected:
  void EnableStep() override;
};

}  // namespace Pelzo
