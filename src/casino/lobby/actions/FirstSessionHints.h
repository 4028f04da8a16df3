#pragma once

#include <set>

#include "runtime/base/Callback.h"

namespace Pelzo::Casino {

struct Lobby;

/// What a new player is pointed at, in this order.
enum class Hint { None, Gifts, HourlyBonus, Store };

/// Leads a new player around the lobby with one pointer at a time, and points at Spin in their first game.
class FirstSessionHints : public Tracked {
 public:
  explicit FirstSessionHints(Lobby& lobby);

  /// With the one pointer that is to be seen now.
  Event<Hint> HintEvent;

  /// The player has done that, whether or not it was pointed at.
  void Complete(Hint hint);
  void ProcessOnBoardingFlow() { HintEvent(Current()); }
  Hint Current() const;
  bool IsFirstSession() const;

 private:
  /// What this player has seen and done.
  struct Progress {
    std::set<Hint> completed;
    bool FirstGameLoaded = false;
  };

  void SceneEnteredHandler();

  Lobby& lobby;
  Progress progress;
};

}  // namespace Pelzo::Casino
