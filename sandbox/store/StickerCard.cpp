#include "sandbox/store/StickerCard.h"

namespace Pelzo::Sandbox {

StickerCard::StickerCard(House& house, Store& store) : house(house) { store.Sold += {this, &StickerCard::AddSticker}; }

Json StickerCard::CardOf(PlayerId player) {
  Json card = house.memory.Recall(player, "stickers");
  if (house.clock() < card.value("expiryTime", std::int64_t{0})) return card;
  card = NewCard(card.value("firstRound", true));
  house.memory.Keep(player, "stickers", card);
  return card;
}

Json StickerCard::NewCard(bool isFirst) const {
  return {{"count", 0}, {"expiryTime", house.clock() + rules.at("days").get<int>() * Day}, {"firstRound", isFirst}};
}

void StickerCard::ComposeUpdate(Call& call, Json& data) {
  data = CardOf(call.player);
  data.update({{"assetId", rules.at("module")}, {"coinsAmount", rules.at("coins")}});
}

// The days count from the first sticker.
void StickerCard::AddSticker(Call& call, const Offer&) {
  Json card = CardOf(call.player);
  const int count = card.at("count").get<int>() + 1;
  if (count == 1) card = NewCard(card.at("firstRound"));
  card["count"] = count;

  Json popup = card;
  popup.update({{"assetId", TextAt(rules, "popup") + std::to_string(count)}, {"coinsAmount", rules.at("coins")}});
  card["firstRound"] = false;
  std::int64_t coins = 0;
  if (count >= rules.at("stickers")) {
    popup["coins"] = coins = rules.at("coins");
    card = NewCard(false);
  }
  house.memory.Keep(call.player, "stickers", card);
  house.events.Award(call, coins, {{"command", "TriggerStickerCardPopup"}, {"data", popup}});
  update.PushIfChanged(call);
}

}  // namespace Pelzo::Sandbox
