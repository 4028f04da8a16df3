/*
 * Keeps a list of started animations so that one routine can wait for them all. Asking for the
 * time left also prunes the list, and that is what lets the wait end.
 */
#include "engine/flow/animation/PlayableTracker.h"

namespace Pelzo::Games {

bool PlayableTracker::Play(const Playable& playable) {
  const bool began = playable.Play();
  if (began) Add(playable);
  return began;
}

float PlayableTracker::TimeLeft() {
  std::erase_if(started, [](const Playable& playable) { return !playable.IsPlaying(); });
  float longest = 0;
  for (const Playable& playable : started) longest = std::max(longest, playable.TimeLeft());
  return longest;
}

void PlayableTracker::JumpToEnd() {
  for (const Playable& playable : std::exchange(started, {})) playable.JumpToEnd();
}

Routine PlayableTracker::UntilAllHaveEnded() {
  // Measured anew after each wait, so one added meanwhile is waited for too.
  for (float left = TimeLeft(); !IsEmpty(); left = TimeLeft()) co_await Seconds(left);
}

}  // namespace Pelzo::Games
