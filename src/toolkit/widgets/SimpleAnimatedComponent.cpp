#include "toolkit/widgets/SimpleAnimatedComponent.h"

#include "model/CasinoModel.h"

namespace Pelzo {

PELZO_REGISTER(SimpleAnimatedComponent);

void SimpleAnimatedComponent::Describe(Description<SimpleAnimatedComponent>& d) {
  d.Field("animator", &SimpleAnimatedComponent::animator)
      .Operation("AnimationStart", &SimpleAnimatedComponent::AnimationStart)
      .Operation("AnimationComplete", &SimpleAnimatedComponent::AnimationComplete);
}

void SimpleAnimatedComponent::AnimationStart() { SetHolding(true); }

void SimpleAnimatedComponent::AnimationComplete() {
  SetHolding(false);
  OnAnimationComplete();
}

void SimpleAnimatedComponent::DisableStep() {
  if (holding && !App().IsQuitting()) AnimationComplete();
}

void SimpleAnimatedComponent::SetHolding(bool hold) {
  holding = hold;
  Casino::CasinoModel::SetWaitOnAnimation(hold);
}

}  // namespace Pelzo
