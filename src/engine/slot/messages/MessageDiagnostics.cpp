/*
 * Filters the message log by topic and words its lines. PrintDebug drops a topic that is not
 * shown, but callers have built their text by then.
 */
#include "engine/slot/messages/MessageDiagnostics.h"

namespace Pelzo::Games {

void MessageDiagnostics::Describe(Description<MessageDiagnostics>& d) {
  d.Field("debugMode", &MessageDiagnostics::debugMode)
      .Field("showAllDebugs", &MessageDiagnostics::showAllDebugs)
      .Field("show", &MessageDiagnostics::show);
}

void MessageDiagnostics::PrintDebug(const Component& source, MessageTopic topic, std::string_view message) const {
  if (!Shows(topic)) return;
  Log::Info("------------------------- {}({:.2f}) - {} -------------------------", source.Owner().Name(),
            Time().Scaled(), message);
}

std::string IndexChange(MessageTopic topic, int from, int to) {
  using enum MessageTopic;
  // Any topic besides NextIndex and CurrentIndex reads as PREVIOUS.
  const char* which = topic == NextIndex ? "NEXT" : topic == CurrentIndex ? "CURRENT" : "PREVIOUS";
  return fmt::format("{} INDEX changed: {} -> {}", which, from, to);
}

}  // namespace Pelzo::Games
