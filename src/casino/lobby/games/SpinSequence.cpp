#include "casino/lobby/games/SpinSequence.h"

#include "casino/lobby/Lobby.h"
#include "integration/ICabinetManager.h"
#include "model/events/ClientEvents.h"

namespace Pelzo::Casino {
namespace {

ICabinetManager& TheCabinet() { return Instance<ICabinetManager>(); }

}  // namespace

SpinSequence::SpinSequence(Lobby& lobby) : lobby(lobby) {
  lobby.Locks.Watch(Control::Dash, {this, &SpinSequence::SetDashAllowed});
}

bool SpinSequence::CheckSpinCanBePerformed(std::int64_t wager, bool freeGames) {
  if (!state.InGame() || lobby.Locks.Holds(Lock::Launch) || lobby.Locks.Holds(Lock::Leaving)) return false;
  if (CasinoModel::WaitOnAnimation()) return false;
  if (lobby.Queue.HasMoreToShow()) {
    // The last spin is over if the next is asked for, even when it had no roll-up to say so.
    lobby.Locks.Release({Lock::Spin});
    lobby.Queue.ExecuteEventQueue();
    if (lobby.Popups.IsPresenting()) SetDashAllowed(false);
    if (lobby.Popups.IsPresenting() || !lobby.Locks.Allows(Control::Queue)) return false;
  }
  if (lobby.Views.IsPopupShowing()) {
    // The game has enabled the dash behind the popup. Auto-play rests until that has hidden.
    SetDashAllowed(false);
    return false;
  }
  const PlayerModel* player = lobby.Model.Player();
  if (freeGames || (player && player->Coins >= wager)) return true;
  HandleCrashOutSequence();
  return false;
}

void SpinSequence::SpinSequenceStarted(std::int64_t wager, bool freeGames) {
  holdsDash = false;
  lobby.Locks.Take({Lock::Spin, Lock::Outcome, Lock::Round});
  lobby.Music.Lower();
  SpinStartedEvent();
  lobby.Balance.Stake(freeGames ? 0 : std::max<std::int64_t>(wager, 0));
}

void SpinSequence::SpinSequenceResumed() {
  // A popup that is still up must leave the dash as the bonus wants it.
  holdsDash = false;
  lobby.Locks.Take({Lock::Spin, Lock::Round});
}

void SpinSequence::ReplyHandler() {
  if (lobby.Locks.Holds(Lock::Round)) return;
  state.BonusResultsShown();
  lobby.Balance.Show();
}

void SpinSequence::RollupStarted(float duration) {
  if (state.InGame()) lobby.Locks.Take({Lock::Spin});
  lobby.Balance.ShowWin({.duration = duration});
}

void SpinSequence::SpinSequenceComplete(bool enableInterface) {
  lobby.Locks.Release({Lock::Spin, Lock::Outcome});
  lobby.Queue.ExecuteEventQueue();
  if (enableInterface && !lobby.Locks.Holds(Lock::Spin)) EndRound();
}

bool SpinSequence::GameTransitionComplete() {
  state.BonusResultsShown();
  lobby.Locks.Release({Lock::Spin});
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
  if (!lobby.Locks.Allows(Control::Dash)) SetDashAllowed(false);
}

void SpinSequence::LeaveGame() {
  holdsDash = false;
  lobby.Model.CoinsWitheldByGame = 0;
  lobby.Balance.Settle();
  state.BonusResultsShown();
  TheCabinet().StopAutoPlay();
  TheCabinet().SetGameControlledAutoPlay(std::nullopt);
  TheCabinet().EnableDash();
  lobby.Locks.Release({Lock::Leaving, Lock::Spin, Lock::Outcome});
  EndRound();
  lobby.Queue.Allow();
}

void SpinSequence::ResumeAfterPopups() {
  if (state.InGame() && GameHasNextMove()) {
    lobby.Locks.Take({Lock::Round});
  } else if (!lobby.Locks.Holds(Lock::Spin)) {
    EndRound();
  }
  lobby.Locks.Release({Lock::Popup});
}

void SpinSequence::EndRoundIfAtRest() {
  if (!lobby.Locks.Holds(Lock::Round) || lobby.Locks.Holds(Lock::Spin)) return;
  if (!GameHasNextMove() && !state.IsBonusPending()) lobby.Locks.Release({Lock::Round});
}

void SpinSequence::StopAutoPlay() {
  if (state.InGame()) TheCabinet().StopAutoPlay();
}

bool SpinSequence::IsOutOfCoins() const {
  const PlayerModel* player = lobby.Model.Player();
  return state.InGame() && player && player->Coins < TheCabinet().GetCurrentDashConfiguration().TotalWager;
}

bool SpinSequence::GameHasNextMove() const {
  const DashConfiguration dash = TheCabinet().GetCurrentDashConfiguration();
  return dash.AutoPlayEnabled || dash.FreePlay || TheCabinet().Transitioning();
}

void SpinSequence::EndRound() { lobby.Locks.Release({Lock::Round, Lock::GameHoldsTopHud, Lock::GameHoldsWidgets}); }

// Each goes to the front of the queue, so they show in the opposite order.
void SpinSequence::HandleCrashOutSequence() {
  if (!IsOutOfCoins()) return;
  StopAutoPlay();
  lobby.Actions.QueueGifting(GiftingTab::CollectGifts);
  lobby.Queue.Add(TriggerCoinStoreEvent());
  if (lobby.Actions.IsDealAvailable()) lobby.Queue.Add(TriggerCurrentDealPopupEvent());
  lobby.Queue.Add(TriggerCrashOutPopupEvent());
  lobby.Locks.Release({Lock::Spin});
  lobby.Queue.ExecuteEventQueue();
}

void SpinSequence::SetDashAllowed(bool allowed) {
  if (allowed) {
    if (std::exchange(holdsDash, false)) TheCabinet().EnableDash();
  } else if (state.InGame()) {
    holdsDash = true;
    TheCabinet().DisableDash();
  }
}

}  // namespace Pelzo::Casino
