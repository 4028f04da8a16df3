#pragma once

#include "engine/flow/contract/FlowStep.h"
#include "engine/slot/messages/MessageCycleMessage.h"
#include "engine/slot/rules/GameRulesController.h"

namespace Pelzo::Games {

/// After a wait, fades the message on display out and the next in, lets that stand, and so on without end. The flow
/// after a spin performs it and the one before the next interrupts it. The first message counts as on display.
class MessageCycleManager : public FlowStep, public IMessageCycleManager {
 public:
  enum class MessageState { Start, IdleWait, PlayingIntro, PlayingIdle, PlayingOutro, Complete };
  BOOST_DESCRIBE_NESTED_ENUM(MessageState, Start, IdleWait, PlayingIntro, PlayingIdle, PlayingOutro, Complete)

  static void Describe(Description<MessageCycleManager>& d);

  // Those that change the display stop the cycle, until the step is performed again.
  void SetNextMessage(int messageIndex, bool cycleImmediately, bool snap) override;
  void SwapTo(IMessageCycleMessage& message, bool snapOff) override;
  void InterruptSwap(bool callDelayFinished) override;
  void SwapBack() override;
  void EnableNonIdleMonitor(bool enable) override;

  int PreviousDelayIndex() const { return previousDelayIndex; }
  int CurrentDelayIndex() const { return currentDelayIndex; }
  int NextDelayIndex() const { return nextDelayIndex; }

 protected:
  void Perform() override;
  void Interrupt() override;
  void WakeStep() override;
  void EnableStep() override;
  void DisableStep() override;

 private:
  using Message = Ref<MessageCycleMessage>;

  void StartCycle(bool skipIdle);
  Routine CycleMessages(bool skipIdle);
  /// Plays a part of the current message. Its wait has no end if the message's condition fails.
  Wait Played(MessageType type);
  void StopCycle();

  void OnGameRulesOpened();
  void OnGameRulesClosed();
  void SnapOver(const Message& message);
  Routine MonitorNonIdleTime();

  Message At(int index) const { return messages.empty() ? nullptr : messages[index]; }
  Message DefaultMessage() const { return defaultMessage ? defaultMessage : At(0); }
  Message Current() const { return At(currentDelayIndex); }
  Message OnDisplay() const { return currentAlternateMessage ? currentAlternateMessage : Current(); }
  void PlayMessage(const Message& message, MessageType type, const Callback<>& callback = {});
  void SnapMessage(const Message& message, MessageType type, bool callDelayFinished = false);
  void UpdateMessageIndex();
  void SetIndex(MessageTopic topic, int& index, int value);
  void SetMessageState(MessageState state);
  void Print(MessageTopic topic, std::string_view text) const { diagnostics.PrintDebug(*this, topic, text); }

  std::vector<Message> messages;
  /// It is on display after the rules have closed. Without it, the first is.
  Message defaultMessage;
  Ref<GameRulesController> gameRulesController;
  bool crossFade = false;
  DelayObject preCycleWaitDelay;
  /// A player who keeps spinning never sees the wait end. After so many seconds without a change, it is skipped once.
  float nonIdleWaitTime = 20;
  MessageDiagnostics diagnostics;

  MessageState currentMessageState = MessageState::Start;
  int previousDelayIndex = 0;
  int currentDelayIndex = 0;
  int nextDelayIndex = 0;
  Message currentAlternateMessage;
  RoutineHandle cycle;
  /// What the cycle waits for has finished.
  bool isPartOver = false;
  RoutineHandle nonIdleTimeRoutine;
  float nonIdleTimePassed = 0;
  bool cycleMessagesOnNextReelStop = false;
  bool gameRulesClosed = false;
};

}  // namespace Pelzo::Games
