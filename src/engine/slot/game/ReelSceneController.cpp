/*
 * Runs one spin of a scene from the pre-spin flow to the report that it has been presented, and
 * feeds the server's messages to the scene's reels and forwarders. The phase records how far the
 * play is, while the reply with the stops may arrive at any moment before the reels land. A play
 * ends in ReelController_AllReelsStopped, either because the reels landed or because CancelPlay
 * gave it up after an error or a reply without stops. Both ways go through the post-spin flow, so
 * whoever waits for the play's end hears of it in either case.
 */
#include "engine/slot/game/ReelSceneController.h"

#include "engine/flow/forwarders/WinsForwarder.h"
#include "engine/slot/game/GameController.h"
#include "host/network/messages/ServerCommands.h"
#include "integration/ICabinetManager.h"
#include "runtime/base/Relay.h"

namespace Pelzo::Games {

PELZO_REGISTER(ReelSceneController);

void ReelSceneController::Describe(Description<ReelSceneController>& d) {
  d.Base<SceneControllerBase>()
      .Field("reelController", &ReelSceneController::reelController, Required)
      .Field("paylineContainer", &ReelSceneController::paylineContainer)
      .Field("winCycleController", &ReelSceneController::winCycleController)
      .Field("symbolAnimationControllerComponent", &ReelSceneController::symbolAnimationController)
      .Field("preSpinDelay", &ReelSceneController::preSpinDelay)
      .Field("postSpinDelay", &ReelSceneController::postSpinDelay)
      .Field("winCycleDelay", &ReelSceneController::winCycleDelay)
      .Field("sceneCamera", &ReelSceneController::sceneCamera)
      .Field("commandDataForwarderComponents", &ReelSceneController::commandDataForwarders)
      .Field("powerhitDataForwarder", &ReelSceneController::powerhitDataForwarder)
      .Field("reelStripCopySceneName", &ReelSceneController::reelStripCopySceneName)
      .Field("useDataForwardingManager", &ReelSceneController::useDataForwardingManager);
}

void ReelSceneController::Check(const Report& report) {
  if (!Owner().FindInChildren<GameController>() && !Owner().FindInChildren<TransitionController>()) return;
  report("Hiding this scene would switch off the game's controllers. Move them to an object beside or above it.");
}

void ReelSceneController::WakeStep() {
  // Every scene is active while the game loads, and the lobby is still in sight then.
  if (sceneCamera) sceneCamera->SetEnabled(false);
  Instance<ICabinetManager>().SlamSpinEvent += {this, &ReelSceneController::Slam};
  reelController->Reels().ReelStopped += Relay(this, PlayElementFinished);
  if (!winCycleController) return;
  winCycleController->WinDisplayed += Relay(this, WinDisplayed);
  winCycleController->WinCycleFinished += Relay(this, WinCycleFinished);
}

void ReelSceneController::ShowScene() {
  SceneControllerBase::ShowScene();
  Owner().SetActive(true);
  if (sceneCamera) sceneCamera->SetEnabled(true);
  RegisterSymbolAnimationController(true);
}

void ReelSceneController::HideScene() {
  SceneControllerBase::HideScene();
  // They must not be there still when a later bonus brings the scene back.
  if (paylineContainer) paylineContainer->HideAllPaylines(true);
  if (sceneCamera) sceneCamera->SetEnabled(false);
  // Comes last, so that the paylines and the camera are dealt with while the object is still
  // active.
  Owner().SetActive(false);
}

void ReelSceneController::UpdateData(const INetworkData& message) {
  if (IsMachineInfo(message)) ProcessMachineInfo(message);
  if (IsSpinCommand(message)) ProcessSpin(SpinReply::Of(message));
}

void ReelSceneController::ProcessMachineInfo(const INetworkData& message) {
  ProcessSceneInfo(message.At("data.machineInfo")[sceneName], SpinReply::Of(message));
  ProcessCommandData(message);
  if (powerhitDataForwarder) powerhitDataForwarder->UpdateData(message);
}

void ReelSceneController::ProcessSceneInfo(const INetworkData& scene, const SpinReply& lastSpin) {
  // Unsound info is logged, yet the scene still counts as processed below, so it does not keep the
  // whole game from loading.
  if (!reelController->ProcessSceneInfo(scene["Reels"], scene["Paylines"], ColdStops(lastSpin))) {
    Log::Error("The machine's info lacks sound strips, rows or paylines for the scene \"{}\".", sceneName);
  }
  if (scene) ForwardToAll(dataForwarders, scene);
  ProcessLastSpin(lastSpin);
  sceneInfoProcessed = true;
  FinishLoadingIfDue();
}

// For a last spin played in a scene A that led to B, A takes the spin's own stops, and so does a
// scene that lists A in reelStripCopySceneName. B takes those of the machine state if that state
// names B. Other scenes get none, and their reels keep earlier saved stops or rest at random ones.
std::optional<std::vector<int>> ReelSceneController::ColdStops(const SpinReply& lastSpin) const {
  const std::string playedIn = lastSpin.Scene();
  if (playedIn == sceneName || std::ranges::count(reelStripCopySceneName, playedIn) > 0) return lastSpin.ReelStops();
  return lastSpin.MachineState().Scene() == sceneName ? lastSpin.MachineState().ReelStops() : std::nullopt;
}

void ReelSceneController::ProcessCommandData(const INetworkData& message) {
  if (const INetworkData data = message["data"]) ForwardToAll(commandDataForwarders, data);
}

void ReelSceneController::ProcessLastSpin(const SpinReply& lastSpin) {
  if (lastSpin) ForwardToAll(dataForwarders, lastSpin.Node());
}

void ReelSceneController::AllDataForwarded(const std::string& command) {
  if (command != ServerCommands::GetMachineInfo) return;
  sceneInfoForwarded = true;
  FinishLoadingIfDue();
}

/// The manager may hear the message before this scene does, or after it.
void ReelSceneController::FinishLoadingIfDue() {
  // A later info brings this call again; SceneRegistry listens to the first report only.
  if (sceneInfoProcessed && (sceneInfoForwarded || !useDataForwardingManager)) InvokeFinishedLoading();
}

bool ReelSceneController::PerformPlay() {
  if (IsPlaying()) return false;
  PrepareSpin();
  phase = Phase::PreSpin;
  // After a refusal the dash is the player's at once. The rest of that play's flow would enable it in mid-spin.
  if (std::exchange(isEndingRefused, false)) postSpinDelay.Interrupt(true);
  reelController->Reels().AllReelsStopped.AddOnce({this, &ReelSceneController::ReelsStoppedHandler});
  preSpinDelay.Perform({this, [this] {
                          // CancelPlay may have set the phase to Resting in the meantime, and then
                          // the reels must not start.
                          if (phase != Phase::PreSpin) return;
                          // Set before the reels start, since ReelsStoppedHandler ignores a stop
                          // in any other phase.
                          phase = Phase::Spinning;
                          PreSpinDelayFinished();
                        }});
  return true;
}

void ReelSceneController::PrepareSpin() {
  StopShowingWins();
  if (winCycleController) winCycleController->ClearWins();
  RegisterSymbolAnimationController(false);
  reelController->Reels().PrepareSpin();
}

void ReelSceneController::ProcessSpin(const SpinReply& spin) {
  // Taken before the reply is handled, to compare with afterwards: a play that awaited stops and
  // still does got none, and has nothing to land on. A scene at rest, or one that has its stops
  // already, is left alone whatever the reply lacks.
  const bool awaited = AwaitsStops();
  // A spin played here that also leads back here takes this way alone, so its data is forwarded
  // once.
  if (spin.Scene() == sceneName) {
    ProcessResult(spin);
  } else if (spin.NextScene() == sceneName) {
    ProcessLastSpin(spin);
  }
  if (!awaited || !AwaitsStops()) return;
  Log::Error("The reply to a spin has no stops for the reels of the scene \"{}\".", sceneName);
  CancelPlay();
}

void ReelSceneController::ProcessResult(const SpinReply& result) {
  if (result.Result()) reelController->ProcessSpinResult(result.Result());
  ForwardToAll(dataForwarders, result.Node());
}

void ReelSceneController::ProcessError(const INetworkData& errorData) {
  // Scenes hear errors even when hidden. One at rest only has its reels' CancelSpin called, as
  // wasPlaying is false there.
  if (IsSpinCommand(errorData)) CancelPlay();
}

/// The reels rest where they were, and the play ends as any other does.
void ReelSceneController::CancelPlay() {
  if (phase == Phase::PreSpin) preSpinDelay.Interrupt(false);
  // The post-spin flow may begin the next play, so it waits until the last reel has been dealt with.
  const bool wasPlaying = std::exchange(phase, Phase::Resting) != Phase::Resting;
  if (wasPlaying) ForgetWins();
  // The phase is Resting by now, so if this makes the reels report a stop, ReelsStoppedHandler
  // ignores it and the post-spin flow is begun only once, below.
  reelController->CancelSpin();
  // Set before the flow begins, because the flow may end within that call and clears the flag.
  isEndingRefused |= wasPlaying;
  if (wasPlaying) ReelController_AllReelsStopped();
}

void ReelSceneController::ForgetWins() {
  for (WinsForwarder* forwarder : Owner().FindAllInChildren<WinsForwarder>()) forwarder->ForwardNoWins();
  if (winCycleController) winCycleController->ClearWins();
}

void ReelSceneController::ReelsStoppedHandler() {
  if (phase != Phase::Spinning) return;
  phase = Phase::Resting;
  ReelController_AllReelsStopped();
}

void ReelSceneController::ReelController_AllReelsStopped() {
  // Gives the animations back the window that PrepareSpin took, also after a cancelled play.
  RegisterSymbolAnimationController(true);
  postSpinDelay.Perform({this, [this] {
                           isEndingRefused = false;
                           // Auto-play may have begun the next spin, whose feature must not start before it lands.
                           if (phase != Phase::Resting) return InvokeAllPlayElementsFinished();
                           PostSpinDelayFinished();
                         }});
}

bool ReelSceneController::RegisterSymbolAnimationController(bool registering) {
  if (!symbolAnimationController) return false;
  if (registering) {
    symbolAnimationController->SetSymbolWindow(reelController->Reels().DisplayingSymbols());
  } else {
    symbolAnimationController->StopAnimations(true);
  }
  return true;
}

void ReelSceneController::StopShowingWins() {
  // This is the same flow that BetweenRequestsDelay hands out, so a new play or the hiding of wins
  // also interrupts the wait between requests.
  winCycleDelay.Interrupt(true);
  if (paylineContainer) paylineContainer->HideAllPaylines(true);
  if (winCycleController) winCycleController->StopWinCycle();
}

// Unlike PrepareSpin, this does not call ClearWins, as RestartWinCycle may be asked to show the
// wins again.
bool ReelSceneController::HideEligibleWins() {
  StopShowingWins();
  if (symbolAnimationController) symbolAnimationController->StopAnimations(false);
  return true;
}

bool ReelSceneController::ShowEligibleWins() {
  // During a play the lines would belong to the spin before.
  if (IsPlaying()) return false;
  if (paylineContainer) paylineContainer->ShowAllPaylines();
  return true;
}

void ReelSceneController::RestartWinCycle() {
  if (winCycleController && !IsPlaying()) winCycleController->StartWinCycle();
}

}  // namespace Pelzo::Games
