#pragma once

#include "integration/CabinetTypes.h"
#include "runtime/core/Component.h"

namespace Pelzo {

/// Stands in a game's scene, and keeps buttons of the dash from the player for as long as it is enabled.
class DashButtonDisabler : public Component {
 public:
  static void Describe(Description<DashButtonDisabler>& d);

 protected:
  void EnableStep() override { HoldButtons(true); }
  void DisableStep() override { HoldButtons(false); }

 private:
  void HoldButtons(bool hold);

  std::vector<DashButtonType> buttonsToDisable;
};

}  // namespace Pelzo
