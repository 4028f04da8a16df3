#pragma once

#include <memory>

struct SDL_Renderer;
struct SDL_Texture;
struct SDL_Window;

namespace Pelzo {

struct SdlDeleter {
  void operator()(SDL_Renderer* renderer) const;
  void operator()(SDL_Texture* texture) const;
  void operator()(SDL_Window* window) const;
};

template <class T>
using SdlOwned = std::unique_ptr<T, SdlDeleter>;

/// Throws SDL's last error when a call has failed. `attempt` completes "Could not ...".
void CheckSdl(bool succeeded, const char* attempt);

/// Keeps SDL's video system running. Where there is no display it draws unseen, or throws if it needs one. The
/// environment's SDL_VIDEODRIVER=offscreen counts as a display.
class SdlVideo {
 public:
  SdlVideo(bool offScreen, bool needsDisplay);
  ~SdlVideo();
  SdlVideo(const SdlVideo&) = delete;

  /// Starts anew, for desktops on which SDL finds no OpenGL by itself. No window may be open.
  void RestartWithEgl();
};

}  // namespace Pelzo
