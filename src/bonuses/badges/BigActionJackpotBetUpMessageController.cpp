/*
 * Decides when the invitation to bet more may be seen, and runs it in a loop of intro, loop and
 * outro. Events of the reels, the rules, the bet and the dash buttons end in Enable, Disable or
 * Hide. Enable starts the routine only while the game idles and the jackpot can't yet be won at
 * this bet. The others stop it through Clear, so that at most one routine drives the message.
 */
#include "bonuses/badges/BigActionJackpotBetUpMessageController.h"

#include "bonuses/badges/BigActionJackpotManager.h"
#include "cabinet/buttons/DashButton.h"

namespace Pelzo::Games {

PELZO_REGISTER(BigActionJackpotBetUpMessageController);

void BigActionJackpotBetUpMessageController::Describe(Description<BigActionJackpotBetUpMessageController>& d) {
  using Self = BigActionJackpotBetUpMessageController;
  d.Field("availabilityMonitor", &Self::availabilityMonitor)
      .Field("waitTime", &Self::waitTime)
      .Field("dashButtonTypes", &Self::dashButtonTypes);
}

void BigActionJackpotBetUpMessageController::WakeStep() {
  using Self = BigActionJackpotBetUpMessageController;
  message = FindInSceneOf<BigActionJackpotBetUpMessage>(*this);
  if (availabilityMonitor) availabilityMonitor->AvailabilityUpdatedEvent += {this, &Self::OnAvailabilityUpdated};

  const auto* manager = BigActionJackpotManager::Of(*this);
  // The manager and both of its parts are optional; the events of a part that isn't there are left
  // out.
  if (manager && manager->reelContainer) {
    manager->reelContainer->AllReelsStarted += {this, &Self::OnReelsStarted};
    manager->reelContainer->AllReelsStopped += {this, &Self::OnIdle};
  }
  if (manager && manager->gameRulesController) {
    manager->gameRulesController->Opened += {this, &Self::OnGameRulesOpened};
    manager->gameRulesController->Closed += {this, &Self::OnIdle};
  }

  auto* cabinet = Existing<ICabinetManager>();
  if (!cabinet) return;
  untilFirstBet.Add(cabinet->BetIndexChangedEvent, {this, &Self::OnFirstBet});
  for (const DashButtonType type : dashButtonTypes) {
    for (DashButton* button : cabinet->DashButtons().GetButtons(type)) {
      untilPressed.Add(button->ClickEvent, {this, &Self::OnDashButtonPressed});
    }
  }
}

void BigActionJackpotBetUpMessageController::EnableStep() {
  // Makes up for an Enable that came while the owner was inactive. The flag is cleared first, and
  // Enable checks its conditions again, as they may have changed since.
  if (std::exchange(displayOnNextEnable, false)) Enable();
}

void BigActionJackpotBetUpMessageController::OnReelsStarted() {
  // Until OnIdle, no bet or other event can bring the message back over the turning reels.
  idling = false;
  Disable();
}

void BigActionJackpotBetUpMessageController::OnGameRulesOpened() {
  idling = false;
  Hide();
}

void BigActionJackpotBetUpMessageController::OnIdle() {
  idling = true;
  // Ends a run still going, as Enable would otherwise leave it alone and not begin again.
  Disable();
  Enable();
}

void BigActionJackpotBetUpMessageController::OnFirstBet() {
  untilFirstBet.Clear();
  Enable();
}

void BigActionJackpotBetUpMessageController::OnDashButtonPressed() {
  // Any one of the buttons ends the subscriptions to all of them. Idling stays as it is, so a
  // later Enable can show the message again.
  untilPressed.Clear();
  Disable();
}

void BigActionJackpotBetUpMessageController::Enable() {
  if (!message) return;
  // Undoes the switching off in Hide, and so comes before the checks, even when nothing is to play
  // yet.
  message->Owner().SetActive(true);
  if (!idling || IsAvailable() || sequence.IsRunning()) return;
  // A routine needs an active owner, so the start is put off until EnableStep.
  displayOnNextEnable = !Owner().IsActiveInHierarchy();
  if (!displayOnNextEnable) Run(sequence, Animate());
}

void BigActionJackpotBetUpMessageController::Disable() {
  // The outro plays only if something is on show; in the wait between two rounds there is nothing
  // to take away. The flag is set by Animate alone, which runs only with a message, so no check
  // for one is needed.
  if (windowShowing) message->SetState(BetUpAnimationStates::Stop);
  Clear();
}

void BigActionJackpotBetUpMessageController::Hide() {
  // The routine is stopped first, or it could play its next clip over the resting pose.
  Clear();
  if (!message) return;
  message->Hide();
  message->Owner().SetActive(false);
}

void BigActionJackpotBetUpMessageController::Clear() {
  sequence.Stop();
  windowShowing = false;
}

Routine BigActionJackpotBetUpMessageController::Animate() {
  using enum BetUpAnimationStates;
  static constexpr std::array Showing{Play, Loop, Stop};
  // The jackpots only tell later in the first bet's frame that it plays for them.
  co_await NextFrame();
  while (true) {
    // Only the very first round skips the wait. With a waitTime of 10 and clips of 1, 4 and 1
    // seconds, the message shows for 6 seconds, then waits 10 before each further round, also
    // after a restart.
    if (std::exchange(playedAfterLoad, true)) co_await Seconds(waitTime);
    windowShowing = true;
    for (const BetUpAnimationStates state : Showing) {
      const float length = message->SetState(state);
      // A clip that is missing or has no length ends the routine, and a later Enable may start it
      // again.
      if (length <= 0) co_return;
      co_await Seconds(length);
    }
    windowShowing = false;
  }
}

}  // namespace Pelzo::Games
