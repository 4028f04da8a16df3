/*
 * Fills the events about wins, unlocked games, levels and tournaments from the "data" of a push.
 * IEventData::ParseData calls each ReadFields after it has set the popup and coins of the event's
 * kind, so an Asset or TotalCoinsAwarded that is worked out here has the last word. Numbers go
 * through the checked readers, and one that cannot be read ends the parse with an exception.
 */
#include "model/events/GameEvents.h"

#include "host/content/CasinoAssetBundles.h"
#include "model/CheckedNumbers.h"
#include "model/ClampedSum.h"

namespace Pelzo::Casino {
namespace {

/// One trigger can hit several jackpot levels at once.
std::int64_t CoinsOfFirstTrigger(const INetworkData& triggers) {
  // Only the first trigger counts. For [[{"amount": 500}, {"amount": 200}], [{"amount": 900}]] the
  // levels are the first inner list, and the result is 700.
  const INetworkData levels = triggers.Size() > 0 ? *triggers.begin() : triggers;
  if (levels && !levels.IsObject() && !levels.IsArray()) ThrowUnreadable("byTrigger");
  std::int64_t coins = 0;
  for (const INetworkData& level : levels) coins = ClampedSum(coins, CheckedLong(level, "amount"));
  return coins;
}

}  // namespace

void BigWinEvent::ReadFields(const INetworkData& data) {
  ShareableEventData::ReadFields(data);
  WinAmount = CheckedLong(data, "amountWon");

  const std::string type = data.Text("type");
  const bool isKnown = type == BigWin || type == GreatWin || type == MassiveWin || type == ColossalWin;
  // The ending "Event" is cut off, so "MassiveWinEvent" gives the template "WinEvent_MassiveWin".
  const std::string winName = isKnown ? type.substr(0, type.rfind("Event")) : "";
  Asset = AssetId("casino_winevents", "WinEvent_" + winName);
}

void ProgressiveJackpotHitEvent::ReadFields(const INetworkData& data) {
  ShareableEventData::ReadFields(data);
  TotalCoinsAwarded = CoinsOfFirstTrigger(data["byTrigger"]);

  const INetworkData powerUp = data["jackpotPowerUp"];
  ShowOverlay = powerUp.IsObject();
  // The overlay fields keep their defaults here. No earlier offer can linger in them, as pushes of
  // this type are queued with Merge::New and each is read into a fresh event.
  if (!ShowOverlay) return;
  const INetworkData product = powerUp["product"];
  OverlayAsset = powerUp.Asset();
  OverlayProductId = product.Text("id");
  OverlayStoreId = product.Text("storeId");
  OverlayCoinAmount = CheckedLong(product, "deliverables.Coins.amount");
  OverlayVipPoints = CheckedInt(product, "deliverables.VIPXP.amount");
  OverlayPurchasePrice = CheckedFloat(product, "priceList.USD.amount");
  OverlayCurrency = product.Text("priceList.USD.currency");
}

void TriggerProgressiveBetSelectorPopupEvent::ReadFields(const INetworkData& data) {
  BetStops = data.List<INetworkData>("betStops");
  BetMultiplier = CheckedFloat(data, "bonusBetPremium");
}

void PlayerLevelUpEvent::ReadFields(const INetworkData& data) {
  Level = CheckedInt(data, "endLevel");
  MaxBetAmount = CheckedLong(data, "betStopUnlocked");
  VipPoints = CheckedInt(data, "totalVIPXPRewards");
  // A later push without the tier leaves the one already read, while the fields above are assigned
  // anew each time.
  if (const auto tier = data.Try<std::string>("player.vipLevel")) VipLevel = VIPTier::EvalTier(*tier);
}

void SlotUnlockedEvent::ReadFields(const INetworkData& data) {
  ShareableEventData::ReadFields(data);
  MachineId = data.Text("machineId");
  MachineType = data.Text("type");
  // This also runs for games that the client does not support, because the table's filter is asked
  // after the event has been parsed.
  Asset = AssetId(CasinoAssetBundles::GetGameUnlockPopupBundleId(MachineId), "Popup_SlotUnlock_" + MachineId);
}

void TournamentCompleteEvent::ReadFields(const INetworkData& data) {
  ShareableEventData::ReadFields(data);
  Rank = CheckedInt(data, "playerResult.rank");

  const auto result = data.Try<std::string>("playerResult.result");
  std::string_view popup;
  if (result == WinResult) {
    Result = TournamentResult::Win;
    popup = "Popup_Tournament_Win";
  } else if (result == PlaceResult) {
    Result = TournamentResult::Place;
    popup = "Popup_Tournament_Placed";
  }
  // Without a "result" the Asset stays untouched. A result other than the two above leaves
  // `Result` as it was and gives an empty template name.
  if (result) Asset = AssetId("casino_elements_2", popup);
}

}  // namespace Pelzo::Casino
