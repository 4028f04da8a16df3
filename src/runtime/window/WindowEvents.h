#pragma once

#include "runtime/pointer/Pointer.h"

union SDL_Event;
struct SDL_KeyboardEvent;
struct SDL_TouchFingerEvent;
struct SDL_WindowEvent;

namespace Pelzo {

/// Turns SDL's events into pointer and keyboard input, and into the application's focus, pause and quit notices.
class WindowEvents {
 public:
  /// SDL tells of the mouse in the desktop's points.
  float pixelsPerPoint = 1;
  /// Off while the screen does not show what a press would reach.
  bool takesPresses = true;

  void Translate(const SDL_Event& event);
  bool IsPaused() const { return paused; }

 private:
  void Translate(const SDL_WindowEvent& event);
  void Translate(const SDL_KeyboardEvent& event);
  void QueueMouse(PointerInput::Kind kind, Vec2 point, Vec2 notches = {});
  void QueueFinger(PointerInput::Kind kind, const SDL_TouchFingerEvent& event);
  void Queue(const PointerInput& input);
  void SetFocused(bool now);
  void SetPaused(bool now);

  bool mouseHeld = false;
  /// While a shortcut's key is down that would also type its letter.
  bool ignoresText = false;
  /// Unknown at first, as a window may open behind another.
  std::optional<bool> focused;
  bool paused = false;
};

}  // namespace Pelzo
