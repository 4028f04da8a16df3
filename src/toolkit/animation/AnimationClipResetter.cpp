#include "toolkit/animation/AnimationClipResetter.h"

#include "runtime/core/Object.h"
#include "toolkit/animation/AnimationExtensions.h"

namespace Pelzo {

PELZO_REGISTER(AnimationClipResetter);

void AnimationClipResetter::Describe(Description<AnimationClipResetter>& d) {
  d.Field("defaultClip", &AnimationClipResetter::defaultClip)
      .Field("animationComponent", &AnimationClipResetter::animationComponent);
}

void AnimationClipResetter::EnableStep() {
  if (!animationComponent) animationComponent = Owner().Find<ClipPlayer>();
  if (!animationComponent || animationComponent->IsPlaying()) return;
  animationComponent->SetDefaultClip(defaultClip);
  AnimationExtensions::SampleAnimationWithoutPlaying(*animationComponent, defaultClip, 0);
}

}  // namespace Pelzo
