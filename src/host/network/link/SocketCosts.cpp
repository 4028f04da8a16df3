#include "host/network/link/SocketCosts.h"

#include "host/network/messages/ServerCommands.h"
#include "host/network/messages/ServerEvents.h"
#include "runtime/core/Clock.h"

namespace Pelzo {
namespace {

/// A server that ends a socket so soon after a request does so because of it.
constexpr double HangUpSeconds = 2;
constexpr RetryPolicy SilentSockets{.attempts = 3};
constexpr double BarredSeconds = 300;

}  // namespace

void SocketCosts::NoteSent(const INetworkData& request) {
  const std::string command = request.Command();
  if (!IsOneOf(command, ServerCommands::RepeatedCommands) && !IsOneOf(command, ServerCommands::Reports)) return;
  Suspect& suspect = suspects[command];
  suspect.request = request;
  // The server has borne the first, so what follows is not to blame for the end of a socket that lasts.
  if (!suspect.sentAt) suspect.sentAt = Time().Real();
}

bool SocketCosts::NoteIgnored(const INetworkData& request) {
  const auto suspect = suspects.find(request.Command());
  return suspect != suspects.end() && !SilentSockets.AllowsAnother(++suspect->second.timesIgnored);
}

bool SocketCosts::WasIgnored(const INetworkData& request) const {
  const auto suspect = suspects.find(request.Command());
  return suspect != suspects.end() && suspect->second.timesIgnored > 0;
}

void SocketCosts::NoteMessage(const INetworkData& message) {
  const std::string command = message.Command();
  const bool isVerdict = IsOneOf(command, ServerEvents::PurchaseVerdicts);
  suspects.erase(isVerdict ? std::string(ServerCommands::ValidateReceipt) : command);
  if (IsOneOf(command, ServerCommands::SessionStarts) && message.Bool("success", true)) sessionStands = true;
}

std::vector<INetworkData> SocketCosts::NoteSocketLost() {
  std::vector<INetworkData> unbearable;
  const double now = Time().Real();
  const bool stood = std::exchange(sessionStands, false);
  for (auto& [command, suspect] : suspects) {
    const auto sentAt = std::exchange(suspect.sentAt, std::nullopt);
    const bool isReport = IsOneOf(command, ServerCommands::Reports);
    if (!sentAt || !(stood || isReport)) continue;
    suspect.hangUps = now - *sentAt < HangUpSeconds ? suspect.hangUps + 1 : 0;
    if (ShortSockets.AllowsAnother(suspect.hangUps)) continue;
    if (isReport) {
      suspect.barredUntil = now + BarredSeconds;
    } else {
      unbearable.push_back(suspect.request);
    }
  }
  return unbearable;
}

bool SocketCosts::IsBarred(const INetworkData& request) const {
  const auto suspect = suspects.find(request.Command());
  return suspect != suspects.end() && Time().Real() < suspect->second.barredUntil;
}

}  // namespace Pelzo
