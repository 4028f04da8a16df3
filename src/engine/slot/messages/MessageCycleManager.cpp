/*
 * Runs an endless loop that fades one message out and the next in, and lets outside calls break
 * into it with a chosen or an alternate message. Perform starts the routine, whose waits all end
 * through the shared isPartOver flag, and StopCycle ends it and leaves the indices matching the
 * display. Three indices walk the list, while an alternate message covers the current one without
 * moving them. A second routine counts the time since the last change and lets Perform skip one
 * wait.
 */
#include "engine/slot/messages/MessageCycleManager.h"

namespace Pelzo::Games {

PELZO_REGISTER(MessageCycleManager);

void MessageCycleManager::Describe(Description<MessageCycleManager>& d) {
  using Self = MessageCycleManager;
  d.Field("messages", &Self::messages)
      .Field("defaultMessage", &Self::defaultMessage)
      .Field("gameRulesController", &Self::gameRulesController)
      .Field("crossFade", &Self::crossFade)
      .Field("preCycleWaitDelay", &Self::preCycleWaitDelay)
      .Field("nonIdleWaitTime", &Self::nonIdleWaitTime)
      .Field("diagnostics", &Self::diagnostics);
}

void MessageCycleManager::WakeStep() {
  if (!gameRulesController) return;
  gameRulesController->Opened += {this, &MessageCycleManager::OnGameRulesOpened};
  gameRulesController->Closed += {this, &MessageCycleManager::OnGameRulesClosed};
}

void MessageCycleManager::EnableStep() {
  // The list starts over, so what was on display when the scene left must make room.
  if (currentDelayIndex != 0) SnapOver(At(0));
  // SnapOver has already moved the indices, but previous would still name the old message.
  previousDelayIndex = currentDelayIndex = 0;
  SetIndex(MessageTopic::NextIndex, nextDelayIndex, 1);
  // Set when the rules closed while this object was inactive. The exchange makes the default
  // message snap in just once.
  if (std::exchange(gameRulesClosed, false)) SnapOver(DefaultMessage());
  if (IsRunning()) StartCycle(false);
  EnableNonIdleMonitor(true);
}

void MessageCycleManager::DisableStep() {
  if (!App().IsQuitting()) StopCycle();
  EnableNonIdleMonitor(false);
}

void MessageCycleManager::Perform() {
  Print(MessageTopic::PerformDelayAction, "PERFORM DELAY ACTION called");
  // The flag is used up only when a cycle really starts.
  if (IsActiveAndEnabled()) StartCycle(std::exchange(cycleMessagesOnNextReelStop, false));
}

void MessageCycleManager::Interrupt() {
  Print(MessageTopic::InterruptReset, "INTERRUPT RESET called");
  StopCycle();
}

void MessageCycleManager::StartCycle(bool skipIdle) {
  // Stopping first completes what the old cycle left pending, so two routines never share
  // isPartOver.
  if (cycle.IsRunning()) StopCycle();
  if (!messages.empty()) Run(cycle, CycleMessages(skipIdle));
}

Routine MessageCycleManager::CycleMessages(bool skipIdle) {
  if (!skipIdle) {
    SetMessageState(MessageState::IdleWait);
    // Cleared before the delay is performed, as the delay may complete within that call.
    isPartOver = false;
    preCycleWaitDelay.Perform({this, [this] { isPartOver = true; }});
    co_await AsSoonAs([this] { return isPartOver; });
  }
  while (true) {
    SetMessageState(MessageState::PlayingOutro);
    // Each change of message restarts the count that MonitorNonIdleTime keeps.
    nonIdleTimePassed = 0;
    if (crossFade) {
      // No wait here, so the old message fades out while the new one fades in.
      PlayMessage(Current(), MessageType::FadeOut);
    } else {
      co_await Played(MessageType::FadeOut);
    }
    // Between outro and intro, because Played acts on Current(): the calls before it concern the
    // old message, those after it the new one.
    UpdateMessageIndex();
    SetMessageState(MessageState::PlayingIntro);
    co_await Played(MessageType::FadeIn);
    SetMessageState(MessageState::PlayingIdle);
    co_await Played(MessageType::Idle);
    SetMessageState(MessageState::Complete);
    // Keeps a message whose steps all call back at once from spinning the loop within a single
    // frame.
    co_await NextFrame();
  }
}

Wait MessageCycleManager::Played(MessageType type) {
  isPartOver = false;
  PlayMessage(Current(), type, {this, [this] { isPartOver = true; }});
  return AsSoonAs([this] { return isPartOver; });
}

void MessageCycleManager::StopCycle() {
  Print(MessageTopic::StopAll, "STOP ALL DELAYS called");
  // Must precede the interrupts below, whose completions set isPartOver and could otherwise move
  // the cycle on.
  cycle.Stop();
  // Read before the state is reset in the next line.
  const bool changing = currentMessageState == MessageState::PlayingOutro;
  SetMessageState(MessageState::Start);
  preCycleWaitDelay.Interrupt(true);
  for (const Message& message : messages) {
    if (message) message->StopAll();
  }
  if (!changing) return;
  // An outro cut short leaves nothing on display, so the next message comes in and the indices
  // follow. With three messages, current 1 and next 2 become current 2 and next 0.
  const Message next = At(nextDelayIndex);
  SnapMessage(next, next && next->HasMessageType(MessageType::FadeIn) ? MessageType::FadeIn : MessageType::Idle);
  UpdateMessageIndex();
}

void MessageCycleManager::SetNextMessage(int messageIndex, bool cycleImmediately, bool snap) {
  // Comes before the index is set, since StopCycle may itself advance all three indices. With
  // neither flag, a running cycle takes the new index at its next change.
  if (cycleImmediately || snap) StopCycle();
  SetIndex(MessageTopic::NextIndex, nextDelayIndex, messageIndex);
  if (snap) {
    SnapMessage(Current(), MessageType::FadeOut);
    SnapMessage(At(nextDelayIndex), MessageType::FadeIn);
    UpdateMessageIndex();
  } else if (cycleImmediately) {
    // The indices move only once the outro is over, and the lambda reads nextDelayIndex at that
    // time.
    PlayMessage(Current(), MessageType::FadeOut, {this, [this] {
                                                    PlayMessage(At(nextDelayIndex), MessageType::FadeIn);
                                                    UpdateMessageIndex();
                                                  }});
  }
}

void MessageCycleManager::SwapTo(IMessageCycleMessage& message, bool snapOff) {
  // The cast to a reference throws std::bad_cast for any other implementation of the interface.
  const Message incoming = dynamic_cast<MessageCycleMessage&>(message);
  Print(MessageTopic::SwapTo, fmt::format("SWAP TO called: {} -> {}", OnDisplay() ? OnDisplay()->Owner().Name() : "",
                                          incoming->Owner().Name()));
  StopCycle();
  // Taken after StopCycle, which may change the current message, and before the alternate is set,
  // which would then be what OnDisplay() returns.
  const Message outgoing = OnDisplay();
  currentAlternateMessage = incoming;
  // Reads the member when it runs, so a SwapBack in the meantime leaves it nothing to play.
  const Callback<> fadeIn{this, [this] { PlayMessage(currentAlternateMessage, MessageType::FadeIn); }};
  if (!crossFade && !snapOff) return PlayMessage(outgoing, MessageType::FadeOut, fadeIn);
  snapOff ? SnapMessage(outgoing, MessageType::FadeOut) : PlayMessage(outgoing, MessageType::FadeOut);
  fadeIn();
}

void MessageCycleManager::InterruptSwap(bool callDelayFinished) {
  Print(MessageTopic::InterruptSwap, "INTERRUPT SWAP called");
  // The outro goes first: if its completion starts the alternate's fade-in, the next snap ends
  // that too.
  SnapMessage(Current(), MessageType::FadeOut, callDelayFinished);
  SnapMessage(currentAlternateMessage, MessageType::FadeIn, callDelayFinished);
}

void MessageCycleManager::SwapBack() {
  Print(MessageTopic::SwapBack, "SWAP BACK called");
  // Cleared at once, so a second call does nothing and OnDisplay() names the cycle's own message
  // again.
  const Message alternate = std::exchange(currentAlternateMessage, nullptr);
  if (!alternate) return;
  const Callback<> fadeIn{this, [this] { PlayMessage(Current(), MessageType::FadeIn); }};
  PlayMessage(alternate, MessageType::FadeOut, crossFade ? nullptr : fadeIn);
  if (crossFade) fadeIn();
}

void MessageCycleManager::OnGameRulesOpened() {
  SnapMessage(OnDisplay(), MessageType::FadeOut, static_cast<bool>(currentAlternateMessage));
  StopCycle();
}

void MessageCycleManager::OnGameRulesClosed() {
  // While inactive, the snap is left to EnableStep.
  gameRulesClosed = !Owner().IsActiveInHierarchy();
  if (!gameRulesClosed) SnapOver(DefaultMessage());
}

void MessageCycleManager::SnapOver(const Message& message) {
  if (!message) return;
  if (message != Current()) SnapMessage(Current(), MessageType::FadeOut);
  SnapMessage(message, MessageType::FadeIn, true);
  const int index = std::ranges::find(messages, message) - messages.begin();
  // A default message outside the list leaves the indices alone, so the cycle goes on from where
  // it was.
  if (index == std::ssize(messages)) return;
  // Routed through next so that UpdateMessageIndex shifts all three. Going from 2 to 0 in a list
  // of three gives previous 2, current 0, next 1.
  SetIndex(MessageTopic::NextIndex, nextDelayIndex, index);
  UpdateMessageIndex();
}

// Turning it off drops a skip already earned. Turning it on twice keeps the one routine, so time
// is not counted double.
void MessageCycleManager::EnableNonIdleMonitor(bool enable) {
  if (!enable) {
    nonIdleTimeRoutine.Stop();
    cycleMessagesOnNextReelStop = false;
  } else if (!nonIdleTimeRoutine.IsRunning()) {
    Run(nonIdleTimeRoutine, MonitorNonIdleTime());
  }
}

Routine MessageCycleManager::MonitorNonIdleTime() {
  while (true) {
    // The condition itself adds up the time, so each check counts one frame's delta.
    co_await Until([this] { return (nonIdleTimePassed += Time().Delta()) >= nonIdleWaitTime; });
    cycleMessagesOnNextReelStop = true;
    nonIdleTimePassed = 0;
  }
}

void MessageCycleManager::PlayMessage(const Message& message, MessageType type, const Callback<>& callback) {
  // The callback is not called for a null message, so a caller that waits for it needs a message.
  if (!message) return;
  Print(MessageTopic::Play, fmt::format("PLAY {} - {}", message->Owner().Name(), NameOf(type)));
  message->Play(type, callback);
}

void MessageCycleManager::SnapMessage(const Message& message, MessageType type, bool callDelayFinished) {
  if (!message) return;
  Print(MessageTopic::Snap, fmt::format("SNAP {} - {}", message->Owner().Name(), NameOf(type)));
  message->Snap(type, callDelayFinished);
}

void MessageCycleManager::UpdateMessageIndex() {
  // Previous must copy current before current takes next.
  SetIndex(MessageTopic::PreviousIndex, previousDelayIndex, currentDelayIndex);
  SetIndex(MessageTopic::CurrentIndex, currentDelayIndex, nextDelayIndex);
  SetIndex(MessageTopic::NextIndex, nextDelayIndex, nextDelayIndex + 1);
}

void MessageCycleManager::SetIndex(MessageTopic topic, int& index, int value) {
  value = WrapIndex(value, std::ssize(messages));
  // The exchange inside the log call is what stores the index, whether or not the topic is shown.
  // In a list of three, 3 becomes 0 and -1 becomes 2.
  Print(topic, IndexChange(topic, std::exchange(index, value), value));
}

void MessageCycleManager::SetMessageState(MessageState state) {
  Print(MessageTopic::State, StateChange(std::exchange(currentMessageState, state), state));
}

}  // namespace Pelzo::Games
