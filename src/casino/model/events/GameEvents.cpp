#include "casino/model/events/GameEvents.h"

#include "casino/model/ClampedSum.h"
#include "host/content/CasinoAssetBundles.h"

namespace Pelzo::Casino {

void BigWinEvent::ReadFields(const INetworkData& data) {
  ShareableEventData::ReadFields(data);
  WinAmount = data.Long("amountWon");

  const std::string type = data.Text("type");
  const bool isKnown = type == BigWin || type == GreatWin || type == MassiveWin || type == ColossalWin;
  const std::string winName = isKnown ? type.substr(0, type.rfind("Event")) : "";
  Asset = AssetId("casino_winevents", "WinEvent_" + winName);
}

void ProgressiveJackpotHitEvent::ReadFields(const INetworkData& data) {
  ShareableEventData::ReadFields(data);
  if (const INetworkData triggers = data["byTrigger"]; triggers.Size() > 0) {
    for (const INetworkData& level : *triggers.begin())
      TotalCoinsAwarded = ClampedSum(TotalCoinsAwarded, level.Long("amount"));
  }

  const INetworkData powerUp = data["jackpotPowerUp"];
  const INetworkData product = powerUp["product"];
  ShowOverlay = powerUp.IsObject();
  OverlayAsset = powerUp.Asset();
  OverlayProductId = product.Text("id");
  OverlayStoreId = product.Text("storeId");
  OverlayCoinAmount = product.Long("deliverables.Coins.amount");
  OverlayVipPoints = product.Int("deliverables.VIPXP.amount");
  OverlayPurchasePrice = product.Float("priceList.USD.amount");
  OverlayCurrency = product.Text("priceList.USD.currency");
}

void TriggerProgressiveBetSelectorPopupEvent::ReadFields(const INetworkData& data) {
  BetStops = data.List<INetworkData>("betStops");
  BetMultiplier = data.Float("bonusBetPremium");
}

void PlayerLevelUpEvent::ReadFields(const INetworkData& data) {
  Level = data.Int("endLevel");
  MaxBetAmount = data.Long("betStopUnlocked");
  VipPoints = data.Int("totalVIPXPRewards");
  VipLevel = VIPTier::EvalTier(data.Text("player.vipLevel"));
}

void SlotUnlockedEvent::ReadFields(const INetworkData& data) {
  ShareableEventData::ReadFields(data);
  MachineId = data.Text("machineId");
  MachineType = data.Text("type");
  Asset = AssetId(CasinoAssetBundles::GetGameUnlockPopupBundleId(MachineId), "Popup_SlotUnlock_" + MachineId);
}

void TournamentCompleteEvent::ReadFields(const INetworkData& data) {
  ShareableEventData::ReadFields(data);
  Rank = data.Int("playerResult.rank");

  const auto result = data.Try<std::string>("playerResult.result");
  std::string_view popup;
  if (result == WinResult) {
    Result = TournamentResult::Win;
    popup = "Popup_Tournament_Win";
  } else if (result == PlaceResult) {
    Result = TournamentResult::Place;
    popup = "Popup_Tournament_Placed";
  }
  if (result) Asset = AssetId("casino_elements_2", popup);
}

}  // namespace Pelzo::Casino
