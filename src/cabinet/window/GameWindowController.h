#pragma once

#include "cabinet/window/CabinetFrame.h"
#include "integration/CabinetTypes.h"
#include "toolkit/viewports/VirtualViewport.h"

namespace Pelzo {

/// Where a game's cameras render: in a framed window above the dash, or all over the screen.
/// Its template is switched off, and starts windowed.
class GameWindowController : public Component {
 public:
  using WindowState = GameWindowSize;

  static void Describe(Description<GameWindowController>& d);

  WindowState State() const { return state; }
  void Windowed() { SetState(WindowState::Windowed); }
  void FullScreen() { SetState(WindowState::FullScreen); }

  /// The part of the screen, in fractions of it, that the canvas maps to.
  const Rect& ParentViewport() const { return window->ParentViewport(); }
  void SetParentViewport(const Rect& rect);
  void SetCabinetColor(const std::string& gameId) { cabinet->SetCabinetColor(gameId); }

 private:
  void SetState(WindowState newState);

  Ref<CabinetFrame> cabinet;
  Ref<VirtualViewport> window;
  Ref<VirtualViewport> fullscreen;

  WindowState state = WindowState::Windowed;
};

}  // namespace Pelzo
