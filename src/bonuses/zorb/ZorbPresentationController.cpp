#include "bonuses/zorb/ZorbPresentationController.h"

#include "cabinet/GameLayer.h"

namespace Pelzo::Games {

PELZO_REGISTER(ZorbPresentationController);

void ZorbPresentationController::WheelTypeLogo::Describe(Description<WheelTypeLogo>& d) {
  d.Field("wheelType", &WheelTypeLogo::wheelType, Required)
      .Field("logo", &WheelTypeLogo::logo)
      .Field("introFlow", &WheelTypeLogo::introFlow);
}

void ZorbPresentationController::WheelTypeLogo::Show(bool show) const {
  if (!logo || logo->IsActive() == show) return;
  logo->SetActive(show);
  if (show) introFlow.Perform();
}

void ZorbPresentationController::Describe(Description<ZorbPresentationController>& d) {
  using Self = ZorbPresentationController;
  d.Field("spinButton", &Self::spinButton, Required)
      .Field("wheel", &Self::wheel, Required)
      .Field("winMeterController", &Self::winMeterController, Required)
      .Field("dropNumbers", &Self::dropNumbers, Required)
      .Field("segmentChaserController", &Self::segmentChaserController, Required)
      .Field("zorbForwarder", &Self::zorbForwarder, Required)
      .Field("nagController", &Self::nagController, Required)
      .Field("spinWheelsMessage", &Self::spinWheelsMessage)
      .Field("wheelTypeLogos", &Self::wheelTypeLogos)
      .Field("gameStageAnimation", &Self::gameStageAnimation)
      .Field("zoomAnimationClip", &Self::zoomAnimationClip)
      .Field("fastForwardMediaComponents", &Self::fastForwardMediaComponents);
}

void ZorbPresentationController::WakeStep() {
  spinButton->ButtonPressEvent += {this, &ZorbPresentationController::SpinButton_ButtonPressEvent};
  spinButton->ButtonRotatedEvent += {wheel.Get(), &ZorbWheel::OnWheelRotationChanged};
  wheel->RingStopped += {this, &ZorbPresentationController::OnRingStopped};
  dashButton.PressedEvent += {this, &ZorbPresentationController::OnMainPlayButtonTriggered};
}

void ZorbPresentationController::Activate() {
  Deactivate();
  ResetPresentation();
  wheel->DisplayValues(true, true);
  spinButton->ActivateSpinButton();
  if (spinWheelsMessage) spinWheelsMessage->SetActive(true);
  nagController->StartNag();
}

void ZorbPresentationController::Deactivate() {
  phase = Phase::Idle;
  dashButton.Release();
  spinButton->DeactivateSpinButton();
}

void ZorbPresentationController::ResetPresentation() {
  wheel->ResetWheelsRotation();
  wheel->ResetWheelsBrightness();
  segmentChaserController->DeactivateAllChasers();
  winMeterController->DeactivateWinMeter();
  dropNumbers->DeactivateAll();
  for (const WheelTypeLogo& logo : wheelTypeLogos) logo.Show(false);
  Zoom().PoseFirstFrame();
}

void ZorbPresentationController::OnTransitionStart() {
  spinButton->OnTransitionStart();
  nagController->PauseNag();
}

void ZorbPresentationController::OnTransitionStop() {
  spinButton->OnTransitionStop();
  nagController->StartNag();
}

void ZorbPresentationController::SpinButton_ButtonPressEvent(WheelThrow thrown) {
  phase = Phase::Thrown;
  spinButton->DeactivateSpinButton();
  dashButton.Take(false, fastForwardMediaComponents);
  HandleWheelSpin(thrown);
  GameLayer::LayerFunctionality().RequestSpin({});
}

void ZorbPresentationController::HandleWheelSpin(WheelThrow thrown) {
  nagController->StopNag();
  if (spinWheelsMessage) spinWheelsMessage->SetActive(false);
  winMeterController->ActivateWinMeter();
  for (const WheelTypeLogo& logo : wheelTypeLogos) logo.Show(logo.wheelType == zorbForwarder->Latest().WheelType);
  Zoom().Play();
  wheel->SpinWheels(thrown);
  if (AudioPlayer) AudioPlayer->PlayRingSound(ZorbRing::Inner);
}

void ZorbPresentationController::SignalDataAvailable() {
  if (!AwaitsReply()) return;
  phase = Phase::Aimed;
  wheel->SignalDataAvailable();
  dashButton.Take(true);
}

void ZorbPresentationController::OnRingStopped(ZorbRing ring) {
  segmentChaserController->MoveTo(ring);
  if (AudioPlayer) AudioPlayer->StopRingSound(ring);
  wheel->ShowWinner(ring);
  if (ring == ZorbRing::Outer) {
    dashButton.Take(false);
  } else {
    const ZorbRing next = ring == ZorbRing::Inner ? ZorbRing::Middle : ZorbRing::Outer;
    wheel->Undim(next);
    if (AudioPlayer && phase != Phase::Slammed) AudioPlayer->PlayRingSound(next);
  }
  Run(TranslatePresentation(ring));
}

Routine ZorbPresentationController::TranslatePresentation(ZorbRing ring) {
  const float pulse = dropNumbers->PlayPulseAnimation(ring);
  if (phase != Phase::Slammed) co_await Seconds(pulse);
  if (phase != Phase::Slammed) co_await Seconds(dropNumbers->PlayDropAnimation(ring, winMeterController->MeterSize()));
  if (phase != Phase::Slammed || ring == ZorbRing::Outer) winMeterController->UpdateMeterValue(ring);
  if (ring != ZorbRing::Outer) co_return;

  while (winMeterController->RollingUp()) co_await NextFrame();
  co_await Seconds(winMeterController->ResizeMeterDown());
  co_await NextFrame();
  AllPlayElementsFinished();
}

void ZorbPresentationController::OnMainPlayButtonTriggered() {
  if (phase != Phase::Aimed || !wheel->IsSpinning()) return;
  phase = Phase::Slammed;
  wheel->SnapWheels();
  Zoom().PoseLastFrame();
}

}  // namespace Pelzo::Games
