#pragma once

#include "sandbox/store/Store.h"

namespace Pelzo::Sandbox {

/// Every purchase brings a sticker, and a card that is filled in time pays a prize.
class StickerCard {
 public:
  StickerCard(House& house, Store& store);

 private:
  /// The player's card: a new one when the last is full or has run out.
  Json CardOf(PlayerId player);
  Json NewCard(bool isFirst) const;
  void ComposeUpdate(Call& call, Json& data);
  void AddSticker(Call& call, const Offer&);

  House& house;
  const Json& rules = house.rules.at("stickers");
  Bulletin update{house, "StickerCardUpdate", {this, &StickerCard::ComposeUpdate}};
};

}  // namespace Pelzo::Sandbox
