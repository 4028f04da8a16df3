/*
 * Runs the bonus from its intro to the light at rest. The intro ends by enabling the spin button;
 * a press starts the chase and sends the request, and the forwarder's reply sets endingPosition.
 * PlayFlow circles until that value is there, then runs the steps PlanChase has drawn. Complete
 * lights the result and raises onPresentationComplete, whether it is reached from PlayFlow or from
 * Slam. The button's state decides what a press means, so it must change together with the chase.
 */
#include "titles/torvane/gallowin/TorvaneBonusPresentation.h"

#include "engine/flow/contract/GameLoadUtility.h"

namespace Pelzo::Games {

PELZO_REGISTER(TorvaneBonusPresentation);

void TorvaneBonusPresentation::Describe(Description<TorvaneBonusPresentation>& d) {
  using Self = TorvaneBonusPresentation;
  d.Field("startingPosition", &Self::startingPosition)
      .Field("spinButton", &Self::spinButton, Required)
      .Field("dataForwarder", &Self::dataForwarder, Required)
      .Field("powerhitController", &Self::powerhitController, Required)
      .Field("speedSettings", &Self::speedSettings)
      .Field("bonusElements", &Self::bonusElements)
      .Field("BonusIntroSound", &Self::BonusIntroSound)
      .Field("BonusIntroAnimationObject", &Self::BonusIntroAnimationObject)
      .Field("BonusIntroAnimationClip", &Self::BonusIntroAnimationClip)
      .Field("IdleTextAnimationObject", &Self::IdleTextAnimationObject)
      .Field("IdleTextAnimationClip", &Self::IdleTextAnimationClip)
      .Field("IdleTextAnimationDelay", &Self::IdleTextAnimationDelay)
      .Field("DimBackgroundAnimationObject", &Self::DimBackgroundAnimationObject)
      .Field("DimBackgroundAnimationClip", &Self::DimBackgroundAnimationClip)
      .Operation("BeginBonusIntro", &Self::BeginBonusIntro)
      .Operation("StartIdleText", &Self::StartIdleText)
      .Operation("StopBonusIntroAnimation", &Self::StopBonusIntroAnimation)
      .Operation("ResetBackground", &Self::ResetBackground)
      .Operation("InvokePresentationComplete", &Self::InvokePresentationComplete);
}

void TorvaneBonusPresentation::EnableStep() {
  whileEnabled.Add(spinButton->buttonPressed, {this, &TorvaneBonusPresentation::OnSpinButtonPressed});
  whileEnabled.Add(dataForwarder->DataReceived, {this, [this](const GallowinParameters& bonus) {
                                                   // While AllowPresentation is false the prize is
                                                   // dropped, not kept for later.
                                                   if (AllowPresentation) Play(bonus.PrizeIndex);
                                                 }});
  GameLoadUtility::RunAfterGameLoaded(whileEnabled, {this, [this] {
                                                       for (auto& phase : speedSettings) phase.audio.Load();
                                                     }});
}

void TorvaneBonusPresentation::DisableStep() {
  // The routines end first, so none of them can start a sound or enable the button after the lines
  // below.
  StopRoutines();
  StopBonusIntroAnimation();
  introPlayback.Stop();
  for (auto& phase : speedSettings) phase.audio.Unload();
  if (spinButton) spinButton->SetButtonState(TorvaneButtonStates::NA);
}

void TorvaneBonusPresentation::ResetBonus() {
  StopRoutines();
  LightOnly(startingPosition);
  ResetBackground();
}

Routine TorvaneBonusPresentation::BonusIntroRoutine() {
  spinButton->SetButtonState(TorvaneButtonStates::SpinDisabled);
  Playable(BonusIntroAnimationObject.Get(), BonusIntroAnimationClip).Play();
  // The sound waits for its load in a routine of its own. The pause below counts from here, so a
  // late sound does not hold up the button.
  Run(PlayIntroSound());
  co_await Seconds(BonusIntroSound.Length());
  AwaitPlayer();
}

Routine TorvaneBonusPresentation::PlayIntroSound() {
  co_await BonusIntroSound.Ready();
  introPlayback = BonusIntroSound.Play();
}

void TorvaneBonusPresentation::StopBonusIntroAnimation() {
  if (BonusIntroAnimationObject) BonusIntroAnimationObject->Stop();
}

void TorvaneBonusPresentation::AwaitPlayer() {
  spinButton->SetButtonState(TorvaneButtonStates::SpinEnabled);
  StartIdleText();
}

void TorvaneBonusPresentation::StartIdleText() {
  // A start still pending from an earlier call is dropped, so the text is not started twice.
  idle.Stop();
  if (!IdleText()) return;
  IdleTextAnimationObject->Find(IdleTextAnimationClip->Name())->wrap = WrapMode::Loop;
  idle = After(IdleTextAnimationDelay, {this, [this] { IdleText().Play(); }});
}

void TorvaneBonusPresentation::OnSpinButtonPressed(TorvaneButtonStates state) {
  if (state == TorvaneButtonStates::SpinEnabled) {
    Dimming().Play();
    // The run must start before the request is sent: PlayWithoutStop clears endingPosition, and
    // would wipe out a prize that was already there.
    PlayWithoutStop();
    powerhitController->RequestPowerhitTolerantSpin();
  } else if (state == TorvaneButtonStates::FastForwardEnabled && chase.IsRunning()) {
    // This state is set only by Play, so a press can hurry the chase only when its end is known.
    Slam();
  }
}

void TorvaneBonusPresentation::PlayWithoutStop() {
  endingPosition.reset();
  StartChase(TorvaneButtonStates::FastForwardDisabled);
}

void TorvaneBonusPresentation::Play(int stopIndex) {
  // For a run already under way this is all PlayFlow needs: it sees the value after its current
  // step. Without such a run, StartChase begins one that goes straight to the drawn phases.
  endingPosition = stopIndex;
  StartChase(TorvaneButtonStates::FastForwardEnabled);
}

void TorvaneBonusPresentation::PlayWithoutPrize() {
  // The light still slows down through its phases, and Complete then turns every light off. A run
  // that already has its prize is left alone.
  if (AwaitsReply()) Play(-1);
}

void TorvaneBonusPresentation::StartChase(TorvaneButtonStates buttonState) {
  // The reply to a press of the visit before may come during the intro.
  intro.Stop();
  idle.Stop();
  IdleText().PoseFirstFrame();
  spinButton->SetButtonState(buttonState);
  // A second routine would move the same light twice, so a running chase goes on and only the
  // button changes.
  if (!chase.IsRunning()) Run(chase, PlayFlow());
}

Routine TorvaneBonusPresentation::PlayFlow() {
  LightOnly(startingPosition);
  const int lights = static_cast<int>(bonusElements.size());
  if (lights == 0 || speedSettings.empty()) {
    // The scene cannot be left before the reply has named the next.
    while (!endingPosition) co_await NextFrame();
    co_return Complete();
  }

  int stepsRun = 0;
  // The steps are counted because PlanChase must take them off the first phase. If the prize was
  // known from the start, the loop is skipped and the count stays 0.
  for (; !endingPosition; ++stepsRun) {
    co_await Seconds(MoveLight(speedSettings.front()));
    speedSettings.front().audio.Play();
  }
  const std::vector<int> counts =
      PlanChase(speedSettings, lights, *endingPosition % lights - startingPosition, stepsRun);
  for (std::size_t phase = 0; phase < counts.size(); ++phase) {
    for (int step = 0; step < counts[phase]; ++step) {
      speedSettings[phase].audio.Play();
      co_await Seconds(MoveLight(speedSettings[phase]));
    }
  }
  Complete();
}

float TorvaneBonusPresentation::MoveLight(const TorvaneBonusSpeedSetting& phase) {
  const auto flash = [&](FlashAnimationType type) {
    const bool exists =
        currentPosition >= 0 && currentPosition < std::ssize(bonusElements) && bonusElements[currentPosition];
    return exists ? bonusElements[currentPosition]->PlayFlashAnimation(phase.speed, type) : 0;
  };
  flash(FlashAnimationType::Out);
  // The lambda reads currentPosition anew, so the call before this line darkens the old light and
  // the one after it lights the next.
  currentPosition = FindStopIndex(currentPosition, 1);
  return flash(FlashAnimationType::In);
}

int TorvaneBonusPresentation::FindStopIndex(int startIndex, int moveCount) const {
  // The sum must not be negative, as the remainder would be too. With 12 lights, 3 moves from 11
  // give 2.
  return bonusElements.empty() ? 0 : (startIndex + moveCount) % static_cast<int>(bonusElements.size());
}

void TorvaneBonusPresentation::LightOnly(int position) {
  // The next MoveLight goes on from here, even when the position is -1 and no light is on.
  currentPosition = position;
  for (int i = 0; i < std::ssize(bonusElements); ++i) {
    if (bonusElements[i]) bonusElements[i]->LightComponent(i == position);
  }
}

void TorvaneBonusPresentation::Slam() {
  // Without this the chase would go on after Complete and report its end a second time.
  StopRoutines();
  Complete();
}

void TorvaneBonusPresentation::Complete() {
  // Slam may come before any reply, and then no light stays on.
  LightOnly(endingPosition.value_or(-1));
  spinButton->SetButtonState(TorvaneButtonStates::FastForwardDisabled);
  spinButton->SetButtonState(TorvaneButtonStates::NA);
  InvokePresentationComplete();
}

void TorvaneBonusPresentation::Rearm() {
  // Once the prize is known the run can no longer be taken back, and must play out or be slammed.
  if (!AwaitsReply()) return;
  ResetBonus();
  AwaitPlayer();
}

}  // namespace Pelzo::Games
