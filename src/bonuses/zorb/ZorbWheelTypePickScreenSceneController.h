#pragma once

#include "bonuses/pickscreen/BonusPickScreenSceneController.h"
#include "bonuses/pickscreen/BonusPickScreenSlammableDelay.h"
#include "engine/flow/audio/GameLayerAudioPlayer.h"

namespace Pelzo::Games {

/// The choice of the wheel's type. Its intro plays while the wheel's scene comes in, so that step must stand outside
/// the objects that this scene hides.
class ZorbWheelTypePickScreenSceneController : public BonusPickScreenSceneController {
 public:
  static void Describe(Description<ZorbWheelTypePickScreenSceneController>& d);

  void ShowScene() override;
  void PerformTransitionFromScene(const std::string& nextScene, DelayFinished transitionFinished) override;

 private:
  void OnTransitionOutComplete();

  /// Switched on with the scene.
  Ref<Object> transitionComponent;
  DelayObject zorbIntroFlow;
  /// Not for a player who has skipped.
  GameLayerAudioPlayer transitionSound;
};

/// A skip also silences a sound.
class ZorbBonusPickScreenSlammableDelay : public BonusPickScreenSlammableDelay {
 public:
  static void Describe(Description<ZorbBonusPickScreenSlammableDelay>& d);

 protected:
  void Slam() override;

 private:
  AssetRef<SoundClip> clipToStopOnSlam;
};

}  // namespace Pelzo::Games
