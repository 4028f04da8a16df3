#pragma once

#include "sandbox/machines/maths/Rule.h"
#include "sandbox/machines/maths/Wish.h"

namespace Pelzo::Sandbox {

/// A title's mathematics, from its file in machines/titles. It knows no players and stores nothing, so the server and
/// the simulation play through the very same code.
class Machine {
 public:
  Machine(std::string id, Json file);

  const std::string& Id() const { return id; }
  const Json& File() const { return file; }
  int LineCount() const { return lineCount; }
  /// Its jackpots, as they are just after a hit.
  const Pots& EmptyPots() const { return pots; }
  /// Null for a location without reels.
  const Reels* ReelsAt(const Location& location) const;

  bool IsEligible(const Bet& bet) const { return bet.stop >= overlayBetStop; }
  /// What a spin costs, with the premium for the casino's jackpots.
  std::int64_t WagerOf(const Bet& bet) const;

  /// Its part of the "machineInfo" that the client gets on entering.
  Json Info() const;
  /// The script of a cheat, by its place in the "CheatCodes" of `Info`; null when there is none.
  Json Cheat(std::size_t code) const;

  /// Plays the round's next request.
  Spin Play(Round round, const Json& choice, const Pots& pots, Chance& chance) const;
  /// The "params" that a player might send next.
  Json Choose(const Round& round, Chance& chance) const;

 private:
  void Evaluate(Spin& spin, const Wish& wish) const;

  std::string id;
  Json file;
  std::map<std::string, Reels> reelsByScene;
  Pots pots;
  std::vector<std::unique_ptr<Rule>> rules;
  Json cheats;
  int lineCount;
  int overlayBetStop;
  double premium;
};

}  // namespace Pelzo::Sandbox
