/*
 * Sets up a scene's reels and hands them the stops at which they land. Strips and rows come with
 * the machine's info, payline patterns from a forwarder; whichever comes second triggers the
 * set-up, and until that succeeds spins and stops are turned away. Spin replies are then read for
 * stops, which pass through SetReelStops into the container. Controllers can also hand stops to
 * one another through one shared record.
 */
#include "engine/slot/game/ReelController.h"

#include "engine/flow/data/DataForwarderUtility.h"
#include "runtime/core/Random.h"

namespace Pelzo::Games {
namespace {

struct SharedReelStops {
  std::vector<int> stops;
};

std::vector<int> RandomStops(const ReelStrips& strips) {
  std::vector<int> stops;
  for (const auto& strip : strips) stops.push_back(Random::Instance().Integer(0, std::ssize(strip)));
  return stops;
}

}  // namespace

PELZO_REGISTER(ReelController);

void ReelController::Describe(Description<ReelController>& d) {
  d.Field("reelContainer", &ReelController::reelContainer, Required)
      .Field("paylinesForwarder", &ReelController::paylinesForwarder, Required)
      .Field("useSharedReelStops", &ReelController::useSharedReelStops)
      .Field("saveSharedReelStops", &ReelController::saveSharedReelStops);
}

void ReelController::WakeStep() {
  paylinesForwarder->PaylinesChanged += {this, &ReelController::PaylinesForwarder_PaylinesChanged};
}

// On the first enabling the reels are not set up yet, so nothing is taken over then. CancelSpin
// follows only where the shared stops were accepted, as no spin has been asked for here.
void ReelController::EnableStep() {
  const std::vector<int> shared = Instance<SharedReelStops>().stops;
  if (hasBeenInitialized && useSharedReelStops && !shared.empty() && SetReelStops(shared)) CancelSpin();
}

// Clears the record whatever this controller's own flags are, so that shared stops do not outlive
// it.
void ReelController::DestroyStep() {
  if (auto* shared = Existing<SharedReelStops>()) shared->stops.clear();
}

bool ReelController::ProcessSceneInfo(const INetworkData& reels, const INetworkData& paylines,
                                      const std::optional<std::vector<int>>& lastReelStops) {
  // All is read into locals first, so a false return leaves the earlier strips, rows and stops as
  // they were. The patterns are only checked to be an object here; their content comes through the
  // forwarder.
  auto strips = ReadAllNumbered<std::string>(reels["Strips"]);
  const std::optional<int> rows = Exactly<int>(reels["Rows"]);
  if (!strips || !rows || !paylines["Patterns"].IsObject()) return false;
  parsedStrips = std::move(*strips);
  reelRows = rows;
  // Stops that do not fit would keep the reels from being set up at all.
  if (lastReelStops && lastReelStops->size() == parsedStrips.size()) savedLastReelStops = lastReelStops;
  InitializeIfKnown();
  return true;
}

void ReelController::PaylinesForwarder_PaylinesChanged(const PaylinePatterns& newPaylines) {
  parsedPatterns = newPaylines;
  InitializeIfKnown();
}

void ReelController::InitializeIfKnown() {
  if (reelRows && parsedPatterns) Initialize(*reelRows, parsedStrips, *parsedPatterns, savedLastReelStops);
}

void ReelController::Initialize(int reelHeight, const ReelStrips& reelStrips, const PaylinePatterns& paylinePatterns,
                                const std::optional<std::vector<int>>& coldReelStops) {
  const std::vector<int> stops = coldReelStops ? *coldReelStops : RandomStops(reelStrips);
  // Once true this stays true, even if the container refuses a later set-up.
  hasBeenInitialized |= reelContainer->Initialize(reelHeight, reelStrips, paylinePatterns, stops);
}

bool ReelController::ProcessSpinResult(const INetworkData& spinResult) {
  const auto stops = Exactly<std::vector<int>>(spinResult["ReelStops"]);
  return stops && SetReelStops(*stops);
}

bool ReelController::SetReelStops(const std::vector<int>& reelStops) {
  if (!hasBeenInitialized || !reelContainer->SetReelStops(reelStops)) return false;
  // Only stops that the container took are shared.
  if (saveSharedReelStops) Instance<SharedReelStops>().stops = reelStops;
  return true;
}

bool ReelController::IsSpinning() const {
  const ReelState state = reelContainer->State();
  return reelContainer->IsSpinUnderWay() || (state != ReelState::Stopped && state != ReelState::None);
}

void ReelController::Spin() {
  if (hasBeenInitialized) reelContainer->Spin();
}

bool ReelController::Slam() {
  // Read before the slam, which may change the answer.
  const bool wasSpinning = IsSpinning();
  reelContainer->Slam();
  return wasSpinning;
}

void ReelController::CancelSpin() {
  if (hasBeenInitialized) reelContainer->CancelSpin();
}

}  // namespace Pelzo::Games
