#pragma once

#include <type_traits>

#include "host/network/downloads/FileDownloadServerProxy.h"
#include "host/network/link/IServerProxy.h"
#include "runtime/core/Singleton.h"

namespace Pelzo {

/// The three connections, each of which `NetworkManager::SelectProxy` gives with its own type.
namespace ServerProxy {

/// The game server.
constexpr std::type_identity<IServerProxy> RGS;
/// The downloader of manifests and bundles.
constexpr std::type_identity<AssetBundleServerProxy> AssetBundleCDN;
/// The downloader of anything else.
constexpr std::type_identity<FileDownloadServerProxy> ExternalServer;

}  // namespace ServerProxy

/// Owns the server connections and hands them out: `NetworkManager::SelectProxy(ServerProxy::RGS).CallServer(request)`.
/// A test may provide an `IServerProxy` of its own before the first use, which then stands for the game server.
class NetworkManager : public Component, public Singleton<NetworkManager> {
 public:
  static constexpr auto ObjectName = "NetworkManager";

  /// Connects all three, and starts the manager of the content.
  void Init();

  static IServerProxy& SelectProxy(decltype(ServerProxy::RGS)) { return *Instance().gameServer; }
  static AssetBundleServerProxy& SelectProxy(decltype(ServerProxy::AssetBundleCDN)) { return *Instance().contentHost; }
  static FileDownloadServerProxy& SelectProxy(decltype(ServerProxy::ExternalServer)) { return *Instance().external; }
  /// The game server's link without creating it, for code that may run as the application ends.
  static IServerProxy* ExistingGameServer();

 protected:
  void WakeStep() override;

 private:
  IServerProxy* gameServer = nullptr;
  AssetBundleServerProxy* contentHost = nullptr;
  FileDownloadServerProxy* external = nullptr;
};

}  // namespace Pelzo
