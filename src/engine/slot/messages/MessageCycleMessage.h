#pragma once

#include "engine/flow/contract/DelayObject.h"
#include "engine/slot/messages/IMessageCycleManager.h"
#include "engine/slot/messages/MessageDiagnostics.h"

namespace Pelzo::Games {

BOOST_DEFINE_ENUM_CLASS(MessageType, FadeIn, Idle, FadeOut)

/// One message of a `MessageCycleManager`, with a step for each part of its life.
///
///     MessageCycleMessage: [{ playType: FadeIn, delay: In }, { playType: Idle, delay: { DelayedTime: 4 } }]
class MessageCycleMessage : public Component, public IMessageCycleMessage {
 public:
  struct Message {
    static void Describe(Description<Message>& d);

    MessageType playType = MessageType::FadeIn;
    DelayObject delay;
    bool playing = false;
  };

  static void Describe(Description<MessageCycleMessage>& d);

  bool HasMessageType(MessageType type) const { return std::ranges::count(messages, type, &Message::playType) > 0; }

  /// Calls back at once for a step that is missing or playing, and never while the condition fails.
  void Play(MessageType type, const Callback<>& callback = {});
  /// Jumps that step to its end, playing or not.
  void Snap(MessageType type, bool callDelayFinished);

  // These end the first step that plays, and every one, with their completions.
  void Stop();
  void StopAll();

 private:
  Message* Find(MessageType type);
  void PrintCall(MessageTopic topic, std::string_view call, MessageType type);

  std::vector<Message> messages;
  ConditionObject messageCondition;
  MessageDiagnostics diagnostics;
};

inline const char* NameOf(MessageType type) { return boost::describe::enum_to_string(type, ""); }

}  // namespace Pelzo::Games
