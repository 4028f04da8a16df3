/*
 * Turns the stages of a spin into lobby locks. A start takes Spin, Outcome and Round; the outcome
 * and the completion give back the first two, while Round waits for a check of locks and turn, for
 * `GiveBack`, or for the player to leave the game. Several steps also run the event queue once
 * Spin is released, so that waiting events can show between spins.
 */
#include "casino/lobby/games/SpinSequence.h"

#include "casino/lobby/Lobby.h"
#include "integration/ICabinetManager.h"
#include "model/events/ClientEvents.h"

namespace Pelzo::Casino {
namespace {

ICabinetManager& TheCabinet() { return Instance<ICabinetManager>(); }

}  // namespace

SpinSequence::SpinSequence(Lobby& lobby) : lobby(lobby) {
  lobby.Locks.Watch(Control::Dash, {this, [](bool allowed) { TheCabinet().HoldDash(!allowed); }});
  // A round ends on two conditions, the locks and the player's turn, which may come true in either
  // order. A change of either therefore runs the same check.
  lobby.Locks.Watch(Control::RoundEnd, {this, &SpinSequence::EndRoundIfDue});
  TheCabinet().TurnChangedEvent += {this, &SpinSequence::EndRoundIfDue};
  TheCabinet().EnablingControlEvent += {this, [&lobby] {
                                          if (lobby.Popups.LetsGamePlay()) lobby.Run.LetGamePlay(true);
                                        }};
}

bool SpinSequence::CheckSpinCanBePerformed(std::int64_t wager, bool freeGames) {
  // An animation may have begun in this very frame.
  if (CasinoModel::WaitOnAnimation()) lobby.Locks.Take({Lock::Animation});
  if (!state.InGame() || !lobby.Locks.Allows(Control::Dash)) return false;
  if (lobby.Queue.HasMoreToShow()) {
    // The last spin is over if the next is asked for, even when it had no roll-up to say so.
    lobby.Locks.Release({Lock::Spin});
    lobby.Queue.ExecuteEventQueue();
    // Whatever waits behind a view that is up has the dash rest with it.
    if (lobby.Run.IsPresenting() && lobby.Queue.HasMoreToShow()) lobby.Run.LetGamePlay(false);
    // Asked again because running the queue may have put something up that locks the dash.
    if (!lobby.Locks.Allows(Control::Dash)) return false;
  }
  if (lobby.Views.IsPopupShowing()) return false;
  const PlayerModel* player = lobby.Model.Player();
  // Coins equal to the wager are enough: 500 coins pay for a wager of 500, while 499 lead to the
  // offers below. Without a player model only free games pass.
  if (freeGames || (player && player->Coins >= wager)) return true;
  HandleCrashOutSequence();
  return false;
}

void SpinSequence::SpinSequenceStarted(std::int64_t wager, bool freeGames) {
  lobby.Locks.Take({Lock::Spin, Lock::Outcome, Lock::Round});
  lobby.Music.Lower();
  SpinStartedEvent();
  // A free game stakes nothing, and a negative wager counts as 0.
  lobby.Balance.Stake(freeGames ? 0 : std::max<std::int64_t>(wager, 0));
}

// Neither stakes a wager nor takes Outcome, unlike a fresh start.
void SpinSequence::SpinSequenceResumed() { lobby.Locks.Take({Lock::Spin, Lock::Round}); }

void SpinSequence::ReplyHandler() {
  if (lobby.Locks.Holds(Lock::Round)) return;
  state.BonusResultsShown();
  lobby.Balance.Show();
  lobby.Balance.ShowLevel();
}

void SpinSequence::RollupStarted(float duration) {
  if (state.InGame()) lobby.Locks.Take({Lock::Spin, Lock::Round});
  lobby.Balance.ShowWin({.duration = duration});
}

void SpinSequence::ShowOutcome() {
  lobby.Locks.Release({Lock::Outcome});
  OutcomeShownEvent();
}

void SpinSequence::SpinSequenceComplete() {
  lobby.Locks.Release({Lock::Spin});
  lobby.Queue.ExecuteEventQueue();
}

bool SpinSequence::GameTransitionComplete() {
  state.BonusResultsShown();
  lobby.Locks.Release({Lock::Spin});
  // Asked before the queue runs, since running it may use up the event that the result tells of.
  if (!lobby.Model.Events.EventsQueued()) return false;
  lobby.Queue.ExecuteEventQueue();
  return true;
}

void SpinSequence::GiveBack(Lock hold) {
  lobby.Locks.Release({hold});
  if (!lobby.Locks.Holds(Lock::Spin) && !lobby.Model.Events.NextEventIsPopup()) lobby.Locks.Release({Lock::Round});
}

void SpinSequence::EnterGame() {
  // A game may come back in the middle of its free games.
  lobby.Locks.Set(Lock::Round, TheCabinet().GetCurrentDashConfiguration().FreePlay);
}

void SpinSequence::LeaveGame() {
  lobby.Model.CoinsWitheldByGame = 0;
  lobby.Balance.Settle();
  lobby.Balance.ShowLevel();
  state.BonusResultsShown();
  TheCabinet().StopAutoPlay();
  TheCabinet().SetGameControlledAutoPlay(std::nullopt);
  TheCabinet().EnableDash();
  lobby.Locks.Release({Lock::Leaving, Lock::Spin, Lock::Outcome});
  // Ends the round without asking whose turn it is, as `EndRoundIfDue` would, because the game is
  // going away.
  EndRound();
  lobby.Queue.Allow();
}

void SpinSequence::StopAutoPlay() {
  if (state.InGame()) TheCabinet().StopAutoPlay();
}

bool SpinSequence::IsOutOfCoins() const {
  const PlayerModel* player = lobby.Model.Player();
  // Compares with the cabinet's current total wager, not with one passed in by the host. A missing
  // player does not count as out of coins.
  return state.InGame() && player && player->Coins < TheCabinet().GetCurrentDashConfiguration().TotalWager;
}

void SpinSequence::EndRoundIfDue() {
  if (lobby.Locks.Allows(Control::RoundEnd) && TheCabinet().WhoseTurn() == Turn::Player) EndRound();
}

void SpinSequence::EndRound() { lobby.Locks.Release({Lock::Round, Lock::GameHoldsTopHud, Lock::GameHoldsWidgets}); }

// Each goes to the front of the queue, so they show in the opposite order.
void SpinSequence::HandleCrashOutSequence() {
  if (!IsOutOfCoins()) return;
  StopAutoPlay();
  lobby.Actions.QueueGifting(GiftingTab::CollectGifts);
  lobby.Queue.Add(TriggerCoinStoreEvent());
  if (lobby.Actions.IsDealAvailable()) lobby.Queue.Add(TriggerCurrentDealPopupEvent());
  // Added last, so it shows first; then come the deal if there is one, the coin store and the
  // gifts.
  lobby.Queue.Add(TriggerCrashOutPopupEvent());
  lobby.Locks.Release({Lock::Spin});
  lobby.Queue.ExecuteEventQueue();
}

}  // namespace Pelzo::Casino
