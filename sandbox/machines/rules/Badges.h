#pragma once

#include "sandbox/machines/maths/Rule.h"

namespace Pelzo::Sandbox {

/// Jackpot badges land on the reels of a paid spin, and two full ones on neighbouring reels win the level they name.
///
///     {"rule": "Badges", "counts": [80, 17, 3], "halfStopOneIn": 3, "levels": {"Level1": 90, "Level2": 10}}
///
/// "counts" weighs none, one and two badges, and "levels" the jackpots, whose names end in their badge's number. Below
/// the machine's `overlayBetStop` the badges are dimmed, and win nothing.
///
/// The marks hold at any bet: the level's name for a pair, "Miss" for two full badges apart, "HalfStop" for a pair of
/// which one is half out of the window, and "NudgedBadge" for a full one on a reel that was nudged.
class Badges : public Rule {
 public:
  explicit Badges(const Entry& entry);

  void Play(Spin& spin) const override;

 private:
  /// For each reel, by the client's numbers.
  std::vector<int> Draw(Spin& spin) const;
  static void Judge(Spin& spin, const std::vector<int>& presence, const std::string& level);

  /// The client has one badge for a level, so there are never three.
  std::array<int, 3> counts;
  int halfStopOneIn;
  std::vector<std::string> levels;
  std::vector<int> weights;
};

}  // namespace Pelzo::Sandbox
