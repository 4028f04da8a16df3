/*
 * Shows the sums of the accepted offer and then hands control back through a callback.
 * StartSummaryDisplay locks the buttons, fills in the texts and plays the opening animation. When
 * that ends, the win meter rolls up, a timer starts and fast-forward becomes available. The timer
 * and the button both lead to SummaryComplete, which undoes the temporary button state and calls
 * back.
 */
#include "bonuses/giftbox/GiftBoxSummaryScreenController.h"

#include "bonuses/giftbox/GiftBoxWinMeter.h"

namespace Pelzo::Games {

PELZO_REGISTER(GiftBoxSummaryScreenController);

void GiftBoxSummaryScreenController::Describe(Description<GiftBoxSummaryScreenController>& d) {
  using Self = GiftBoxSummaryScreenController;
  d.Field("buttonController", &Self::buttonController, Required)
      .Field("giftBoxDataForwarder", &Self::giftBoxDataForwarder, Required)
      .Field("boxAwardText", &Self::boxAwardText)
      .Field("lineBetText", &Self::lineBetText)
      .Field("currentOfferValue", &Self::currentOfferValue)
      .Field("baseGameWinText", &Self::baseGameWinText)
      .Field("totalWinText", &Self::totalWinText)
      .Field("baseGameWinObjects", &Self::baseGameWinObjects)
      .Field("summaryMusic", &Self::summaryMusic)
      .Field("summaryDisplayedSound", &Self::summaryDisplayedSound)
      .Field("summaryScreenParentObject", &Self::summaryScreenParentObject, Required)
      .Field("maxBetDimSprite", &Self::maxBetDimSprite)
      .Field("tryAgainDimSprite", &Self::tryAgainDimSprite)
      .Field("summaryScreenAnimationPlayer", &Self::summaryScreenAnimationPlayer, Required)
      .Field("offerAccepted", &Self::offerAccepted)
      .Field("totalWinFlash", &Self::totalWinFlash)
      .Field("summaryUpTime", &Self::summaryUpTime);
}

void GiftBoxSummaryScreenController::DisableStep() {
  whileSlammable.Clear();
  // The parent object may already be gone when this component is disabled.
  if (summaryScreenParentObject) summaryScreenParentObject->SetActive(false);
}

void GiftBoxSummaryScreenController::StartSummaryDisplay(Callback<> summaryComplete) {
  using enum GiftBoxButtonController::ButtonType;
  Owner().SetActive(true);
  summaryScreenParentObject->SetActive(true);
  summaryCompleteAction = std::move(summaryComplete);
  // The offer screen has the meter count in bets. The amounts here are in coins, so that is
  // switched off before the rollup.
  Instance<ICabinetManager>().SetUseMultiplierInWinMeter(false);
  buttonController->EnableChoices(false);
  // Fast-forward stays off until the opening animation has ended, so the summary cannot be slammed
  // before its timer and rollup exist.
  buttonController->Enable(FastForward, false);
  buttonController->SetSkin(TryAgain, ButtonSkinsComponent::MediaName::Disabled, maxBetDimSprite);
  UpdateSummaryInfo();
  Run(PlaySounds());
  summaryScreenAnimationPlayer->Play(offerAccepted, {this, &GiftBoxSummaryScreenController::OfferAcceptedFadedIn});
}

// A base win of 300 and an offer of 1500 give a total of 1800. With a base win of 0 the total
// equals the offer, and the objects for the base win are hidden.
void GiftBoxSummaryScreenController::UpdateSummaryInfo() const {
  const GiftBoxData& data = giftBoxDataForwarder->Data();
  WriteCoins(boxAwardText, data.TotalOfWins());
  WriteCoins(lineBetText, data.BetMultiplier);
  WriteCoins(currentOfferValue, data.CurrentOffer);
  WriteCoins(baseGameWinText, data.TotalBaseGameWin);
  WriteCoins(totalWinText, data.TotalBaseGameWin + data.CurrentOffer);
  SetActive(baseGameWinObjects, data.TotalBaseGameWin > 0);
}

Routine GiftBoxSummaryScreenController::PlaySounds() {
  // Both clips must be ready before either plays, so the sound and the music begin together. The
  // music starts silent and is faded in.
  co_await summaryMusic.Ready();
  co_await summaryDisplayedSound.Ready();
  summaryDisplayedSound.Play();
  summaryPlayback = summaryMusic.Play({.volume = 0});
  Run(FadeVolume(summaryPlayback, 0, 1, 1));
}

void GiftBoxSummaryScreenController::OfferAcceptedFadedIn() {
  using Self = GiftBoxSummaryScreenController;
  using enum GiftBoxButtonController::ButtonType;
  // This also takes the callback off the player, which would call it again at a slam.
  summaryScreenAnimationPlayer->Play(totalWinFlash);
  buttonController->Enable(FastForward, true);
  whileSlammable.Add(buttonController->PressedEvent(FastForward), {this, &Self::SlamSummaryScreen});
  // The meter receives the offer alone, without the base game's win that the total text includes.
  SetWinMeter(true, giftBoxDataForwarder->Data().CurrentOffer);
  upTime = After(summaryUpTime, {this, &Self::SummaryComplete});
}

void GiftBoxSummaryScreenController::SlamSummaryScreen() {
  // The game's music is about to come in.
  StopRoutines();
  summaryPlayback.Stop(1);
  // The meter is set to its final amount without a rollup, so a slam leaves the same number as
  // waiting would.
  SetWinMeter(false, giftBoxDataForwarder->Data().CurrentOffer);
  Instance<ICabinetManager>().StopWinRollupAnimation();
  summaryScreenAnimationPlayer->Stop(totalWinFlash);
  SummaryComplete();
}

// Stopping the timer and dropping the button's handler keeps the other way of ending from
// completing the summary a second time.
void GiftBoxSummaryScreenController::SummaryComplete() {
  using enum GiftBoxButtonController::ButtonType;
  upTime.Stop();
  whileSlammable.Clear();
  buttonController->Enable(FastForward, false);
  buttonController->SetSkin(TryAgain, ButtonSkinsComponent::MediaName::Disabled, tryAgainDimSprite);
  // The callback comes last, since the scene controller's handler releases the buttons, and their
  // state must be restored before that.
  summaryCompleteAction.Take()();
}

}  // namespace Pelzo::Games
