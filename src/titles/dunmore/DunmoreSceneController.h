#pragma once

#include "bonuses/shared/BonusSceneController.h"
#include "titles/dunmore/DunmoreController.h"
#include "titles/dunmore/DunmoreWinCycleController.h"

namespace Pelzo::Games {

/// A scene whose play is a roll of dice, in three flows. It cannot be slammed.
class DunmoreSceneController : public BonusSceneController {
 public:
  static void Describe(Description<DunmoreSceneController>& d);

  void UpdateData(const INetworkData& message) override;
  bool PerformPlay() override;
  bool IsPlaying() const override { return rolling; }

 private:
  void ProcessMachineInfo(const INetworkData& message) override;
  void ProcessSpin(const SpinReply& spin) override;
  void SpinRefused() override;
  bool IsBonus() const override { return false; }

  void PreRollDelayFinished() { rollDelay.Perform({this, &DunmoreSceneController::RollDelayFinished}); }
  void RollDelayFinished();
  bool AwaitsCards() const { return rolling && !dunmoreController->DataReceived; }

  Ref<DunmoreController> dunmoreController;
  Ref<DunmoreWinCycleController> winCycleController;
  DelayObject preRollDelay, rollDelay, postRollDelay;
  /// They get the whole "machineInfo".
  DataForwarders allMachineInfoForwarders;

  bool rolling = false;
};

}  // namespace Pelzo::Games
