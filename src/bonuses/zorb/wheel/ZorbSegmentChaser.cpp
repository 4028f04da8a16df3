/*
 * Plays an effect with its sound for a ring, and moves it from ring to ring. The controller
 * switches all chasers off before it starts one, so a move leaves just the chosen ring lit.
 */
#include "bonuses/zorb/wheel/ZorbSegmentChaser.h"

namespace Pelzo::Games {

PELZO_REGISTER(ZorbSegmentChaser);
PELZO_REGISTER(ZorbSegmentChaserController);

void ZorbSegmentChaser::Describe(Description<ZorbSegmentChaser>& d) {
  d.Field("system", &ZorbSegmentChaser::system, Required);
}

void ZorbSegmentChaser::ActivateChaser() {
  // DisableStep switches this object off, so it has to be on again before the effect plays.
  system->Owner().SetActive(true);
  system->Play();
  PlaySound(AudioType::ChasingFlameEffect);
}

void ZorbSegmentChaser::DisableStep() {
  if (system) system->Owner().SetActive(false);
}

void ZorbSegmentChaserController::Describe(Description<ZorbSegmentChaserController>& d) {
  d.Field("chasers", &ZorbSegmentChaserController::chasers, Required);
}

// Moving to the ring that is already lit starts its effect and sound again.
void ZorbSegmentChaserController::MoveTo(ZorbRing ring) {
  DeactivateAllChasers();
  chasers[ring]->ActivateChaser();
}

void ZorbSegmentChaserController::DeactivateAllChasers() {
  for (const ZorbRing ring : ZorbRings) chasers[ring]->DeactivateChaser();
}

}  // namespace Pelzo::Games
