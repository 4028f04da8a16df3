#pragma once

#include "runtime/text/Label.h"
#include "runtime/text/TextPattern.h"

namespace Pelzo::Games {

BOOST_DEFINE_ENUM_CLASS(PrizeUnit, LineBet, TotalBet, Coin)

/// Is given a prize as a number, such as "25" or "25x", and writes it out in coins at the player's bet. Another text it
/// shows as it stands.
class PrizeLabel : public Label {
 public:
  static void Describe(Description<PrizeLabel>& d);

  void SetText(std::string_view text) override;

 protected:
  void WakeStep() override;
  void EnableStep() override;

 private:
  void Rewrite() { SetText(std::string(prize)); }
  std::int64_t CoinsPerUnit() const;

  PrizeUnit unit = PrizeUnit::LineBet;
  /// What is written around the coins.
  std::string pattern{Placeholder};
  /// As it was given.
  std::string prize;
};

}  // namespace Pelzo::Games
