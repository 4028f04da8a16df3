#include "model/player/EarlyPushes.h"

#include <utility>

namespace Pelzo::Casino {
namespace {

/// An honest server sends a tenth of this between a login and its reply. Of a flood, the last are kept.
constexpr std::size_t MostPushes = 100;

/// A reply answers the player who asked. It bears the command of a request, and only those are paths.
bool IsReply(const INetworkData& message) { return message.Command().find('/') != std::string::npos; }

}  // namespace

void EarlyPushes::Note(const INetworkData& message) {
  if (!pushes || IsReply(message)) return;
  if (pushes->size() == MostPushes) pushes->erase(pushes->begin());
  pushes->push_back(message);
}

std::vector<INetworkData> EarlyPushes::Take() {
  return std::exchange(pushes, std::nullopt).value_or(std::vector<INetworkData>());
}

}  // namespace Pelzo::Casino
