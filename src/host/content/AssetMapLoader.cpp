/*
 * Leads from a ready game server to registered manifests and tidied caches. The reply to the
 * request is parsed, its manifests are fetched, and when the last has ended they are registered
 * together. `state` decides which calls and messages still count, so a repeated reply is ignored
 * once loading has begun. A failed map or manifest empties the map and the registry before the
 * error is raised.
 */
#include "host/content/AssetMapLoader.h"

#include "host/errors/ErrorLogger.h"
#include "host/network/messages/ServerCommands.h"
#include "runtime/core/Workers.h"
#include "runtime/device/SettingsStore.h"

namespace Pelzo {
namespace {

constexpr auto TimestampKey = "LastAssetMapTimestamp";
constexpr auto MapFailed = "AssetMap failed to load.";
constexpr auto ManifestFailed = "An AssetBundleManifest failed to load.";

}  // namespace

AssetMapLoader::AssetMapLoader(IServerProxy& gameServer, AssetBundleServerProxy& contentHost, ContentCaches& caches,
                               AssetBundleRegistry& registry)
    : gameServer(gameServer),
      contentHost(contentHost),
      caches(caches),
      registry(registry),
      fetcher(contentHost, caches.manifests) {
  gameServer.ServerReadyEvent += {this, &AssetMapLoader::Ask};
  gameServer.ServerMessageEvent += {this, &AssetMapLoader::MessageHandler};
  gameServer.ServerErrorEvent += {this, &AssetMapLoader::ErrorHandler};
  // The server may have become ready before this subscribed, and then no event would prompt the
  // first request.
  Ask();
}

std::string AssetMapLoader::LastLoadedAssetMapTimestamp() {
  return SettingsStore::Instance().GetText(TimestampKey, "0");
}

void AssetMapLoader::Retry() {
  if (state == State::Failed) state = State::Asking;
  Ask();
}

void AssetMapLoader::Ask() {
  if (state != State::Asking || !gameServer.Is(ServerProxyState::Ready)) return;
  gameServer.CallServer(AssetMapRequest(LastLoadedAssetMapTimestamp()));
}

void AssetMapLoader::MessageHandler(const INetworkData& message) {
  if (state != State::Asking || message.Command() != ServerCommands::GetAssetMap) return;
  map = AssetMap::Parse(message["data"]);
  // Comes before the mappings are judged, because `Fail` empties the map and these names with it.
  caches.Devalidate(map.clearBundles);
  // A map that names nothing says nothing about what may stay in the caches either.
  if (map.assetMappings.empty()) {
    ErrorLogger::WarnOfKind(
        MapFailed, R"(The asset map names no manifest. Each entry of its "map" needs a "location" and a "fileName".)");
    Fail(State::Failed, MapFailed);
  } else {
    LoadManifests();
  }
}

void AssetMapLoader::ErrorHandler(const INetworkData& message) {
  // Stays in `Asking`, so the next time the server is ready the request goes out by itself; from
  // `Failed` only `Retry` leads on.
  if (state == State::Asking && message.Command() == ServerCommands::GetAssetMap) Fail(State::Asking, MapFailed);
}

void AssetMapLoader::LoadManifests() {
  state = State::LoadingManifests;
  caches.CleanManifests(map);
  for (const AssetMap::AssetMapping& mapping : map.assetMappings) {
    // The address is copied, since the callback can run after this loop is over.
    const auto finished = [this, url = mapping.Url()](std::shared_ptr<Bundle> bundle) { ManifestHandler(url, bundle); };
    fetcher.Fetch({.url = mapping.Url(), .name = mapping.fileName, .hash = mapping.hash, .finished = {this, finished}});
  }
}

void AssetMapLoader::ManifestHandler(const std::string& url, const std::shared_ptr<Bundle>& bundle) {
  // A failed download is entered too, as null, so that the count still fills up. With three
  // mappings of which one fails, the third result ends the wait and `RegisterManifests` then
  // refuses.
  manifests[url] = bundle ? bundle->Load<Manifest>(Manifest::AssetName) : nullptr;
  if (manifests.size() < map.assetMappings.size()) return;
  if (!RegisterManifests()) return Fail(State::Failed, ManifestFailed);

  // Set before the routine runs, so that neither a retry nor a late reply can clear the registry
  // it works with.
  state = State::Ready;
  contentHost.Run(CleanBundlesAndSignalReady());
}

Routine AssetMapLoader::CleanBundlesAndSignalReady() {
  caches.CleanBundles(registry);
  std::future<void> copies = caches.KeepShippedBundles(registry);
  co_await AsSoonAs([&] { return Workers::HasDone(copies); });
  // Rethrows what the copying threw, in which case the steps below do not run.
  copies.get();
  caches.DropIncompleteBundles(registry);
  // Only now, so that after a run that stops earlier the server repeats what is to be cleared.
  if (map.timestamp && map.timestamp != LastLoadedAssetMapTimestamp()) {
    SettingsStore::Instance().SetTextInBackground(TimestampKey, *map.timestamp);
  }
  contentHost.SignalReady();
}

bool AssetMapLoader::RegisterManifests() try {
  // Emptied on every outcome, so that a retry counts from zero.
  const auto loaded = std::exchange(manifests, {});
  // Follows the order of the map, not that of the downloads, because the registry keeps the file
  // listed first. Manifests registered before a bad one are removed by `Fail`.
  for (const AssetMap::AssetMapping& mapping : map.assetMappings) {
    const AssetRef<Manifest>& manifest = loaded.at(mapping.Url());
    if (!manifest) return false;
    registry.Register(*manifest, mapping.location);
  }
  return true;
} catch (const ContentError& error) {
  Log::Error("A manifest is refused: {}", error.what());
  return false;
}

void AssetMapLoader::Fail(State next, const std::string& text) {
  state = next;
  map = {};
  registry.Clear();
  Log::Warning("{}", text);
  // Raised last, when the state already allows a handler to call `Retry`.
  AssetMapLoadError(text);
}

}  // namespace Pelzo
