#pragma once

#include "runtime/animation/Animator.h"

namespace Pelzo {

/// Holds the lobby's popups and spins back while a clip of its animator plays. The clip calls the two operations.
class SimpleAnimatedComponent : public Component {
 public:
  static void Describe(Description<SimpleAnimatedComponent>& d);

  Ref<Animator> animator;

  Event<> OnAnimationComplete;

  void AnimationStart();
  void AnimationComplete();

 protected:
  /// Lets the lobby go, as the clip's end will not come any more.
  void DisableStep() override;

 private:
  void SetHolding(bool hold);

  bool holding = false;
};

}  // namespace Pelzo
