#pragma once

#include "engine/flow/animation/Playable.h"

namespace Pelzo::Games {

/// Remembers the animations that a component has started, to wait for them or cut them short:
///
///     void Perform() override { FinishAfter(playing.UntilAllHaveEnded()); }
///     void Interrupt() override { playing.JumpToEnd(); }
class PlayableTracker : public Tracked {
 public:
  /// Plays it, and remembers it if it started.
  bool Play(const Playable& playable);
  /// Remembers one that was started in another way.
  void Add(const Playable& playable) { started.push_back(playable); }
  void Clear() { started.clear(); }

  bool IsEmpty() const { return started.empty(); }
  bool IsPlaying() const { return std::ranges::any_of(started, &Playable::IsPlaying); }
  /// Forgets those that have ended, and gives the longest time that one of the others has left.
  float TimeLeft();
  /// Ends all that it remembers, and forgets them.
  void JumpToEnd();

  /// Waits for the longest time left, again and again until nothing plays. It ends at once if nothing does.
  Routine UntilAllHaveEnded();

 private:
  std::vector<Playable> started;
};

}  // namespace Pelzo::Games
