#include "bonuses/shared/AnimationPlayer.h"

#include "runtime/Runtime.h"
#include "toolkit/animation/AnimationExtensions.h"

namespace Pelzo::Games {

PELZO_REGISTER(AnimationPlayer);
PELZO_REGISTER(AnimationResetHelper);

void AnimationPlayer::Describe(Description<AnimationPlayer>& d) {
  d.Field("animationComponent", &AnimationPlayer::animationComponent);
}

void AnimationPlayer::Play(std::string_view clipName, Callback<> callBack) {
  StopRoutines();
  currentCallBack = std::move(callBack);
  currentClip = ClipNamed(clipName);
  if (!currentClip.Play()) return;
  After(currentClip.Duration(), {this, [this, name = std::string(clipName)] { Stop(name); }});
}

void AnimationPlayer::Stop(std::string_view clipName) {
  if (!animationComponent || clipName.empty()) return;
  StopRoutines();
  animationComponent->Stop(clipName);
  if (const Playable played = std::exchange(currentClip, {})) Reset(clipName, played.Duration());
  CallBack();
}

void AnimationPlayer::Reset(std::string_view clipName, float time) {
  if (ClipNamed(clipName)) AnimationExtensions::SampleAnimationWithoutPlaying(*animationComponent, clipName, time);
}

void AnimationResetHelper::Describe(Description<AnimationResetHelper>& d) {
  d.Field("clipsToReset", &AnimationResetHelper::clipsToReset)
      .Field("resetWhenEnabled", &AnimationResetHelper::resetWhenEnabled)
      .Field("resetOnWake", &AnimationResetHelper::resetOnWake)
      .Field("resetOnStart", &AnimationResetHelper::resetOnStart);
}

void AnimationResetHelper::Reset() {
  auto* player = Owner().Find<AnimationPlayer>();
  if (!player) return;
  for (const std::string& clip : clipsToReset) player->Reset(clip, 0);
}

void AnimationResetHelper::ResetIf(bool wanted) {
  if (wanted) Reset();
}

}  // namespace Pelzo::Games
