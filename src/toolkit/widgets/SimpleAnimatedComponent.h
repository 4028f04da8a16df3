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
  bool IsHolding() const { return holding; }

 protected:
  /// Stands in for the clip's end, which will not come any more: the lobby waits for it to show a popup that it held.
  void DisableStep() override;

 private:
  void SetHolding(bool hold);

  bool holding = false;
};

}  // namespace Pelzo
