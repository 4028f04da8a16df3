#include "casino/hud/topbar/LevelUpRows.h"

#include "host/errors/ErrorLogger.h"
#include "model/CoinUtils.h"
#include "runtime/text/TextPattern.h"
#include "toolkit/assets/AssetTemplates.h"

namespace Pelzo::Casino {
namespace {

constexpr auto CoinRewardKey = "completionCoinReward";
constexpr auto VipRewardKey = "completionVIPReward";
constexpr auto BetStopKey = "completionBetStopUnlocked";

}  // namespace

PELZO_REGISTER(LevelUpReward);
PELZO_REGISTER(LevelUpMaxBetIncrease);
PELZO_REGISTER(LevelUpNewSlotUnlocked);

void LevelUpReward::Describe(Description<LevelUpReward>& d) {
  d.Field("CoinText", &LevelUpReward::CoinText)
      .Field("VipText", &LevelUpReward::VipText)
      .Field("initialCoin", &LevelUpReward::initialCoin)
      .Field("initialVip", &LevelUpReward::initialVip);
}

bool LevelUpReward::IsToldBy(const INetworkData& record) {
  return !record[CoinRewardKey].IsNull() && !record[VipRewardKey].IsNull();
}

void LevelUpReward::UpdateData(const INetworkData& record) {
  if (!IsToldBy(record)) return;
  SetText(CoinText, initialCoin, CoinUtils::ConvertNumberToCoinString(record.Long(CoinRewardKey)));
  SetText(VipText, initialVip, std::to_string(record.Int(VipRewardKey)));
}

void LevelUpMaxBetIncrease::Describe(Description<LevelUpMaxBetIncrease>& d) {
  d.Field("MaxBetAmountText", &LevelUpMaxBetIncrease::MaxBetAmountText)
      .Field("initialMaxBetAmount", &LevelUpMaxBetIncrease::initialMaxBetAmount);
}

bool LevelUpMaxBetIncrease::IsToldBy(const INetworkData& record) { return !record[BetStopKey].IsNull(); }

void LevelUpMaxBetIncrease::UpdateData(const INetworkData& record) {
  if (!IsToldBy(record)) return;
  SetText(MaxBetAmountText, initialMaxBetAmount, CoinUtils::ConvertNumberToCoinString(record.Long(BetStopKey)));
}

void LevelUpNewSlotUnlocked::Describe(Description<LevelUpNewSlotUnlocked>& d) {
  d.Field("gameContainer", &LevelUpNewSlotUnlocked::gameContainer, Required);
}

void LevelUpNewSlotUnlocked::SetId(const std::string& id) {
  if (currentGameAsset) currentGameAsset->Destroy();
  const std::string bundle =
      id == ComingSoon ? CasinoAssetBundles::TopHud : CasinoAssetBundles::GetGameLobbyBundleId(id);
  currentGameAsset = InstantiateTemplate(AssetId(bundle, "LevelUpItem_GameBadge_" + id), gameContainer.Get());
  if (currentGameAsset) return;

  ErrorLogger::Log("Unable to find LevelUpNewSlotUnlocked " + id);
  Owner().Destroy();
}

}  // namespace Pelzo::Casino
