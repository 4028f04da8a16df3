#include "host/network/link/SocketCosts.h"

#include "host/network/link/RetryPolicy.h"
#include "host/network/messages/ServerCommands.h"
#include "host/network/messages/ServerEvents.h"
#include "runtime/core/Clock.h"

namespace Pelzo {
namespace {

/// A server that ends a socket so soon after a request does so because of it.
constexpr double HangUpSeconds = 2;
constexpr RetryPolicy Sockets{.attempts = 3};

}  // namespace

void SocketCosts::NoteSent(const INetworkData& request) {
  if (!IsOneOf(request.Command(), ServerCommands::RepeatedCommands)) return;
  Suspect& suspect = suspects[request.Command()];
  suspect.request = request;
  suspect.sentAt = Time().Real();
}

bool SocketCosts::NoteIgnored(const INetworkData& request) {
  const auto suspect = suspects.find(request.Command());
  return suspect != suspects.end() && !Sockets.AllowsAnother(++suspect->second.sockets);
}

void SocketCosts::NoteMessage(const INetworkData& message) {
  const std::string command = message.Command();
  const bool isVerdict = IsOneOf(command, ServerEvents::PurchaseVerdicts);
  suspects.erase(isVerdict ? std::string(ServerCommands::ValidateReceipt) : command);
  if (IsOneOf(command, ServerCommands::SessionStarts) && message.Bool("success", true)) sessionStands = true;
}

std::vector<INetworkData> SocketCosts::NoteSocketLost() {
  std::vector<INetworkData> unbearable;
  const bool stood = std::exchange(sessionStands, false);
  for (auto& [command, suspect] : suspects) {
    const auto sentAt = std::exchange(suspect.sentAt, std::nullopt);
    const bool hungUp = stood && sentAt && Time().Real() - *sentAt < HangUpSeconds;
    if (hungUp && !Sockets.AllowsAnother(++suspect.sockets)) unbearable.push_back(suspect.request);
  }
  return unbearable;
}

}  // namespace Pelzo
