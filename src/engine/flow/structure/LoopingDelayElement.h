#pragma once

#include "engine/flow/contract/FlowStep.h"

namespace Pelzo::Games {

/// Performs a step again and again. The loop has a life of its own: only its count or a cleanup ends it, while the
/// step finishes where `waitType` says, and with the loop at the latest.
class LoopingDelayElement : public FlowStep, public ICleanup {
 public:
  /// It finishes after the last iteration, after or before the one numbered `iterationsForInterrupt`, or at once.
  enum class WaitType { WaitAll, WaitXComplete, WaitXBegin, NoWait };
  BOOST_DESCRIBE_NESTED_ENUM(WaitType, WaitAll, WaitXComplete, WaitXBegin, NoWait)

  static void Describe(Description<LoopingDelayElement>& d);

  /// Stops the loop. Whoever still waits is not told.
  void Cleanup() override;

 protected:
  void Perform() override;

 private:
  void StartIteration();
  void IterationFinished();
  void PauseBeforeNext();
  /// Finishes the step if this is its moment. False if whoever was told has stopped or restarted the loop.
  bool GoesOnAfter(WaitType moment, int iteration);
  void StopLoop();

  /// Below 0 it is endless.
  int loopCount = -1;
  float timeBetweenDelay = 0;
  WaitType waitType = WaitType::WaitAll;
  int iterationsForInterrupt = 0;
  DelayObject delay;

  int loop = 0;
  int iterationsComplete = 0;
  bool iterating = false;
  std::uint64_t iterationBeganInFrame = 0;
  RoutineHandle pause;
};

}  // namespace Pelzo::Games
