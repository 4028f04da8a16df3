#pragma once

#include "engine/flow/contract/FlowStep.h"

namespace Pelzo::Games {

/// Marks the place in a flow at which a feature reaches a state. It tells nobody: `DelayedPowerhitRequest` does.
class DelayedUpdateFeatureState : public InstantStep {
 public:
  static void Describe(Description<DelayedUpdateFeatureState>& d);

 protected:
  void Act() override {}

 private:
  std::string featureName;
  int state = 0;
};

}  // namespace Pelzo::Games
