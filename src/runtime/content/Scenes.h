#pragma once

#include "runtime/content/TemplateAsset.h"
#include "runtime/core/Singleton.h"

namespace Pelzo {

/// The load or unload of a scene. A routine can `co_await` the pointer to it.
class SceneChange {
 public:
  bool IsDone() const { return done; }
  /// The scene that was loaded; none when there was no such scene.
  Object* Root() const { return root.Get(); }

 private:
  friend class Scenes;

  Ref<Object> root;
  bool done = false;
};

/// Loads scenes beside one another and unloads them, in the background and in the order asked.
class Scenes : public Tracked, public Singleton<Scenes> {
 public:
  /// Raised with the scene's name once its destroy steps have run.
  Event<const std::string&> UnloadedEvent;

  /// Looks within the named bundles, in order, or else within all loaded ones, newest first. A scene that isn't there
  /// is a logged error, and the load still ends.
  std::shared_ptr<SceneChange> Load(const std::string& name, const std::vector<std::string>& bundles = {});
  /// Of several scenes of one name it takes the oldest. Without one it ends with no notice.
  std::shared_ptr<SceneChange> Unload(const std::string& name);

  /// The root of a loaded scene.
  Object* Find(const std::string& name) const;
  /// Those that are loaded, oldest first.
  std::vector<std::string> Names() const;

 private:
  struct Loaded {
    std::string name;
    Ref<Object> root;
  };

  void Place(const SceneAsset& scene, SceneChange& load);
  void Remove(const std::string& name, const std::shared_ptr<SceneChange>& unload);

  std::vector<Loaded> loaded;
};

}  // namespace Pelzo
