#pragma once

#include "engine/flow/conditions/ConditionalBase.h"
#include "engine/slot/features/FeatureNameDataForwarder.h"

namespace Pelzo::Games {

/// Passes when the last spin leads to a bonus scene, and while play goes on there.
class BonusTriggeredCondition : public ConditionalBase {
 public:
  static void Describe(Description<BonusTriggeredCondition>& d);

  bool Passes() const override;

 protected:
  void WakeStep() override;

 private:
  void DataHandler(const ForwarderData& data);

  Ref<GenericDataForwarderBase> dataForwarder;
  /// The scenes that count as a bonus. Without any, all but `currentLocationName` do.
  std::vector<std::string> nextSceneName;
  std::string currentLocationName = "BaseGame";
  /// The forwarder's piece that names the next scene.
  std::string nextLocationPathName = FeatureNameDataForwarder::NEXT_SCENE;
  std::string nextLocation;
};

}  // namespace Pelzo::Games
