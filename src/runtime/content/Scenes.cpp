#include "runtime/content/Scenes.h"

#include "runtime/base/Log.h"
#include "runtime/content/Bundles.h"
#include "runtime/core/BackgroundLoads.h"

namespace Pelzo {
namespace {

std::shared_ptr<Bundle> BundleWith(const std::string& scene, const std::vector<std::string>& names) {
  const Bundles& bundles = Bundles::Instance();
  std::vector<std::shared_ptr<Bundle>> searched;
  if (names.empty()) searched.assign(bundles.All().rbegin(), bundles.All().rend());
  for (const std::string& name : names) searched.push_back(bundles.Find(name));
  for (const auto& bundle : searched) {
    if (bundle && bundle->Contains(scene)) return bundle;
  }
  Log::Error("No loaded bundle has the scene \"{}\". Check the name, or load its bundle first.", scene);
  return nullptr;
}

}  // namespace

std::shared_ptr<SceneChange> Scenes::Load(const std::string& name, const std::vector<std::string>& bundles) {
  const auto load = std::make_shared<SceneChange>();
  BackgroundLoads::Instance().Begin({this, [this, name, load, bundle = BundleWith(name, bundles)] {
                                       load->done = true;
                                       const auto scene = bundle ? bundle->Load<SceneAsset>(name) : nullptr;
                                       if (scene) Place(*scene, *load);
                                     }});
  return load;
}

void Scenes::Place(const SceneAsset& scene, SceneChange& load) {
  load.root = scene.root.Copy(nullptr);
  loaded.push_back({scene.Name(), load.root});
}

std::shared_ptr<SceneChange> Scenes::Unload(const std::string& name) {
  const auto unload = std::make_shared<SceneChange>();
  BackgroundLoads::Instance().Begin({this, [this, name, unload] { Remove(name, unload); }});
  return unload;
}

void Scenes::Remove(const std::string& name, const std::shared_ptr<SceneChange>& unload) {
  const auto scene = std::ranges::find(loaded, name, &Loaded::name);
  if (scene == loaded.end()) {
    unload->done = true;
    return;
  }
  const Ref<Object> root = scene->root;
  loaded.erase(scene);
  if (root) root->Destroy();
  // Its destroy steps run at this frame's end, and whoever hears the notice may rely on them.
  BackgroundLoads::Instance().Begin({this, [this, name, unload] {
                                       unload->done = true;
                                       UnloadedEvent(name);
                                     }});
}

std::vector<std::string> Scenes::Names() const {
  std::vector<std::string> names;
  for (const Loaded& scene : loaded) names.push_back(scene.name);
  return names;
}

Object* Scenes::Find(const std::string& name) const {
  const auto scene = std::ranges::find(loaded, name, &Loaded::name);
  return scene == loaded.end() ? nullptr : scene->root.Get();
}

}  // namespace Pelzo
