#pragma once

#include <map>

#include "host/network/messages/INetworkData.h"
#include "model/ScaleCoins.h"

namespace Pelzo {

struct BetStop {
  std::int64_t AmountPerLine = 0;
  int UnlockLevel = 0;
  std::int64_t TotalWager = 0;
};

/// The bets of the current game, lowest first: which of them the player's level has unlocked, and what each costs.
/// From some stop on, a bet may also play for the casino's jackpot, at a premium.
class BetLadder {
 public:
  /// Takes the "data" of "machine/info". Whether the game plays for the casino's jackpot is settled here.
  void ReadMachine(const INetworkData& data);
  /// Takes the "data" of "MaxBetStopUpdate". Games that it does not name keep their stop.
  void ReadQualifyingStops(const INetworkData& data);
  void SetPlayerLevel(int level) { playerLevel = level; }

  int Size() const { return std::ssize(stops); }
  /// All zero for an index that the ladder lacks.
  BetStop operator[](int index) const { return index >= 0 && index < Size() ? stops[index] : BetStop(); }
  /// The highest stop that is unlocked, or -1.
  int TopIndex() const;
  int NearestUnlocked(int index) const { return std::max(0, std::min(index, TopIndex())); }
  std::optional<int> FirstLockedIndex() const;

  bool CasinoProgressiveActive() const { return casinoProgressiveActive; }
  /// Only while the casino's jackpot is active.
  int QualifyingIndex() const { return qualifyingBetLookup.at(gameId); }
  bool Qualifies(int index) const { return casinoProgressiveActive && index >= QualifyingIndex(); }

  /// What is charged: with the premium where it applies, and no part of a coin.
  std::int64_t TotalWager(int index) const { return Wager(index, Casino::CoinRounding::TowardZero); }
  /// What tooltips and toasts say: the same, but rounded.
  std::int64_t AdvertisedWager(int index) const { return Wager(index, Casino::CoinRounding::NearestEven); }

 private:
  std::int64_t Wager(int index, Casino::CoinRounding rounding) const;

  std::vector<BetStop> stops;
  int playerLevel = 0;
  std::string gameId;
  std::map<std::string, int> qualifyingBetLookup;
  bool casinoProgressiveActive = false;
  float progressiveBetMultiplier = 1;
};

}  // namespace Pelzo
