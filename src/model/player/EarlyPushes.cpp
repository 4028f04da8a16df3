#include "model/player/EarlyPushes.h"

#include <utility>

#include "host/network/messages/ServerCommands.h"
#include "runtime/core/Clock.h"

namespace Pelzo::Casino {
namespace {

/// An honest server sends a tenth of this between a login and its reply. Of a flood, the last are kept.
constexpr std::size_t MostPushes = 100;
/// Real seconds ahead of the reply. Before that, what names no account is news for the last player.
constexpr double AwardsTime = 0.5;

}  // namespace

void EarlyPushes::Note(const INetworkData& message) {
  if (!pushes || ServerCommands::IsReply(message.Command())) return;
  if (pushes->size() == MostPushes) pushes->erase(pushes->begin());
  pushes->push_back({message, Time().Real()});
}

std::vector<INetworkData> EarlyPushes::TakeFor(const std::string& accountId) {
  std::vector<INetworkData> theirs;
  for (const Push& push : std::exchange(pushes, std::nullopt).value_or(std::vector<Push>())) {
    const auto named = push.message.Try<std::string>("data.player.accountId");
    const bool isTheirs = named ? *named == accountId : Time().Real() - push.time <= AwardsTime;
    if (isTheirs) theirs.push_back(push.message);
  }
  return theirs;
}

}  // namespace Pelzo::Casino
