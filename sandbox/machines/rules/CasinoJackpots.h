#pragma once

#include "sandbox/machines/maths/Rule.h"

namespace Pelzo::Sandbox {

/// The casino awards these by chance, whatever the reels show, to a spin whose bet is high enough.
///
///     {"rule": "CasinoJackpots", "oneIn": {"Grand": 50000, "Mini": 200}, "otherPlayerOneIn": 300}
///
/// Now and then another player wins the last of the levels, which marks the spin "OtherPlayer".
class CasinoJackpots : public Rule {
 public:
  explicit CasinoJackpots(const Entry& entry)
      : oneIn(entry.at("oneIn")), otherPlayerOneIn(entry.at("otherPlayerOneIn")) {}

  void Play(Spin& spin) const override;

 private:
  Json oneIn;
  int otherPlayerOneIn;
};

}  // namespace Pelzo::Sandbox
