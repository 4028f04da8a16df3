#pragma once

#include <string>

#include "runtime/core/Singleton.h"

namespace Pelzo::Casino {

enum class Scene { Bonus, Game, Lobby, Login };

/// Where the player is and what the lobby may do. The lobby, the host and the casino model all write it.
struct ApplicationState : Singleton<ApplicationState> {
  /// The lobby may show the next event.
  bool Idle = false;
  Scene CurrentScene = Scene::Bonus;
  std::string CurrentGameId;
  /// A spin has led from a bonus back to the base game, and the bonus results are still to be shown.
  bool GameBonusResultsQueued = false;
  /// `Game` when the last spin leads to the base game, otherwise `Bonus`.
  Scene NextScene = Scene::Bonus;
};

}  // namespace Pelzo::Casino
