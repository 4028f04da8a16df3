#pragma once

#include "engine/slot/features/FeatureController.h"
#include "engine/slot/game/ReelSceneController.h"

namespace Pelzo::Games {

/// A reel scene whose play goes on, after the post-spin flow, with the features that the reply names.
class ReelsceneControllerWithFeatures : public ReelSceneController {
 public:
  static void Describe(Description<ReelsceneControllerWithFeatures>& d);

  bool PerformPlay() override { return !InFeature() && ReelSceneController::PerformPlay(); }
  bool Slam() override { return !InFeature() && ReelSceneController::Slam(); }

 protected:
  void WakeStep() override;
  void ProcessSceneInfo(const INetworkData& scene, const SpinReply& lastSpin) override;
  void PostSpinDelayFinished() override;

 private:
  bool InFeature() const { return featureController->CurrentFeature() != featureController->DefaultFeature(); }

  Ref<FeatureController> featureController;
};

}  // namespace Pelzo::Games
