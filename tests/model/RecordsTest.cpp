/*
 * Checks how the model's records read server data: tiers, VIP rewards, the coin store, game tiles
 * and promotion panels. Each test hands a record a piece of JSON and compares its fields. Much of
 * it concerns a second update, where some fields are reset by missing data and others keep their
 * old value. The tile test also moves the server time, which is set on the model class and not on
 * the tile.
 */
#include "model/items/ItemModels.h"
#include "tests/model/ModelStage.h"

namespace Pelzo::Casino {
namespace {

using Tiers = VIPTier::Tiers;
using ItemModelsTest = Stage;

// Names must match exactly: a space inside the name or a small first letter is enough to fall back
// to Bronze. The numbers -1 and 7 are cast to the enum to reach GetTierString with values that
// have no name.
TEST(VIPTier, ReadsOnlyTheServersNamesAndShowsBronzeForAnyOtherTier) {
  EXPECT_EQ(VIPTier::EvalTier("Sapphire"), Tiers::Sapphire);
  for (const char* name : {"Black Diamond", "gold", ""}) EXPECT_EQ(VIPTier::EvalTier(name), Tiers::Bronze);
  for (const int number : {-1, 7}) EXPECT_EQ(VIPTier::GetTierString(static_cast<Tiers>(number)), "Bronze");
}

// The JSON lists Gold after Diamond and Bronze and leaves Silver out. The list must still run
// Bronze, Silver, Gold, with an entry made up for Silver, while the empty Diamond entry adds
// nothing.
TEST(VipRewardsModel, OrdersTheTiersAndFillsGaps) {
  VipRewardsModel rewards;
  rewards.UpdateData(
      Received(R"({"vipLevel":"Gold","vipXP":90,"levelDetails":{"Diamond":{},"Bronze":{"vipXPRequired":0},
      "Gold":{"coinPackagePercentExtra":1,"vipXPPercentExtra":2,"fanPageGiftPercentExtra":3,"emailGiftPercentExtra":4,
              "friendGiftBonus":5,"hourlyBonusPercentExtra":6,"dailyBonusPercentExtra":7,"invitePercentExtra":8}}})"));

  EXPECT_EQ(std::tie(rewards.VipLevel, rewards.VipXp), std::tuple(Tiers::Gold, 90));
  ASSERT_EQ(rewards.LevelDetails.size(), 3u);
  EXPECT_EQ(rewards.LevelDetails[0].VipXpRequired, 0);
  // Gold's eight extras are numbered 1 to 8 in the JSON, so a field read from the wrong key shows
  // up as a wrong number.
  const LevelDetailModel &gap = rewards.LevelDetails[1], &gold = rewards.LevelDetails[2];
  EXPECT_EQ(std::tie(gap.VipLevel, gap.VipXpRequired, gap.CoinPackages), std::tuple(Tiers::Silver, 1, 0));
  EXPECT_EQ(std::tie(gold.CoinPackages, gold.StatusPoints, gold.FanPageGifts, gold.EmailGifts, gold.FriendsGifts,
                     gold.HourlyBonus, gold.DailyBonus, gold.InviteBonus),
            std::tuple(1, 2, 3, 4, 5, 6, 7, 8));

  // An empty object is a full update, not a partial one: the tier returns to Bronze and the level
  // list is emptied.
  rewards.UpdateData(Received("{}"));
  EXPECT_EQ(std::tuple(rewards.VipLevel, rewards.VipXp, rewards.LevelDetails.size()), std::tuple(Tiers::Bronze, 0, 0u));
}

TEST(CoinStoreModel, KeepsItsSkinAndOfferButNotItsProductsOrSale) {
  CoinStoreModel store;
  store.UpdateData(Received(R"({"type":"Sale_100Extra","assetId":"skin/Sale","inventory":[{},{}],"expiryTime":77,
                               "free":{"coins":5,"url":"u"},"promoText":"Now!"})"));
  EXPECT_EQ(std::tuple(store.Type, store.Inventory.size(), store.SaleExpiryTime), std::tuple("Sale_100Extra", 2u, 77));

  // Null data clears the type, the products and the sale's expiry. The skin, the free coins offer
  // and the promotion text stay, as they are replaced only by data that brings them.
  store.UpdateData(nullptr);
  EXPECT_EQ(std::tuple(store.Type, store.Inventory.size(), store.SaleExpiryTime), std::tuple("", 0u, std::nullopt));
  EXPECT_EQ(std::tie(store.Asset.TemplateId, store.FreeCoinsAmount, store.FreeCoinsOfferUrl, store.PromoText),
            std::tuple("Sale", 5, "u", "Now!"));
}

// The card data has no count, so the 3 set beforehand drops to 0. An assetId without a slash is
// all bundle and leaves the template empty. For the tier, endLevel wins over vipLevel, and an
// update with neither changes nothing.
TEST(CoinStoreModel, FollowsTheStickerCardAndTheTier) {
  CoinStoreModel store;
  store.StickerCount = 3;

  store.UpdateStickerCardData(Received(R"({"coinsAmount":8,"expiryTime":9,"assetId":"cards"})"));
  store.UpdateVipLevel(Received(R"({"vipLevel":"Gold","endLevel":"Platinum"})"));
  store.UpdateVipLevel(Received("{}"));

  EXPECT_EQ(std::tie(store.StickerCount, store.StickerCoinsAmount, store.StickerExpiryTime, store.StickerAsset.BundleId,
                     store.StickerAsset.TemplateId, store.VipLevel),
            std::tuple(0, 8, 9, "cards", "", Tiers::Platinum));
}

// An offer or a card is taken whole or not at all. The second offer's url is readable, but since
// its coins are not, "five" stays; likewise the card keeps its count of 2 and not 3. The rest of
// the store data, such as the type, is still applied.
TEST_F(Stage, TheStoreReportsAndIgnoresAnOfferOrCardWhoseCoinsCannotBeRead) {
  CoinStoreModel store;
  store.UpdateData(Received(R"({"free":{"coins":5,"url":"five"}})"));
  store.UpdateStickerCardData(Received(R"({"count":2,"coinsAmount":8})"));

  store.UpdateData(Received(R"({"type":"Default","free":{"coins":"two","url":"two"}})"));
  store.UpdateStickerCardData(Received(R"({"count":3,"coinsAmount":null})"));

  EXPECT_EQ(std::tie(store.Type, store.FreeCoinsOfferUrl, store.StickerCount, store.StickerCoinsAmount),
            std::tuple("Default", "five", 2, 8));
  EXPECT_TRUE(TookError("free.coins"));
  EXPECT_TRUE(TookError("coinsAmount"));
}

// The expiry itself no longer counts: at 59'999 the tournament is active, at 60'000 it is over. A
// tournament of another type never makes a party, even with the same expiry.
TEST_F(ItemModelsTest, AGameTileHasAPartyTournamentUntilItsExpiry) {
  const SlotItemModel party(Received(R"({"id":"G","assetId":"b/Tile","type":"Slot","data":{"state":"Locked",
      "unlockLevel":9,"isOpen":true,"tournamentType":"CoinburstPartyQT","tournamentExpiry":60000}})"));
  const SlotItemModel other(Received(R"({"data":{"tournamentType":"Daily","tournamentExpiry":60000}})"));

  EXPECT_EQ(std::tie(party.Id, party.Asset.TemplateId, party.Type, party.State, party.UnlockLevel, party.isOpen),
            std::tuple("G", "Tile", "Slot", "Locked", 9, true));
  CasinoModel::SetServerTime(59'999);
  EXPECT_TRUE(party.PartyTournamentActive());
  EXPECT_FALSE(other.PartyTournamentActive() || other.isOpen ||
               SlotItemModel(Received("{}")).PartyTournamentExpiration);
  CasinoModel::SetServerTime(60'000);
  EXPECT_FALSE(party.PartyTournamentActive());
}

// The first promotion has no data at all, yet it must keep its place so that the second stays at
// index 1.
TEST_F(ItemModelsTest, APanelHoldsItsPromotionsInOrder) {
  const PromoPanelItemModel panel(Received(
      R"({"data":{"promos":[{"id":"bare"},{"id":"full","data":{"promoText":"Hi","player":{"vipLevel":"Gold"}}}]}})"));

  ASSERT_EQ(panel.PromoItems.size(), 2u);
  const PromoItemModel& second = panel.PromoItems[1];
  EXPECT_EQ(std::tie(second.Id, second.PromoText, second.VIPLevel), std::tuple("full", "Hi", "Gold"));
}

}  // namespace
}  // namespace Pelzo::Casino
