/*
 * Keeps the latest win and bet amounts, which arrive by separate events from two forwarders, and
 * judges the pair again on each arrival. Either may come first, as the bet stays 0 until it is
 * known and `Judge` then fails.
 */
#include "engine/flow/conditions/WinThresholdCondition.h"

#include "engine/flow/forwarders/WinMatch.h"

namespace Pelzo::Games {

PELZO_REGISTER(WinThresholdCondition);

void WinThresholdCondition::Describe(Description<WinThresholdCondition>& d) {
  d.Field("thresholdType", &WinThresholdCondition::thresholdType)
      .Field("winsForwarder", &WinThresholdCondition::winsForwarder)
      .Field("betForwarder", &WinThresholdCondition::betForwarder)
      .Field("threshold", &WinThresholdCondition::threshold);
}

void WinThresholdCondition::WakeStep() {
  if (winsForwarder) winsForwarder->ForwardWins += {this, &WinThresholdCondition::OnWinDataReceived};
  if (betForwarder) betForwarder->ForwardBetInfo += {this, &WinThresholdCondition::OnBetInfoReceived};
}

void WinThresholdCondition::OnWinDataReceived(const WinList& wins) {
  winAmount = WinAmount(wins, thresholdType);
  Judge();
}

void WinThresholdCondition::OnBetInfoReceived(const IBetInfo& betInfo) {
  // Has to fit the kind of win that `WinAmount` was asked for, or the ratio would compare unlike
  // amounts.
  betAmount = thresholdType == ThresholdType::TotalWin ? betInfo.TotalWager : betInfo.CreditsPerLine;
  Judge();
}

}  // namespace Pelzo::Games
