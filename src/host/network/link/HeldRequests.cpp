#include "host/network/link/HeldRequests.h"

#include "host/network/messages/ServerCommands.h"

namespace Pelzo {
namespace {

constexpr std::size_t RememberedAnswers = 64;

}  // namespace

void HeldRequests::Hold(const INetworkData& request, bool sent) {
  const Key key(request);
  if (key.id.empty() || !IsOneOf(key.command, ServerCommands::OutboundCommandsToSave)) return;
  // Whoever sends an answered request again wants its answer again.
  std::erase(recentAnswers, key);
  if (const auto held = std::ranges::find(unanswered, key, &Request::key); held != unanswered.end()) {
    held->sent = sent;
  } else {
    unanswered.push_back({key, request, sent});
  }
}

void HeldRequests::NoteSocketLost() {
  for (Request& request : unanswered) request.sent = false;
}

std::vector<INetworkData> HeldRequests::TakeUnsent() {
  std::vector<INetworkData> unsent;
  for (Request& request : unanswered) {
    if (!std::exchange(request.sent, true)) unsent.push_back(request.data);
  }
  return unsent;
}

void HeldRequests::DisownSpins() {
  for (Request& request : unanswered) request.isDisowned |= IsOneOf(request.key.command, ServerCommands::Spins);
}

bool HeldRequests::Settle(const INetworkData& message) {
  const auto held = std::ranges::find(unanswered, Key(message), &Request::key);
  if (held == unanswered.end()) return false;
  NoteAnswered(held->key);
  const bool wasDisowned = held->isDisowned;
  unanswered.erase(held);
  return wasDisowned;
}

bool HeldRequests::IsRepeat(const INetworkData& message) const {
  return std::ranges::count(recentAnswers, Key(message)) > 0;
}

void HeldRequests::NoteAnswered(const Key& key) {
  recentAnswers.push_back(key);
  if (recentAnswers.size() > RememberedAnswers) recentAnswers.pop_front();
}

}  // namespace Pelzo
