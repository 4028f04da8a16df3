#pragma once

#include <map>

#include "engine/flow/forwarders/PaylinesForwarder.h"
#include "engine/flow/forwarders/SymbolWindowForwarder.h"
#include "engine/slot/anticipation/IAnticipationController.h"

namespace Pelzo::Games {

/// Some symbols that a player hopes for, and the count of those that have landed and can still land in this spin.
class AnticipationPattern {
 public:
  static void Describe(Description<AnticipationPattern>& d);

  const std::string& PatternId() const { return patternId; }
  const std::vector<std::vector<std::string>>& Symbols() const { return anticipationSymbols; }
  /// The reels that have a hit, landed or not.
  int PossibleReelHits() const;
  int AnticipationHits() const;
  /// The reels that have a hit or may still bring one.
  int EligibleAnticipationHits() const;
  std::vector<int> EligibleReelsSpinning() const;

  /// Finds the hits of the coming window, and says whether there are any.
  bool SetupAnticipationState(const SymbolWindow& symbolWindow, const PaylinePatterns& paylines);
  /// Counts a reel that has landed, and keeps its status.
  AnticipationStatus CountLanding(int reelIndex);
  /// Whether there is still something to hope for after that status.
  bool ValidateAnticipationContinues(const AnticipationStatus& status) const;
  /// What `CountLanding` gave for the reel in this spin.
  std::optional<AnticipationStatus> GetAnticipationStatus(int reelIndex) const;
  void ClearAnticipationState(bool clearCache);

 private:
  struct ReelHit {
    bool IsHit() const { return row >= 0; }

    int row = -1;
    /// It takes part in the pattern, and has not landed.
    bool eligible = false;
  };
  /// A payline that counts.
  struct Line {
    std::vector<int> rows;
    /// The reels whose hits lie on it and are still to come.
    std::vector<int> hitsToCome;
  };

  void ChooseLines(const PaylinePatterns& paylines);
  bool NoteHit(int reelIndex, int row);
  bool ContinueLines(int reelIndex);

  std::string patternId;
  /// For each reel, the names that count on it. A reel without any takes no part.
  std::vector<std::vector<std::string>> anticipationSymbols;
  int requiredAnticipationHits = 0;
  /// The hits at which it is over; at least the required ones.
  int maxAnticipationHits = 0;
  /// With either of these, and once paylines are known, a hit counts only on a line that runs unbroken from the left.
  std::vector<int> eligiblePaylines;
  bool allPaylinesEligible = false;

  std::vector<ReelHit> reelHits;
  std::optional<std::vector<Line>> lines;
  std::map<int, AnticipationStatus> cachedAnticipationStatus;
};

}  // namespace Pelzo::Games
