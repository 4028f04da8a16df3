/*
 * Plays one clip at a time on the animator and tells the caller how long it lasts, so that the
 * caller can time the next. Without an animator or the clip it does nothing and gives 0.
 */
#include "bonuses/badges/BigActionJackpotBetUpMessage.h"

namespace Pelzo::Games {

PELZO_REGISTER(BigActionJackpotBetUpMessage);

void BigActionJackpotBetUpMessage::Describe(Description<BigActionJackpotBetUpMessage>& d) {
  using Self = BigActionJackpotBetUpMessage;
  d.Field("animator", &Self::animator)
      .Field("introClip", &Self::introClip)
      .Field("loopClip", &Self::loopClip)
      .Field("outroClip", &Self::outroClip);
}

float BigActionJackpotBetUpMessage::SetState(BetUpAnimationStates state) {
  using enum BetUpAnimationStates;
  const AssetRef<Clip>& clip = state == Play ? introClip : state == Loop ? loopClip : outroClip;
  if (!animator || !clip) return 0;
  // Hide turns the animator off, so it has to be turned on before it can play.
  animator->SetEnabled(true);
  animator->Play(clip->Name());
  return clip->Length();
}

void BigActionJackpotBetUpMessage::Hide() {
  if (!animator) return;
  animator->SetEnabled(false);
  // Time 0 of the intro is the pose from which the next SetState begins.
  if (introClip) animator->Pose(introClip->Name(), 0);
}

}  // namespace Pelzo::Games
