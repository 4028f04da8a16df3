#pragma once

#include "runtime/authoring/BuiltContent.h"
#include "runtime/authoring/Mistakes.h"

namespace Pelzo {

/// The assets that people wrote, by bundle and name, and what a name among them means.
class Sources {
 public:
  using Assets = std::map<std::string, ContentNode>;

  /// With `built`, names may also lead to bundles that exist already.
  explicit Sources(BuiltContent* built = nullptr) : built(built) {}

  /// Each folder within `root` becomes a bundle.
  void AddFolders(const std::filesystem::path& root);
  /// Recipes find their files beside `file`.
  void AddText(const std::string& bundle, const std::string& yaml, const std::filesystem::path& file);

  /// The asset that `written` means in `fromBundle`. A bare name is sought there, and then in the bundles with "shared"
  /// in their names. Throws a `ContentError` when that gives none, or several.
  QualifiedName Resolve(std::string_view written, const std::string& fromBundle) const;
  /// Of an asset that was resolved: its node, or none when it belongs to a bundle that exists already.
  ContentNode* Find(const QualifiedName& asset);
  Bundle& Built(const std::string& bundle) const;
  std::vector<const ContentNode*> AllAssets() const;

  std::map<std::string, Assets> bundles;
  Mistakes mistakes;

 private:
  void AddFolder(const std::filesystem::path& folder);
  void AddAsset(const std::string& bundle, ContentNode asset);
  std::vector<std::string> AssetNames(const std::string& bundle) const;
  QualifiedName ResolveBare(const std::string& name, const std::string& fromBundle) const;
  std::string HintFor(const std::string& name, const std::string& fromBundle) const;

  BuiltContent* built;
};

}  // namespace Pelzo
