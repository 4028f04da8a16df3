/*
 * Plays, snaps and stops the steps of one message, each a delay with a playing flag. Play sets the
 * flag and hands the caller's callback to the delay. The flag is cleared before a completion runs,
 * so that a callback may play the same step again.
 */
#include "engine/slot/messages/MessageCycleMessage.h"

namespace Pelzo::Games {

PELZO_REGISTER(MessageCycleMessage);

void MessageCycleMessage::Message::Describe(Description<Message>& d) {
  d.Field("playType", &Message::playType, Required).Field("delay", &Message::delay);
}

void MessageCycleMessage::Describe(Description<MessageCycleMessage>& d) {
  d.Field("messages", &MessageCycleMessage::messages)
      .Field("messageCondition", &MessageCycleMessage::messageCondition)
      .Field("diagnostics", &MessageCycleMessage::diagnostics);
}

void MessageCycleMessage::Play(MessageType type, const Callback<>& callback) {
  if (!messageCondition.Passes()) return;
  PrintCall(MessageTopic::Play, "PLAY", type);
  Message* message = Find(type);
  // A step already playing keeps its own callback, and the new caller is answered at once.
  if (!message || std::exchange(message->playing, true)) return callback();
  // The lambda holds a pointer into the vector, so messages must not grow or shrink while a delay
  // runs.
  message->delay.Perform({this, [this, message, callback] {
                            message->playing = false;
                            diagnostics.PrintDebug(
                                *this, MessageTopic::DelayComplete,
                                fmt::format("ON DELAY COMPLETE called: {} finished", NameOf(message->playType)));
                            callback();
                          }});
}

// Unlike Play it does not ask the condition, so a message can be snapped in or out at any time.
void MessageCycleMessage::Snap(MessageType type, bool callDelayFinished) {
  PrintCall(MessageTopic::Snap, "SNAP", type);
  Message* message = Find(type);
  if (!message) return;
  message->playing = false;
  message->delay.Interrupt(callDelayFinished);
}

void MessageCycleMessage::Stop() {
  // The first in list order, not the one started first.
  const auto message = std::ranges::find_if(messages, &Message::playing);
  if (message == messages.end()) {
    return diagnostics.PrintDebug(*this, MessageTopic::Stop, "STOP called: No message found to stop");
  }
  PrintCall(MessageTopic::Stop, "STOP", message->playType);
  message->playing = false;
  message->delay.Interrupt(true);
}

void MessageCycleMessage::StopAll() {
  diagnostics.PrintDebug(*this, MessageTopic::StopAll,
                         fmt::format("STOP ALL called: {} messages found that will be stopped",
                                     std::ranges::count_if(messages, &Message::playing)));
  for (Message& message : messages) {
    // Steps that do not play are left alone. A completion may start a step further down the list,
    // which this same pass then ends.
    if (std::exchange(message.playing, false)) message.delay.Interrupt(true);
  }
}

MessageCycleMessage::Message* MessageCycleMessage::Find(MessageType type) {
  // With two steps of one type, only the first can ever be played or snapped.
  const auto message = std::ranges::find(messages, type, &Message::playType);
  return message == messages.end() ? nullptr : &*message;
}

void MessageCycleMessage::PrintCall(MessageTopic topic, std::string_view call, MessageType type) {
  // Callers print before they change the flag, so the log shows the state the call met.
  const Message* message = Find(type);
  const std::string state = message ? fmt::format("{} isPlaying = {}", NameOf(type), message->playing)
                                    : fmt::format("Message is null, no message of type \"{}\" found", NameOf(type));
  diagnostics.PrintDebug(*this, topic, fmt::format("{} called: {}", call, state));
}

}  // namespace Pelzo::Games
