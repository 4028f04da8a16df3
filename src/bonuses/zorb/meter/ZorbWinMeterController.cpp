/*
 * Leads the win meter through a round: it is activated, updated as rings stop, and deactivated.
 * The wheel type in the latest parameters decides at each step between text built digit by digit
 * and a sum that rolls. The furthest ring shown is remembered, and only DeactivateWinMeter forgets
 * it; without that call, the earlier rings of a next round would be ignored.
 */
#include "bonuses/zorb/meter/ZorbWinMeterController.h"

namespace Pelzo::Games {

PELZO_REGISTER(ZorbWinMeterController);

void ZorbWinMeterController::Describe(Description<ZorbWinMeterController>& d) {
  using Self = ZorbWinMeterController;
  d.Field("meterBackground", &Self::meterBackground, Required)
      .Field("winMeterResize", &Self::winMeterResize)
      .Field("meterValueScaleAnimation", &Self::meterValueScaleAnimation, Required)
      .Field("rollupMeter", &Self::rollupMeter, Required)
      .Field("buildValueTextField", &Self::buildValueTextField, Required)
      .Field("winMeterGlow", &Self::winMeterGlow, Required)
      .Field("betInfoForwarder", &Self::betInfoForwarder, Required)
      .Field("zorbParametersForwarder", &Self::zorbParametersForwarder, Required);
}

std::int64_t ZorbWinMeterController::FinalMeterValue() const {
  return Parameters().WinInLineBets(betInfoForwarder->CurrentBetInfo().CreditsPerLine);
}

void ZorbWinMeterController::ActivateWinMeter() {
  meterBackground->SetActive(true);
  // Comes before the dashes are shown, because it hides them all and sets the size by which they
  // are counted.
  ResetMeterSize();
  winMeterResize.ShowDashes(Builds());
  rollupMeter->Owner().SetActive(!Builds());
  if (!Builds()) winMeterGlow->ActivateStaticOn();
}

void ZorbWinMeterController::DeactivateWinMeter() {
  reached.reset();
  rollupMeter->SetValue(0);
  rollupMeter->Owner().SetActive(false);
  buildValueTextField->SetText("");
  winMeterResize.ShowDashes(false);
  winMeterGlow->DeactivateMeterGlow();
  meterBackground->SetActive(false);
}

void ZorbWinMeterController::ResetMeterSize() {
  // The largest value of an empty ring is undefined, so until all three have values the meter
  // keeps its previous size.
  if (std::ranges::any_of(ZorbRings, [this](ZorbRing ring) { return Parameters().Values[ring].empty(); })) return;
  winMeterResize.Reset(MeterResizeAnimations::SizeFor(MeterResizeAnimations::LargestValue(Parameters())));
}

void ZorbWinMeterController::UpdateMeterValue(ZorbRing ring) {
  // An empty optional is less than any ring, so the first update passes. The same ring may come
  // again, and is then shown and animated anew.
  if (reached > ring) return;
  reached = ring;
  Builds() ? BuildTo(ring) : RollTo(ring);
  meterValueScaleAnimation->Play();
}

std::int64_t ZorbWinMeterController::ValueUpTo(ZorbRing ring) const {
  if (ring == ZorbRing::Outer) return FinalMeterValue();
  const std::int64_t middle = ring == ZorbRing::Middle ? Parameters().Winning(ring).value : 0;
  // With 4 on the inner ring and 7 on the middle one, this is 4 + 70 = 74 for a number that is
  // built and 4 + 7 = 11 for a sum. At the inner ring the middle counts as 0.
  return Parameters().Winning(ZorbRing::Inner).value + (Builds() ? 10 : 1) * middle;
}

void ZorbWinMeterController::BuildTo(ZorbRing ring) {
  PlaySound(AudioType::BuildMeterScaleUp);
  // The outer ring completes the number, so it clears all dashes instead of just its own.
  ring == ZorbRing::Outer ? winMeterResize.ShowDashes(false) : winMeterResize.HideDashOf(ring);
  buildValueTextField->SetText(std::to_string(ValueUpTo(ring)));
  winMeterGlow->ActivateStage(ring);
}

void ZorbWinMeterController::RollTo(ZorbRing ring) {
  rollupMeter->ChangeValue(ValueUpTo(ring));
  rollupMeter->RollupToChangedValue();
  PlaySound(Parameters().Winning(ring).Multiplies() ? AudioType::MeterPulse : AudioType::MeterRollup);
}

void ZorbWinMeterController::FrameStep() {
  // Stores the present state and yields that of the last frame, so the fade below starts once, in
  // the frame where a roll is first seen to have ended.
  const bool wasRolling = std::exchange(rollingUpLastFrame, RollingUp());
  if (!wasRolling || RollingUp() || !AudioPlayer) return;
  // RollTo starts one or the other depending on the segment, and which one is not remembered, so
  // both are faded.
  for (const AudioType sound : {AudioType::MeterRollup, AudioType::MeterPulse}) AudioPlayer->FadeAudio(sound, 0.5f, 0);
}

}  // namespace Pelzo::Games
