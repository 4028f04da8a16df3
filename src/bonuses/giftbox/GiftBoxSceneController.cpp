/*
 * Leads the bonus from its first scramble to its summary by joining the other controllers through
 * their events. Showing the scene starts the music and the first cycle. The end of a scramble
 * opens the offer screen, whose events either restart the cycle or bring up the summary. When the
 * summary calls back, the buttons are released and the play elements are reported as finished.
 */
#include "bonuses/giftbox/GiftBoxSceneController.h"

#include "integration/ICabinetManager.h"

namespace Pelzo::Games {

PELZO_REGISTER(GiftBoxSceneController);

void GiftBoxSceneController::Describe(Description<GiftBoxSceneController>& d) {
  using Self = GiftBoxSceneController;
  d.Base<BonusSceneController>()
      .Field("giftBoxController", &Self::giftBoxController, Required)
      .Field("offerScreenController", &Self::offerScreenController, Required)
      .Field("summaryScreenController", &Self::summaryScreenController, Required)
      .Field("buttonController", &Self::buttonController, Required)
      .Field("bonusMusicClip", &Self::bonusMusicClip)
      .Operation("StartBonus", &Self::StartBonus);
}

void GiftBoxSceneController::WakeStep() {
  using Self = GiftBoxSceneController;
  BonusSceneController::WakeStep();
  giftBoxController->GiftBoxScrambleComplete +=
      {offerScreenController.Get(), &GiftBoxOfferScreenController::StartOfferScreen};
  offerScreenController->RestartGiftBoxCycleEvent += {this, &Self::RestartGiftBoxCycle};
  offerScreenController->GiftBoxOfferScreenCompleteEvent += {this, &Self::OnOfferScreenComplete};
}

void GiftBoxSceneController::ShowScene() {
  BonusSceneController::ShowScene();
  Instance<ICabinetManager>().ClearWinMeter();
  StartBonus();
}

void GiftBoxSceneController::HideScene() {
  playing = false;
  bonusMusic.Stop();
  BonusSceneController::HideScene();
}

void GiftBoxSceneController::StartBonus() {
  playing = true;
  // Music that is already playing is left alone, so another call to StartBonus does not begin it
  // again.
  if (!bonusMusic.IsPlaying()) Run(musicChange, PlayBonusMusic());
  buttonController->TakeControl();
  RestartGiftBoxCycle();
}

Routine GiftBoxSceneController::PlayBonusMusic() {
  co_await bonusMusicClip.Ready();
  bonusMusic = bonusMusicClip.Play({.loop = true});
}

Routine GiftBoxSceneController::FadeBonusMusicOut() {
  // The fade runs as a routine of its own, and the playback is stopped two seconds after it began.
  Run(FadeVolume(bonusMusic, 1, 0, 1));
  co_await Seconds(2);
  bonusMusic.Stop();
}

void GiftBoxSceneController::RestartGiftBoxCycle() {
  // The object is switched on first, because the boxes' reset clip is played only while their
  // controller is active. The offer screen then forgets the last slam and shows the earlier
  // offers.
  giftBoxController->Owner().SetActive(true);
  giftBoxController->StartScramble();
  offerScreenController->ScrambleStarted();
}

void GiftBoxSceneController::OnOfferScreenComplete() {
  summaryScreenController->StartSummaryDisplay({this, &GiftBoxSceneController::OnSummaryComplete});
  Run(musicChange, FadeBonusMusicOut());
}

void GiftBoxSceneController::OnSummaryComplete() {
  // The flag falls before the finish is announced, so a listener that asks IsPlaying is told that
  // the bonus is over.
  playing = false;
  buttonController->Release();
  InvokeAllPlayElementsFinished();
}

}  // namespace Pelzo::Games
