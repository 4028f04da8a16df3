/*
 * Keeps two sets of stops for a spin, where the reels land first and where they end, and treats
 * any difference between them as a nudge. ProcessSpinResult fills both, and the queries compare
 * them until ForgetNudge makes them equal.
 */
#include "bonuses/nudge/NudgeReelController.h"

#include "engine/flow/data/DataForwarderUtility.h"

namespace Pelzo::Games {

PELZO_REGISTER(NudgeReelController);

bool NudgeReelController::ProcessSpinResult(const INetworkData& spinResult) {
  // Without final stops the result is refused before anything is stored, so the earlier stops
  // remain.
  const auto stops = Exactly<std::vector<int>>(spinResult["ReelStops"]);
  if (!stops) return false;
  const auto before = Exactly<std::vector<int>>(spinResult["PreNudgeReelStops"]);
  postNudgeReelStops = *stops;
  // Missing first stops, or a list of another length, mean no nudge. Equal lengths are also what
  // lets IsReelNudging check the index against one list only.
  preNudgeReelStops = before && before->size() == stops->size() ? *before : *stops;
  if (SetReelStops(preNudgeReelStops)) return true;
  // The base class refused the stops, so the nudge just stored must not be played.
  ForgetNudge();
  return false;
}

bool NudgeReelController::IsReelNudging(int index) const {
  return index >= 0 && index < std::ssize(preNudgeReelStops) && preNudgeReelStops[index] != postNudgeReelStops[index];
}

std::map<int, int> NudgeReelController::GetNudgeDistances(const std::vector<Ref<NudgeReel>>& reels) const {
  std::map<int, int> distances;
  for (int i = 0; i < std::min<int>(Reels().ReelCount(), reels.size()); ++i) {
    if (!IsReelNudging(i) || !reels[i]) continue;
    const int length = reels[i]->ReelStripLength();
    // On a strip of 40, going from 38 to 1 gives a direct way of -37 and a wrapped way of 3, so 3
    // is used. On an exact tie, such as 20 and -20, the wrapped way is taken.
    const int direct = Wrap(postNudgeReelStops[i], length) - Wrap(preNudgeReelStops[i], length);
    const int wrapped = direct >= 0 ? direct - length : direct + length;
    distances[i] = std::abs(direct) < std::abs(wrapped) ? direct : wrapped;
  }
  return distances;
}

std::vector<Ref<INudgeSymbol>> NudgeReelController::GetNudgingSymbols() const {
  std::vector<Ref<INudgeSymbol>> symbols;
  for (int i = 0; i < Reels().ReelCount(); ++i) {
    if (!IsReelNudging(i)) continue;
    for (const Ref<Symbol>& symbol : Reels().Item(i)->DisplayingSymbols()) {
      // Symbols that have no nudge behaviour are passed over.
      if (auto* nudging = dynamic_cast<INudgeSymbol*>(symbol.Get())) symbols.emplace_back(nudging);
    }
  }
  return symbols;
}

}  // namespace Pelzo::Games
