#include "titles/torvane/gallowin/TorvaneBonusStop.h"

#include "runtime/Runtime.h"

namespace Pelzo::Games {

PELZO_REGISTER(TorvaneBonusStop);

void TorvaneBonusStop::Describe(Description<TorvaneBonusStop>& d) {
  d.Field("inAnimation", &TorvaneBonusStop::inAnimation).Field("outAnimation", &TorvaneBonusStop::outAnimation);
}

float TorvaneBonusStop::PlayFlashAnimation(float speed, FlashAnimationType type) const {
  const AssetRef<Clip>& clip = type == FlashAnimationType::In ? inAnimation : outAnimation;
  auto* player = Owner().Find<ClipPlayer>();
  const Playable flash(player, clip);
  if (!flash || speed <= 0) return 0;
  player->Find(clip->Name())->speed = speed;
  flash.Play();
  return flash.Duration() / speed;
}

void TorvaneBonusStop::LightComponent(bool lit) const {
  const Playable goingOut(Owner().Find<ClipPlayer>(), outAnimation);
  lit ? goingOut.PoseFirstFrame() : goingOut.PoseLastFrame();
}

}  // namespace Pelzo::Games
