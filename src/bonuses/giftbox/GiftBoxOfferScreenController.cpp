/*
 * Presents the offer after a scramble and carries the player's choice to the server and back.
 * StartOfferScreen rolls up the win meter, RollupComplete shows the offer with its advice, and
 * AwaitChoice listens to the buttons or, with no replays left, takes the offer after a pause.
 * Choose sends the pick, and the answer either completes the screen or asks for a new cycle, while
 * a refusal returns to waiting. The subscriptions in awaited belong to one stage at a time, so
 * each stage clears them before the next adds its own.
 */
#include "bonuses/giftbox/GiftBoxOfferScreenController.h"

#include "bonuses/giftbox/GiftBoxWinMeter.h"

namespace Pelzo::Games {

PELZO_REGISTER(GiftBoxOfferScreenController);

void GiftBoxOfferScreenController::Describe(Description<GiftBoxOfferScreenController>& d) {
  using Self = GiftBoxOfferScreenController;
  d.Field("giftBoxDataForwarder", &Self::giftBoxDataForwarder, Required)
      .Field("giftBoxController", &Self::giftBoxController, Required)
      .Field("buttonController", &Self::buttonController, Required)
      .Field("offerLabelController", &Self::offerLabelController, Required)
      .Field("ladder", &Self::ladder, Required)
      .Field("tryAgainTextObject", &Self::tryAgainTextObject)
      .Field("acceptOfferTextObject", &Self::acceptOfferTextObject)
      .Field("recommendationAnimationPlayer", &Self::recommendationAnimationPlayer, Required)
      .Field("offerToTryAgainClip", &Self::offerToTryAgainClip)
      .Field("tryAgainToOfferClip", &Self::tryAgainToOfferClip)
      .Field("offerToAcceptClip", &Self::offerToAcceptClip)
      .Field("acceptToOfferClip", &Self::acceptToOfferClip)
      .Field("offerAcceptedClip", &Self::offerAcceptedClip)
      .Field("thresholdsPerRound", &Self::thresholdsPerRound)
      .Field("flashWinMeterWithNag", &Self::flashWinMeterWithNag)
      .Field("nagWaitTime", &Self::nagWaitTime)
      .Field("nagInterval", &Self::nagInterval)
      .Field("holdFinalOfferTime", &Self::holdFinalOfferTime)
      .Field("winRollupDuration", &Self::winRollupDuration)
      .Operation("PlayOfferAccepted", &Self::PlayOfferAccepted)
      .Operation("DisableButtons", &Self::DisableButtons);
}

void GiftBoxOfferScreenController::EnableStep() {
  ladder.Reset();
  offerLabelController->SetLabel(0);
  // Both return clips are set to their end, the state in which neither piece of advice is showing
  // and the next transition can start.
  recommendationAnimationPlayer->Reset(acceptToOfferClip, ClipPlayer::End);
  recommendationAnimationPlayer->Reset(tryAgainToOfferClip, ClipPlayer::End);
  Instance<ICabinetManager>().SetUseMultiplierInWinMeter(true);
}

void GiftBoxOfferScreenController::DisableStep() {
  awaited.Clear();
  if (!App().IsQuitting()) Instance<ICabinetManager>().SetUseMultiplierInWinMeter(false);
}

// Called at the start of each scramble, before its offer may be seen. If two replays are used and
// the history holds three offers, offers 0 and 1 are shown at once and the third is left for
// RollupComplete. The smaller of the two numbers also keeps the loop inside a shorter history.
void GiftBoxOfferScreenController::ScrambleStarted() {
  shuffleSlammed = false;
  UpdateOfferValues();
  offerLabelController->Show();
  // A player who comes back has not seen the earlier offers in this visit.
  const int earlier = std::min<int>(Data().ReplaysUsed, Data().OfferHistory.size());
  for (int offer = 0; offer < earlier; ++offer) ladder.DisplayOffer(offer, true);
  ladder.DimOffers();
}

void GiftBoxOfferScreenController::UpdateOfferValues() const {
  ladder.UpdateOfferValues(Data().OfferHistory);
  offerLabelController->SetLabel(Data().ReplaysUsed);
}

// After a slam the meter is set without a rollup and the next step follows in the same call.
// Otherwise it waits for winRollupDuration.
void GiftBoxOfferScreenController::StartOfferScreen(bool slammed) {
  shuffleSlammed = slammed;
  SetWinMeter(!slammed, Data().TotalOfWins());
  if (slammed) return RollupComplete();
  After(winRollupDuration, {this, &GiftBoxOfferScreenController::RollupComplete});
}

void GiftBoxOfferScreenController::RollupComplete() {
  UpdateOfferValues();
  ladder.DisplayOffer(Data().ReplaysUsed, shuffleSlammed);
  // The advice must be settled before the transition and before AwaitChoice, since the nag picks
  // its text by it. The last offer gets no advice, as there is nothing left to choose.
  recommendsTaking = DetermineRecommendation();
  if (Data().ReplaysRemaining() > 0) PlayTransition(recommendsTaking ? offerToAcceptClip : offerToTryAgainClip);
  AwaitChoice();
}

// With thresholds of 50 and 30, an offer of 35 is not recommended at first but is after one
// replay. A round beyond the end of the list is never recommended, so the advice there is to try
// again.
bool GiftBoxOfferScreenController::DetermineRecommendation() const {
  const int round = Data().ReplaysUsed;
  return round >= 0 && round < std::ssize(thresholdsPerRound) && Data().TotalOfWins() >= thresholdsPerRound[round];
}

void GiftBoxOfferScreenController::PlayTransition(const std::string& clip) const {
  if (shuffleSlammed) return recommendationAnimationPlayer->Reset(clip, ClipPlayer::End);
  recommendationAnimationPlayer->Play(clip);
}

void GiftBoxOfferScreenController::AwaitChoice() {
  using Self = GiftBoxOfferScreenController;
  using enum GiftBoxButtonController::ButtonType;
  if (Data().ReplaysRemaining() <= 0) {
    After(holdFinalOfferTime, {this, &Self::OnTakeOfferPressed});
    return;
  }
  awaited.Add(buttonController->PressedEvent(TakeOffer), {this, &Self::OnTakeOfferPressed});
  awaited.Add(buttonController->PressedEvent(TryAgain), {this, &Self::OnTryAgainPressed});
  buttonController->EnableChoices(true);
  Run(Nag());
}

void GiftBoxOfferScreenController::OnTakeOfferPressed() {
  giftBoxController->StopFinalBoxAnimation();
  Choose("TakeOffer");
}

void GiftBoxOfferScreenController::OnTryAgainPressed() {
  ladder.DimOffers();
  Choose("TryAgain");
}

// The button handlers are dropped first, so a second press cannot send another pick. The answer's
// handlers are added before the request, so that even an immediate answer is heard.
void GiftBoxOfferScreenController::Choose(std::string_view pick) {
  using Self = GiftBoxOfferScreenController;
  awaited.Clear();
  StopNag();
  awaited.Add(giftBoxDataForwarder->ChoiceAnsweredEvent, {this, &Self::OnSpinResultReceived});
  awaited.Add(giftBoxDataForwarder->ChoiceRefusedEvent, {this, &Self::OnChoiceRefused});
  giftBoxDataForwarder->RequestNewData(pick);
}

void GiftBoxOfferScreenController::OnSpinResultReceived() {
  awaited.Clear();
  if (Data().BonusComplete) return GiftBoxOfferScreenCompleteEvent();
  // The clip leads back from the advice given for the answered offer, so this must come before the
  // new cycle, which resets shuffleSlammed and later replaces recommendsTaking.
  PlayTransition(recommendsTaking ? acceptToOfferClip : tryAgainToOfferClip);
  SetWinMeter(false, 0);
  RestartGiftBoxCycleEvent();
}

// Trying again has dimmed the offers, so the current one is shown again at once. If no replays
// remain, AwaitChoice takes the offer again after the same pause, which repeats the request.
void GiftBoxOfferScreenController::OnChoiceRefused() {
  awaited.Clear();
  ladder.DisplayOffer(Data().ReplaysUsed, true);
  AwaitChoice();
}

// The flag is set after the first wait, so StopNag knows whether there is any flashing to undo.
// Without a text the loop ends, but the buttons and the meter go on flashing until StopNag.
Routine GiftBoxOfferScreenController::Nag() {
  co_await Seconds(nagWaitTime);
  nagPlaying = true;
  if (flashWinMeterWithNag) Instance<ICabinetManager>().FlashWinMeter(true, nagInterval, 0);
  buttonController->FlashButtons(nagInterval);
  while (NagText()) {
    co_await Seconds(nagInterval);
    NagText()->SetActive(!NagText()->IsActive());
  }
}

void GiftBoxOfferScreenController::StopNag() {
  StopRoutines();
  if (!std::exchange(nagPlaying, false)) return;
  // The nag may have been stopped while its text was hidden, so the text is switched on again.
  if (NagText()) NagText()->SetActive(true);
  if (flashWinMeterWithNag) Instance<ICabinetManager>().FlashWinMeter(false, 1, 0);
  buttonController->StopFlash();
}

}  // namespace Pelzo::Games
