#include "titles/sorrel/SorrelWheel.h"

namespace Pelzo::Games {

namespace {

constexpr float FreeGamesSummarySeconds = 0.75f;

}  // namespace

PELZO_REGISTER(SorrelWheel);
PELZO_REGISTER(SorrelWheelPowerhitActions);

void SorrelWheel::Describe(Description<SorrelWheel>& d) {
  d.Base<Wheel>().Field("freeGamesParameters", &SorrelWheel::freeGamesParameters, Required);
}

void SorrelWheel::Check(const Report& report) {
  if (dynamic_cast<SorrelWheelBonusPresentationElements*>(&Presentation())) return;
  report("Expected SorrelWheelBonusPresentationElements as the wheelBonusPresentationElements.");
}

SorrelWheelBonusPresentationElements& SorrelWheel::Elements() const {
  return dynamic_cast<SorrelWheelBonusPresentationElements&>(Presentation());
}

void SorrelWheel::WakeStep() {
  Wheel::WakeStep();
  freeGamesParameters->DataReceived += {this, &SorrelWheel::FreeGamesParameters_DataReceived};
}

/// The free games' own replies come here too, while the wheel is hidden. A reply that tells nothing of free games but
/// their limit brings the last ones again, of which none remain.
void SorrelWheel::FreeGamesParameters_DataReceived(const IFreeGamesParameters& parameters) {
  const bool isAward = Owner().IsActiveInHierarchy() && parameters.FreeGamesRemaining > 0;
  freeGamesAwarded = isAward ? parameters.FreeGamesAwarded : 0;
}

void SorrelWheel::StartPowerhitSummary() {
  Presentation().ToggleTouchDragText(false);
  SnapWheels();
  Presentation().EnableWedgeCanvas(wheelRing->Segments());
  Presentation().SnapWedgeGrow(wheelRing->Segments());
  CloseWheel();
  Run(Summarise(true));
}

Routine SorrelWheel::Summarise(bool atOnce) {
  SorrelWheelBonusPresentationElements& elements = Elements();
  if (const int games = std::exchange(freeGamesAwarded, 0); games > 0) {
    elements.SetFGAwardedValue(games);
    atOnce ? elements.SlamFreeGamesSummaryAnimation() : elements.PlayFreeGamesSummaryAnimation();
    co_await Seconds(atOnce ? 0 : FreeGamesSummarySeconds);
  } else {
    elements.ResetFreeGamesSummary();
    atOnce ? elements.SlamWinScreenSummaryAnimation() : elements.PlayWinScreenSummary();
    co_await RollUpSummary();
    co_await FadeOutBonusMusic();
  }
  FireSummaryComplete();
}

void SorrelWheel::WheelBonusPresentationElements_SummarySlammedEvent() {
  StopRoutines();
  Run(FadeOutSummaryMusic());
}

Routine SorrelWheel::FadeOutSummaryMusic() {
  co_await NextFrame();
  Run(FadeOutBonusMusic());
  co_await FadeVolume(summaryPlayback, summaryPlayback.Volume(), 0, musicAndSummaryCrossFadeTime);
  // Both fades end in this frame, and the end of the summary stops the other before it has stopped its music.
  Wheel::WheelBonusPresentationElements_SummarySlammedEvent();
}

}  // namespace Pelzo::Games
