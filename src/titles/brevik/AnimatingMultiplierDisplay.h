#pragma once

#include "bonuses/freegames/IMultiplierDisplayElement.h"
#include "engine/flow/contract/DelayObject.h"
#include "engine/flow/contract/FlowStep.h"
#include "titles/brevik/BrevikMultiplierController.h"

namespace Pelzo::Games {

/// A row of badges, of which one is lit. As a step it puts the old one out and lights that of the new multiplier.
class AnimatingMultiplierDisplay : public FlowStep, public IMultiplierDisplayElement {
 public:
  static void Describe(Description<AnimatingMultiplierDisplay>& d);

  void SetMultiplier(int value) override { multiplier = value; }

 protected:
  void EnableStep() override;
  void Perform() override;
  void PassInterruptOn(bool callDelayFinished) override;

 private:
  BrevikMultiplierController* BadgeOf(int value) const;
  void PlayIntro();
  /// Makes the new multiplier the displayed one, and gives its badge if it has one.
  BrevikMultiplierController* Advance();

  MultiplierBadges multipliers;
  /// On while a badge is lit.
  Ref<Object> lightObject;
  /// Started with every game that has a badge, and not waited for.
  DelayObject sameMultiplierDelay;

  int multiplier = 0;
  int displayingMultiplier = -1;
};

}  // namespace Pelzo::Games
