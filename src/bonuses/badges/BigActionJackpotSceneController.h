#pragma once

#include "bonuses/badges/BigActionJackpotCelebrationController.h"
#include "bonuses/badges/BigActionJackpotOverlayController.h"

namespace Pelzo::Games {

/// Hands the forwarder every spin that is played in the base game or leads back to it. A game has one.
class BigActionJackpotSceneController : public Component {
 public:
  static void Describe(Description<BigActionJackpotSceneController>& d);

  void UpdateData(const INetworkData& message);

  Ref<BigActionJackpotOverlayController> overlayController;
  Ref<BigActionJackpotCelebrationController> celebrationController;
  Ref<BigActionJackpotDataForwarder> dataForwarder;

 protected:
  void WakeStep() override;

 private:
  void ProcessError(const INetworkData& error);

  std::string baseGameSceneName = "BaseGame";
};

}  // namespace Pelzo::Games
