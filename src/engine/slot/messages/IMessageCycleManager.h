#pragma once

namespace Pelzo::Games {

/// One attract message, in a cycle or outside it.
class IMessageCycleMessage {
 public:
  virtual ~IMessageCycleMessage() = default;
};

/// A cycle of attract messages, as the steps of a chain steer it.
class IMessageCycleManager {
 public:
  virtual ~IMessageCycleManager() = default;

  /// It comes in its turn, unless one of the flags brings it now.
  virtual void SetNextMessage(int messageIndex, bool cycleImmediately, bool snap) = 0;

  /// Shows a message from outside in place of the cycle's, until `SwapBack`.
  virtual void SwapTo(IMessageCycleMessage& message, bool snapOff) = 0;
  /// Snaps a swap that is under way to its end.
  virtual void InterruptSwap(bool callDelayFinished) = 0;
  virtual void SwapBack() = 0;

  virtual void EnableNonIdleMonitor(bool enable) = 0;
};

}  // namespace Pelzo::Games
