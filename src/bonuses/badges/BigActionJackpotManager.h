#pragma once

#include "engine/slot/reels/ReelContainer.h"
#include "engine/slot/rules/GameRulesController.h"

namespace Pelzo::Games {

/// The first of a class in the scene of a component, awake or not, so that the order of waking is of no account.
template <class T>
T* FindInSceneOf(const Component& component) {
  Object* root = &component.Owner();
  while (root->Parent()) root = root->Parent();
  return root->FindInChildren<T>();
}

/// What the components of the badges' jackpot share. A scene has one.
class BigActionJackpotManager : public Component {
 public:
  struct ReelPositions {
    static void Describe(Description<ReelPositions>& d) { d.Field("reelPositions", &ReelPositions::reelPositions); }

    std::vector<Ref<Object>> reelPositions;
  };

  static void Describe(Description<BigActionJackpotManager>& d);
  static BigActionJackpotManager* Of(const Component& user) { return FindInSceneOf<BigActionJackpotManager>(user); }

  /// Under which the jackpots are registered.
  std::string GameName() const;
  /// In world space. Rows count from the half stop above the window. None for a row that a reel lacks.
  std::optional<Vec3> MountPoint(int reelIndex, int row) const;

  Ref<ReelContainer> reelContainer;
  Ref<GameRulesController> gameRulesController;
  /// The symbols that a badge likes to sit on, the best first. "GH" is an empty place.
  std::vector<std::string> symbolPriorityList;

 private:
  /// Left out, it is the game that was loaded last.
  std::string gameName;
  /// For each reel. Left out, they are the middles of its rows, and its two ends for the half stops.
  std::vector<ReelPositions> reelStopPositions;
};

}  // namespace Pelzo::Games
