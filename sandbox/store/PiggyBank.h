#pragma once

#include "sandbox/promotions/Calendar.h"
#include "sandbox/store/Store.h"

namespace Pelzo::Sandbox {

/// Grows with every wager until it is full, and sells its coins at one price. The calendar's "PiggyBankSale" adds more.
class PiggyBank {
 public:
  PiggyBank(House& house, Store& store, Calendar& calendar);

 private:
  std::int64_t CoinsOf(PlayerId player);
  bool IsFull(PlayerId player) { return CoinsOf(player) >= rules.at("full"); }

  void ComposeData(Call& call, Json& data);
  void ComposeCap(Call& call, Json& data) { data = {{"capped", IsFull(call.player)}}; }
  void Feed(Call& call, const FinishedRound& round);
  void Empty(Call& call, const Offer& offer);
  void Keep(Call& call, std::int64_t coins);

  House& house;
  Store& store;
  Calendar& calendar;
  const Json& rules = house.rules.at("piggyBank");
  Bulletin bank{house, "PiggyBankData", {this, &PiggyBank::ComposeData}};
  Bulletin cap{house, "PiggyBankUpdate", {this, &PiggyBank::ComposeCap}};
};

}  // namespace Pelzo::Sandbox
