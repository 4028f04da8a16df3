// The program's own work in each frame of a play in real time: the processor time of the frame's thread, less that in
// the graphics driver. The linker leads SDL's calls of the driver through the functions at the end.

#include <SDL.h>

#include <ctime>

#include "app/Client.h"
#include "benchmarks/Bench.h"
#include "devtools/plays/Actor.h"

namespace Pelzo {
namespace {

double secondsInDriver = 0;

double ThreadSeconds() {
  timespec time;
  clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
  return time.tv_sec + time.tv_nsec * 1e-9;
}

double OwnSeconds() { return ThreadSeconds() - secondsInDriver; }

struct InDriver {
  ~InDriver() { secondsInDriver += ThreadSeconds() - start; }
  const double start = ThreadSeconds();
};

/// From the lightest frame to the heaviest.
std::vector<double> OwnWorkOfFrames(const std::string& play) {
  Log::SetPrinting(false);
  Plays::Actor actor({.content = BUILT_CONTENT_FOLDER, .startClient = StartClient, .stepped = false});
  std::vector<double> frames;
  actor.theatre.FrameBeginsEvent += [&] { frames.push_back(-OwnSeconds()); };
  actor.theatre.FrameEndedEvent += [&] { frames.back() += OwnSeconds(); };
  actor.Perform(Plays::Play::Read(std::filesystem::path(PLAYS_FOLDER) / (play + ".play")));
  std::ranges::sort(frames);
  return frames;
}

/// The three lines share one performance.
void AddFirstVisitLine(const char* name, double share) {
  AddSelfTimedLine(name, [share] {
    static const std::vector<double> frames = OwnWorkOfFrames("first-visit");
    return frames[static_cast<std::size_t>(share * (frames.size() - 1))];
  });
}

const bool firstVisit = [] {
  AddFirstVisitLine("first_visit_own_median_ms", 0.5);
  AddFirstVisitLine("first_visit_own_p99_ms", 0.99);
  AddFirstVisitLine("first_visit_own_worst_ms", 1);
  return true;
}();

}  // namespace
}  // namespace Pelzo

extern "C" {

decltype(SDL_RenderPresent) __real_SDL_RenderPresent;
decltype(SDL_CreateTexture) __real_SDL_CreateTexture;
decltype(SDL_UpdateTexture) __real_SDL_UpdateTexture;
decltype(SDL_DestroyTexture) __real_SDL_DestroyTexture;

void __wrap_SDL_RenderPresent(SDL_Renderer* renderer) {
  const Pelzo::InDriver timed;
  __real_SDL_RenderPresent(renderer);
}

SDL_Texture* __wrap_SDL_CreateTexture(SDL_Renderer* renderer, Uint32 format, int access, int width, int height) {
  const Pelzo::InDriver timed;
  return __real_SDL_CreateTexture(renderer, format, access, width, height);
}

int __wrap_SDL_UpdateTexture(SDL_Texture* texture, const SDL_Rect* place, const void* pixels, int pitch) {
  const Pelzo::InDriver timed;
  return __real_SDL_UpdateTexture(texture, place, pixels, pitch);
}

void __wrap_SDL_DestroyTexture(SDL_Texture* texture) {
  const Pelzo::InDriver timed;
  __real_SDL_DestroyTexture(texture);
}
}
