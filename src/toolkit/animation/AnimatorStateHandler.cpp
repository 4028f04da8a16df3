#include "toolkit/animation/AnimatorStateHandler.h"

#include "runtime/core/Object.h"

namespace Pelzo {

PELZO_REGISTER(AnimatorStateHandler);

void AnimatorStateHandler::OnStateEnter(Animator& animator, const StateInfo& state) {
  if (auto* handler = animator.Owner().Find<IAnimatorStateHandler>()) handler->OnStateEnter(animator, state);
}

void AnimatorStateHandler::OnStateExit(Animator& animator, const StateInfo& state) {
  if (auto* handler = animator.Owner().Find<IAnimatorStateHandler>()) handler->OnStateExit(animator, state);
}

}  // namespace Pelzo
