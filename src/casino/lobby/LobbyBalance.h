#pragma once

#include "casino/lobby/LobbyLocks.h"
#include "model/CasinoModel.h"

namespace Pelzo::Casino {

/// How the display gets to a new balance.
struct BalanceTally {
  static constexpr float DefaultRollupDuration = 2;

  /// In seconds. With 0 it jumps.
  float duration = DefaultRollupDuration;
  bool playSounds = false;
  bool showOverlay = false;
  /// Coins fly there from where the player has just tapped.
  bool coinsFly = false;
};

/// The coins and the level that the player sees. The coins lag behind the server's: those of a queued event show when
/// its popup has gone, those that the game withholds when it lets them go, and a spin's win when the roll-up counts it.
/// A wager is gone as soon as the reels turn. So `Show` may be called at any time, and gives nothing away. Nothing is
/// shown before there is a player.
class LobbyBalance : public Tracked {
 public:
  static constexpr float LevelProgressDuration = 0.5f;

  LobbyBalance(const CasinoModel& model, LobbyLocks& locks);

  Event<std::int64_t, const BalanceTally&> BalanceEvent;
  /// With the level, and the progress towards the next.
  Event<int, float> LevelEvent;

  /// A count that is on its way to the right balance goes on, with its sounds.
  void Show(const BalanceTally& tally = {});
  /// A game that is still up is about to close, so nothing of it is held back.
  void ShowAtLogin(float duration = BalanceTally::DefaultRollupDuration);
  void ShowLevel();
  /// After every message: takes back, at once, coins that are shown and turn out not to be the player's yet, as those
  /// of an event that follows its login.
  void HideExcess();

  // A spin.

  /// The reels turn.
  void Stake(std::int64_t wager);
  /// The roll-up has begun.
  void ShowWin(const BalanceTally& tally);
  /// Nothing more comes of the spin. If no roll-up has shown its win, that shows now.
  void Settle(const BalanceTally& tally = {});

  /// The player's coins, less those of the queued events.
  std::int64_t Owned() const;
  /// After every message: the coins that it has brought since `ownedBefore` wait for the roll-up, if a round is under
  /// way.
  void HoldBack(const INetworkData& message, std::int64_t ownedBefore);

  /// What the display shows, or is counting to.
  std::int64_t Shown() const { return shown; }

 private:
  void EndSpin();
  std::int64_t Hidden() const;
  /// What is hidden, as a balance below zero is reported with it.
  std::string Withheld() const;
  void Announce(const BalanceTally& tally, std::int64_t hidden, std::string_view hiddenText);

  const CasinoModel& model;
  const LobbyLocks& locks;
  /// What a spin's roll-up will show, with all that the game withholds. Absent while no roll-up is due.
  std::optional<std::int64_t> unseen;
  // While messages wait for content, the lobby hears of a spin long after the game.
  /// What the spin under way has cost, until then.
  std::int64_t stake = 0;
  /// What those before it have cost, of which it has yet to hear.
  std::int64_t untold = 0;
  std::int64_t shown = 0;
};

}  // namespace Pelzo::Casino
