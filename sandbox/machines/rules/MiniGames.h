#pragma once

#include "sandbox/machines/maths/Rule.h"

namespace Pelzo::Sandbox {

/// Each reel that is full of a symbol gives so many spins in its own scene, "MiniGame0" for the first. Several are
/// played from the left, and are counted as one run of free games. The trigger's win is named "MiniGame".
///
///     {"rule": "MiniGames", "symbol": "SC", "spins": 3, "furtherOneIn": [8, 13]}
///
/// By themselves the strips would fill several reels once in a lifetime. So one full reel fills a second in one of 8
/// spins, and those two a third in one of 13. The mark of a spin with two full reels is "Full2".
class MiniGames : public Rule {
 public:
  explicit MiniGames(const Entry& entry)
      : symbol(entry.at("symbol")),
        spins(entry.at("spins")),
        furtherOneIn(entry.at("furtherOneIn").get<std::vector<int>>()) {}

  void Arrange(Spin& spin) const override;
  void Play(Spin& spin) const override;

 private:
  bool IsFull(const Spin& spin, int reel) const;
  void Open(Spin& spin) const;
  void GoOn(Spin& spin) const;
  void Report(Spin& spin) const;

  std::string symbol;
  int spins;
  std::vector<int> furtherOneIn;
};

}  // namespace Pelzo::Sandbox
