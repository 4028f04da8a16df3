#pragma once

#include "host/network/messages/INetworkData.h"

namespace Pelzo::Casino {

/// A tile of the carousel, made from one record of the server's list.
struct BaseItemModel {
  explicit BaseItemModel(const INetworkData& record);
  virtual ~BaseItemModel() = default;

  /// For a game, its machine id.
  std::string Id;
  AssetId Asset;
  /// One of `CarouselItemTypes`.
  std::string Type;
  /// The record's "data", for what only the tile's view reads.
  INetworkData Data;
};

/// The tile of a game, or of one that is coming soon.
struct SlotItemModel : BaseItemModel {
  static constexpr std::string_view STATE_PLAYABLE = "Playable";
  static constexpr std::string_view STATE_LOCKED = "Locked";
  static constexpr std::string_view TOURNAMENT_TYPE_PARTY = "CoinburstPartyQT";

  explicit SlotItemModel(const INetworkData& record);

  bool PartyTournamentActive() const;

  std::string State;
  int UnlockLevel;
  /// Its content is on the device. The carousel and the tile keep this true.
  bool isDownloaded = false;
  /// Every player may play it, whatever their level.
  bool isOpen;
  std::optional<std::int64_t> PartyTournamentExpiration;
};

/// One promotion within a panel.
struct PromoItemModel : BaseItemModel {
  explicit PromoItemModel(const INetworkData& record);

  std::string PromoText;
  /// The player's tier as the server names it.
  std::string VIPLevel;
};

/// A tile that shows promotions in turn.
struct PromoPanelItemModel : BaseItemModel {
  explicit PromoPanelItemModel(const INetworkData& record);

  std::vector<PromoItemModel> PromoItems;
};

/// A banner of the footer.
struct BannerModel {
  explicit BannerModel(const INetworkData& record);

  std::string Id;
  AssetId Asset;
  /// One of `BannerTypes`.
  std::string Type;
};

/// A short notice that slides in, made from a whole message.
struct ToastBaseModel {
  explicit ToastBaseModel(const INetworkData& message);

  /// One of `ToastTypes`.
  std::string Type;
  /// The name of the toast's template, which is its type.
  std::string AssetId;
  INetworkData Data;
  /// For a gift: its sender can still get one today.
  bool CanGiftBack;
};

}  // namespace Pelzo::Casino
