#pragma once

#include <string>
#include <vector>

#include "runtime/base/Callback.h"

namespace Pelzo::Games {

/// How a pattern stands once a reel has landed. Rows and reels are -1 where there is none.
struct AnticipationStatus {
  /// Of a list with an entry for the first hit, the second and so on, that for this landing. It may have none.
  template <class Entry>
  const Entry* EntryForHit(const std::vector<Entry>& entries) const {
    const bool listed = anticipationHitCount > 0 && anticipationHitCount <= std::ssize(entries);
    return reelStopWasHit && listed ? &entries[anticipationHitCount - 1] : nullptr;
  }

  std::string patternId;
  int reelStopped = -1;
  bool reelStopWasHit = false;
  int reelStopRow = -1;
  /// The most hits that can still come of it, those that have landed included.
  int potentialHitCount = 0;
  int anticipationHitCount = 0;
  int nextEligibleReel = -1;
  /// The reels that may still bring a hit, as the event is raised. A pattern that has just ended has none, though
  /// `nextEligibleReel` may name one.
  std::vector<int> eligibleReelsSpinning;
};

/// Tells when a spin becomes exciting. The outcome is known by then: these events only direct the show.
class IAnticipationController {
 public:
  virtual ~IAnticipationController() = default;

  /// The coming window has hits of a pattern: its id, and on how many reels.
  Event<const std::string&, int> AnticipationSetup;
  /// Raised for each pattern that was still alive when the reel landed. The stop repeats the status of the bounce.
  Event<const AnticipationStatus&> EligibleReelBounced;
  Event<const AnticipationStatus&> EligibleReelStopped;
  /// All reels have stopped, or the strips have changed.
  Event<> AnticipationCleared;

  Event<const AnticipationStatus&>& LandingEvent(bool onStop) {
    return onStop ? EligibleReelStopped : EligibleReelBounced;
  }
};

}  // namespace Pelzo::Games
