#include "casino/lobby/actions/FirstSessionHints.h"

#include "casino/lobby/Lobby.h"
#include "integration/ICabinetManager.h"

namespace Pelzo::Casino {

FirstSessionHints::FirstSessionHints(Lobby& lobby) : lobby(lobby) {
  lobby.Model.PlayerChangedEvent += {this, [this] { progress = {}; }};
  lobby.Games.SceneEnteredEvent += {this, &FirstSessionHints::SceneEnteredHandler};
  lobby.Logins.LoggedInEvent += {this, &FirstSessionHints::ProcessOnBoardingFlow};
}

void FirstSessionHints::Complete(Hint hint) {
  progress.completed.insert(hint);
  ProcessOnBoardingFlow();
}

Hint FirstSessionHints::Current() const {
  if (!IsFirstSession()) return Hint::None;
  for (const Hint hint : {Hint::Gifts, Hint::HourlyBonus, Hint::Store}) {
    if (!progress.completed.contains(hint)) return hint;
  }
  return Hint::None;
}

bool FirstSessionHints::IsFirstSession() const { return lobby.Model.Player() && lobby.Model.Player()->FirstSession; }

void FirstSessionHints::SceneEnteredHandler() {
  if (!ApplicationState::Instance().InGame()) return ProcessOnBoardingFlow();
  // What the player collects in the game leads them on.
  HintEvent(Hint::None);
  if (!IsFirstSession()) return;
  if (!std::exchange(progress.FirstGameLoaded, true)) Instance<ICabinetManager>().ShowOnboardingAnimation();
}

}  // namespace Pelzo::Casino
