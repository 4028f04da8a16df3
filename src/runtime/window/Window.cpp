#include "runtime/window/Window.h"

#include <SDL.h>

#include "runtime/content/Bundles.h"
#include "runtime/core/Screen.h"
#include "runtime/drawing/PictureHeader.h"
#include "runtime/keyboard/Keyboard.h"

namespace Pelzo {
namespace {

/// The seconds for which pictures that are still being decoded may keep frames from the screen.
constexpr double LongestWait = 5;

/// The points to leave for a title bar, as the desktop tells its true height only after the window has opened.
constexpr int TitleBarHeight = 40;

/// The wanted size, or as much of it as has room beside the desktop's panels.
glm::ivec2 FitToDesktop(const Window::Options& options) {
  SDL_Rect room;
  if (!options.needsDisplay || SDL_GetDisplayUsableBounds(0, &room) != 0) return options.size;
  return glm::min(options.size, glm::ivec2(room.w, room.h - TitleBarHeight));
}

SdlOwned<SDL_Window> OpenWindow(const Window::Options& options) {
  const glm::ivec2 size = FitToDesktop(options);
  SdlOwned<SDL_Window> window(SDL_CreateWindow(options.title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED,
                                               size.x, size.y,
                                               SDL_WINDOW_HIDDEN | SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI));
  CheckSdl(window != nullptr, "open a window");
  SDL_SetWindowMinimumSize(window.get(), std::min(options.size.x, 480), std::min(options.size.y, 270));
  return window;
}

SdlOwned<SDL_Renderer> OpenRenderer(SdlVideo& video, SdlOwned<SDL_Window>& window, const Window::Options& options) {
  // Where there is no graphics card, Mesa draws with threads of its own, and may free a fence while one of them is
  // still signalling it. That corrupts the heap. For a picture now and then they save no time, so the shell has no say.
  if (!options.drawsFrames) setenv("LP_NUM_THREADS", "0", /*overwrite=*/true);
  const Uint32 flags = SDL_RENDERER_ACCELERATED | (options.offScreen ? 0 : SDL_RENDERER_PRESENTVSYNC);
  SdlOwned<SDL_Renderer> renderer(SDL_CreateRenderer(window.get(), -1, flags));
  if (!renderer) {
    // Many remote desktops know nothing of OpenGL. EGL draws there without their help.
    window.reset();
    video.RestartWithEgl();
    window = OpenWindow(options);
    renderer.reset(SDL_CreateRenderer(window.get(), -1, flags));
  }
  CheckSdl(renderer != nullptr, "start OpenGL, for which Debian has libgl1, libegl1 and libgles2");
  return renderer;
}

}  // namespace

Window::Window(const Options& options)
    : video(options.offScreen, options.needsDisplay),
      window(OpenWindow(options)),
      renderer(OpenRenderer(video, window, options)),
      painter(*renderer),
      missingPictures(options.decodesAhead ? TextureCopies::Missing::LeaveOut : TextureCopies::Missing::Decode) {
  // A renderer may open the window anew, which the player would see, and the game would hear of a focus lost and won.
  SDL_ShowWindow(window.get());
  // A hidden one would keep its own size, for which a Wayland desktop may end the game.
  if (FitToDesktop(options) != options.size) SDL_MaximizeWindow(window.get());
  MeasureScreen();
  Keyboard::Instance().CopiedEvent += {this, [](const std::string& text) { SDL_SetClipboardText(text.c_str()); }};
  if (options.drawsFrames) App().PhaseEvent(Phase::Drawing) += {this, &Window::DrawingHandler};
  if (!options.decodesAhead) return;
  Bundles& bundles = Bundles::Instance();
  bundles.AddedEvent += {this, &Window::PreparePictures};
  for (const auto& bundle : bundles.All()) PreparePictures(*bundle);
}

void Window::PollEvents() {
  for (SDL_Event event; SDL_PollEvent(&event);) {
    if (event.type == SDL_WINDOWEVENT) MeasureScreen();
    events.Translate(event);
  }
  if (Screen::Instance().keepAwake) {
    SDL_DisableScreenSaver();
  } else {
    SDL_EnableScreenSaver();
  }
  const bool wantsText = Keyboard::Instance().Focused();
  if (wantsText && !SDL_IsTextInputActive()) SDL_StartTextInput();
  if (!wantsText && SDL_IsTextInputActive()) SDL_StopTextInput();
}

void Window::Resize(glm::ivec2 size) {
  SDL_SetWindowSize(window.get(), size.x, size.y);
  MeasureScreen();
}

Bitmap Window::TakePicture() {
  const glm::ivec2 size = Screen::Instance().size;
  const SdlOwned<SDL_Texture> target(
      SDL_CreateTexture(renderer.get(), SDL_PIXELFORMAT_RGBA32, SDL_TEXTUREACCESS_TARGET, size.x, size.y));
  CheckSdl(target && SDL_SetRenderTarget(renderer.get(), target.get()) == 0, "draw into a picture");
  painter.Paint(TextureCopies::Missing::Decode);
  Bitmap picture(size.x, size.y);
  const int failed = SDL_RenderReadPixels(renderer.get(), nullptr, SDL_PIXELFORMAT_RGBA32, picture.pixels.data(),
                                          size.x * sizeof(Pixel));
  SDL_SetRenderTarget(renderer.get(), nullptr);
  CheckSdl(!failed, "read the picture back");
  return picture;
}

void Window::MeasureScreen() {
  glm::ivec2 pixels{0}, points{0};
  SDL_GetRendererOutputSize(renderer.get(), &pixels.x, &pixels.y);
  SDL_GetWindowSize(window.get(), &points.x, &points.y);
  if (std::min({pixels.x, pixels.y, points.x, points.y}) <= 0) return;
  Screen& screen = Screen::Instance();
  screen.size = pixels;
  events.pixelsPerPoint = static_cast<float>(pixels.x) / points.x;
  float dpi = 0;
  SDL_GetDisplayDPI(SDL_GetWindowDisplayIndex(window.get()), &dpi, nullptr, nullptr);
  screen.dpi = dpi > 0 ? dpi : Screen().dpi * events.pixelsPerPoint;
}

void Window::PreparePictures(const Bundle& bundle) {
  for (const auto& [name, entry] : bundle.File().entries) {
    const Blob file = bundle.File().BlobOf(entry);
    if (PictureHeader::Read(file.bytes, Texture::LongestSide)) painter.Prepare(file);
  }
}

void Window::DrawingHandler() {
  if (events.IsPaused()) return painter.SkipFrame();
  const bool isWhole = painter.Paint(missingPictures);
  // Whoever comes back after a while is to wait for a whole frame as long as anybody.
  secondsWaited = isWhole ? 0 : secondsWaited + std::min<double>(Time().UnscaledDelta(), Clock::LongestFrame);
  // A press is meant for what the player sees.
  events.takesPresses = isWhole || secondsWaited > LongestWait;
  if (events.takesPresses) {
    SDL_RenderPresent(renderer.get());
  } else {
    SDL_RenderFlush(renderer.get());
  }
}

}  // namespace Pelzo
