#pragma once

#include <array>
#include <filesystem>

#include "runtime/base/Callback.h"
#include "runtime/core/Clock.h"
#include "runtime/core/ComponentSteps.h"
#include "runtime/core/RoutineScheduler.h"
#include "runtime/core/Singletons.h"
#include "runtime/core/World.h"

namespace Pelzo {

/// The places in a frame where the runtime's own systems do their work. `Application::RunFrame` shows the order.
enum class Phase {
  Input,      ///< The pointer and the keyboard. They come first, so that a press meets what the last frame has shown.
  Arrivals,   ///< The network, background loads, files, sound.
  Animation,  ///< Clips and animators with their events.
  Layout,
  Drawing,
};

/// The one owner of all that runs: objects, singletons and clocks. A process has one at a time, and a test may start
/// and end as many as it likes.
class Application {
 public:
  struct Options {
    /// Where this player's settings, secrets and caches are kept.
    std::filesystem::path dataFolder;
    /// Frames come from a test, at its own pace. Sound then follows the frames, and nothing outside is opened.
    bool stepped = false;
  };

  explicit Application(Options options);
  /// Objects end first, then singletons, newest first.
  ~Application();
  Application(const Application&) = delete;

  Event<bool> FocusChangedEvent;
  Event<bool> PauseChangedEvent;
  /// Raised as the application ends, while everything still stands.
  Event<> QuitEvent;
  Event<>& PhaseEvent(Phase phase) { return phases[static_cast<std::size_t>(phase)]; }

  /// Runs one frame that lasted so long.
  void RunFrame(double realSeconds);

  /// Asks the frame loop to end after this frame.
  void Quit() { quitting = true; }
  bool IsQuitting() const { return quitting; }
  /// The same, and the program to start once more.
  void Restart() { restarting = quitting = true; }
  bool IsRestarting() const { return restarting; }

  /// Makes the singleton that `Instance<Interface>()` gives from now on.
  template <class Interface, class Implementation = Interface, class... Args>
  Implementation& Provide(Args&&... args) {
    return singletons.Provide<Interface, Implementation>(std::forward<Args>(args)...);
  }

  const Options& GetOptions() const { return options; }
  Clock& GetClock() { return clock; }
  World& GetWorld() { return world; }
  Singletons& GetSingletons() { return singletons; }
  ComponentSteps& Steps() { return steps; }
  RoutineScheduler& Routines() { return routines; }

 private:
  void RunPhase(Phase phase);

  Options options;
  Clock clock;
  std::array<Event<>, 5> phases;
  ComponentSteps steps;
  RoutineScheduler routines;
  World world;
  Singletons singletons;
  bool quitting = false;
  bool restarting = false;
};

/// The running application.
Application& App();

}  // namespace Pelzo
