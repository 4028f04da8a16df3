/*
 * Picks one of several steps at random and finishes along with it. Two memories narrow the choice:
 * the last pick, which bars a direct repeat, and the picks of the current round, which count when
 * every step must come once before any returns. An interrupt goes to the last pick and forgets it.
 */
#include "engine/flow/structure/RandomDelayElement.h"

#include "runtime/core/Random.h"

namespace Pelzo::Games {

PELZO_REGISTER(RandomDelayElement);

void RandomDelayElement::Describe(Description<RandomDelayElement>& d) {
  d.Field("availableDelays", &RandomDelayElement::availableDelays)
      .Field("allowRepeat", &RandomDelayElement::allowRepeat)
      .Field("exhaustAllDelays", &RandomDelayElement::exhaustAllDelays);
}

void RandomDelayElement::Perform() {
  if (availableDelays.empty()) return Finish();
  // Emptying a full round keeps the candidates from running out. With three steps played as 2, 0,
  // 1, the fourth pick may be 0 or 2, and also 1 if repeats are allowed.
  if (recentlyPlayedDelays.size() == availableDelays.size()) recentlyPlayedDelays.clear();
  const std::vector<std::size_t> candidates = Candidates();
  playingDelay = candidates[Random::Instance().Integer(0, static_cast<int>(candidates.size()))];
  recentlyPlayedDelays.push_back(*playingDelay);
  FinishWith(availableDelays[*playingDelay]);
}

void RandomDelayElement::PassInterruptOn(bool callDelayFinished) {
  if (const auto pick = std::exchange(playingDelay, std::nullopt)) availableDelays[*pick].Interrupt(callDelayFinished);
}

std::vector<std::size_t> RandomDelayElement::Candidates() const {
  std::vector<std::size_t> candidates;
  for (std::size_t i = 0; i < availableDelays.size(); ++i) {
    if (!exhaustAllDelays || std::ranges::count(recentlyPlayedDelays, i) == 0) candidates.push_back(i);
  }
  // A sole candidate stays even if it was the last pick. Without a last pick nothing is erased,
  // since an empty optional equals no index.
  if (!allowRepeat && candidates.size() > 1) std::erase(candidates, playingDelay);
  return candidates;
}

}  // namespace Pelzo::Games
