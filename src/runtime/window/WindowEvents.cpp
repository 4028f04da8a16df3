#include "runtime/window/WindowEvents.h"

#include <SDL.h>

#include "runtime/core/Screen.h"

namespace Pelzo {

using Kind = PointerInput::Kind;

void WindowEvents::Translate(const SDL_Event& event) {
  switch (event.type) {
    case SDL_MOUSEMOTION:
      return QueueMouse(Kind::Move, {event.motion.x, event.motion.y});
    case SDL_MOUSEBUTTONDOWN:
    case SDL_MOUSEBUTTONUP:
      if (event.button.button != SDL_BUTTON_LEFT) return;
      mouseHeld = event.type == SDL_MOUSEBUTTONDOWN;
      return QueueMouse(mouseHeld ? Kind::Press : Kind::Release, {event.button.x, event.button.y});
    case SDL_FINGERDOWN:
      return QueueFinger(Kind::Press, event.tfinger);
    case SDL_FINGERMOTION:
      return QueueFinger(Kind::Move, event.tfinger);
    case SDL_FINGERUP:
      return QueueFinger(Kind::Release, event.tfinger);
    case SDL_WINDOWEVENT:
      return Translate(event.window);
    case SDL_APP_WILLENTERBACKGROUND:
    case SDL_APP_DIDENTERFOREGROUND:
      return SetPaused(event.type == SDL_APP_WILLENTERBACKGROUND);
    case SDL_QUIT:
    case SDL_APP_TERMINATING:
      return App().Quit();
  }
}

void WindowEvents::Translate(const SDL_WindowEvent& event) {
  switch (event.event) {
    case SDL_WINDOWEVENT_LEAVE:
      // A held mouse is followed beyond the window, so that a drag may end anywhere.
      if (!mouseHeld) QueueMouse(Kind::Leave, {});
      return;
    case SDL_WINDOWEVENT_FOCUS_GAINED:
      return SetFocused(true);
    case SDL_WINDOWEVENT_FOCUS_LOST:
      mouseHeld = false;
      QueueMouse(Kind::Leave, {});
      return SetFocused(false);
    case SDL_WINDOWEVENT_MINIMIZED:
      return SetPaused(true);
    case SDL_WINDOWEVENT_RESTORED:
    case SDL_WINDOWEVENT_MAXIMIZED:
      return SetPaused(false);
  }
}

void WindowEvents::QueueMouse(Kind kind, Vec2 point) {
  const Vec2 pixel = (point + 0.5f) * pixelsPerPoint;
  Pointer::Instance().Queue({kind, {pixel.x, Screen::Instance().size.y - pixel.y}});
}

void WindowEvents::QueueFinger(Kind kind, const SDL_TouchFingerEvent& event) {
  // A laptop's touchpad reports fingers too, but they are not on the screen.
  if (SDL_GetTouchDeviceType(event.touchId) > SDL_TOUCH_DEVICE_DIRECT) return;
  const int id = static_cast<int>(event.fingerId & std::numeric_limits<int>::max());
  Pointer::Instance().Queue({kind, Vec2(event.x, 1 - event.y) * Screen::Instance().size, id});
}

void WindowEvents::SetFocused(bool now) {
  if (std::exchange(focused, now) != now) App().FocusChangedEvent(now);
}

void WindowEvents::SetPaused(bool now) {
  if (std::exchange(paused, now) != now) App().PauseChangedEvent(now);
}

}  // namespace Pelzo
