/*
 * Turns the server's answer to a spin into a placement for each reel and a level, and tells from
 * the placements whether the spin has won. A null spin changes nothing, while one without overlays
 * wipes both. Both are stored before the received event is raised, so its listeners can read them
 * at once.
 */
#include "bonuses/badges/BigActionJackpotDataForwarder.h"

#include "engine/flow/data/DataForwarderUtility.h"

namespace Pelzo::Games {

PELZO_REGISTER(BigActionJackpotDataForwarder);

void BigActionJackpotDataForwarder::ForwardData(const INetworkData& spin) {
  if (!spin) return;
  const INetworkData overlays = spin.At("Progressives.Overlays");
  if (!overlays.IsObject()) return Forget();
  if (overlays["Presence"]) ReadPresence(overlays.List<int>("Presence"));

  const std::string name = Exactly<std::string>(overlays["Level"]).value_or("");
  level = name.empty() ? std::nullopt : std::optional(name.substr(name.size() - 1));
  if (level && reelPositionInfo) BigActionJackpotDataReceivedEvent();
}

void BigActionJackpotDataForwarder::Forget() {
  reelPositionInfo.reset();
  level.reset();
}

void BigActionJackpotDataForwarder::ReadPresence(const std::vector<int>& codes) {
  if (std::ranges::any_of(codes, [](int code) { return code > 0; })) SpinResultHasOverlayEvent();
  reelPositionInfo.emplace();
  for (const int code : codes) {
    // Codes 0 to 4 are known. Another, such as 7, still takes its place as no badge, so that list
    // index and reel number stay in step.
    const bool known = code >= 0 && code <= static_cast<int>(OverlayPlacement::HalfStopIneligible);
    reelPositionInfo->push_back(known ? OverlayPlacement(code) : OverlayPlacement::NoOverlay);
  }
}

OverlayPlacement BigActionJackpotDataForwarder::PlacementOn(int reelIndex) const {
  const bool listed = reelPositionInfo && reelIndex >= 0 && reelIndex < std::ssize(*reelPositionInfo);
  return listed ? (*reelPositionInfo)[reelIndex] : OverlayPlacement::NoOverlay;
}

bool BigActionJackpotDataForwarder::Win() const {
  // Placements 1, 1, 0 win, but 1, 0, 1 do not.
  return reelPositionInfo && !std::ranges::search_n(*reelPositionInfo, 2, OverlayPlacement::Overlay).empty();
}

}  // namespace Pelzo::Games
