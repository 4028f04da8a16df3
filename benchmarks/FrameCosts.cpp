// The linker leads SDL's calls of the graphics driver through the functions at the end.

#include "benchmarks/FrameCosts.h"

#include <SDL.h>

#include <ctime>

#include "runtime/core/Screen.h"

namespace Pelzo {
namespace {

// Kept up by the wrappers that create and destroy textures, whether or not a frame is being
// measured.
double textureMegabytes = 0, peakTextureMegabytes = 0;

// Asks the texture itself for its size, so that destroying it takes off just what creating it
// added. A picture of 1024 by 1024 pixels of 4 bytes counts as 4.
double MegabytesOf(SDL_Texture* texture) {
  int access = 0, width = 0, height = 0;
  SDL_QueryTexture(texture, nullptr, &access, &width, &height);
  // Pictures of the screen are taken into a target, which players never have.
  return access == SDL_TEXTUREACCESS_TARGET ? 0 : width * height * sizeof(Pixel) / 1048576.0;
}

/// Of the frame that is running, if it is measured.
FrameCost* current = nullptr;

// Processor time of the calling thread alone, so neither waiting nor the work of other threads is
// in it.
double ThreadSeconds() {
  timespec time;
  clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
  return time.tv_sec + time.tv_nsec * 1e-9;
}

// Moves the time of its scope from own to driver. The whole frame is added to own only at its end,
// so own is below zero until then: with 3 ms in the driver and 10 ms in all, it goes to -3 and
// then to 7.
struct InDriver {
  ~InDriver() {
    if (!current) return;
    const double spent = ThreadSeconds() - start;
    current->driver += spent;
    current->own -= spent;
  }
  const double start = ThreadSeconds();
};

/// Corners are pulled into the clipping rectangle, which is exact for upright quads and near enough for the rest.
void CountDrawCall(SDL_Renderer& renderer, const float* points, int stride, std::span<const int> order) {
  if (!current) return;
  // The thread's own clock would take longer to read than the counting does.
  const auto start = std::chrono::steady_clock::now();
  SDL_Rect clip;
  SDL_RenderGetClipRect(&renderer, &clip);
  // The stride is in bytes but the pointer steps in floats, hence the division. With a stride of
  // 20, point 3 begins 60 / 4 = 15 floats in.
  const auto corner = [&](std::size_t i) {
    const float* point = points + order[i] * stride / sizeof(float);
    return glm::clamp(Vec2(point[0], point[1]), Vec2(clip.x, clip.y), Vec2(clip.x + clip.w, clip.y + clip.h));
  };
  const Vec2 screen = Screen::Instance().size;
  // Half the cross product of two sides is a triangle's area. A quad over the whole screen is two
  // halves and adds 1, and what is drawn over it adds more, so a frame can come to several
  // screens.
  for (std::size_t i = 0; i + 2 < order.size(); i += 3) {
    const Vec2 a = corner(i + 1) - corner(i), b = corner(i + 2) - corner(i);
    current->screensFilled += std::abs(a.x * b.y - a.y * b.x) / 2 / (screen.x * screen.y);
  }
  ++current->drawCalls;
  // Takes the counting back out, so that measuring does not burden the frame's own time.
  current->own -= std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count();
}

}  // namespace

double PeakTextureMegabytes() { return peakTextureMegabytes; }

FrameCosts::FrameCosts(Plays::Theatre& theatre) {
  // Has to be set up between two frames, as the end handler uses the pointer that the begin
  // handler sets. The pointer leads into the vector, so no frame may be added or dropped until the
  // end has cleared it.
  theatre.FrameBeginsEvent += {this, [this] {
                                 current = &frames.emplace_back();
                                 frameBegan = ThreadSeconds();
                               }};
  theatre.FrameEndedEvent += {this, [this] { std::exchange(current, nullptr)->own += ThreadSeconds() - frameBegan; }};
}

// Sorts a copy, so the frames keep their order. The index is rounded down: of 200 frames, a share
// of 0.99 gives 197.01 and so index 197, the third highest. At least one frame must have been
// noted.
double FrameCosts::Quantile(double FrameCost::* cost, double share) const {
  std::vector<FrameCost> sorted = frames;
  std::ranges::sort(sorted, {}, cost);
  return sorted.at(static_cast<std::size_t>(share * (sorted.size() - 1))).*cost;
}

}  // namespace Pelzo

extern "C" {

// With the linker's wrap option, calls of a function land in its __wrap_ name, and its __real_
// name reaches SDL's own.
decltype(SDL_RenderPresent) __real_SDL_RenderPresent;
decltype(SDL_RenderFlush) __real_SDL_RenderFlush;
decltype(SDL_RenderGeometryRaw) __real_SDL_RenderGeometryRaw;
decltype(SDL_CreateTexture) __real_SDL_CreateTexture;
decltype(SDL_UpdateTexture) __real_SDL_UpdateTexture;
decltype(SDL_DestroyTexture) __real_SDL_DestroyTexture;

void __wrap_SDL_RenderPresent(SDL_Renderer* renderer) {
  const Pelzo::InDriver timed;
  __real_SDL_RenderPresent(renderer);
}

int __wrap_SDL_RenderFlush(SDL_Renderer* renderer) {
  const Pelzo::InDriver timed;
  return __real_SDL_RenderFlush(renderer);
}

int __wrap_SDL_RenderGeometryRaw(SDL_Renderer* renderer, SDL_Texture* texture, const float* points, int stride,
                                 const SDL_Color* colors, int colorStride, const float* uv, int uvStride,
                                 int pointCount, const void* order, int orderCount, int indexSize) {
  // Reads the indices as ints, so callers must pass indices of that size. The call is counted but
  // not timed as the driver's.
  Pelzo::CountDrawCall(*renderer, points, stride, {static_cast<const int*>(order), static_cast<size_t>(orderCount)});
  return __real_SDL_RenderGeometryRaw(renderer, texture, points, stride, colors, colorStride, uv, uvStride, pointCount,
                                      order, orderCount, indexSize);
}

SDL_Texture* __wrap_SDL_CreateTexture(SDL_Renderer* renderer, Uint32 format, int access, int width, int height) {
  const Pelzo::InDriver timed;
  SDL_Texture* texture = __real_SDL_CreateTexture(renderer, format, access, width, height);
  if (texture) Pelzo::textureMegabytes += Pelzo::MegabytesOf(texture);
  Pelzo::peakTextureMegabytes = std::max(Pelzo::peakTextureMegabytes, Pelzo::textureMegabytes);
  return texture;
}

int __wrap_SDL_UpdateTexture(SDL_Texture* texture, const SDL_Rect* place, const void* pixels, int pitch) {
  const Pelzo::InDriver timed;
  return __real_SDL_UpdateTexture(texture, place, pixels, pitch);
}

void __wrap_SDL_DestroyTexture(SDL_Texture* texture) {
  const Pelzo::InDriver timed;
  // The size must be asked for before the texture is gone.
  if (texture) Pelzo::textureMegabytes -= Pelzo::MegabytesOf(texture);
  __real_SDL_DestroyTexture(texture);
}
}
