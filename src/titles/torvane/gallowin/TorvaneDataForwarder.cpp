#include "titles/torvane/gallowin/TorvaneDataForwarder.h"

namespace Pelzo::Games {

namespace {

void ReadInteger(const INetworkData& value, auto& field) {
  if (value.GetDataType() == DataType::Int) value.Read({}, field);
}

}  // namespace

PELZO_REGISTER(TorvaneDataForwarder);
PELZO_REGISTER(TorvaneBonusProgressiveHitCondition);

void TorvaneDataForwarder::ForwardData(const INetworkData& node) {
  const INetworkData bonus = node.At("machineInfo.Bonus");
  ReadInteger(bonus["Count"], NumPicks);
  if (bonus["PickList"].GetDataType() == DataType::IntArray) bonus.Read("PickList", PickList);
  ParametersForwarder::ForwardData(node);
}

std::optional<GallowinParameters> TorvaneDataForwarder::ExtractData(const INetworkData& node) {
  INetworkData result = node["SpinResult"];
  if (!result) result = node.At("lastSpin.SpinResult");
  const INetworkData bonus = (result ? result : node)["BonusParameters"];
  if (!bonus) return std::nullopt;

  GallowinParameters parameters = Latest();
  ReadInteger(bonus["PrizeValue"], parameters.PrizeValue);
  // A server that names no light has left out a zero, or what has not changed. The prize tells which.
  if (PickList.empty() || parameters.PrizeValue == PickList.front()) parameters.PrizeIndex = 0;
  ReadInteger(bonus["PrizeIndex"], parameters.PrizeIndex);
  ReadInteger(bonus["TotalBonusWin"], parameters.TotalBonusWin);
  ReadInteger(bonus["TotalBaseGameWin"], parameters.TotalBaseGameWin);
  ReadInteger(bonus["BetMultiplier"], parameters.BetMultiplier);
  return parameters;
}

void TorvaneBonusProgressiveHitCondition::Describe(Description<TorvaneBonusProgressiveHitCondition>& d) {
  d.Field("dataForwarder", &TorvaneBonusProgressiveHitCondition::dataForwarder, Required);
}

void TorvaneBonusProgressiveHitCondition::EnableStep() {
  whileEnabled.Add(dataForwarder->DataReceived,
                   {this, [this](const GallowinParameters& bonus) { passes = bonus.ProgressiveWon(); }});
}

}  // namespace Pelzo::Games
