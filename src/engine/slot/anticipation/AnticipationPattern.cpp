/*
 * Counts, for one pattern, the hits that have landed and those still possible.
 * `SetupAnticipationState` reads the whole window in advance and marks the participating reels as
 * eligible; `CountLanding` then takes that mark away reel by reel and caches a status. Once no
 * line goes on, or the required count is out of reach, the reels to come are wiped, so the counts
 * and the next eligible reel follow from `reelHits` alone.
 */
#include "engine/slot/anticipation/AnticipationPattern.h"

namespace Pelzo::Games {

void AnticipationPattern::Describe(Description<AnticipationPattern>& d) {
  d.Field("patternId", &AnticipationPattern::patternId)
      .Field("anticipationSymbols", &AnticipationPattern::anticipationSymbols)
      .Field("requiredAnticipationHits", &AnticipationPattern::requiredAnticipationHits)
      .Field("maxAnticipationHits", &AnticipationPattern::maxAnticipationHits)
      .Field("eligiblePaylines", &AnticipationPattern::eligiblePaylines)
      .Field("allPaylinesEligible", &AnticipationPattern::allPaylinesEligible);
}

int AnticipationPattern::PossibleReelHits() const { return std::ranges::count_if(reelHits, &ReelHit::IsHit); }

int AnticipationPattern::AnticipationHits() const {
  return std::ranges::count_if(reelHits, [](const ReelHit& reel) { return reel.IsHit() && !reel.eligible; });
}

int AnticipationPattern::EligibleAnticipationHits() const {
  return std::ranges::count_if(reelHits, [](const ReelHit& reel) { return reel.IsHit() || reel.eligible; });
}

std::vector<int> AnticipationPattern::EligibleReelsSpinning() const {
  std::vector<int> eligible;
  for (int i = 0; i < std::ssize(reelHits); ++i) {
    if (reelHits[i].eligible) eligible.push_back(i);
  }
  return eligible;
}

bool AnticipationPattern::SetupAnticipationState(const SymbolWindow& symbolWindow, const PaylinePatterns& paylines) {
  reelHits.assign(symbolWindow.size(), {});
  ChooseLines(paylines);
  for (std::size_t reel = 0; reel < std::min(symbolWindow.size(), anticipationSymbols.size()); ++reel) {
    reelHits[reel].eligible = !anticipationSymbols[reel].empty();
    for (int row = 0; row < std::ssize(symbolWindow[reel]); ++row) {
      const bool wanted = std::ranges::count(anticipationSymbols[reel], symbolWindow[reel][row]) > 0;
      if (wanted && NoteHit(reel, row)) reelHits[reel].row = row;
    }
  }
  return PossibleReelHits() > 0;
}

AnticipationStatus AnticipationPattern::CountLanding(int reelIndex) {
  const bool known = reelIndex >= 0 && reelIndex < std::ssize(reelHits);
  // Taking the mark makes a second call for the same reel skip this block, so it cannot break a
  // line again. Reels that take no part skip it too and break nothing.
  if (known && std::exchange(reelHits[reelIndex].eligible, false)) {
    // No line goes on, so this reel and those after it lose hit and mark; hits further left stay.
    if (lines && !ContinueLines(reelIndex)) std::fill(reelHits.begin() + reelIndex, reelHits.end(), ReelHit{});
    // Without lines, 3 required and four eligible reels, a hit on reel 0 and misses on 1 and 2
    // leave at most 2, so reel 3 is wiped even if it holds a hit.
    if (!reelHits[reelIndex].IsHit() && EligibleAnticipationHits() < requiredAnticipationHits) {
      std::ranges::replace_if(reelHits, &ReelHit::eligible, ReelHit{});
    }
  }
  const std::vector<int> eligible = EligibleReelsSpinning();
  const ReelHit landed = known ? reelHits[reelIndex] : ReelHit{};
  return cachedAnticipationStatus[reelIndex] = {.patternId = patternId,
                                                .reelStopped = reelIndex,
                                                .reelStopWasHit = landed.IsHit(),
                                                .reelStopRow = landed.row,
                                                .potentialHitCount = EligibleAnticipationHits(),
                                                .anticipationHitCount = AnticipationHits(),
                                                .nextEligibleReel = eligible.empty() ? -1 : eligible.front()};
}

// Goes on only while a hit can still come, enough are possible and the limit is not reached. With
// 3 required and a maximum of 0 the limit is 3, so the third hit ends it.
bool AnticipationPattern::ValidateAnticipationContinues(const AnticipationStatus& status) const {
  return status.anticipationHitCount < status.potentialHitCount &&
         status.potentialHitCount >= requiredAnticipationHits &&
         status.anticipationHitCount < std::max(maxAnticipationHits, requiredAnticipationHits);
}

std::optional<AnticipationStatus> AnticipationPattern::GetAnticipationStatus(int reelIndex) const {
  const auto cached = cachedAnticipationStatus.find(reelIndex);
  return cached == cachedAnticipationStatus.end() ? std::nullopt : std::optional(cached->second);
}

// Without `clearCache` the statuses can still be read after the counts are gone. Setup does not
// empty the cache, so a status stays until a call with true or that reel's next landing.
void AnticipationPattern::ClearAnticipationState(bool clearCache) {
  std::ranges::fill(reelHits, ReelHit{});
  lines.reset();
  if (clearCache) cachedAnticipationStatus.clear();
}

void AnticipationPattern::ChooseLines(const PaylinePatterns& paylines) {
  lines.reset();
  if (paylines.empty() || (eligiblePaylines.empty() && !allPaylinesEligible)) return;
  // An empty list differs from none: if no listed payline exists, nothing counts, whereas without
  // a list a wanted symbol counts anywhere.
  lines.emplace();
  for (int i = 0; i < std::ssize(paylines); ++i) {
    if (allPaylinesEligible || std::ranges::count(eligiblePaylines, i) > 0) lines->push_back({.rows = paylines[i]});
  }
}

/// Says whether a wanted symbol counts in that place.
bool AnticipationPattern::NoteHit(int reelIndex, int row) {
  if (!lines) return true;
  bool onALine = false;
  for (Line& line : *lines) {
    if (reelIndex >= std::ssize(line.rows) || line.rows[reelIndex] != row) continue;
    line.hitsToCome.push_back(reelIndex);
    onALine = true;
  }
  return onALine;
}

/// Says whether some line has a hit on the reel. The others are broken from there on.
bool AnticipationPattern::ContinueLines(int reelIndex) {
  bool continued = false;
  for (Line& line : *lines) {
    if (std::erase(line.hitsToCome, reelIndex) > 0) {
      continued = true;
    } else {
      // A line with hits on reels 0 and 2 loses reel 2 when reel 1 lands without one, so it cannot
      // resume later.
      std::erase_if(line.hitsToCome, [&](int later) { return later > reelIndex; });
    }
  }
  return continued;
}

}  // namespace Pelzo::Games
