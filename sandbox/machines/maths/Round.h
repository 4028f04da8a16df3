#pragma once

#include <nlohmann/json.hpp>

#include "sandbox/Json.h"

namespace Pelzo::Sandbox {

/// Where in a title a request is played.
struct Location {
  std::string scene = "BaseGame";
  std::string game = "Reels";

  /// From "Scene/Game".
  static Location Parse(const std::string& text);
  std::string Text() const { return scene + "/" + game; }
  bool IsBaseGame() const { return *this == Location(); }
  bool operator==(const Location&) const = default;
};

struct Bet {
  int stop = 0;
  /// Without any premium.
  std::int64_t total = 0;
};

/// One paid spin and all that follows from it. This is what is stored between its requests.
struct Round {
  Bet bet;
  /// Where the next request is played.
  Location at;
  /// Whether a further request belongs to it.
  bool open = false;
  /// Coins, in all, and the parts of them that are paid only at its end: what the client is told to leave out until
  /// then, and the title's jackpots, which have their popup there.
  std::int64_t won = 0;
  std::int64_t deferred = 0;
  std::int64_t deferredJackpots = 0;
  /// A jackpot of the title is among it.
  bool hasJackpot = false;
  /// All that were won, the casino's too, with their coins.
  std::map<std::string, std::int64_t> jackpots;
  /// What each rule must remember until the end, under a key of its own.
  Json notes;
  /// The steps that remain of a cheat.
  Json script;

  /// What is still to be paid.
  std::int64_t Owed() const { return deferred + deferredJackpots; }

  static Round Restore(const Json& stored);
  Json Stored() const;
};

}  // namespace Pelzo::Sandbox
