#include "engine/slot/messages/MessageController.h"

namespace Pelzo::Games {

PELZO_REGISTER(MessageController);

void MessageController::Describe(Description<MessageController>& d) {
  d.Base<DelayedAnimations>()
      .Field("introMessage", &MessageController::introMessage)
      .Field("cyclicalMessages", &MessageController::cyclicalMessages)
      .Field("sequentialMessages", &MessageController::sequentialMessages);
}

void MessageController::Perform() {
  if (QueueChangedMessages() && !std::exchange(introMessageDisplayed, true)) {
    SnapQueue();
    AddAnimationToPlay(introMessage);
  }
  DelayedAnimations::Perform();
}

void MessageController::ForceDisplayCurrentMessages() {
  if (!std::exchange(introMessageDisplayed, true)) AddAnimationToPlay(introMessage);
  QueueChangedMessages();
  SnapQueue();
}

bool MessageController::QueueChangedMessages() {
  const bool cyclical = CyclicalMessageIndex >= 0 && CyclicalMessageIndex != displayingCyclicalMessageIndex;
  if (cyclical) {
    displayingCyclicalMessageIndex = CyclicalMessageIndex = Cyclical(CyclicalMessageIndex);
    if (!cyclicalMessages.empty()) AddAnimationToPlay(cyclicalMessages[CyclicalMessageIndex]);
  }
  const bool sequential = SequentialMessageIndex >= 0 && SequentialMessageIndex < std::ssize(sequentialMessages) &&
                          SequentialMessageIndex != displayingSequentialMessageIndex;
  if (sequential) {
    displayingSequentialMessageIndex = SequentialMessageIndex;
    AddAnimationToPlay(sequentialMessages[SequentialMessageIndex]);
  }
  return cyclical || sequential;
}

void MessageController::SnapQueue() {
  JumpToEndOfAnimations(true);
  EmptyAnimations();
}

void MessageController::Reset() {
  EmptyAnimations();
  introMessageDisplayed = false;
  CyclicalMessageIndex = SequentialMessageIndex = -1;
  displayingCyclicalMessageIndex = displayingSequentialMessageIndex = -1;
}

int MessageController::Cyclical(int index) const {
  const int count = std::ssize(cyclicalMessages);
  return count == 0 ? index : (index % count + count) % count;
}

}  // namespace Pelzo::Games
