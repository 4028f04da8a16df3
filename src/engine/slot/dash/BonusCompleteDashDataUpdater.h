#pragma once

#include "engine/flow/contract/DelayObject.h"
#include "engine/flow/forwarders/WinsForwarder.h"
#include "engine/slot/dash/DashDataUpdater.h"
#include "engine/slot/wins/IWinCycleController.h"

namespace Pelzo::Games {

/// For a base game with bonuses. As a step of the scene's way in, it adds the bonus's total to the win of the spin that
/// started it, and has the sum presented once the lobby's popups are through.
class BonusCompleteDashDataUpdater : public DashDataUpdater, public IDelayElement {
 public:
  static void Describe(Description<BonusCompleteDashDataUpdater>& d);

  void AllDataForwarded(const std::string& command) override;
  void PerformDelayAction(DelayFinished delayFinished = {}) override;
  void InterruptReset(bool) override {}

 protected:
  void WakeStep() override;
  virtual void WinsForwarder_ForwardWins(const WinList& wins) { currentWinsData = wins; }
  virtual void ReturnFromFeature();
  virtual std::int64_t GetBonusTotalWin(const std::string& bonusWinName) const {
    return BonusTotal(bonusWinName).value_or(0);
  }
  virtual void Instance_PopupQueueFinishedEvent();

 private:
  Ref<IWinCycleController> winCycleController;
  Ref<WinsForwarder> winsForwarder;
  std::vector<std::string> bonusWinNames;
  bool startWinCycleAndRollupOnPopupComplete = true;
  /// Runs in place of the win cycle and the roll-up.
  DelayObject onResumeBaseGameDelay;

  WinList currentWinsData;
  Subscriptions untilPopupsFinish;
};

}  // namespace Pelzo::Games
