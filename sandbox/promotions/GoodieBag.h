#pragma once

#include "sandbox/promotions/Calendar.h"
#include "sandbox/store/Store.h"

namespace Pelzo::Sandbox {

/// Each purchase opens the bag for some minutes more. It banks a share of all that is won meanwhile, and then pays. A
/// present lies in it from the start, so that nobody finds it empty.
class GoodieBag {
 public:
  GoodieBag(House& house, Store& store, Calendar& calendar);

 private:
  /// `{"purchases", "goodieBagBalance"}`, or empty while it is closed.
  Json BagOf(PlayerId player) { return house.memory.Recall(player, "goodieBag"); }
  /// Negative once its time is up.
  std::int64_t TimeLeftIn(const Json& bag) const;

  void ComposeUpdate(Call& call, Json& data);
  void AddTime(Call& call, const Offer& offer);
  void Bank(Call& call, const FinishedRound& round);
  void Claim(Call& call);
  void PayIfForgotten(Call& call);
  void Pay(Call& call, const Json& bag);

  House& house;
  Calendar& calendar;
  const Json terms = calendar.TermsOf("GoodieBag");
  Bulletin update{house, "PromoGoodieBagProgressUpdate", {this, &GoodieBag::ComposeUpdate}};
};

}  // namespace Pelzo::Sandbox
