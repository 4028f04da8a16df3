#pragma once

#include "bonuses/shared/BonusSceneController.h"
#include "titles/torvane/gallowin/TorvaneBonusPresentation.h"

namespace Pelzo::Games {

/// The scene of the Gallowin bonus: intro, chase and summary. For a player who comes back to a chase that was played,
/// it ends at once, so its way out should show the summary under a `TorvaneBonusPowerhitCondition`.
class TorvaneBonusSceneController : public BonusSceneController {
 public:
  static void Describe(Description<TorvaneBonusSceneController>& d);

  void ShowScene() override;
  void HideScene() override;
  void PerformTransitionToScene(const std::string& previousScene, DelayFinished transitionFinished) override;
  void PerformTransitionFromScene(const std::string& nextScene, DelayFinished transitionFinished) override;

 protected:
  void ProcessMachineInfo(const INetworkData& message) override;
  void ProcessSpin(const SpinReply& spin) override;
  void SpinRefused() override { bonusPresentationController->Rearm(); }
  virtual void OnBonusPresentationComplete();

 private:
  bool RecoveringFromPowerhit() const { return powerHitController && powerHitController->RecoveringFromPowerhit(); }
  void SetButtonState(TorvaneButtonStates state) const;
  Routine FinishWithFrame();

  Ref<TorvaneBonusPresentation> bonusPresentationController;
  Ref<TorvaneBonusPowerHitController> powerHitController;
  DelayObject summaryDelay;

  Subscriptions whileShown;
};

}  // namespace Pelzo::Games
