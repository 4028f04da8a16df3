#include "engine/flow/forwarders/SymbolWindowForwarder.h"

#include "engine/flow/data/SpinReply.h"

namespace Pelzo::Games {

PELZO_REGISTER(SymbolWindowForwarder);

void SymbolWindowForwarder::Describe(Description<SymbolWindowForwarder>& d) {
  d.Field("symbolWindowDimensions", &SymbolWindowForwarder::symbolWindowDimensions);
}

void SymbolWindowForwarder::ForwardData(const INetworkData& networkData) {
  if (const INetworkData result = SpinReply(networkData).Result()) {
    if (const INetworkData stops = result["ReelStops"]) ExtractReelStops(stops);
  } else if (const INetworkData strips = networkData.At("Reels.Strips")) {
    ExtractReelStrips(strips);
  }
}

void SymbolWindowForwarder::ExtractReelStops(const INetworkData& reelStopsArray) {
  const auto stops = Exactly<std::vector<int>>(reelStopsArray);
  if (!stops) return;
  reelStops = *stops;
  InvokeSymbolWindowChanged(false);
}

void SymbolWindowForwarder::ExtractReelStrips(const INetworkData& reelStripsArray) {
  reelStrips = ReadNumbered<std::string>(reelStripsArray);
  InvokeReelStripsChanged();
}

void SymbolWindowForwarder::InvokeReelStripsChanged() {
  ReelStripsChanged(reelStrips);
  InvokeSymbolWindowChanged(true);
}

void SymbolWindowForwarder::InvokeSymbolWindowChanged(bool reelStripsChanged) {
  if (reelStops.empty() || reelStops.size() != reelStrips.size()) return;
  SymbolWindow window;
  for (std::size_t reel = 0; reel < reelStrips.size(); ++reel) window.push_back(ColumnOf(reel));
  SymbolWindowChanged(window, reelStripsChanged);
}

std::vector<std::string> SymbolWindowForwarder::ColumnOf(std::size_t reel) const {
  const std::int64_t length = std::ssize(reelStrips[reel]);
  if (length == 0 || reel >= symbolWindowDimensions.size()) return {};
  const std::int64_t top = reelStops[reel] % length + length;
  std::vector<std::string> column;
  for (int row = 0; row < symbolWindowDimensions[reel]; ++row) column.push_back(reelStrips[reel][(top + row) % length]);
  return column;
}

}  // namespace Pelzo::Games
