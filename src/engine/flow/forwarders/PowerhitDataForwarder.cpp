#include "engine/flow/forwarders/PowerhitDataForwarder.h"

#include "engine/flow/contract/GameLoadUtility.h"

namespace Pelzo::Games {

PELZO_REGISTER(PowerhitDataForwarder);

void PowerhitDataForwarder::Describe(Description<PowerhitDataForwarder>& d) {
  d.Field("sceneName", &PowerhitDataForwarder::sceneName)
      .Field("powerhitListeners", &PowerhitDataForwarder::powerhitListeners);
}

void PowerhitDataForwarder::ForwardData(const INetworkData& networkData) {
  if (FindFeature(networkData)) updateListenersOnAllDataForwarded = true;
}

void PowerhitDataForwarder::AllDataForwarded(const std::string&) {
  if (std::exchange(updateListenersOnAllDataForwarded, false)) UpdateListenersOnceLoaded();
}

void PowerhitDataForwarder::UpdateData(const INetworkData& message) {
  if (FindFeature(message["data"])) UpdateListenersOnceLoaded();
}

/// Power-hit data belongs to where the last spin was played. Without any, play goes on where that spin led.
bool PowerhitDataForwarder::FindFeature(const INetworkData& data) {
  currentFeature.clear();
  const INetworkData powerhit = data.At("machineInfo.PowerHitData");
  if (!ApplicableLocation(data.At(powerhit ? "lastSpin.Location" : "lastSpin.NextLocation"))) return false;
  currentPowerhitData.reset();
  if (powerhit) ExtractPowerhitData(powerhit);
  return true;
}

bool PowerhitDataForwarder::ApplicableLocation(const INetworkData& location) {
  return (sceneName.empty() || location.Text("Scene") == sceneName) && location.Read("Game", currentFeature);
}

void PowerhitDataForwarder::ExtractPowerhitData(const INetworkData& powerhit) {
  currentPowerhitData = {powerhit.Int("State"), powerhit.Int("Iterations")};
}

void PowerhitDataForwarder::UpdateListenersOnceLoaded() {
  GameLoadUtility::RunAfterGameLoaded({this, &PowerhitDataForwarder::UpdateListeners});
}

void PowerhitDataForwarder::UpdateListeners() {
  for (const auto& listener : powerhitListeners) {
    if (listener) Guarded([&] { listener->Powerhit(currentFeature, currentPowerhitData); });
  }
}

}  // namespace Pelzo::Games
