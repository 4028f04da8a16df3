#pragma once

#include "sandbox/machines/maths/Rule.h"

namespace Pelzo::Sandbox {

/// Each reel that is full of a symbol gives so many spins in its own scene, "MiniGame0" for the first. Several are
/// played from the left, and are counted as one run of free games. The trigger's win is named "MiniGame".
///
///     {"rule": "MiniGames", "symbol": "SC", "spins": 3}
class MiniGames : public Rule {
 public:
  explicit MiniGames(const Entry& entry) : symbol(entry.at("symbol")), spins(entry.at("spins")) {}

  void Play(Spin& spin) const override;

 private:
  void Open(Spin& spin) const;
  void GoOn(Spin& spin) const;
  void Report(Spin& spin) const;

  std::string symbol;
  int spins;
};

}  // namespace Pelzo::Sandbox
