#include "sandbox/carousel/Carousel.h"

#include <algorithm>

namespace Pelzo::Sandbox {
namespace {

std::string TileAssetOf(const std::string& id) {
  return Catalogue::BundleOf("casino_games_lobby_", id) + "/Carousel_Game_" + id;
}

}  // namespace

Carousel::Carousel(House& house, const Catalogue& catalogue) : house(house), catalogue(catalogue) {
  house.Authenticated += {this, &Carousel::Describe};
}

void Carousel::Describe(Call& call) {
  Json slots = rules.contains("slots") ? rules["slots"] : Slots(call);
  for (Json& slot : slots) SetExpiries(slot);
  call.data["carouselData"] = {{"assetId", rules.at("skin")}, {"slots", slots}};
}

Json Carousel::Slots(Call& call) {
  Json promos = Json::array();
  house.PromosListed(call, promos);
  std::ranges::copy(rules.at("promos"), std::back_inserter(promos));

  Json slots = Json::array();
  if (!promos.empty()) {
    slots.push_back(
        {{"id", "Promotions"}, {"type", "PromoPanel"}, {"assetId", rules.at("panel")}, {"data", {{"promos", promos}}}});
  }
  for (const std::string id : rules.at("titles")) {
    if (catalogue.contains(id)) slots.push_back(TileOf(call.player, id));
  }
  return slots;
}

Json Carousel::TileOf(PlayerId player, const std::string& id) {
  const int unlockLevel = catalogue.UnlockLevelOf(id);
  const bool reached = house.players.Record(player).at("level") >= unlockLevel;
  const bool isOpen = house.isOpenToAll(player, id);
  return {{"id", id},
          {"type", At(catalogue.at(id).File(), "jackpots").empty() ? "Slot" : "ProgressiveSlot"},
          {"assetId", TileAssetOf(id)},
          {"data",
           {{"state", reached || isOpen ? "Playable" : "Locked"}, {"unlockLevel", unlockLevel}, {"isOpen", isOpen}}}};
}

void Carousel::SetExpiries(Json& slot) const {
  if (!At(slot, "data.promos").is_array()) return;
  for (Json& promo : slot["data"]["promos"]) {
    const Json seconds = At(promo, "data.expiresIn");
    if (!seconds.is_number()) continue;
    promo["data"].erase("expiresIn");
    promo["data"]["expiryTime"] = house.clock() + seconds.get<std::int64_t>() * 1000;
  }
}

}  // namespace Pelzo::Sandbox
