#pragma once

#include <map>

#include "engine/slot/game/SceneControllerBase.h"

namespace Pelzo::Games {

/// The controllers of a game's scenes, by name.
class SceneRegistry : public Tracked {
 public:
  using Map = std::map<std::string, Ref<SceneControllerBase>>;

  /// Raised once, when each of them has reported that it has loaded.
  Event<> AllScenesLoaded;

  void Initialize(Map loadingScenes);
  /// Null for a name that is not among them.
  SceneControllerBase* Find(const std::string& name) const;
  void HideAllBut(const std::string& name) const;
  /// Hides and unloads them one by one, with the game's sounds. The last is the one whose component runs this.
  Routine Unload(std::string sceneToUnloadLast);

  auto begin() const { return scenes.begin(); }
  auto end() const { return scenes.end(); }

 private:
  void SceneFinishedLoadingHandler(const std::string& name);

  Map scenes;
  Map stillLoading;
};

}  // namespace Pelzo::Games
