#pragma once

#include "model/events/IEventData.h"
#include "model/player/VIPTier.h"

namespace Pelzo::Casino {

// The events about wins, levels and tournaments whose popups read fields.

struct BigWinEvent : ShareableEventData {
  // The push's "type", which picks the popup.
  static constexpr std::string_view BigWin = "BigWinEvent";
  static constexpr std::string_view GreatWin = "GreatWinEvent";
  static constexpr std::string_view MassiveWin = "MassiveWinEvent";
  static constexpr std::string_view ColossalWin = "ColossalWinEvent";

  using ShareableEventData::ShareableEventData;
  void ReadFields(const INetworkData& data) override;

  std::int64_t WinAmount = 0;
};

struct ProgressiveJackpotHitEvent : ShareableEventData {
  using ShareableEventData::ShareableEventData;
  void ReadFields(const INetworkData& data) override;

  /// Whether the popup offers a power-up for sale. Only then are the other fields set.
  bool ShowOverlay = false;
  AssetId OverlayAsset;
  std::string OverlayProductId;
  std::string OverlayStoreId;
  std::int64_t OverlayCoinAmount = 0;
  int OverlayVipPoints = 0;
  float OverlayPurchasePrice = 0;
  std::string OverlayCurrency;
};

/// Lets the player choose among the bets that play for a jackpot.
struct TriggerProgressiveBetSelectorPopupEvent : IEventData {
  using IEventData::IEventData;
  void ReadFields(const INetworkData& data) override;

  /// Records with an "index" and a "totalWager".
  std::vector<INetworkData> BetStops;
  float BetMultiplier = 0;
};

struct PlayerLevelUpEvent : IEventData {
  using IEventData::IEventData;
  void ReadFields(const INetworkData& data) override;

  int Level = 0;
  /// The bet that this level unlocks, or 0.
  std::int64_t MaxBetAmount = 0;
  int VipPoints = 0;
  /// None if the server tells only what has changed of the player.
  std::optional<VIPTier::Tiers> VipLevel;
};

struct SlotUnlockedEvent : ShareableEventData {
  using ShareableEventData::ShareableEventData;
  void ReadFields(const INetworkData& data) override;

  std::string MachineId;
  /// One of `CarouselItemTypes`.
  std::string MachineType;
};

/// A tournament that the player lost has no popup.
struct TournamentCompleteEvent : ShareableEventData {
  enum class TournamentResult { Win, Place, Lose };

  // The push's "result".
  static constexpr std::string_view WinResult = "TournamentWin";
  static constexpr std::string_view PlaceResult = "TournamentPlaced";
  static constexpr std::string_view LoseResult = "TournamentLose";

  using ShareableEventData::ShareableEventData;
  void ReadFields(const INetworkData& data) override;

  int Rank = 0;
  TournamentResult Result = TournamentResult::Lose;
};

}  // namespace Pelzo::Casino
