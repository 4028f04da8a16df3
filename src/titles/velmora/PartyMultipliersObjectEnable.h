#pragma once

#include "bonuses/freegames/IMultiplierDisplayElement.h"
#include "engine/flow/contract/FlowStep.h"

namespace Pelzo::Games {

/// As a step, shows the objects of the last multiplier that it was given, and hides those of the others.
class PartyMultipliersObjectEnable : public FlowStep, public IMultiplierDisplayElement {
 public:
  struct MultiplierPairing {
    static void Describe(Description<MultiplierPairing>& d);

    int multiplier = 0;
    std::vector<Ref<Object>> multiplierObjects;
  };

  static void Describe(Description<PartyMultipliersObjectEnable>& d);

  void SetMultiplier(int multiplier) override { currentMultiplier = multiplier; }

 protected:
  void Perform() override { FinishAtEndState(); }
  void Interrupt() override;
  void DisableStep() override;

 private:
  std::vector<MultiplierPairing> multiplierList;

  int currentMultiplier = 0;
};

}  // namespace Pelzo::Games
