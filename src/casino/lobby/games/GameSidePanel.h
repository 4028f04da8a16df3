#pragma once

#include "casino/lobby/games/GameSwitch.h"
#include "runtime/core/Object.h"
#include "toolkit/panels/AnimatedComponent.h"

namespace Pelzo::Casino {

/// Shows a panel for as long as a game runs and does not take the whole screen.
inline void KeepBesideGames(GameSwitch& games, AnimatedComponent& panel) {
  games.SceneEnteredEvent += {&panel, [&panel](Scene scene) { scene == Scene::Game ? panel.Show() : panel.Hide(); }};
  games.InGameInterfaceEvent += {&panel, [&panel](bool show) { show ? panel.Show() : panel.Owner().SetActive(false); }};
}

}  // namespace Pelzo::Casino
