#pragma once

#include "model/CasinoModel.h"

namespace Pelzo::Casino {

/// How the display gets to a new balance.
struct BalanceTally {
  static constexpr float DefaultRollupDuration = 2;

  /// In seconds. With 0 it jumps.
  float duration = DefaultRollupDuration;
  bool playSounds = false;
  bool showOverlay = false;
};

/// The coins and the level that the player sees. They lag behind the server's: coins show only when the popup or the
/// game that brings them has, and a wager is gone as soon as the reels turn. Nothing is shown before there is a player.
class LobbyBalance {
 public:
  static constexpr float LevelProgressDuration = 0.5f;

  explicit LobbyBalance(const CasinoModel& model) : model(model) {}

  Event<std::int64_t, const BalanceTally&> BalanceEvent;
  /// With the level, and the progress towards the next.
  Event<int, float> LevelEvent;

  /// The player's coins, less those of the queued events and those that the game withholds.
  void Show(const BalanceTally& tally = {}) { Announce(model.CoinsWitheldByGame, std::nullopt, tally); }
  void ShowLessWager(std::int64_t wager) { Announce(model.CoinsWitheldByGame, wager, {.duration = 0}); }
  /// Shows the level too, and does not ask what the game withholds.
  void ShowAfterLogin(const BalanceTally& tally = {});
  void ShowLevel();
  /// Takes back, at once, coins that a login has shown and an event after it turns out to bring.
  void HideQueuedCoins();

  /// What the display shows, or is counting to.
  std::int64_t Shown() const { return shown; }

 private:
  using Amount = std::optional<std::int64_t>;

  void Announce(Amount withheld, Amount wager, const BalanceTally& tally);

  const CasinoModel& model;
  std::int64_t shown = 0;
};

}  // namespace Pelzo::Casino
