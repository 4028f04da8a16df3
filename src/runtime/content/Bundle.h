#pragma once

#include <set>

#include "runtime/content/BundleFile.h"
#include "runtime/content/IContentLinker.h"
#include "runtime/content/Template.h"

namespace Pelzo {

/// The assets of one bundle file, each decoded at its first use and then kept. What they name in other bundles is found
/// through `Bundles`.
class Bundle : private IContentLinker {
 public:
  explicit Bundle(BundleFile file) : file(std::move(file)) {}

  const std::string& Name() const { return file.name; }
  const BundleFile& File() const { return file; }
  std::vector<std::string> AssetNames() const;
  bool Contains(std::string_view name) const { return file.entries.contains(name); }

  /// What isn't there, is of another kind or cannot be read gives none and a logged error.
  template <class T = Asset>
  AssetRef<T> Load(const std::string& name) {
    return std::dynamic_pointer_cast<T>(Load(name, Want<T, Asset>()));
  }

  /// Absent too when its root has no `T`.
  template <class T = Object>
  Template<T> LoadTemplate(const std::string& name) {
    return Template<T>(Load<TemplateAsset>(name));
  }

  /// For the linkers. Both throw a `ContentError` for what isn't there.
  AssetRef<Asset> Decode(const std::string& name, int depth = 0);
  std::string_view Entry(const std::string& name) const;

 private:
  AssetRef<Asset> Load(const std::string& name, const ValueReader::Wanted<Asset>& wanted);

  void Report(const ContentNode& node, const std::string& place, const std::string& message) override;
  AssetRef<Asset> LinkAsset(ContentNode& name, int depth) override;
  Blob LinkBlob(ContentNode& name) override;
  Bundle& Holder(const std::string& bundle);

  BundleFile file;
  std::map<std::string, AssetRef<Asset>> decoded;
  std::set<std::string> underWay;
};

/// An asset's name with its bundle's: "bundle/Name". The bundle is empty where the text gives none.
struct QualifiedName {
  static QualifiedName Parse(std::string_view text);
  std::string Text() const { return bundle + "/" + name; }

  std::string bundle;
  std::string name;
};

}  // namespace Pelzo
