#pragma once

#include "integration/ICabinetManager.h"
#include "integration/ICasinoController.h"
#include "runtime/base/Ref.h"

namespace Pelzo::Casino {

/// Builds the cabinet inside the lobby and carries what happens on its dash to the lobby, the game and the server.
class CabinetMediator : public Tracked {
 public:
  explicit CabinetMediator(ICasinoController& lobby);

 private:
  void CabinetStartSpinHandler();
  void CabinetWinRollupStartedHandler(float duration);
  void CabinetWinRollupCompleteHandler();
  void CabinetGameControlledAutoPlayHandler(bool enable);
  void CabinetGameWindowSizeChangedHandler(GameWindowSize size);

  Ref<ICasinoController> lobby;
};

}  // namespace Pelzo::Casino
