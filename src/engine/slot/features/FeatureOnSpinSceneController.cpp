#include "engine/slot/features/FeatureOnSpinSceneController.h"

namespace Pelzo::Games {

PELZO_REGISTER(FeatureOnSpinSceneController);

void FeatureOnSpinSceneController::Describe(Description<FeatureOnSpinSceneController>& d) {
  d.Base<ReelSceneController>()
      .Field("featureInitiatedConditionComponent", &FeatureOnSpinSceneController::featureInitiatedCondition, Required)
      .Field("inFeatureConditionComponent", &FeatureOnSpinSceneController::inFeatureCondition, Required)
      .Field("feature", &FeatureOnSpinSceneController::feature, Required)
      .Field("associatedFeatureName", &FeatureOnSpinSceneController::associatedFeatureName);
}

void FeatureOnSpinSceneController::WakeStep() {
  ReelSceneController::WakeStep();
  feature->onFeatureComplete += {this, &FeatureOnSpinSceneController::OnFeatureComplete};
}

void FeatureOnSpinSceneController::PostSpinDelayFinished() {
  if (featureInitiatedCondition.Passes()) return feature->TransitionToFeature();
  InvokeAllPlayElementsFinished();
}

void FeatureOnSpinSceneController::Powerhit(const std::string& featureName,
                                            const std::optional<IPowerhitData>& powerhitData) {
  if (featureName == associatedFeatureName) feature->PowerhitToFeature(powerhitData);
}

}  // namespace Pelzo::Games
