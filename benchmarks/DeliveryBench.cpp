#include <chrono>

#include "benchmarks/Bench.h"
#include "host/content/AssetBundleManager.h"
#include "host/network/link/NetworkManager.h"
#include "host/settings/AppSettings.h"
#include "runtime/authoring/Files.h"
#include "runtime/core/Random.h"
#include "sandbox/Server.h"

namespace Pelzo {
namespace {

namespace fs = std::filesystem;

/// A content host with 30 bundles, one of 16 MB and the others of half a megabyte, and one player's data folder.
class Delivery {
 public:
  Delivery() { Publish('a'); }
  ~Delivery() { fs::remove_all(folder); }

  /// Makes a new build, in which every bundle has changed.
  void Publish(char filling) {
    std::vector<Manifest::Entry> listed;
    paths.clear();
    for (int i = 0; i < 30; ++i) {
      std::map<std::string, std::string> entries;
      for (int j = 0; j < (i == 0 ? 512 : 16); ++j) entries[fmt::format("#{}", j)] = std::string(32 << 10, filling);
      const std::string name = fmt::format("bundle{}", i), bytes = BundleFile::Pack(name, {}, entries);
      MustWrite(folder / "served" / name, bytes);
      listed.push_back({name, Digest::Of(bytes)});
      paths.push_back(name);
    }
    MustWrite(folder / "served" / Manifest::FileName, Manifest::Pack(listed));
  }

  /// Starts a client, and gives its longest frame from the request for the asset map until all bundles are loaded.
  double LongestFrameOfAStart() {
    Application client({.dataFolder = folder / "data", .stepped = true});
    AppSettings::Instance().ServerHost = server.GameAddress();
    AppSettings::Instance().CaFile = server.CertificateFile();
    IServerProxy& link = NetworkManager::SelectProxy(ServerProxy::RGS);
    link.Connect();
    LongestFrameUntil([&] { return link.Is(ServerProxyState::Ready); });

    bool loaded = false;
    NetworkManager::Instance().Init();
    AssetBundleManager::LoadAssetBundleGroup("all", paths, [&](const std::string&, bool success) { loaded = success; });
    return LongestFrameUntil([&] { return loaded; });
  }

 private:
  /// The server works between the frames, so its time does not count.
  double LongestFrameUntil(const std::function<bool()>& done) {
    std::chrono::duration<double> longest{};
    for (int frame = 0; !done(); ++frame) {
      if (frame > 3'600) throw std::runtime_error("The content did not arrive within a minute of frames.");
      server.Poll();
      const auto start = std::chrono::steady_clock::now();
      App().RunFrame(1.0 / 60);
      longest = std::max<decltype(longest)>(longest, std::chrono::steady_clock::now() - start);
    }
    return longest.count();
  }

  const fs::path folder = fs::temp_directory_path() / ("pelzo-bench-" + NewGuid());
  Sandbox::Server server{
      {.stateFolder = folder / "sandbox", .contentFolder = folder / "served", .gamePort = 0, .httpPort = 0}};
  AssetBundleManager::Paths paths;
};

const bool downloaded = AddSelfTimedLine("download_worst_frame_ms", [] { return Delivery().LongestFrameOfAStart(); });

const bool cached = AddSelfTimedLine("cached_worst_frame_ms", [] {
  Delivery delivery;
  delivery.LongestFrameOfAStart();
  return delivery.LongestFrameOfAStart();
});

const bool updated = AddSelfTimedLine("update_worst_frame_ms", [] {
  Delivery delivery;
  delivery.LongestFrameOfAStart();
  delivery.Publish('b');
  return delivery.LongestFrameOfAStart();
});

}  // namespace
}  // namespace Pelzo
