/*
 * Leads a wheel scene through its phases: waiting, armed, thrown and presenting. Arming opens the
 * spin button; a press stores the throw and requests a spin; the reply turns the wheel with that
 * stored throw, and the end of the summary hands the scene back. A refused spin arms the wheel
 * again, and disabling the scene returns it to waiting. The phase also decides whether a press on
 * the dash throws the wheel or slams it.
 */
#include "bonuses/wheels/WheelSceneController.h"

#include "cabinet/GameLayer.h"
#include "engine/flow/contract/GameLoadUtility.h"

namespace Pelzo::Games {

PELZO_REGISTER(WheelSceneController);

void WheelSceneController::Describe(Description<WheelSceneController>& d) {
  d.Base<BonusSceneController>()
      .Field("wheel", &WheelSceneController::wheel, Required)
      .Field("spinButton", &WheelSceneController::spinButton, Required)
      .Field("fastForwardMediaComponents", &WheelSceneController::fastForwardMediaComponents)
      .Field("PowerHitController", &WheelSceneController::powerHitController)
      .Field("activateWheelOnShowScene", &WheelSceneController::activateWheelOnShowScene);
}

void WheelSceneController::WakeStep() {
  BonusSceneController::WakeStep();
  wheel->WheelSummaryComplete += {this, &WheelSceneController::HandBack};
  spinButton->ButtonSlammedEvent += {this, &WheelSceneController::SpinButton_ButtonSlammedEvent};
  dashButton.PressedEvent += {this, &WheelSceneController::DashPressHandler};
}

void WheelSceneController::EnableStep() { wheel->ResetWheelElements(); }

void WheelSceneController::DisableStep() {
  BonusSceneController::DisableStep();
  // Arming at the end of a transition needs this phase, so without the reset a second visit to the
  // scene could find the wheel dead.
  phase = Phase::Waiting;
  whileArmed.Clear();
  dashButton.Release();
  spinButton->DeactivateSpinButton();
  wheel->ResetWheelElements();
}

void WheelSceneController::PreLoadAssets() {
  BonusSceneController::PreLoadAssets();
  wheel->PreloadAudio();
}

void WheelSceneController::ShowScene() {
  BonusSceneController::ShowScene();
  wheel->LoadAudio();
  wheel->PlayBonusMusic();
  dashButton.Take(false);
  // A recovered powerhit goes straight to presenting. That keeps the end of the transition from
  // arming the wheel, and a spin reply from starting it a second time.
  if (powerHitController && powerHitController->RecoveringFromPowerhit()) {
    AllowSlams();
    // The dash and the sounds are not the game's until it has loaded.
    GameLoadUtility::RunAfterGameLoaded(whileEnabled,
                                        {this, [this] { powerHitController->StartPowerHitPresentation(); }});
  } else if (activateWheelOnShowScene || !GameLoadUtility::GameLoaded()) {
    // The scene in which a game starts has no way in to wait for.
    ActivateWheel();
  }
}

void WheelSceneController::HideScene() {
  BonusSceneController::HideScene();
  wheel->UnloadAudio();
}

void WheelSceneController::PerformTransitionToScene(const std::string& previousScene,
                                                    DelayFinished transitionFinished) {
  // Arming is put ahead of the caller's own handler in the combined one.
  const DelayFinished activate(this, &WheelSceneController::OnTransitionInFinished);
  BonusSceneController::PerformTransitionToScene(previousScene, activate + transitionFinished);
}

void WheelSceneController::OnTransitionInFinished() {
  // ShowScene may already have armed the wheel or begun a recovery, and arming twice would add the
  // subscriptions twice. The scene may also have been hidden by now.
  if (IsShown() && phase == Phase::Waiting) ActivateWheel();
}

void WheelSceneController::ActivateWheel() {
  phase = Phase::Armed;
  // Clears the last round's throw, so that a reply which comes without a press does not spin the
  // wheel with an old one.
  wheelThrow = {};
  spinButton->ActivateSpinButton();
  wheel->PlayWheelEnterSound();
  wheel->Presentation().TouchAndDragCanAnimate = true;
  AwaitPlayer();
  dashButton.Take(true);
  whileArmed.Add(spinButton->ButtonPressEvent, {this, &WheelSceneController::SpinButton_ButtonPressEvent});
  // A hand on the wheel pauses the hint and the automatic spin, and letting go starts both again.
  whileArmed.Add(spinButton->WheelGrabbedEvent, {this, &WheelSceneController::StopAwaitingPlayer});
  whileArmed.Add(spinButton->WheelReleasedEvent, {this, &WheelSceneController::AwaitPlayer});
}

void WheelSceneController::AwaitPlayer() {
  wheel->Presentation().StartTouchAndDragTimer();
  spinButton->StartAutoSpinDelay();
}

void WheelSceneController::StopAwaitingPlayer() {
  wheel->Presentation().InterruptTouchAndDragTimer();
  spinButton->StopAutoSpinDelay();
}

void WheelSceneController::SpinButton_ButtonPressEvent(WheelThrow thrown) {
  phase = Phase::Thrown;
  wheelThrow = thrown;
  // Dropped before the spin is requested, so that a second press cannot send another one and a
  // late release cannot restart the waiting.
  whileArmed.Clear();
  dashButton.Take(false, fastForwardMediaComponents);
  wheel->Presentation().TouchAndDragCanAnimate = false;
  StopAwaitingPlayer();
  powerHitController ? powerHitController->RequestPowerhitTolerantSpin()
                     : GameLayer::LayerFunctionality().RequestSpin({});
  wheel->Presentation().PlayWheelZoom();
}

bool WheelSceneController::PerformPlay() {
  if (dashButton.IsHeld()) dashButton.Take(false);
  return true;
}

void WheelSceneController::ProcessMachineInfo(const INetworkData& message) {
  // Each forwarder gets the last spin, if there was one. With a powerhit controller, the first
  // powerhit forwarder then gets the whole message as well, and the search ends there.
  if (const SpinReply lastSpin = SpinReply::Of(message)) ForwardToAll(dataForwarders, lastSpin.Node());
  if (!powerHitController) return;
  for (const auto& forwarder : dataForwarders) {
    if (dynamic_cast<WheelBonusPowerhitDataForwarder*>(forwarder.Get())) return forwarder->ForwardData(message);
  }
}

void WheelSceneController::ProcessSpin(const SpinReply& spin) {
  BonusSceneController::ProcessSpin(spin);
  // A reply counts only for this scene, while it is shown, and while no result is being presented.
  // It need not follow a press: a wheel that is still armed spins too.
  if (spin.Scene() == sceneName && IsShown() && phase != Phase::Presenting) HandleSpinDataReceived();
}

void WheelSceneController::HandleSpinDataReceived() {
  // Repeats part of what a press does, because the reply may find the wheel still armed, with the
  // hint and the automatic spin running.
  whileArmed.Clear();
  wheel->Presentation().TouchAndDragCanAnimate = false;
  StopAwaitingPlayer();
  spinButton->StopFixedStepAfterSpin();
  wheel->SpinWheels(wheelThrow);
  spinButton->HandleServerResponseReceived();
  // Comes after the wheel has been set spinning, so that a slam has something to cut short.
  AllowSlams();
}

void WheelSceneController::SpinRefused() {
  // Matters only between a throw and its reply. The press has dropped the armed subscriptions, so
  // the wheel must be armed anew for the player to throw again.
  if (phase != Phase::Thrown) return;
  wheel->ResetWheelElements();
  dashButton.Control().ReSkinDirectControl({});
  ActivateWheel();
}

void WheelSceneController::AllowSlams() {
  phase = Phase::Presenting;
  dashButton.Take(true, fastForwardMediaComponents);
}

void WheelSceneController::DashPressHandler() {
  phase == Phase::Armed ? spinButton->OnSpinButtonPressed() : SpinButton_ButtonSlammedEvent();
}

void WheelSceneController::SpinButton_ButtonSlammedEvent() {
  // The wheel's own state, not the phase, picks what is cut short, so one button serves the spin,
  // the wedge and the summary in turn.
  switch (wheel->GetWheelSlamState()) {
    case WheelBonusSlam::SlamWheel:
      return wheel->SlamWheels();
    case WheelBonusSlam::SlamWedge:
      return wheel->SlamWedge();
    case WheelBonusSlam::SlamSummary:
      dashButton.Take(false);
      return wheel->SlamSummary();
    case WheelBonusSlam::Unavailable:
      return;
  }
}

// Lets go of the dash and clears the powerhit data before it reports the end, so that what follows
// does not meet leftovers of this bonus.
void WheelSceneController::HandBack() {
  dashButton.Release();
  if (powerHitController) powerHitController->ClearPowerhitData();
  InvokeAllPlayElementsFinished();
}

}  // namespace Pelzo::Games
