#include "engine/slot/features/FeatureController.h"

#include "engine/flow/contract/IConditional.h"
#include "engine/slot/features/FeatureNameDataForwarder.h"

namespace Pelzo::Games {

/// Passes while a feature comes next, to which a spin may leave the dash.
class NextFeatureCondition : public Component, public IConditional {
 public:
  static void Describe(Description<NextFeatureCondition>& d) {
    d.Field("featureController", &NextFeatureCondition::featureController, Required);
  }

  bool Passes() const override { return featureController->NextFeature() != featureController->DefaultFeature(); }

 private:
  Ref<FeatureController> featureController;
};

PELZO_REGISTER(NextFeatureCondition);
PELZO_REGISTER(FeatureController);

void FeatureController::Describe(Description<FeatureController>& d) {
  d.Field("features", &FeatureController::features)
      .Field("sceneName", &FeatureController::sceneName)
      .Field("defaultFeature", &FeatureController::defaultFeature)
      .Field("featureNameDataForwarder", &FeatureController::featureNameDataForwarder, Required);
}

void FeatureController::WakeStep() {
  featureNameDataForwarder->onDataReceived += {this, &FeatureController::DataHandler};
  for (const auto& feature : features)
    feature->onFeatureComplete += {this, &FeatureController::TransitionToNextFeature};
}

Ref<IFeature> FeatureController::Find(const std::string& featureName) const {
  const auto found = std::ranges::find(features, featureName, &IFeature::FeatureName);
  return found == features.end() || featureName.empty() ? nullptr : *found;
}

void FeatureController::DataHandler(const ForwarderData& data) {
  std::string feature, scene;
  if (data.FetchData(FeatureNameDataForwarder::NEXT_FEATURE, feature) &&
      data.FetchData(FeatureNameDataForwarder::NEXT_SCENE, scene)) {
    SetNextFeature(feature, scene);
  }
}

void FeatureController::SetNextFeature(const std::string& featureName, const std::string& nextScene) {
  next = nextScene == sceneName ? Find(featureName) : nullptr;
}

void FeatureController::TransitionToNextFeature() {
  if (next == current) return;
  current = next;
  if (current) return current->TransitionToFeature();
  InvokeAllFeaturesComplete();
}

void FeatureController::Powerhit(const std::string& featureName, const std::optional<IPowerhitData>& powerhitData) {
  current = Find(featureName);
  if (current) current->PowerhitToFeature(powerhitData);
}

}  // namespace Pelzo::Games
