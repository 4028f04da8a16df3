#pragma once

#include "runtime/animation/Animator.h"

namespace Pelzo {

/// A component that hears of the states, of the animator beside it, that carry an `AnimatorStateHandler`.
class IAnimatorStateHandler {
 public:
  virtual ~IAnimatorStateHandler() = default;

  virtual void OnStateEnter(Animator& animator, const StateInfo& state) = 0;
  virtual void OnStateExit(Animator& animator, const StateInfo& state) = 0;
};

/// Passes its state's entry and exit on to the first `IAnimatorStateHandler` of the animated object, if there is one.
class AnimatorStateHandler : public StateBehaviour {
 public:
  void OnStateEnter(Animator& animator, const StateInfo& state) override;
  void OnStateExit(Animator& animator, const StateInfo& state) override;
};

}  // namespace Pelzo
