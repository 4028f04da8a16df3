#pragma once

#include "bonuses/pickscreen/PickScreenButton.h"
#include "bonuses/shared/BonusSceneController.h"
#include "bonuses/shared/PendingChoice.h"
#include "engine/flow/controls/DashButtonController.h"
#include "engine/flow/triggers/NagController.h"
#include "engine/slot/audio/ThemeMusicController.h"

namespace Pelzo::Games {

/// A scene of one choice. The server answers with the win behind every button and with the scene to go on to, and the
/// chosen button reveals its own. Popups wait while it is shown.
class BonusPickScreenSceneController : public BonusSceneController {
 public:
  static void Describe(Description<BonusPickScreenSceneController>& d);

  /// Whether the player is skipping. What follows on any pick screen is then skipped too, until the skip ends.
  static bool Slammed();
  static void BeginSlam();
  static void EndSlam();

  BonusPickScreenSceneController() { disablePopups = true; }

  bool ControlMainPlayButton() const override { return true; }
  void ShowScene() override;
  void HideScene() override;
  void PerformTransitionToScene(const std::string& previousScene, DelayFinished transitionFinished) override;
  void PerformTransitionFromScene(const std::string& nextScene, DelayFinished transitionFinished) override;

 protected:
  void WakeStep() override;
  void DisableStep() override;
  void ProcessMachineInfo(const INetworkData& message) override;
  void ProcessSpin(const SpinReply& spin) override;

  virtual void EnableButtons(bool enable);
  virtual void OnTransitionIntoComplete();
  virtual void ButtonPicked(PickScreenButton& button);

  /// None until the player has chosen.
  Ref<PickScreenButton> pickedButton;

 private:
  void ProcessPickValues(const std::vector<std::string>& values);
  void ProcessWinValues(const SpinReply& spin);
  void PickRefused();
  void EnableSlam();
  void SlamReveal();
  void ReleaseSlamButton();
  void PresentationComplete();

  std::vector<Ref<PickScreenButton>> pickButtons;
  bool allowSlam = true;
  Ref<DashButtonController> slamButton;
  Ref<ThemeMusicController> themeMusic;
  /// Nags while the buttons wait.
  Ref<NagController> nagController;

  PendingChoice choice;
  Subscriptions whileRevealing;
};

}  // namespace Pelzo::Games
