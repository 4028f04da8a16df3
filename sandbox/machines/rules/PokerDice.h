#pragma once

#include "sandbox/machines/maths/Rule.h"

namespace Pelzo::Sandbox {

/// Three cards, each from 0 to 51: thirteen to a suit, from the two up to the ace.
using PokerHand = std::array<int, 3>;

/// The best that the cards make, or nothing. An ace counts high or low, and a pair must be of jacks or better.
std::string NameOfHand(PokerHand cards);

/// Nine dice show different cards, and each row and column pays as a hand of three.
///
///     {"rule": "PokerDice", "pays": {"Flush": 3, "Pair": 2}, "jackpot": "Grand"}
///
/// The pays are in line bets, and a "RoyalFlush" wins the jackpot. Each hand marks the spin with its name.
class PokerDice : public Rule {
 public:
  explicit PokerDice(const Entry& entry) : pays(entry.at("pays")), jackpot(entry.at("jackpot")) {}

  void Describe(Json& machineInfo) const override { machineInfo["PokerPaysTable"] = pays; }
  void Play(Spin& spin) const override;

 private:
  void Pay(Spin& spin, int line, const std::string& hand) const;

  Json pays;
  std::string jackpot;
};

}  // namespace Pelzo::Sandbox
