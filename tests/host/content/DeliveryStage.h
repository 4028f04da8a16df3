#pragma once

#include "host/content/AssetBundleManager.h"
#include "host/network/link/NetworkManager.h"
#include "runtime/authoring/Files.h"
#include "tests/support/TestContent.h"
#include "tests/support/sandbox/SandboxStage.h"

namespace Pelzo {

/// The sandbox serves small bundles whose content is of no matter: the games "a" and "b" need "reels", which needs
/// "art".
class DeliveryStage : public SandboxStage {
 protected:
  using Manager = AssetBundleManager;
  using enum AssetBundleStatus;

  struct Served {
    std::string name;
    std::vector<std::string> dependencies = {};
    std::string filling = "filling";
  };

  DeliveryStage() {
    server.SetContentFolder(served);
    Serve({{"art"}, {"reels", {"art"}}, {"a", {"reels"}}, {"b", {"reels"}}, {"lone"}});
  }

  static std::string BytesOf(const Served& bundle) {
    return BundleFile::Pack(bundle.name, bundle.dependencies, {{"#filling", bundle.filling}});
  }

  void Serve(const std::vector<Served>& bundles, const std::string& manifest = "manifest") {
    std::vector<Manifest::Entry> entries;
    for (const Served& bundle : bundles) {
      MustWrite(served / bundle.name, BytesOf(bundle));
      entries.push_back({bundle.name, Digest::Of(BytesOf(bundle)), bundle.dependencies});
    }
    MustWrite(served / manifest, Manifest::Pack(entries));
  }

  static bool IsReady() { return NetworkManager::SelectProxy(ServerProxy::AssetBundleCDN).Is(ServerProxyState::Ready); }

  /// Starts the client anew, and steps until its content is ready or has failed.
  bool Start() {
    Restart();
    server.received.Clear();
    heard.clear();
    NetworkManager::Instance().Init();
    Manager::AssetMapLoadError() += {this, [this](const std::string& text) { heard.push_back(text); }};
    EXPECT_TRUE(AdvanceUntil([&] { return IsReady() || !heard.empty(); }, 60));
    return IsReady();
  }

  /// Notes "name ok" or "name failed" in `heard`.
  BundleLoadedCallback Note() {
    return [this](const std::string& name, bool success) { heard.push_back(name + (success ? " ok" : " failed")); };
  }

  /// Steps until so many things were heard, and takes them.
  std::vector<std::string> Hear(std::size_t count = 1) {
    EXPECT_TRUE(AdvanceUntil([&] { return heard.size() >= count; }));
    Step(5);
    return std::exchange(heard, {});
  }

  bool Load(const std::string& path, const VariantPreference& variants = {}) {
    Manager::LoadAssetBundle(path, Note(), variants);
    return Hear() == std::vector{path + " ok"};
  }

  static AssetBundleStatus StatusOf(const std::string& path) { return Manager::GetAssetBundleStatus(path); }
  int Gets(const std::string& file) const { return std::ranges::count(server.received.gets, file); }

  std::vector<std::filesystem::path> CachedFiles(const std::string& name) const {
    std::error_code noFolder;
    return {std::filesystem::directory_iterator(cache / "AssetBundleCache" / name, noFolder), {}};
  }

  const std::filesystem::path served = scratch / "served";
  const std::filesystem::path cache = scratch / "data/content";
  std::vector<std::string> heard;
};

}  // namespace Pelzo
