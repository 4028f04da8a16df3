#include "host/network/link/NetworkManager.h"

#include "host/content/AssetBundleManager.h"
#include "host/network/link/AuthenticatedServerProxy.h"

namespace Pelzo {

void NetworkManager::Init() {
  gameServer->Connect();
  contentHost->Connect();
  external->Connect();
  AssetBundleManager::Init();
}

IServerProxy* NetworkManager::ExistingGameServer() {
  return Existing() ? Existing()->gameServer : Pelzo::Existing<IServerProxy>();
}

void NetworkManager::WakeStep() {
  gameServer = Pelzo::Existing<IServerProxy>();
  if (!gameServer) gameServer = &Owner().Add<AuthenticatedServerProxy>();
  contentHost = &Owner().Add<AssetBundleServerProxy>();
  external = &Owner().Add<FileDownloadServerProxy>();
}

}  // namespace Pelzo
