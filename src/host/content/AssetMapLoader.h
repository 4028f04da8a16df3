#pragma once

#include "host/content/BundleFetcher.h"
#include "host/content/ContentCaches.h"
#include "host/network/link/IServerProxy.h"

namespace Pelzo {

/// Gets the content connection ready: asks the game server for the asset map, loads the manifests that it names, fills
/// the registry from them and cleans the caches.
class AssetMapLoader : public Tracked {
 public:
  AssetMapLoader(IServerProxy& gameServer, AssetBundleServerProxy& contentHost, ContentCaches& caches,
                 AssetBundleRegistry& registry);

  Event<const std::string&> AssetMapLoadError;

  /// That of the last map that was applied to the end, or "0".
  static std::string LastLoadedAssetMapTimestamp();
  /// Asks for the map again, unless one is being applied or has been.
  void Retry();
  const AssetMap& Map() const { return map; }

 private:
  enum class State { Asking, LoadingManifests, Failed, Ready };

  void Ask();
  void MessageHandler(const INetworkData& message);
  void ErrorHandler(const INetworkData& message);
  void LoadManifests();
  void ManifestHandler(const std::string& url, const std::shared_ptr<Bundle>& bundle);
  bool RegisterManifests();
  Routine CleanBundlesAndSignalReady();
  void Fail(State next, const std::string& text);

  IServerProxy& gameServer;
  AssetBundleServerProxy& contentHost;
  ContentCaches& caches;
  AssetBundleRegistry& registry;
  BundleFetcher fetcher;
  State state = State::Asking;
  AssetMap map;
  /// Those whose download has ended, by address; none for one that failed.
  std::map<std::string, AssetRef<Manifest>> manifests;
};

}  // namespace Pelzo
