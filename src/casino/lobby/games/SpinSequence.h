#pragma once

#include "casino/lobby/LobbyLocks.h"
#include "model/ApplicationState.h"

namespace Pelzo::Casino {

struct Lobby;

/// The lobby's share of a spin: whether it may start, what is locked meanwhile, and what a player without coins is
/// offered. It follows the cabinet, which decides whose turn it is, and has the dash rest while the lobby is busy.
class SpinSequence : public Tracked {
 public:
  explicit SpinSequence(Lobby& lobby);

  Event<> SpinStartedEvent;
  /// A roll-up has begun, so new scores give nothing away any more.
  Event<> OutcomeShownEvent;
  /// With whether the bet is now the highest.
  Event<bool> MaxBetEvent;

  // From the host.

  /// A queued event is shown in place of the spin, and so are the offers of coins when the wager cannot be paid.
  bool CheckSpinCanBePerformed(std::int64_t wager, bool freeGames);
  void SpinSequenceStarted(std::int64_t wager, bool freeGames);
  void SpinSequenceResumed();
  /// Catches up when the reply was held back, as content was loading, until its round was over.
  void ReplyHandler();
  void RollupStarted(float duration);
  void ShowOutcome();
  /// The round ends with it if the next turn is the player's.
  void SpinSequenceComplete();
  /// Says whether an event was waiting for the game's transition.
  bool GameTransitionComplete();
  /// Ends one of the game's holds, and the round with it unless a spin is under way or a popup is due.
  void GiveBack(Lock hold);

  // From the other parts.

  void EnterGame();
  /// Forgets all that the game has locked, held back or set playing, and leaves the dash enabled for the next.
  void LeaveGame();
  /// Unless a spin is under way, or the game goes on by itself.
  void EndRoundIfDue();
  void StopAutoPlay();
  /// Whether the player is in a game whose bet they cannot pay.
  bool IsOutOfCoins() const;

 private:
  void EndRound();
  void HandleCrashOutSequence();

  Lobby& lobby;
  ApplicationState& state = ApplicationState::Instance();
};

}  // namespace Pelzo::Casino
