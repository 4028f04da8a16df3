/*
 * Runs the daily bonus wheel as a small state machine over its animator. ComponentShown makes it
 * ready, and a click or the timer begins a spin through Begin, which raises StartEvent. The
 * landing needs both a wedge from StopAt and, unless fast-forwarding, enough revolutions. These
 * come in either order, so StopAt and the clips' operations all end in TriggerWheelStop, which
 * acts once both are there.
 */
#include "casino/bonus/daily/DailyBonusWheel.h"

#include "runtime/animation/Animator.h"

namespace Pelzo::Casino {

PELZO_REGISTER(DailyBonusWheel);
PELZO_REGISTER(Wedge);
PELZO_REGISTER(DailyBonusBackground);

void DailyBonusWheel::Describe(Description<DailyBonusWheel>& d) {
  using Self = DailyBonusWheel;
  d.Base<AnimatedComponent>()
      .Field("SpinButton", &Self::SpinButton, Required)
      .Field("FFButton", &Self::FFButton)
      .Field("RegularWheelWedgeFields", &Self::RegularWheelWedgeFields)
      .Field("PresentationWheelWedgeFields", &Self::PresentationWheelWedgeFields)
      .Field("NumberOfRevolutionsBeforeStop", &Self::NumberOfRevolutionsBeforeStop)
      .Field("AutoTriggerDelay", &Self::AutoTriggerDelay)
      .Field("BlackWheelWedgeDefaultMaxWidth", &Self::BlackWheelWedgeDefaultMaxWidth)
      .Field("BlackWheelWedgeSingleDigitMaxWidth", &Self::BlackWheelWedgeSingleDigitMaxWidth)
      .Operation("StartAnimationComplete", &Self::TriggerWheelStop)
      .Operation("SpinAnimationComplete", &Self::SpinAnimationComplete)
      .Operation("TriggerResultScreen", &Self::TriggerResultScreen);
}

std::string DailyBonusWheel::FormatWedgeValue(std::int64_t number) {
  // The largest unit that fits wins: 2500 is below 1 in B and M but 2.5 in K, so it gives "2.5K".
  // The format keeps up to seven significant digits and drops trailing zeros. Numbers below 1000,
  // also 0 and negative ones, stay plain.
  for (const auto& [unit, letter] : {std::pair{1e9, 'B'}, {1e6, 'M'}, {1e3, 'K'}}) {
    if (const double units = static_cast<double>(number) / unit; units >= 1)
      return fmt::format("{:.7g}{}", units, letter);
  }
  return std::to_string(number);
}

void DailyBonusWheel::UpdateWheelWdges(const std::vector<std::int64_t>& amounts) {
  if (amounts.size() != RegularWheelWedgeFields.size() || amounts.size() != PresentationWheelWedgeFields.size()) return;
  for (std::size_t i = 0; i < amounts.size(); ++i) {
    const std::string text = FormatWedgeValue(amounts[i]);
    // Counts characters with the unit letter: "5K" has two and takes the second height, "2.5K" has
    // four and takes the default.
    const float lastHeight = text.size() > 2 ? BlackWheelWedgeDefaultMaxWidth : BlackWheelWedgeSingleDigitMaxWidth;
    for (const auto& field : {PresentationWheelWedgeFields[i], RegularWheelWedgeFields[i]}) {
      if (i + 1 == amounts.size()) field->MaxHeight = lastHeight;
      field->SetText(text);
    }
  }
}

void DailyBonusWheel::StopAt(int wedge) {
  winIndex = wedge;
  TriggerWheelStop();
}

void DailyBonusWheel::PreventAutoTrigger() {
  // The flag keeps later showings from starting the wait, and the Stop ends one that already runs.
  ShouldAutoTrigger = false;
  AutoTriggerDelayRoutine.Stop();
}

void DailyBonusWheel::ComponentShowing() {
  SpinButton->Enable();
  AnimatedComponent::ComponentShowing();
}

void DailyBonusWheel::ComponentShown() {
  phase = Phase::Ready;
  // A wedge given before this point is dropped, so StopAt must follow the showing.
  winIndex.reset();
  revolutions = 0;
  // Landings count from 1, so 0 keeps the next loop from leaving for the last showing's wedge.
  ComponentAnimator->SetInteger("end_clip", 0);
  if (ShouldAutoTrigger) Run(AutoTriggerDelayRoutine, SpinByItself());
  AnimatedComponent::ComponentShown();
}

// A spin that began now would take the animator away from the clip that ends the hide.
void DailyBonusWheel::ComponentHiding() {
  phase = Phase::Asleep;
  AnimatedComponent::ComponentHiding();
}

void DailyBonusWheel::StartStep() {
  AnimatedComponent::StartStep();
  SpinButton->ClickEvent += {this, [this] { Begin(Phase::Spinning); }};
  if (FFButton) FFButton->ClickEvent += {this, [this] { Begin(Phase::FastForwarding); }};
}

void DailyBonusWheel::Begin(Phase how) {
  // The first of the two buttons and the timer wins. The others find the phase changed, so the
  // timer may run out harmlessly during a spin.
  if (phase != Phase::Ready) return;
  phase = how;
  SpinButton->Disable();
  // Fast-forwarding plays nothing yet, as its clip depends on the wedge.
  if (how == Phase::Spinning) ComponentAnimator->Play("Start");
  // Raised last, so that a listener may call StopAt at once and find the phase set.
  StartEvent();
}

Routine DailyBonusWheel::SpinByItself() {
  co_await Seconds(AutoTriggerDelay);
  Begin(Phase::Spinning);
}

void DailyBonusWheel::SpinAnimationComplete() {
  ++revolutions;
  TriggerWheelStop();
}

void DailyBonusWheel::TriggerWheelStop() {
  // Kept in a variable because the phase changes before the choice of landing. Phase Landing also
  // makes any later call return early.
  const bool hasTurned = phase == Phase::Spinning && revolutions >= NumberOfRevolutionsBeforeStop;
  if (!winIndex || !(hasTurned || phase == Phase::FastForwarding)) return;
  phase = Phase::Landing;

  // No clip lands on a wedge that the wheel lacks, and the coins must be collected all the same.
  if (*winIndex < 0 || *winIndex >= std::ssize(RegularWheelWedgeFields)) return TriggerResultScreen();
  // Wedge 3 sets "end_clip" to 4 after a full spin, or plays "Ffwd_04" when fast-forwarding.
  if (hasTurned) return ComponentAnimator->SetInteger("end_clip", *winIndex + 1);
  ComponentAnimator->Play(fmt::format("Ffwd_{:02}", *winIndex + 1));
}

void DailyBonusBackground::Describe(Description<DailyBonusBackground>& d) {
  d.Base<AnimatedComponent>().Field("LoadingSpinner", &DailyBonusBackground::LoadingSpinner);
}

}  // namespace Pelzo::Casino
