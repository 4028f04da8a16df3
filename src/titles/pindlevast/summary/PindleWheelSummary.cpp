/*
 * Presents the wins of a wheel spin one after another, with an intro before them and mayhem after
 * them. StartSummary gathers the outcome from the forwarders, stores the wins, and runs
 * PlaySummary as a routine. GetSummaryLength works out beforehand how long that will take, and
 * SlamSummary jumps to the end state. All of these share the stored wins, so StartSummary has to
 * come first.
 */
#include "titles/pindlevast/summary/PindleWheelSummary.h"

#include "integration/IProgressiveManager.h"
#include "runtime/base/Log.h"
#include "titles/pindlevast/wheel/PindleWheelBonusData.h"

namespace Pelzo::Games {

PELZO_REGISTER(PindleWheelSummary);
PELZO_REGISTER(DelayedSlamWheelSummary);

void PindleWheelSummary::SummaryIntro::Describe(Description<SummaryIntro>& d) {
  d.Field("type", &SummaryIntro::type)
      .Field("animation", &SummaryIntro::animation)
      .Field("clip", &SummaryIntro::clip)
      .Field("enabledObject", &SummaryIntro::enabledObject)
      .Field("disabledObjects", &SummaryIntro::disabledObjects);
}

void PindleWheelSummary::Describe(Description<PindleWheelSummary>& d) {
  using Self = PindleWheelSummary;
  d.Field("wheelForwarder", &Self::wheelForwarder, Required)
      .Field("betInfoForwarder", &Self::betInfoForwarder, Required)
      .Field("pindleWheelBonusForwarder", &Self::pindleWheelBonusForwarder, Required)
      .Field("winsForwarder", &Self::winsForwarder)
      .Field("sparkleSound", &Self::sparkleSound)
      .Field("finalSparkleSound", &Self::finalSparkleSound)
      .Field("mayhemAwardedSound", &Self::mayhemAwardedSound)
      .Field("delayBetweenWins", &Self::delayBetweenWins)
      .Field("summaryParent", &Self::summaryParent, Required)
      .Field("summaryTextAreas", &Self::summaryTextAreas)
      .Field("summaryTextAnimations", &Self::summaryTextAnimations)
      .Field("sumaryIntros", &Self::sumaryIntros)
      .Field("segmentsContainer", &Self::segmentsContainer)
      .Operation("StopSummary", &Self::StopSummary);
}

void PindleWheelSummary::EnableStep() {
  if (winsForwarder) whileEnabled.Add(winsForwarder->ForwardWins, {this, &PindleWheelSummary::WinsReceived});
  // There may be no progressive manager, and then only the forwarded wins are heard.
  if (auto* jackpots = Existing<IProgressiveManager>()) {
    whileEnabled.Add(jackpots->ProgressiveHit, {this, &PindleWheelSummary::ProgressiveHit});
  }
}

void PindleWheelSummary::WinsReceived(const WinList& spinWins) {
  for (const IWinData& win : spinWins) {
    // Wins without a level name are no progressives. A level that is won again replaces its
    // earlier amount.
    if (!win.ProgressiveLevelName.empty()) awardedProgressives[win.ProgressiveLevelName] = win.AwardValue;
  }
}

WheelOutcome PindleWheelSummary::Outcome() const {
  const ForwarderData& data = pindleWheelBonusForwarder->Data();
  return {.wheelStopValues = data.ValueOr<std::vector<std::string>>(PindleWheelBonusData::WHEEL_VALUES),
          .stop = wheelForwarder->Latest().WheelStopIndex,
          .pointerCount = data.ValueOr(PindleWheelBonusData::WHEEL_POINTERS, 1),
          .mayhemTriggered = data.ValueOr(PindleWheelBonusData::MAYHEM_TRIGGERED, false),
          .totalBet = betInfoForwarder->CurrentBetInfo().TotalWager,
          .totalWin = wheelForwarder->Latest().TotalBonusWin,
          .awardedProgressives = awardedProgressives};
}

float PindleWheelSummary::StartSummary() {
  // An earlier run must end before the wins it reads are replaced.
  presentation.Stop();
  const WheelOutcome outcome = Outcome();
  // Both the routine and the length below read this member, so it is set before either.
  wins = WheelWins(outcome);
  if (wins.Count() == 0) {
    Log::Error("Expected one to five pointers and the wheel's values, but got {} pointers and {} values.",
               outcome.pointerCount, outcome.wheelStopValues.size());
    // A caller that waits for the returned time goes on at once, and the summary's parent is not
    // switched on.
    return 0;
  }
  summaryParent->SetActive(true);
  Run(presentation, PlaySummary());
  return GetSummaryLength();
}

void PindleWheelSummary::StopSummary() {
  presentation.Stop();
  summaryParent->SetActive(false);
}

const PindleWheelSummary::SummaryIntro* PindleWheelSummary::Intro() const {
  // The result points into the configured list. A type without an entry gives null, and the
  // summary then runs without an intro.
  const auto intro = std::ranges::find(sumaryIntros, wins.Type(), &SummaryIntro::type);
  return intro == sumaryIntros.end() ? nullptr : &*intro;
}

Playable PindleWheelSummary::ArrangeLayout() const {
  const SummaryIntro* intro = Intro();
  if (!intro) return {};
  SetActive(intro->enabledObject, true);
  SetActive(intro->disabledObjects, false);
  return intro->Motion();
}

Routine PindleWheelSummary::PlaySummary() {
  const SummaryTextAnimations& figures = summaryTextAnimations;
  segmentsContainer.HideAll();
  // Clears the texts of a former run before the intro begins.
  summaryTextAreas.Show({}, 0, false);
  const Playable intro = ArrangeLayout();
  intro.Play();
  co_await Seconds(intro.Duration());

  for (int i = 0; i < wins.Count(); ++i) {
    const WheelWin win = wins.List()[i];
    if (i > 0) co_await Seconds(delayBetweenWins);
    const Playable segment = segmentsContainer.Show(wins, i);
    segment.PoseFirstFrame();
    segment.Play();

    // The first win has no text to replace, so it neither flies in nor shrinks anything.
    const float arriving = i > 0 ? std::max(segment.Duration(), figures.PlayProgressiveIn(win)) : 0;
    const float shrinking = i > 0 ? figures.PlayScaleDown(win.IsProgressive()) : 0;
    // The texts change only after the old ones have shrunk, so the switch falls between shrinking
    // and swelling.
    if (i > 0) co_await Seconds(shrinking);
    summaryTextAreas.Show(wins, i + 1, false);
    PlaySparkle(i);
    const float swelling = i > 0 ? figures.PlayScaleUp(win.IsProgressive()) : figures.PlayFirstAnimation(win);
    // The arrival began before the shrinking, whose time is therefore taken off. With an arrival
    // of 1.5 seconds, a shrinking of 0.3 and a swelling of 0.5, it waits for max(0.5, 1.2) = 1.2
    // seconds.
    co_await Seconds(std::max(swelling, arriving - shrinking));
  }
  if (!wins.HasMayhem()) co_return;

  co_await Seconds(delayBetweenWins);
  figures.PlayMayhemIn();
  if (mayhemAwardedSound) mayhemAwardedSound->PerformDelayAction();
  // Mayhem changes the texts in the same way, between shrinking and swelling, but the last
  // swelling is not waited for.
  co_await Seconds(figures.PlayScaleDown(true));
  summaryTextAreas.Show(wins, wins.Count(), true);
  figures.PlayScaleUp(true);
}

void PindleWheelSummary::PlaySparkle(int winIndex) const {
  const bool moreToCome = winIndex + 1 < wins.Count() || wins.HasMayhem();
  // Of three wins, the third has the final sound, unless mayhem follows. The final sound also
  // steps in when no ordinary one is set.
  if (const auto& sound = sparkleSound && moreToCome ? sparkleSound : finalSparkleSound) sound->PerformDelayAction();
}

float PindleWheelSummary::GetSummaryLength() const {
  // Keep this in step with the waits in PlaySummary. Three wins have two gaps between them, so a
  // delay of 0.5 adds 1 second. It needs at least one win, or the gaps would count as negative.
  float seconds = (Intro() ? Intro()->Motion().Duration() : 0) + delayBetweenWins * (wins.Count() - 1);
  for (int i = 0; i < wins.Count(); ++i) {
    // The segment and the texts of a win run side by side, so the longer one counts.
    seconds +=
        std::max(segmentsContainer.DurationOf(wins, i), summaryTextAnimations.DurationOf(wins.List()[i], i == 0));
  }
  return seconds + (wins.HasMayhem() ? delayBetweenWins + summaryTextAnimations.MayhemDuration() : 0);
}

void PindleWheelSummary::SlamSummary() {
  // The routine has to stop first, or it would go on changing the layout after the jump to the
  // end.
  presentation.Stop();
  if (wins.Count() == 0) return;
  ArrangeLayout().PoseLastFrame();
  for (int i = 0; i < wins.Count(); ++i) segmentsContainer.Show(wins, i).PoseLastFrame();
  summaryTextAreas.Show(wins, wins.Count(), true);
  summaryTextAnimations.Slam();
  // Sounds that the stopped routine had started are ended here, as it can no longer do so.
  for (const auto& sound : {sparkleSound, finalSparkleSound, mayhemAwardedSound}) {
    if (sound) sound->Cleanup();
  }
}

void DelayedSlamWheelSummary::Describe(Description<DelayedSlamWheelSummary>& d) {
  d.Field("wheelSummary", &DelayedSlamWheelSummary::wheelSummary, Required);
}

void DelayedSlamWheelSummary::Act() {
  // Starting comes first because it stores the wins and switches the parent on; slamming then
  // skips straight to the end.
  wheelSummary->StartSummary();
  wheelSummary->SlamSummary();
}

}  // namespace Pelzo::Games
