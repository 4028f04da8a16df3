#pragma once

#include "engine/flow/data/GenericDataForwarder.h"
#include "engine/slot/features/IFeature.h"

namespace Pelzo::Games {

/// Runs the features of one scene, one after another, as the server's replies name them. So a feature is followed by
/// something only once a reply has named something else, if only the plain game.
class FeatureController : public Component, public IPowerhitListener {
 public:
  static void Describe(Description<FeatureController>& d);

  /// The scene is back at its plain game.
  Event<> AllFeaturesComplete;

  const std::string& DefaultFeature() const { return defaultFeature; }
  const std::string& CurrentFeature() const { return current ? current->FeatureName() : defaultFeature; }
  const std::string& NextFeature() const { return next ? next->FeatureName() : defaultFeature; }

  /// A feature of another scene, or one that is not listed, stands for the plain game.
  void SetNextFeature(const std::string& featureName, const std::string& nextScene);
  void TransitionToNextFeature();
  void Powerhit(const std::string& featureName, const std::optional<IPowerhitData>& powerhitData) override;
  void InvokeAllFeaturesComplete() { AllFeaturesComplete(); }

 protected:
  void WakeStep() override;

 private:
  Ref<IFeature> Find(const std::string& featureName) const;
  void DataHandler(const ForwarderData& data);

  std::vector<Ref<IFeature>> features;
  std::string sceneName = "BaseGame";
  std::string defaultFeature = "Reels";
  Ref<GenericDataForwarderBase> featureNameDataForwarder;

  /// Absent for the plain game.
  Ref<IFeature> current;
  Ref<IFeature> next;
};

}  // namespace Pelzo::Games
