#include "host/network/link/SessionOwner.h"

#include "host/network/messages/ServerCommands.h"
#include "host/network/messages/ServerEvents.h"

namespace Pelzo {
namespace {

/// More than a client asks while an answer may still be on its way.
constexpr std::size_t RememberedRequests = 100;

}  // namespace

void SessionOwner::NoteRequest(const INetworkData& request) {
  const std::string id = request.Text("requestId"), command = request.Command();
  if (IsOneOf(command, ServerCommands::Logins)) unansweredLogins.insert(id);
  // Nobody in particular asks for a ping, and a login brings its own player.
  if (command == ServerCommands::Ping || IsOneOf(command, ServerCommands::Logins)) return;
  requests.push_back({id, command});
  if (requests.size() > RememberedRequests) requests.pop_front();
}

void SessionOwner::NoteAnswer(const INetworkData& message) {
  if (IsOneOf(message.Command(), ServerCommands::Logins)) unansweredLogins.erase(message.Text("requestId"));
}

bool SessionOwner::Welcome(const INetworkData& reply) {
  hasSocket = true;
  const std::string last = accountId;
  accountId = reply.Text("data.player.accountId", last);
  if (last.empty() || last == accountId) return false;
  for (Request& request : requests) request.isLastPlayers = true;
  return true;
}

void SessionOwner::NoteStranger() {
  hasSocket = false;
  hasDoubt = true;
}

void SessionOwner::NoteNewSocket() {
  hasSocket = true;
  hasDoubt |= !std::exchange(unansweredLogins, {}).empty();
}

bool SessionOwner::IsForAnother(const INetworkData& message) const {
  const std::string command = message.Command();
  if (!ServerCommands::IsReply(command)) return !hasSocket && !IsOneOf(command, ServerEvents::Dismissals);
  const std::string id = message.Text("requestId");
  return std::ranges::any_of(requests, [&](const Request& request) {
    return request.isLastPlayers && request.id == id && request.command == command;
  });
}

}  // namespace Pelzo
