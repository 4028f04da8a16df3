/*
 * Moves the summary's figures by playing or posing clips on groups of players. The Play methods
 * start a clip on a whole group at once and return its seconds, for the caller to wait before the
 * next step. Slam puts every group at its end instead. The duration methods read only the clips,
 * so they can be asked before anything plays.
 */
#include "titles/pindlevast/summary/SummaryTextAnimations.h"

#include "runtime/core/Object.h"

namespace Pelzo::Games {

namespace {

// The players run side by side, so the result is the length of one run and not a sum. It is 0 when
// no player could start.
float PlayScaleAnimation(const std::vector<Ref<ClipPlayer>>& players, const AssetRef<Clip>& clip, bool enableObjects) {
  float seconds = 0;
  for (const auto& player : players) {
    if (!player || !clip) continue;
    if (enableObjects) player->Owner().SetActive(true);
    // Switching on the player's own object is not enough if a parent is off. Without
    // enableObjects, this also passes over figures that are still hidden, so shrinking never
    // brings one into sight.
    if (!player->Owner().IsActiveInHierarchy()) continue;
    const Playable playable = Playable::Adding(player.Get(), clip);
    // Puts the figure at the clip's start at once, whatever pose an earlier clip left it in.
    playable.PoseFirstFrame();
    playable.Play();
    seconds = playable.Duration();
  }
  return seconds;
}

void ShowAtEnd(const std::vector<Ref<ClipPlayer>>& players, const AssetRef<Clip>& clip) {
  for (const auto& player : players) {
    if (!player) continue;
    player->Owner().SetActive(true);
    // A clip still under way must be stopped first, or it could go on moving the figure after the
    // pose is set.
    player->Stop();
    Playable::Adding(player.Get(), clip).PoseLastFrame();
  }
}

float SecondsOf(const AssetRef<Clip>& clip) { return clip ? clip->Length() : 0; }

}  // namespace

void SummaryTextAnimations::Describe(Description<SummaryTextAnimations>& d) {
  using Self = SummaryTextAnimations;
  d.Field("firstScaleAnimation", &Self::firstScaleAnimation)
      .Field("valueScaleDownAnimation", &Self::valueScaleDownAnimation)
      .Field("valueScaleUpAnimation", &Self::valueScaleUpAnimation)
      .Field("progressiveScaleUpAnimation", &Self::progressiveScaleUpAnimation)
      .Field("mayhemScaleUpAnimation", &Self::mayhemScaleUpAnimation)
      .Field("defaultScaleComponents", &Self::defaultScaleComponents)
      .Field("progressiveScaleComponents", &Self::progressiveScaleComponents)
      .Field("progressive1UpAnimations", &Self::progressive1UpAnimations)
      .Field("progressive2UpAnimation", &Self::progressive2UpAnimation)
      .Field("mayhemTextAnimations", &Self::mayhemTextAnimations);
}

float SummaryTextAnimations::PlayFirstAnimation(const WheelWin& win) const {
  // Both groups start in the same call, so the longer of the two is the time to wait.
  return std::max(PlayScaleAnimation(defaultScaleComponents, firstScaleAnimation, true), PlayProgressiveIn(win));
}

float SummaryTextAnimations::PlayScaleDown(bool progressive) const {
  return PlayScaleAnimation(progressive ? progressiveScaleComponents : defaultScaleComponents, valueScaleDownAnimation,
                            false);
}

float SummaryTextAnimations::PlayScaleUp(bool progressive) const {
  return PlayScaleAnimation(progressive ? progressiveScaleComponents : defaultScaleComponents, valueScaleUpAnimation,
                            true);
}

float SummaryTextAnimations::PlayProgressiveIn(const WheelWin& win) const {
  if (!win.IsProgressive()) return 0;
  // The index is the jackpot's place after sorting: 0 takes the first group, and any other index
  // the second.
  const Players& players = win.progressiveIndex == 0 ? progressive1UpAnimations : progressive2UpAnimation;
  return PlayScaleAnimation(players, progressiveScaleUpAnimation, true);
}

float SummaryTextAnimations::PlayMayhemIn() const {
  return PlayScaleAnimation(mayhemTextAnimations, mayhemScaleUpAnimation, true);
}

// It takes no win, so the jackpot and mayhem figures are switched on even when there were none.
// Hiding figures of 0 is left to SummaryTextAreas.
void SummaryTextAnimations::Slam() const {
  ShowAtEnd(defaultScaleComponents, valueScaleUpAnimation);
  ShowAtEnd(progressiveScaleComponents, valueScaleUpAnimation);
  ShowAtEnd(progressive1UpAnimations, progressiveScaleUpAnimation);
  ShowAtEnd(progressive2UpAnimation, progressiveScaleUpAnimation);
  ShowAtEnd(mayhemTextAnimations, mayhemScaleUpAnimation);
}

float SummaryTextAnimations::DurationOf(const WheelWin& win, bool first) const {
  // Shrinking and swelling follow each other and are added, while a jackpot's entry is set against
  // their sum. With 0.2 s down, 0.3 s up and 0.6 s for the entry, a later number takes 0.5 s and a
  // later jackpot 0.6 s.
  const float change = (first ? 0 : SecondsOf(valueScaleDownAnimation)) + SecondsOf(valueScaleUpAnimation);
  return std::max(change, win.IsProgressive() ? SecondsOf(progressiveScaleUpAnimation) : 0);
}

float SummaryTextAnimations::MayhemDuration() const {
  return std::max(SecondsOf(valueScaleDownAnimation) + SecondsOf(valueScaleUpAnimation),
                  SecondsOf(progressiveScaleUpAnimation));
}

}  // namespace Pelzo::Games
