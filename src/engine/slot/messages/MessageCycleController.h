#pragma once

#include "engine/flow/contract/FlowStep.h"
#include "engine/slot/messages/MessageDiagnostics.h"
#include "engine/slot/reels/IReelContainer.h"
#include "engine/slot/rules/GameRulesController.h"

namespace Pelzo::Games {

/// Once the game has stood idle for a while, replaces the message on display by the next, round and round. The flow
/// after a spin performs it and the one before the next interrupts it. Without `loop` it finishes after one change.
class MessageCycleController : public FlowStep, public ICleanup {
 public:
  enum class MessageState { Start, IdleWait, PreWait, PlayingOutro, PlayingIntro, PostWait, Complete, Skip };
  BOOST_DESCRIBE_NESTED_ENUM(MessageState, Start, IdleWait, PreWait, PlayingOutro, PlayingIntro, PostWait, Complete,
                             Skip)

  struct Message {
    static void Describe(Description<Message>& d);

    /// Before it comes.
    float preAnimationWaitTime = 0;
    DelayObject intro;
    DelayObject outro;
    /// After the next has replaced it.
    float postAnimationWaitTime = 0;
    /// While it fails, the message is skipped.
    ConditionObject condition;
    /// It counts as on display at first, and after a reset.
    bool isDefaultMessage = false;
  };

  static constexpr int None = -1;

  static void Describe(Description<MessageCycleController>& d);

  /// While the step runs, it is ignored with its completion.
  void PerformDelayAction(DelayFinished delayFinished = {}) override;
  void InterruptReset(bool callDelayFinished) override;
  /// Takes the message `resetToIndexOnCleanup` to be on display. It plays nothing.
  void Cleanup() override;
  void RestartCurrentWait() { currentWaitRemaining = savedWait; }

  int PreviousDelayIndex() const { return previousDelayIndex; }
  int CurrentDelayIndex() const { return currentDelayIndex; }
  int NextDelayIndex() const { return nextDelayIndex; }

 protected:
  void Perform() override;
  void Interrupt() override;
  void EnableStep() override;
  void DisableStep() override { StopAllDelays(); }

  // A subclass may set these when it wakes.
  Ref<IReelContainer> reelContainer;
  Ref<GameRulesController> gameRulesController;

 private:
  Routine MonitorIdle();
  Routine ChangeMessage();
  Wait RestartableWait(float seconds);
  void SkipMessage();
  /// Every way out of the cycle. Tells in which state that was.
  MessageState StopCycle();

  void OnReelsStarted();
  void OnGameRulesClosed();

  void ExecuteDelay(const DelayObject& delay);
  bool IsActive(const DelayObject& delay) const { return std::ranges::count(activeDelays, delay) > 0; }
  void StopAllDelays();
  void InterruptActiveDelays();

  void IncrementDelayIndex(bool updateCurrent);
  void ResetToDefaultMessage();
  void SetIndices(int previous, int current, int next);
  void SetState(MessageState state);
  void Print(MessageTopic topic, std::string_view text, std::string_view end = ".") const;

  float waitToStartIdleTime = 5;
  int resetToIndexOnCleanup = 0;
  bool loop = true;
  /// The outro and the next intro start together.
  bool crossfadeDelays = true;
  /// These two put the default message on display.
  DelayObject reelSpinCancelResetDelay;
  DelayObject gameRulesClosedResetDelay;
  /// If it passes at an interrupt, the cycle will start again from its first message.
  ConditionObject resetNextAnimationCondition;
  std::vector<Message> messages;
  MessageDiagnostics diagnostics;

  int previousDelayIndex = None;
  int currentDelayIndex = None;
  int nextDelayIndex = 0;
  MessageState currentMessageState = MessageState::Start;
  RoutineHandle cycle;
  RoutineHandle change;
  std::vector<DelayObject> activeDelays;
  float savedWait = 0;
  float currentWaitRemaining = 0;
  bool playGameRulesResetOnNextEnable = false;
};

}  // namespace Pelzo::Games
