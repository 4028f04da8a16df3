#pragma once

#include "engine/slot/features/IFeature.h"
#include "engine/slot/game/ReelSceneController.h"

namespace Pelzo::Games {

/// A reel scene with one feature, which follows the post-spin flow when a condition says so.
class FeatureOnSpinSceneController : public ReelSceneController, public IPowerhitListener {
 public:
  static void Describe(Description<FeatureOnSpinSceneController>& d);

  bool PerformPlay() override { return !inFeatureCondition.Passes() && ReelSceneController::PerformPlay(); }
  void Powerhit(const std::string& featureName, const std::optional<IPowerhitData>& powerhitData) override;

 protected:
  void WakeStep() override;
  void PostSpinDelayFinished() override;
  virtual void OnFeatureComplete(const std::string& /*featureName*/) { InvokeAllPlayElementsFinished(); }

 private:
  ConditionObject featureInitiatedCondition;
  ConditionObject inFeatureCondition;
  Ref<IFeature> feature;
  /// The name under which the server says that it is to be taken up again.
  std::string associatedFeatureName;
};

}  // namespace Pelzo::Games
