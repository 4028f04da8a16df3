#pragma once

#include "engine/flow/contract/DelayObject.h"
#include "engine/slot/features/IFeature.h"

namespace Pelzo::Games {

/// A feature between an intro and an outro. A subclass begins its own part when the intro or the power-hit flow is
/// complete, and calls `TransitionOut` when that is done.
class FeatureBase : public Component, public IFeature {
 public:
  static void Describe(Description<FeatureBase>& d);

  const std::string& FeatureName() const override { return featureName; }
  void TransitionToFeature() override { introFlow.Perform({this, &FeatureBase::OnTransitionInComplete}); }
  void PowerhitToFeature(const std::optional<IPowerhitData>& powerhitData) override;
  virtual void TransitionOut() { outroFlow.Perform({this, &FeatureBase::OnTransitionOutComplete}); }

 protected:
  virtual void OnTransitionInComplete() {}
  virtual void OnPowerHitFlowComplete() {}
  virtual void OnTransitionOutComplete() { onFeatureComplete(featureName); }

  std::string featureName;
  DelayObject introFlow;
  DelayObject powerHitFlow;
  DelayObject outroFlow;
};

/// A feature that is nothing but flows: its intro, and then the flow that a returning player gets at once.
class DelayElementFeatureBase : public FeatureBase {
 public:
  static void Describe(Description<DelayElementFeatureBase>& d);

 protected:
  void OnTransitionInComplete() override;
  void OnPowerHitFlowComplete() override { TransitionOut(); }

 private:
  bool performFlowAfterIntro = true;
};

}  // namespace Pelzo::Games
