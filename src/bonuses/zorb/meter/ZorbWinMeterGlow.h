#pragma once

#include "bonuses/zorb/ZorbRing.h"
#include "engine/flow/contract/DelayObject.h"
#include "runtime/Runtime.h"

namespace Pelzo::Games {

/// The light of the win meter. It is steady for a sum, and grows with each digit of a number that is built.
class ZorbWinMeterGlow : public Component {
 public:
  static void Describe(Description<ZorbWinMeterGlow>& d);

  void ActivateStaticOn() const { staticOn.Perform(); }
  void ActivateStage(ZorbRing ring) const { stages[ring].Perform(); }
  void DeactivateMeterGlow() const;

 protected:
  void EnableStep() override { reset.Perform(); }

 private:
  DelayObject staticOn;
  PerRing<DelayObject> stages;
  DelayObject reset;
};

}  // namespace Pelzo::Games
