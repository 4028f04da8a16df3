#include "runtime/core/Application.h"

#include <stdexcept>

#include "runtime/base/Log.h"

namespace Pelzo {
namespace {

Application* running = nullptr;

}  // namespace

Application& App() {
  if (!running) throw std::logic_error("No application is running. Create one first; a test derives from Stage.");
  return *running;
}

Application::Application(Options options) : options(std::move(options)) {
  if (running) throw std::logic_error("An application is running already. End it before starting the next.");
  running = this;
}

Application::~Application() {
  quitting = true;
  QuitEvent();
  singletons.Close();
  world.Close([this](const Object& object) { return singletons.Owns(object); });
  singletons.EndAll();
  world.FreeDestroyed();
  running = nullptr;
}

void Application::RunFrame(double realSeconds) {
  clock.BeginFrame(realSeconds);
  steps.BeginFrame();
  RunPhase(Phase::Input);
  RunPhase(Phase::Arrivals);
  while (clock.NextFixedStep()) steps.RunFixedSteps();
  steps.RunFrameSteps();
  routines.ResumeDue();
  RunPhase(Phase::Animation);
  steps.RunLateSteps();
  RunPhase(Phase::Layout);
  RunPhase(Phase::Drawing);
  routines.ResumeAtEndOfFrame();
  world.FreeDestroyed();
}

void Application::RunPhase(Phase phase) {
  steps.RunStartSteps();
  PhaseEvent(phase)();
  steps.RunStartSteps();
}

}  // namespace Pelzo
