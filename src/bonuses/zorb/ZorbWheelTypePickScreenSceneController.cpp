#include "bonuses/zorb/ZorbWheelTypePickScreenSceneController.h"

#include "engine/flow/audio/GameClip.h"

namespace Pelzo::Games {

PELZO_REGISTER(ZorbWheelTypePickScreenSceneController);
PELZO_REGISTER(ZorbBonusPickScreenSlammableDelay);

void ZorbWheelTypePickScreenSceneController::Describe(Description<ZorbWheelTypePickScreenSceneController>& d) {
  using Self = ZorbWheelTypePickScreenSceneController;
  d.Base<BonusPickScreenSceneController>()
      .Field("transitionComponent", &Self::transitionComponent)
      .Field("zorbIntroFlow", &Self::zorbIntroFlow)
      .Field("transitionSound", &Self::transitionSound);
}

void ZorbWheelTypePickScreenSceneController::ShowScene() {
  if (transitionComponent) transitionComponent->SetActive(true);
  BonusPickScreenSceneController::ShowScene();
}

void ZorbWheelTypePickScreenSceneController::PerformTransitionFromScene(const std::string& nextScene,
                                                                        DelayFinished transitionFinished) {
  if (pickedButton && !pickedButton->Slammed()) transitionSound.LoadAndPlay();
  const DelayFinished playIntro(this, &ZorbWheelTypePickScreenSceneController::OnTransitionOutComplete);
  BonusPickScreenSceneController::PerformTransitionFromScene(nextScene, playIntro + transitionFinished);
}

void ZorbWheelTypePickScreenSceneController::OnTransitionOutComplete() {
  zorbIntroFlow.Perform({this, [this] { transitionSound.Unload(); }});
}

void ZorbBonusPickScreenSlammableDelay::Describe(Description<ZorbBonusPickScreenSlammableDelay>& d) {
  d.Base<BonusPickScreenSlammableDelay>().Field("clipToStopOnSlam",
                                                &ZorbBonusPickScreenSlammableDelay::clipToStopOnSlam);
}

void ZorbBonusPickScreenSlammableDelay::Slam() {
  if (clipToStopOnSlam) {
    GameLayerAudio::StopAllOf(clipToStopOnSlam);
    GameClip::UnloadOneHolderOf(clipToStopOnSlam);
  }
  BonusPickScreenSlammableDelay::Slam();
}

}  // namespace Pelzo::Games
