#pragma once

#include "engine/flow/data/SpinReply.h"
#include "engine/flow/forwarders/PowerhitDataForwarder.h"
#include "engine/slot/game/ReelController.h"
#include "engine/slot/game/SceneControllerBase.h"
#include "engine/slot/wins/IPaylineContainer.h"
#include "engine/slot/wins/ISymbolAnimationController.h"
#include "engine/slot/wins/IWinCycleController.h"
#include "runtime/content/IChecked.h"
#include "runtime/drawing/Camera.h"

namespace Pelzo::Games {

/// A scene whose play is a spin: the pre-spin flow, the reels, the post-spin flow, and the win cycle until the next.
/// The reply may come at any moment of the first two. Hiding the scene deactivates this object with all below it.
class ReelSceneController : public SceneControllerBase, public IAllDataForwardedListener, public IChecked {
 public:
  static void Describe(Description<ReelSceneController>& d);

  bool PerformPlay() override;
  bool IsPlaying() const override { return phase != Phase::Resting || reelController->IsSpinning(); }
  bool Slam() override { return reelController->Slam(); }
  DelayObject BetweenRequestsDelay() const override { return winCycleDelay; }
  bool HideEligibleWins() override;
  bool ShowEligibleWins() override;
  void RestartWinCycle() override;
  void ShowScene() override;
  void HideScene() override;

  void UpdateData(const INetworkData& message) override;
  void AllDataForwarded(const std::string& command) override;
  void Check(const Report& report) override;

 protected:
  void WakeStep() override;

  // The machine's info.
  virtual void ProcessMachineInfo(const INetworkData& message);
  virtual void ProcessSceneInfo(const INetworkData& scene, const SpinReply& lastSpin);
  virtual void ProcessCommandData(const INetworkData& message);
  /// Also for a spin of another scene that leads to this one.
  virtual void ProcessLastSpin(const SpinReply& lastSpin);

  // A play, in order.
  virtual void PrepareSpin();
  virtual void PreSpinDelayFinished() { reelController->Spin(); }
  virtual void ProcessResult(const SpinReply& result);
  virtual void ReelController_AllReelsStopped();
  virtual void PostSpinDelayFinished() { InvokeAllPlayElementsFinished(); }

  void ProcessError(const INetworkData& errorData) override;
  /// Hands the symbols' animations the window, or takes it away from them.
  virtual bool RegisterSymbolAnimationController(bool registering);

  Ref<ReelController> reelController;

 private:
  /// Of a play, up to the post-spin flow.
  enum class Phase { Resting, PreSpin, Spinning };

  std::optional<std::vector<int>> ColdStops(const SpinReply& lastSpin) const;
  void FinishLoadingIfDue();
  void ProcessSpin(const SpinReply& spin);
  bool AwaitsStops() const { return phase != Phase::Resting && !reelController->Reels().HasReelStops(); }
  void StopShowingWins();
  void CancelPlay();
  void ForgetWins();
  void ReelsStoppedHandler();

  Ref<IPaylineContainer> paylineContainer;
  Ref<IWinCycleController> winCycleController;
  Ref<ISymbolAnimationController> symbolAnimationController;
  DelayObject preSpinDelay;
  DelayObject postSpinDelay;
  DelayObject winCycleDelay;
  Ref<Camera> sceneCamera;
  /// They get the whole "data" of the machine's info.
  DataForwarders commandDataForwarders;
  Ref<PowerhitDataForwarder> powerhitDataForwarder;
  /// A player who comes back after a spin in one of these scenes finds its stops on these reels too.
  std::vector<std::string> reelStripCopySceneName;
  /// The scene has loaded only when a `DataForwardingManager`, which must list it, has forwarded the machine's info.
  bool useDataForwardingManager = false;

  bool sceneInfoProcessed = false;
  bool sceneInfoForwarded = false;
  Phase phase = Phase::Resting;
  /// The post-spin flow of a play that was cancelled runs.
  bool isEndingRefused = false;
};

}  // namespace Pelzo::Games
