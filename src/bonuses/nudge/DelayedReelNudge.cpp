/*
 * Plays a nudge as a flow step: symbol clips, reel movement and sound start together, and the step
 * then waits for the chosen lengths and for the reels to come to rest. The controller holds the
 * pending nudge, and playing it uses it up. Interrupt plays a nudge that is still pending and then
 * forces everything to its end state.
 */
#include "bonuses/nudge/DelayedReelNudge.h"

namespace Pelzo::Games {

PELZO_REGISTER(DelayedReelNudge);

void DelayedReelNudge::Describe(Description<DelayedReelNudge>& d) {
  using Self = DelayedReelNudge;
  d.Field("reelController", &Self::reelController, Required)
      .Field("symbolAnimationController", &Self::symbolAnimationController)
      .Field("reels", &Self::reels)
      .Field("nudgeSpeed", &Self::nudgeSpeed)
      .Field("nudgeAudio", &Self::nudgeAudio)
      .Field("waitForSound", &Self::waitForSound)
      .Field("waitForSymbolAnimation", &Self::waitForSymbolAnimation)
      .Field("slamAudio", &Self::slamAudio)
      .Field("slamSymbolAnimation", &Self::slamSymbolAnimation);
}

Routine DelayedReelNudge::Nudge() {
  // Must come before PlayNudge, which makes the controller forget the nudge. After that no reel
  // counts as nudging and no symbols would be found.
  const float clipTime = PlaySymbolAnimations();
  // PlayNudge stands first in the condition so that the reels move even when the sound is not
  // loaded.
  const bool sounds = PlayNudge() && nudgeAudio.IsLoaded();
  if (sounds) nudgeAudio.Play();

  // With both flags set, a clip of 1.2 seconds and a sound of 2 give a wait of 2. With neither
  // set, only the reels hold up the step.
  const float wait =
      std::max(waitForSymbolAnimation ? clipTime : 0, sounds && waitForSound ? nudgeAudio.Duration() : 0);
  if (wait > 0) co_await Seconds(wait);
  while (std::ranges::any_of(reels, [](const auto& reel) { return reel && reel->IsNudging(); })) co_await NextFrame();
}

float DelayedReelNudge::PlaySymbolAnimations() {
  nudgingSymbols = reelController->GetNudgingSymbols();
  float longest = 0;
  for (const auto& symbol : nudgingSymbols) longest = std::max(longest, symbol->PlayNudgeAnimation());
  return longest;
}

bool DelayedReelNudge::PlayNudge() {
  const std::map<int, int> distances = reelController->GetNudgeDistances(reels);
  // The distances are taken first, since forgetting makes the two sets of stops equal. A second
  // call therefore gets an empty map and moves nothing.
  reelController->ForgetNudge();
  // The map holds only indices whose reel is set, so no null check is needed.
  for (const auto& [index, distance] : distances) reels[index]->PlayNudge(distance, nudgeSpeed);
  return !distances.empty();
}

void DelayedReelNudge::Interrupt() {
  if (reelController->IsSpinning()) return;
  // A chain that is skipped ahead of this step must still leave the reels on the stops that pay.
  PlayNudge();
  for (const auto& reel : reels) {
    if (reel) reel->SlamNudge();
  }
  // Emptying the list here keeps a later interrupt from slamming the same symbols again.
  for (const auto& symbol : std::exchange(nudgingSymbols, {})) {
    if (symbol && slamSymbolAnimation) symbol->SlamNudge();
  }
  if (slamAudio) nudgeAudio.StopAll();
  // Comes after the reels are slammed, so that the window is read from their final stops.
  if (symbolAnimationController)
    symbolAnimationController->SetSymbolWindow(reelController->Reels().DisplayingSymbols());
}

}  // namespace Pelzo::Games
