#pragma once

#include "bonuses/freegames/IMultiplierDisplayElement.h"
#include "engine/flow/contract/DelayObject.h"

namespace Pelzo::Games {

/// Plays an intro when the multiplier leaves 1, and a transition whenever it is set from any other.
class PartyMultipliersDisplayController : public Component, public IMultiplierDisplayElement {
 public:
  static void Describe(Description<PartyMultipliersDisplayController>& d);

  void SetMultiplier(int multiplier) override;
  void PlayIntro();
  void TransitionMultipliers() { transitionDelayComponent.Perform(); }

 protected:
  void DisableStep() override;

 private:
  DelayObject introDelayComponent;
  /// It must change the objects itself.
  DelayObject transitionDelayComponent;
  /// Performed ahead of the intro. It must get each multiplier before this component does.
  DelayObject objectEnableComponent;

  int currentMultiplier = 0;
};

}  // namespace Pelzo::Games
