#pragma once

#include "bonuses/shared/BonusSceneController.h"
#include "bonuses/wheels/Wheel.h"
#include "bonuses/wheels/WheelBonusPowerhitController.h"
#include "bonuses/wheels/spin/WheelSpinButton.h"
#include "engine/flow/controls/DashControlLease.h"

namespace Pelzo::Games {

/// The scene of a wheel bonus. It holds the dash's spin button, sends the spin when the player throws, spins the wheel
/// when the reply comes, and hands back after the summary.
class WheelSceneController : public BonusSceneController {
 public:
  static void Describe(Description<WheelSceneController>& d);

  void ShowScene() override;
  void HideScene() override;
  void PreLoadAssets() override;
  void PerformTransitionToScene(const std::string& previousScene, DelayFinished transitionFinished) override;
  bool PerformPlay() override;

 protected:
  void WakeStep() override;
  void EnableStep() override;
  void DisableStep() override;

  void ProcessMachineInfo(const INetworkData& message) override;
  void ProcessSpin(const SpinReply& spin) override;
  void SpinRefused() override;

 private:
  enum class Phase { Waiting, Armed, Thrown, Presenting };

  void ActivateWheel();
  void OnTransitionInFinished();
  /// The hint and the automatic spin wait for a player who does nothing.
  void AwaitPlayer();
  void StopAwaitingPlayer();
  void SpinButton_ButtonPressEvent(WheelThrow thrown);
  void HandleSpinDataReceived();
  void AllowSlams();
  void DashPressHandler();
  void SpinButton_ButtonSlammedEvent();
  void HandBack();

  Ref<Wheel> wheel;
  Ref<WheelSpinButton> spinButton;
  ButtonSkinsComponent fastForwardMediaComponents;
  Ref<WheelBonusPowerhitController> powerHitController;
  /// Otherwise the wheel can be thrown only when the way into the scene has ended.
  bool activateWheelOnShowScene = true;

  DashControlLease dashButton;
  Phase phase = Phase::Waiting;
  WheelThrow wheelThrow;
  Subscriptions whileArmed;
};

}  // namespace Pelzo::Games
