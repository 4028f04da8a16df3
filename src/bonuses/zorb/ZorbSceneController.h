#pragma once

#include "bonuses/shared/BonusSceneController.h"
#include "bonuses/zorb/ZorbPresentationController.h"
#include "engine/slot/audio/ThemeMusicController.h"

namespace Pelzo::Games {

/// The scene of the three rings. It hears every reply, so that it knows the chosen type before it is shown.
/// Its forwarders get a message's "data", and then the spin within it.
class ZorbSceneController : public BonusSceneController {
 public:
  static void Describe(Description<ZorbSceneController>& d);

  void ShowScene() override;
  void HideScene() override;
  void PerformTransitionToScene(const std::string& previousScene, DelayFinished transitionFinished) override;
  bool PerformPlay() override { return true; }
  void UpdateData(const INetworkData& message) override;

 protected:
  void WakeStep() override;
  void ProcessMachineInfo(const INetworkData& message) override;
  void ProcessSpin(const SpinReply& spin) override;
  void SpinRefused() override;

 private:
  Ref<ZorbPresentationController> presentationController;
  Ref<ZorbAudioPlayer> audioPlayer;
  Ref<ThemeMusicController> themeMusic;

  Ref<ZorbParametersForwarder> parameters;
};

}  // namespace Pelzo::Games
