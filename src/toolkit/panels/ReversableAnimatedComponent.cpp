#include "toolkit/panels/ReversableAnimatedComponent.h"

#include "runtime/Runtime.h"

namespace Pelzo {

PELZO_REGISTER(ReversableAnimatedComponent);

void ReversableAnimatedComponent::Describe(Description<ReversableAnimatedComponent>& d) {
  d.Base<AnimatedComponent>().Operation(InitEvent, &ReversableAnimatedComponent::AnimationInit);
}

void ReversableAnimatedComponent::Show(bool autoClose) {
  AdvanceByFrame();
  AnimatedComponent::Show(autoClose);
}

void ReversableAnimatedComponent::Hide() {
  AdvanceByFrame();
  AnimatedComponent::Hide();
}

void ReversableAnimatedComponent::AnimationInit() {
  if (!HasDirection() || ComponentAnimator->GetFloat(DirectionParameter) >= 0) return;
  ComponentAnimator->SetFloat(DirectionParameter, 1);
  ComponentAnimator->speed = 0;
  if (ComponentAnimator->IsIn(ShowAnimation)) {
    Arrive(ComponentState::Hidden);
  } else if (ComponentAnimator->IsIn(HideAnimation)) {
    Arrive(ComponentState::Shown);
  }
}

OpenAnalytic* ReversableAnimatedComponent::GetOpenAnalytic() const {
  return HasDirection() ? AnimatedComponent::GetOpenAnalytic() : nullptr;
}

CloseAnalytic* ReversableAnimatedComponent::GetCloseAnalytic() const {
  return HasDirection() ? AnimatedComponent::GetCloseAnalytic() : nullptr;
}

void ReversableAnimatedComponent::PlayAnimation(Animation animation) {
  if (HasDirection()) {
    ComponentAnimator->speed = 1;
    ComponentAnimator->SetFloat(DirectionParameter, 1);
  }
  AnimatedComponent::PlayAnimation(animation);
}

void ReversableAnimatedComponent::AnimateShow(ComponentState from) {
  Animate(Animation::Show, from == ComponentState::Hiding);
}

void ReversableAnimatedComponent::AnimateHide(ComponentState from) {
  Animate(Animation::Hide, from == ComponentState::Showing);
}

void ReversableAnimatedComponent::WakeStep() {
  if (!HasDirection()) return;
  for (const auto& [name, state] : ComponentAnimator->Machine()->states) {
    if (!state.clip || state.clip->Name() == IdleAnimation || state.clip->Calls(InitEvent)) continue;
    // Plain panels may share the clip, and have no such operation.
    state.clip->AddEvent({.time = 0, .operation = InitEvent, .optional = true});
  }
  AnimatedComponent::WakeStep();
}

bool ReversableAnimatedComponent::HasDirection() const {
  return ComponentAnimator && ComponentAnimator->HasParameter(DirectionParameter);
}

void ReversableAnimatedComponent::Animate(Animation animation, bool turningBack) {
  const bool isUnderWay = ComponentAnimator->IsIn(ShowAnimation) || ComponentAnimator->IsIn(HideAnimation);
  if (turningBack && isUnderWay && HasDirection()) {
    ComponentAnimator->SetFloat(DirectionParameter, -ComponentAnimator->GetFloat(DirectionParameter));
  } else {
    PlayAnimation(animation);
  }
  AdvanceByFrame();
}

void ReversableAnimatedComponent::AdvanceByFrame() {
  if (ComponentAnimator) ComponentAnimator->Advance(Time().Delta());
}

}  // namespace Pelzo
