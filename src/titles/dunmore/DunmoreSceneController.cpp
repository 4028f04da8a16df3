/*
 * Runs a roll of the dice through three delays and routes the server's messages to the forwarders.
 * PerformPlay clears the last roll and starts the first delay; RollDelayFinished starts the last
 * one, after which the play elements count as finished. Meanwhile the reply brings the cards, and
 * a roll without any is ended by SpinRefused.
 */
#include "titles/dunmore/DunmoreSceneController.h"

namespace Pelzo::Games {

PELZO_REGISTER(DunmoreSceneController);

void DunmoreSceneController::Describe(Description<DunmoreSceneController>& d) {
  d.Base<BonusSceneController>()
      .Field("dunmoreController", &DunmoreSceneController::dunmoreController, Required)
      .Field("winCycleController", &DunmoreSceneController::winCycleController, Required)
      .Field("preRollDelay", &DunmoreSceneController::preRollDelay)
      .Field("rollDelay", &DunmoreSceneController::rollDelay)
      .Field("postRollDelay", &DunmoreSceneController::postRollDelay)
      .Field("allMachineInfoForwarders", &DunmoreSceneController::allMachineInfoForwarders);
}

void DunmoreSceneController::ProcessMachineInfo(const INetworkData& message) {
  const INetworkData machineInfo = message.At("data.machineInfo");
  // The scene's forwarders get just their own node, the others the whole, as DunmorePaysForwarder
  // needs. A missing node is not forwarded.
  if (const INetworkData scene = machineInfo[sceneName]) ForwardToAll(dataForwarders, scene);
  if (machineInfo) ForwardToAll(allMachineInfoForwarders, machineInfo);
}

bool DunmoreSceneController::PerformPlay() {
  if (AwaitsCards()) return false;
  // After a refusal the player may roll again while the dice are still in the air.
  if (rolling) {
    preRollDelay.Interrupt(false);
    rollDelay.Interrupt(false);
  }
  // Lowered before the new roll begins, or the outcome of the last one would pass for its own.
  dunmoreController->DataReceived = false;
  postRollDelay.Interrupt(true);
  winCycleController->HideAllWinBoxes();
  winCycleController->StopWinCycle();
  winCycleController->ClearWins();
  rolling = true;
  preRollDelay.Perform({this, &DunmoreSceneController::PreRollDelayFinished});
  return true;
}

void DunmoreSceneController::RollDelayFinished() {
  // From here on a new roll has only the last delay to interrupt.
  rolling = false;
  postRollDelay.Perform({this, &DunmoreSceneController::InvokeAllPlayElementsFinished});
}

void DunmoreSceneController::ProcessSpin(const SpinReply& spin) {
  // A spin made in this scene counts if it has a result. One made elsewhere counts if it leads
  // here, so that the scene has its data on entry.
  const bool isForThisScene =
      spin.Scene() == sceneName ? static_cast<bool>(spin.Result()) : spin.NextScene() == sceneName;
  if (isForThisScene) ForwardToAll(dataForwarders, spin.Node());
}

void DunmoreSceneController::UpdateData(const INetworkData& message) {
  // The base goes first, so that the reply can deliver its cards. If they are still awaited after
  // that, the reply had none.
  BonusSceneController::UpdateData(message);
  if (!IsSpinCommand(message) || !AwaitsCards()) return;
  Log::Error("The reply to a roll has no \"SymbolWindow\" for the scene \"{}\".", sceneName);
  SpinRefused();
}

/// The dice land as they lay before, and the roll ends as any other does.
void DunmoreSceneController::SpinRefused() {
  if (!AwaitsCards()) return;
  winCycleController->ClearWins();
  // The flag goes up without a new window, so the controller still holds the earlier cards.
  dunmoreController->DataReceived = true;
}

}  // namespace Pelzo::Games
