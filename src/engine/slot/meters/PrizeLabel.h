#pragma once

#include "runtime/text/Label.h"

namespace Pelzo::Games {

/// Is given a prize in bets, such as "25" or "25x", and shows it in coins at the player's bet. Another text it shows as
/// it stands.
class PrizeLabel : public Label {
 public:
  static void Describe(Description<PrizeLabel>& d);

  const std::string& Text() const override { return prize; }
  void SetText(std::string_view text) override;

 protected:
  void WakeStep() override;
  /// The bet may have changed since it was last seen.
  void EnableStep() override { SetText(std::string(prize)); }

 private:
  /// Otherwise the prize is in line bets.
  bool inTotalBets = false;
  std::string prize;
};

}  // namespace Pelzo::Games
