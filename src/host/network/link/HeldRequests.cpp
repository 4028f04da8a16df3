#include "host/network/link/HeldRequests.h"

#include "host/network/messages/ServerCommands.h"

namespace Pelzo {
namespace {

constexpr std::size_t RememberedAnswers = 64;

}  // namespace

void HeldRequests::Hold(const INetworkData& request, const std::string& text, bool sent) {
  const std::string id = request.Text("requestId");
  if (id.empty() || !IsOneOf(request.Command(), ServerCommands::OutboundCommandsToSave)) return;
  // Whoever sends an answered request again wants its answer again.
  std::erase_if(recentAnswers, [&](const Answer& answer) { return answer.id == id; });
  if (const auto held = std::ranges::find(unanswered, id, &Request::id); held != unanswered.end()) {
    held->sent = sent;
  } else {
    unanswered.push_back({id, text, sent});
  }
}

void HeldRequests::NoteSocketLost() {
  for (Request& request : unanswered) request.sent = false;
}

std::vector<std::string> HeldRequests::TakeUnsent() {
  std::vector<std::string> texts;
  for (Request& request : unanswered) {
    if (!std::exchange(request.sent, true)) texts.push_back(request.text);
  }
  return texts;
}

void HeldRequests::Settle(const INetworkData& message) {
  const std::string id = message.Text("requestId");
  if (std::erase_if(unanswered, [&](const Request& request) { return request.id == id; }) == 0) return;
  recentAnswers.push_back({id, message.Command()});
  if (recentAnswers.size() > RememberedAnswers) recentAnswers.pop_front();
}

bool HeldRequests::IsRepeat(const INetworkData& message) const {
  return std::ranges::count(recentAnswers, Answer{message.Text("requestId"), message.Command()}) > 0;
}

}  // namespace Pelzo
