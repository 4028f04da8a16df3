#pragma once

#include "engine/slot/dash/LegacyBonusCompleteDashDataUpdater.h"

namespace Pelzo::Games {

/// For a base game with jackpots: the amount of a jackpot that was hit stands in for the spin's win.
class ProgressiveDashDataUpdater : public LegacyBonusCompleteDashDataUpdater {
 public:
  static void Describe(Description<ProgressiveDashDataUpdater>& d);

 protected:
  void WakeStep() override;
  void CurrentWinMeterValue_onDataReceived(const ForwarderData& data) override;
  /// Whether the roll-up is switched off is settled when the jackpots' data comes.
  void OnBonusInitiation() override {}

 private:
  /// Has the pieces "Trigger_P1" to "Trigger_P3" and "Amount_P1" to "Amount_P3". Feed it after this updater.
  Ref<GenericDataForwarderBase> dataForwarder;
};

}  // namespace Pelzo::Games
