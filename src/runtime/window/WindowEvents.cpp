#include "runtime/window/WindowEvents.h"

#include <SDL.h>

#include "runtime/base/Owned.h"
#include "runtime/core/Screen.h"
#include "runtime/keyboard/Keyboard.h"

namespace Pelzo {
namespace {

struct KeyBinding {
  SDL_Keycode code;
  Key key;
  bool needsControl = false;
};

constexpr KeyBinding KeyBindings[] = {
    {SDLK_LEFT, Key::Left},     {SDLK_RIGHT, Key::Right},         {SDLK_HOME, Key::Home},
    {SDLK_END, Key::End},       {SDLK_BACKSPACE, Key::Backspace}, {SDLK_DELETE, Key::Delete},
    {SDLK_RETURN, Key::Enter},  {SDLK_KP_ENTER, Key::Enter},      {SDLK_TAB, Key::Tab},
    {SDLK_ESCAPE, Key::Escape}, {SDLK_a, Key::SelectAll, true},   {SDLK_c, Key::Copy, true},
    {SDLK_x, Key::Cut, true},
};

/// The last with a mark. A keyboard that has such letters has the plain ones too, though perhaps in other places.
constexpr SDL_Keycode LastLatinLetter = 0x24F;

/// Who writes with other letters than Latin ones finds a shortcut's key in its usual place.
SDL_Keycode LatinKey(const SDL_Keysym& key) {
  const bool isLetter = key.scancode >= SDL_SCANCODE_A && key.scancode <= SDL_SCANCODE_Z;
  return isLetter && key.sym > LastLatinLetter ? SDLK_a + (key.scancode - SDL_SCANCODE_A) : key.sym;
}

/// The window itself is asked, as desktops also report that a minimised one is maximised, or no longer is. It counts as
/// hidden, minimised or both, depending on the desktop and on the version of SDL.
bool IsOutOfSight(const SDL_WindowEvent& event) {
  return SDL_GetWindowFlags(SDL_GetWindowFromID(event.windowID)) & (SDL_WINDOW_HIDDEN | SDL_WINDOW_MINIMIZED);
}

}  // namespace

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
    case SDL_MOUSEWHEEL:
      return QueueMouse(Kind::Wheel, {event.wheel.mouseX, event.wheel.mouseY},
                        {event.wheel.preciseX, event.wheel.preciseY});
    case SDL_TEXTINPUT:
      if (!ignoresText) Keyboard::Instance().Type(event.text.text);
      return;
    case SDL_KEYDOWN:
      return Translate(event.key);
    case SDL_KEYUP:
      ignoresText = false;
      return;
    case SDL_FINGERDOWN:
      return QueueFinger(Kind::Press, event.tfinger);
    case SDL_FINGERMOTION:
      return QueueFinger(Kind::Move, event.tfinger);
    case SDL_FINGERUP:
      return QueueFinger(Kind::Release, event.tfinger);
    case SDL_WINDOWEVENT:
      Translate(event.window);
      return SetPaused(IsOutOfSight(event.window));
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
      return SetFocused(false);
  }
}

void WindowEvents::Translate(const SDL_KeyboardEvent& event) {
  Keyboard& keyboard = Keyboard::Instance();
  const SDL_Keycode pressed = LatinKey(event.keysym);
  // Together with Alt, it types further letters on some keyboards.
  const bool inShortcut = event.keysym.mod & (KMOD_CTRL | KMOD_GUI) && !(event.keysym.mod & KMOD_ALT);
  // With Ctrl held, a Latin letter's key types nothing, but another letter's may. A text that comes with any other key
  // is what an input method has composed.
  ignoresText = inShortcut && event.keysym.sym > SDLK_DELETE && event.keysym.sym < SDLK_SCANCODE_MASK;
  if (inShortcut && pressed == SDLK_v) return keyboard.Type(Own<SDL_free>(SDL_GetClipboardText()).get());
  for (const auto& [code, key, needsControl] : KeyBindings) {
    if (code == pressed && (inShortcut || !needsControl)) keyboard.Press(key, event.keysym.mod & KMOD_SHIFT);
  }
}

void WindowEvents::QueueMouse(Kind kind, Vec2 point, Vec2 notches) {
  const Vec2 pixel = (point + 0.5f) * pixelsPerPoint;
  Queue({kind, {pixel.x, Screen::Instance().size.y - pixel.y}, PointerInput::Mouse, notches});
}

void WindowEvents::QueueFinger(Kind kind, const SDL_TouchFingerEvent& event) {
  // A laptop's touchpad reports fingers too, but they are not on the screen.
  if (SDL_GetTouchDeviceType(event.touchId) > SDL_TOUCH_DEVICE_DIRECT) return;
  const int id = static_cast<int>(event.fingerId & std::numeric_limits<int>::max());
  Queue({kind, Vec2(event.x, 1 - event.y) * Screen::Instance().size, id});
}

void WindowEvents::Queue(const PointerInput& input) {
  if (takesPresses || input.kind != Kind::Press) Pointer::Instance().Queue(input);
}

void WindowEvents::SetFocused(bool now) {
  if (std::exchange(focused, now) != now) App().FocusChangedEvent(now);
}

void WindowEvents::SetPaused(bool now) {
  if (std::exchange(paused, now) != now) App().PauseChangedEvent(now);
}

}  // namespace Pelzo
