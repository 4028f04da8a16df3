#include "runtime/window/Sdl.h"

#include <SDL.h>
#include <fmt/format.h>

#include "runtime/core/Application.h"

namespace Pelzo {
namespace {

/// SDL's name for drawing without a display.
constexpr std::string_view Unseen = "offscreen";

}  // namespace

void SdlDeleter::operator()(SDL_Renderer* renderer) const { SDL_DestroyRenderer(renderer); }
void SdlDeleter::operator()(SDL_Texture* texture) const { SDL_DestroyTexture(texture); }
void SdlDeleter::operator()(SDL_Window* window) const { SDL_DestroyWindow(window); }

void CheckSdl(bool succeeded, const char* attempt) {
  if (!succeeded) throw std::runtime_error(fmt::format("Could not {}: {}", attempt, SDL_GetError()));
}

SdlVideo::SdlVideo(bool offScreen, bool needsDisplay) {
  SDL_SetHint(SDL_HINT_ORIENTATIONS, "LandscapeLeft LandscapeRight");
  SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
  SDL_SetHint(SDL_HINT_MOUSE_TOUCH_EVENTS, "0");
  SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1");
  SDL_SetHint(SDL_HINT_VIDEO_X11_NET_WM_BYPASS_COMPOSITOR, "0");
  SDL_SetHint(SDL_HINT_RENDER_BATCHING, "1");
  SDL_SetHint(SDL_HINT_RENDER_SCALE_QUALITY, "linear");
  // SDL turns an interrupt into a quit event, which a test never looks for.
  SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, App().GetOptions().stepped ? "1" : "0");
  const char* const wish = SDL_GetHint(SDL_HINT_VIDEODRIVER);
  const bool isMeantUnseen = offScreen || !needsDisplay || (wish && wish == Unseen);
  if (offScreen || SDL_Init(SDL_INIT_VIDEO) != 0) {
    SDL_SetHintWithPriority(SDL_HINT_VIDEODRIVER, Unseen.data(), SDL_HINT_OVERRIDE);
    CheckSdl(SDL_Init(SDL_INIT_VIDEO) == 0, "start drawing, with or without a display");
  }
  if (SDL_GetCurrentVideoDriver() != Unseen) return;
  // Without a display, SDL may draw unseen of its own accord.
  if (!isMeantUnseen) throw std::runtime_error("There is no display to play on. Start the game from a desktop.");
  SDL_SetHint(SDL_HINT_RENDER_DRIVER, "opengles2");
}

SdlVideo::~SdlVideo() { SDL_Quit(); }

void SdlVideo::RestartWithEgl() {
  // It would draw unseen if the display could not be had a second time.
  SDL_SetHint(SDL_HINT_VIDEODRIVER, SDL_GetCurrentVideoDriver());
  SDL_SetHint(SDL_HINT_VIDEO_X11_FORCE_EGL, "1");
  SDL_QuitSubSystem(SDL_INIT_VIDEO);
  CheckSdl(SDL_Init(SDL_INIT_VIDEO) == 0, "start drawing with EGL");
}

}  // namespace Pelzo
