#pragma once

#include "engine/flow/animation/Playable.h"
#include "runtime/core/Component.h"
#include "titles/pindlevast/summary/WheelWins.h"

namespace Pelzo::Games {

/// How the summary's figures move: those that a win changes shrink, get their new values, and swell again. What plays
/// gives its seconds.
struct SummaryTextAnimations {
  static void Describe(Description<SummaryTextAnimations>& d);

  float PlayFirstAnimation(const WheelWin& win) const;
  float PlayScaleDown(bool progressive) const;
  float PlayScaleUp(bool progressive) const;
  /// Brings in the figure of a jackpot, and does nothing for another win.
  float PlayProgressiveIn(const WheelWin& win) const;
  float PlayMayhemIn() const;
  /// Shows all at their ends.
  void Slam() const;

  float DurationOf(const WheelWin& win, bool first) const;
  float MayhemDuration() const;

 private:
  using Players = std::vector<Ref<ClipPlayer>>;

  AssetRef<Clip> firstScaleAnimation;
  AssetRef<Clip> valueScaleDownAnimation;
  AssetRef<Clip> valueScaleUpAnimation;
  AssetRef<Clip> progressiveScaleUpAnimation;
  AssetRef<Clip> mayhemScaleUpAnimation;
  /// What a number changes, and what a jackpot or mayhem changes.
  Players defaultScaleComponents;
  Players progressiveScaleComponents;
  Players progressive1UpAnimations;
  Players progressive2UpAnimation;
  Players mayhemTextAnimations;
};

}  // namespace Pelzo::Games
