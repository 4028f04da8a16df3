#include "cabinet/window/GameWindowController.h"

#include "runtime/core/Object.h"

namespace Pelzo {

PELZO_REGISTER(GameWindowController);

void GameWindowController::Describe(Description<GameWindowController>& d) {
  d.Field("cabinet", &GameWindowController::cabinet, Required)
      .Field("window", &GameWindowController::window, Required)
      .Field("fullscreen", &GameWindowController::fullscreen, Required);
}

void GameWindowController::SetParentViewport(const Rect& rect) {
  window->SetParentViewport(rect);
  fullscreen->SetParentViewport(rect);
}

void GameWindowController::SetState(WindowState newState) {
  state = newState;
  const bool windowed = state == WindowState::Windowed;
  cabinet->Owner().SetActive(windowed);
  // The new viewport comes on first, so that the cameras are never without one.
  (windowed ? window : fullscreen)->Owner().SetActive(true);
  (windowed ? fullscreen : window)->Owner().SetActive(false);
}

}  // namespace Pelzo
