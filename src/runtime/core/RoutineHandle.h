#pragma once

#include <memory>

namespace Pelzo {

struct RoutineState;

/// Leads to a routine that was started. Dropping the handle leaves the routine running.
class RoutineHandle {
 public:
  /// Whether the routine was started at all.
  explicit operator bool() const { return state != nullptr; }
  bool IsRunning() const;
  /// A routine that stops itself goes on to its next wait and never resumes. Stopping one that has ended does nothing.
  void Stop() const;

 private:
  friend class RoutineScheduler;

  std::shared_ptr<RoutineState> state;
};

}  // namespace Pelzo
