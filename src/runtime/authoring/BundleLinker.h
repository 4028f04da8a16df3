#pragma once

#include "runtime/authoring/Sources.h"
#include "runtime/authoring/baking/Baker.h"

namespace Pelzo {

/// Makes one bundle of its sources. It has the client's reader load each asset, and as the reader meets them it
/// qualifies asset names, bakes recipes and notes dependencies.
class BundleLinker : private IContentLinker {
 public:
  using All = std::map<std::string, BundleLinker>;

  BundleLinker(std::string bundle, Sources& sources, const Baker& baker, All& all)
      : bundle(std::move(bundle)), sources(sources), baker(baker), all(all) {}

  void LinkAll();
  /// The bytes of the bundle's file.
  std::string Pack() const;
  std::vector<std::string> DependencyNames() const;

  /// The bundles whose assets it names, each with the first place that does.
  std::map<std::string, Origin> dependencies;

 private:
  AssetRef<Asset> Link(ContentNode& asset, int depth);

  void Report(const ContentNode& node, const std::string& place, const std::string& message) override;
  AssetRef<Asset> LinkAsset(ContentNode& name, int depth) override;
  Blob LinkBlob(ContentNode& recipe) override;
  void LinkObjectPath(ContentNode& path) override;
  bool RunsChecks() const override { return true; }

  std::string bundle;
  Sources& sources;
  const Baker& baker;
  All& all;
  std::set<std::string> begun;
  std::map<std::string, AssetRef<Asset>> linked;
  std::map<std::string, std::shared_ptr<const std::string>> blobs;
};

}  // namespace Pelzo
