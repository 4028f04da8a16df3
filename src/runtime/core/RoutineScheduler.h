#pragma once

#include <memory>
#include <vector>

#include "runtime/core/Routine.h"

namespace Pelzo {

class Component;

/// Resumes the routines whose waits are over, in the order in which they were started.
class RoutineScheduler {
 public:
  /// Takes a routine in without running it yet.
  RoutineHandle Add(Routine routine, Component& owner);
  /// Runs it to its next wait.
  static void Resume(RoutineHandle routine);

  void ResumeDue();
  void ResumeAtEndOfFrame();

 private:
  bool ResumeIfOver(RoutineHandle routine);

  std::vector<RoutineHandle> routines;
};

}  // namespace Pelzo
