#include "engine/flow/forwarders/BetInfoForwarder.h"

#include "engine/flow/data/DataForwarderUtility.h"
#include "integration/ICabinetManager.h"

namespace Pelzo::Games {

PELZO_REGISTER(BetInfoForwarder);

void BetInfoForwarder::WakeStep() {
  if (auto* cabinet = Existing<ICabinetManager>()) {
    cabinet->BetIndexChangedEvent += {this, &BetInfoForwarder::Cabinet_BetIndexChangedEvent};
  }
}

void BetInfoForwarder::ForwardData(const INetworkData& networkData) {
  if (!IsActiveAndEnabled()) return;
  const bool newBet = ReadBet(networkData["BetInformation"]);
  if (ReadDefaultBetStop(networkData["DefaultBetStop"]) || newBet) InvokeFowardBetInfo(currentBetInfo);
}

bool BetInfoForwarder::ReadBet(const INetworkData& bet) {
  bet.Read("LinesPlayed", currentBetInfo.LinesPlayed);
  bet.Read("Denomination", currentBetInfo.Denomination);
  bet.Read("CreditsPerLine", currentBetInfo.CreditsPerLine);
  bet.Read("TotalWager", currentBetInfo.TotalWager);
  return bet.IsObject();
}

bool BetInfoForwarder::ReadDefaultBetStop(const INetworkData& stop) {
  const std::optional<int> index = Exactly<int>(stop);
  if (!index) return false;
  currentBetInfo.DefaultBetStop = *index;
  if (!dashHasTold) currentBetInfo.CurrentBetStop = *index;
  return !std::exchange(machineInfoProcessed, true);
}

void BetInfoForwarder::ForwardParsedData(const IBetInfo& parsedData) {
  currentBetInfo = parsedData;
  InvokeFowardBetInfo(currentBetInfo);
}

void BetInfoForwarder::Cabinet_BetIndexChangedEvent(int newStopIndex, bool) {
  dashHasTold = true;
  currentBetInfo.CurrentBetStop = newStopIndex;
  InvokeFowardBetInfo(currentBetInfo);
}

}  // namespace Pelzo::Games
