#pragma once

#include "runtime/content/Bundle.h"
#include "runtime/core/Singleton.h"

namespace Pelzo {

/// The loaded bundles, through which one finds the assets that it names in another.
class Bundles : public Singleton<Bundles> {
 public:
  Event<const Bundle&> AddedEvent;

  /// Hides an earlier bundle of the same name until it is removed, as a download hides one that came with the
  /// application.
  void Add(std::shared_ptr<Bundle> bundle);
  /// Assets that are in use live on.
  void Remove(const std::string& name);
  /// Loads a bundle and all that it depends on, as far as they aren't loaded, from the files of a folder and inside the
  /// call: for what ships with the application. Throws a `ContentError`.
  std::shared_ptr<Bundle> LoadFrom(const std::filesystem::path& folder, const std::string& name);

  std::shared_ptr<Bundle> Find(const std::string& name) const;
  /// In the order in which they were added.
  const std::vector<std::shared_ptr<Bundle>>& All() const { return loaded; }

 private:
  std::vector<std::shared_ptr<Bundle>> loaded;
};

}  // namespace Pelzo
