#pragma once

#include "bonuses/picks/IPickBonusPresentation.h"
#include "bonuses/shared/BonusSceneController.h"
#include "engine/flow/forwarders/IPowerhitListener.h"

namespace Pelzo::Games {

/// A pick bonus with a scene of its own. All its data comes through a `DataForwardingManager`, which must list it.
class PickBonusSceneController : public BonusSceneController,
                                 public IPowerhitListener,
                                 public IAllDataForwardedListener {
 public:
  static void Describe(Description<PickBonusSceneController>& d);

  void ShowScene() override;
  void HideScene() override;
  void PerformTransitionToScene(const std::string& previousScene, DelayFinished transitionFinished) override;
  void PerformTransitionFromScene(const std::string& nextScene, DelayFinished transitionFinished) override;

  void UpdateData(const INetworkData&) override {}
  void AllDataForwarded(const std::string& command) override;
  void Powerhit(const std::string& powerhitFeature, const std::optional<IPowerhitData>&) override;

 protected:
  virtual void OnTransitionInComplete() { pickPresenation->StartPresentation(); }
  virtual void OnPowerHitFlowComplete() { pickPresenation->Powerhit(); }

 private:
  /// A second name, beside the scene's, by which a resume may call for it.
  std::string featureName;
  Ref<IPickBonusPresentation> pickPresenation;
  DelayObject powerHitFlow;

  Subscriptions whileShown;
};

}  // namespace Pelzo::Games
