#pragma once

#include "model/events/IEventData.h"

namespace Pelzo::Casino {

// The offers, sales and marketing messages whose popups read fields. A later push keeps what it leaves out.

/// Coins at a lower price, for a limited time.
struct TriggerDealEvent : IEventData {
  using IEventData::IEventData;
  void ReadFields(const INetworkData& data) override;

  std::int64_t ExpiryTime = 0;
  std::string PromoText;
  std::string ProductId;
  /// The product's id in the platform's store.
  std::string StoreId;
  std::string Currency;
  float OriginalPrice = 0;
  float SalePrice = 0;
  std::int64_t Coins = 0;
  int VipXp = 0;
};

struct TriggerSaleEvent : IEventData {
  using IEventData::IEventData;
  void ReadFields(const INetworkData& data) override;

  std::string PromoText;
};

struct TriggerMarketingPopupEvent : IEventData {
  using IEventData::IEventData;
  void ReadFields(const INetworkData& data) override;

  /// What the popup's button opens.
  std::string ExternalUrl;
};

/// Coins to be had behind a link. The event itself awards none.
struct FreeCoinsOfferEvent : IEventData {
  using IEventData::IEventData;
  void ReadFields(const INetworkData& data) override;

  std::int64_t CoinsOffered = 0;
  std::string Url;
};

/// Games are open to every player, whatever their level.
struct OpenToPublicEvent : IEventData {
  using IEventData::IEventData;
  void ReadFields(const INetworkData& data) override;

  std::vector<std::string> machines;
};

struct WelcomeOfferEvent : IEventData {
  using IEventData::IEventData;
  void ReadFields(const INetworkData& data) override;

  std::int64_t VipXP = 0;
  /// The tier as the server names it.
  std::string VipTier;
};

struct TriggerStickerCardPopupEvent : IEventData {
  using IEventData::IEventData;
  void ReadFields(const INetworkData& data) override;

  /// What a full card pays.
  std::int64_t CoinsInfoAmount = 0;
  std::int64_t ExpiryTime = 0;
  bool FirstRound = false;
};

/// The player bought one and gets one.
struct TriggerBOGOCongratsPopupEvent : IEventData {
  using IEventData::IEventData;
  void ReadFields(const INetworkData& data) override;

  /// The coins that come the next day.
  std::int64_t CoinReward = 0;
};

}  // namespace Pelzo::Casino
