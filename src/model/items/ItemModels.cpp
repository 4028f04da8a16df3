/*
 * Turns server records into carousel tiles, footer banners and toasts. A tile's base part is built
 * first and keeps the record's "data", from which the derived constructors then read their own
 * fields. A toast takes its type from the message's command instead.
 */
#include "model/items/ItemModels.h"

#include "model/ServerClock.h"

namespace Pelzo::Casino {

BaseItemModel::BaseItemModel(const INetworkData& record)
    : Id(record.Text("id")), Asset(record.Asset()), Type(record.Text("type")), Data(record["data"]) {}

SlotItemModel::SlotItemModel(const INetworkData& record)
    : BaseItemModel(record),
      State(Data.Text("state")),
      UnlockLevel(Data.Int("unlockLevel")),
      isOpen(Data.Bool("isOpen")) {
  // Other kinds of tournament leave the expiry empty, which makes PartyTournamentActive false.
  if (Data.Text("tournamentType") == TOURNAMENT_TYPE_PARTY) PartyTournamentExpiration = Data.Long("tournamentExpiry");
}

bool SlotItemModel::PartyTournamentActive() const {
  // The moment of expiry itself no longer counts as active.
  return PartyTournamentExpiration && ServerClock::Instance().Now() < *PartyTournamentExpiration;
}

PromoItemModel::PromoItemModel(const INetworkData& record)
    : BaseItemModel(record), PromoText(Data.Text("promoText")), VIPLevel(Data.Text("player.vipLevel")) {}

PromoPanelItemModel::PromoPanelItemModel(const INetworkData& record) : BaseItemModel(record) {
  for (const INetworkData& promo : Data["promos"]) PromoItems.emplace_back(promo);
}

BannerModel::BannerModel(const INetworkData& record)
    : Id(record.Text("id")), Asset(record.Asset()), Type(record.Text("type")) {}

ToastBaseModel::ToastBaseModel(const INetworkData& message)
    : Type(message.Command()), AssetId(Type), Data(message["data"]), CanGiftBack(Data.Bool("canGift")) {}

}  // namespace Pelzo::Casino
