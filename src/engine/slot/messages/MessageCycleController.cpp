#include "engine/slot/messages/MessageCycleController.h"

namespace Pelzo::Games {

namespace {

std::string NameOfStep(const DelayObject& delay) {
  const auto* step = dynamic_cast<const Component*>(delay.Get());
  return step ? step->Owner().Name() : "NoDelay";
}

}  // namespace

PELZO_REGISTER(MessageCycleController);

void MessageCycleController::Message::Describe(Description<Message>& d) {
  d.Field("preAnimationWaitTime", &Message::preAnimationWaitTime)
      .Field("intro", &Message::intro)
      .Field("outro", &Message::outro)
      .Field("postAnimationWaitTime", &Message::postAnimationWaitTime)
      .Field("condition", &Message::condition)
      .Field("isDefaultMessage", &Message::isDefaultMessage);
}

void MessageCycleController::Describe(Description<MessageCycleController>& d) {
  using Self = MessageCycleController;
  d.Field("messages", &Self::messages)
      .Field("waitToStartIdleTime", &Self::waitToStartIdleTime)
      .Field("resetToIndexOnCleanup", &Self::resetToIndexOnCleanup)
      .Field("loop", &Self::loop)
      .Field("crossfadeDelays", &Self::crossfadeDelays)
      .Field("reelSpinCancelResetDelay", &Self::reelSpinCancelResetDelay)
      .Field("gameRulesClosedResetDelay", &Self::gameRulesClosedResetDelay)
      .Field("resetNextAnimationCondition", &Self::resetNextAnimationCondition)
      .Field("reelContainer", &Self::reelContainer)
      .Field("gameRulesController", &Self::gameRulesController)
      .Field("diagnostics", &Self::diagnostics);
}

void MessageCycleController::PerformDelayAction(DelayFinished delayFinished) {
  Print(MessageTopic::PerformDelayAction, fmt::format("PerformDelayAction Called.  Playing = {}", IsRunning()), "");
  if (!IsRunning()) FlowStep::PerformDelayAction(std::move(delayFinished));
}

void MessageCycleController::InterruptReset(bool callDelayFinished) {
  Print(MessageTopic::InterruptReset, fmt::format("InterruptReset Called.  Playing = {}", IsRunning()), "");
  FlowStep::InterruptReset(callDelayFinished);
}

void MessageCycleController::Perform() {
  if (messages.empty()) return Finish();
  using Self = MessageCycleController;
  if (reelContainer) whileRunning.Add(reelContainer->AllReelsStarted, {this, &Self::OnReelsStarted});
  if (gameRulesController) whileRunning.Add(gameRulesController->Closed, {this, &Self::OnGameRulesClosed});
  if (IsSwitchedOn()) Run(cycle, MonitorIdle());
}

void MessageCycleController::Interrupt() {
  // Mostly for a spin, of which whoever interrupts may have heard first.
  if (!resetNextAnimationCondition || !resetNextAnimationCondition.Passes()) return OnReelsStarted();
  StopCycle();
  SetIndices(previousDelayIndex, None, 0);
}

void MessageCycleController::Cleanup() {
  const int count = std::ssize(messages), current = resetToIndexOnCleanup;
  SetIndices(current > 0 ? current - 1 : count, current, (current == None ? None : WrapIndex(current, count)) + 1);
}

void MessageCycleController::EnableStep() {
  if (std::exchange(playGameRulesResetOnNextEnable, false)) gameRulesClosedResetDelay.Perform();
  if (IsRunning()) Run(cycle, MonitorIdle());
  if (currentDelayIndex == None) ResetToDefaultMessage();
}

Routine MessageCycleController::MonitorIdle() {
  SetState(MessageState::IdleWait);
  co_await RestartableWait(waitToStartIdleTime);
  do {
    if (messages[nextDelayIndex].condition.Passes()) {
      Run(change, ChangeMessage());
      co_await change;
    } else {
      SkipMessage();
      co_await NextFrame();
    }
  } while (loop);
  Finish();
}

Routine MessageCycleController::ChangeMessage() {
  const Message& next = messages[nextDelayIndex];
  SetState(MessageState::PreWait);
  co_await RestartableWait(next.preAnimationWaitTime);

  SetState(MessageState::PlayingOutro);
  if (currentDelayIndex != nextDelayIndex) {
    if (currentDelayIndex != None) {
      const DelayObject& outro = messages[currentDelayIndex].outro;
      ExecuteDelay(outro);
      while (!crossfadeDelays && IsActive(outro)) co_await NextFrame();
    }
    SetState(MessageState::PlayingIntro);
    ExecuteDelay(next.intro);
    IncrementDelayIndex(true);
    while (IsActive(next.intro)) co_await NextFrame();
  }

  SetState(MessageState::PostWait);
  if (previousDelayIndex != None) co_await RestartableWait(messages[previousDelayIndex].postAnimationWaitTime);
  SetState(MessageState::Complete);
}

Wait MessageCycleController::RestartableWait(float seconds) {
  savedWait = currentWaitRemaining = seconds;
  return Until([this] { return (currentWaitRemaining -= Time().Delta()) <= 0; });
}

void MessageCycleController::SkipMessage() {
  SetState(MessageState::Skip);
  Print(MessageTopic::Skipped, "SKIPPED " + NameOfStep(messages[nextDelayIndex].intro));
  Print(MessageTopic::Skipped, "SKIPPED " + NameOfStep(messages[nextDelayIndex].outro));
  IncrementDelayIndex(false);
}

MessageCycleController::MessageState MessageCycleController::StopCycle() {
  StopRoutines();
  StopAllDelays();
  const MessageState last = currentMessageState;
  SetState(MessageState::Complete);
  return last;
}

void MessageCycleController::OnReelsStarted() {
  const bool cycling = cycle.IsRunning();
  const MessageState last = StopCycle();
  if (cycling && reelSpinCancelResetDelay) {
    reelSpinCancelResetDelay.Perform();
    ResetToDefaultMessage();
  } else if (!crossfadeDelays && last == MessageState::PlayingOutro) {
    // The old message has gone, so the new one jumps into its place.
    ExecuteDelay(messages[nextDelayIndex].intro);
    InterruptActiveDelays();
    IncrementDelayIndex(true);
  }
}

void MessageCycleController::OnGameRulesClosed() {
  StopCycle();
  playGameRulesResetOnNextEnable = true;
  ResetToDefaultMessage();
}

void MessageCycleController::ExecuteDelay(const DelayObject& delay) {
  Print(MessageTopic::Play, "PLAYING: " + NameOfStep(delay));
  activeDelays.push_back(delay);
  delay.Perform({this, [this, delay] { std::erase(activeDelays, delay); }});
}

void MessageCycleController::StopAllDelays() {
  using enum MessageState;
  if (currentMessageState == PlayingOutro || currentMessageState == PlayingIntro) InterruptActiveDelays();
}

void MessageCycleController::InterruptActiveDelays() {
  for (const DelayObject& delay : std::exchange(activeDelays, {})) {
    Print(MessageTopic::Stop, "INTERRUPTING: " + NameOfStep(delay));
    delay.Interrupt(false);
  }
}

void MessageCycleController::IncrementDelayIndex(bool updateCurrent) {
  SetIndices(currentDelayIndex, updateCurrent ? nextDelayIndex : currentDelayIndex, nextDelayIndex + 1);
}

void MessageCycleController::ResetToDefaultMessage() {
  const int index = std::ranges::find_if(messages, &Message::isDefaultMessage) - messages.begin();
  if (index < std::ssize(messages)) SetIndices(None, index, index + 1);
}

void MessageCycleController::SetIndices(int previous, int current, int next) {
  const int count = std::ssize(messages);
  if (count == 0) return;
  const auto set = [this](MessageTopic topic, int& index, int value) {
    Print(topic, IndexChange(topic, std::exchange(index, value), value));
  };
  set(MessageTopic::PreviousIndex, previousDelayIndex, previous == None ? None : std::clamp(previous, 0, count - 1));
  set(MessageTopic::CurrentIndex, currentDelayIndex, current == None ? None : WrapIndex(current, count));
  set(MessageTopic::NextIndex, nextDelayIndex, WrapIndex(next, count));
}

void MessageCycleController::SetState(MessageState state) {
  Print(MessageTopic::State, StateChange(std::exchange(currentMessageState, state), state));
}

void MessageCycleController::Print(MessageTopic topic, std::string_view text, std::string_view end) const {
  if (!diagnostics.Shows(topic)) return;
  Log::Info("-------------------------{} MessageCycle {}{}-------------------------", Owner().Name(), text, end);
}

}  // namespace Pelzo::Games
