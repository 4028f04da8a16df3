/*
 * Keeps a game's scenes by name, reports when the last of them has loaded, and unloads them one
 * after another.
 */
#include "engine/slot/game/SceneRegistry.h"

#include "engine/flow/audio/GameLayerAudio.h"
#include "runtime/content/Scenes.h"

namespace Pelzo::Games {

void SceneRegistry::Initialize(Map loadingScenes) {
  // One copy is kept for lookup, the other shrinks as scenes report.
  scenes = stillLoading = std::move(loadingScenes);
  for (const auto& [name, scene] : scenes) {
    scene->FinishedLoading.AddOnce({this, &SceneRegistry::SceneFinishedLoadingHandler});
  }
}

void SceneRegistry::SceneFinishedLoadingHandler(const std::string& name) {
  // The erase counts only a name still outstanding, so a repeated report cannot raise the event
  // again.
  if (stillLoading.erase(name) && stillLoading.empty()) AllScenesLoaded();
}

SceneControllerBase* SceneRegistry::Find(const std::string& name) const {
  const auto found = scenes.find(name);
  return found == scenes.end() ? nullptr : found->second.Get();
}

void SceneRegistry::HideAllBut(const std::string& name) const {
  for (const auto& entry : scenes) {
    if (entry.first != name) Guarded([&] { entry.second->HideScene(); });
  }
}

Routine SceneRegistry::Unload(std::string sceneToUnloadLast) {
  HideAllBut("");
  GameLayerAudio::Grouping().UnloadGroup();
  for (const auto& [name, scene] : scenes) {
    if (name != sceneToUnloadLast) co_await Scenes::Instance().Unload(name);
  }
  // Not awaited, because the component that runs this routine goes with this scene.
  Scenes::Instance().Unload(sceneToUnloadLast);
}

}  // namespace Pelzo::Games
