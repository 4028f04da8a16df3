#include "shell/LobbyMessages.h"

#include "host/errors/ErrorLogger.h"
#include "host/network/link/NetworkManager.h"
#include "host/network/messages/ServerEvents.h"
#include "model/ServerClock.h"

namespace Pelzo::Casino {
namespace {

/// Bytes. An honest server's messages weigh a hundredth of this.
constexpr std::size_t HeaviestHold = 32 << 20;

/// About the memory that a tree takes.
std::size_t WeightOf(const INetworkData& node) {
  std::size_t weight = 200 + node.Text().size();
  for (const INetworkData& child : node) weight += WeightOf(child) + (node.IsObject() ? child.Name().size() : 0);
  return weight;
}

}  // namespace

void LobbyMessages::Receive(const INetworkData& message) {
  // It takes its place first, as a group with nothing to load reports inside the request.
  held.push_back({message, std::exchange(isNewsDoubted, false)});
  if (lobby->IsInitialized()) {
    if (message.Command() == ServerEvents::PreloadAssets && message["data"]) PreloadAssets(message);
    if (holdingGroups.empty()) Replay();
  }
  if (held.empty()) return;
  held.back().weight = WeightOf(held.back().message);
  ShedWeight();
}

// The heaviest go, so that a flood does not cost the login's reply.
void LobbyMessages::ShedWeight() {
  std::size_t total = 0;
  for (const Held& each : held) total += each.weight;
  while (total > HeaviestHold) {
    const auto heaviest = std::ranges::max_element(held, {}, &Held::weight);
    Log::Error("Too much waits for the lobby, so a message of about {} bytes was dropped.", heaviest->weight);
    total -= heaviest->weight;
    held.erase(heaviest);
  }
}

void LobbyMessages::Replay(const Callback<const INetworkData&>& afterEach) {
  // They set the server's clock when they came. Now that the model reads them, they would set it back to then.
  const ServerClock::Setting clock = ServerClock::Instance().setting;
  for (const Held& each : std::exchange(held, {})) {
    if (each.followsDoubt) lobby->DoubtNews();
    Guarded([&] { lobby->UpdateData(each.message); });
    ServerClock::Instance().setting = clock;
    afterEach(each.message);
  }
  // They may say that the link is back, though it was lost again while they waited.
  if (!NetworkManager::SelectProxy(ServerProxy::RGS).Is(ServerProxyState::Ready)) lobby->ShowConnectingDialog();
}

void LobbyMessages::DiscardDismissals() {
  std::erase_if(held, [](const Held& each) { return IsOneOf(each.message.Command(), ServerEvents::Dismissals); });
}

void LobbyMessages::PreloadAssets(const INetworkData& message) {
  const std::string group = "PreloadAssets_" + message.Text("requestId");
  const auto bundles = message.List<std::string>("data.assetIds");
  ErrorLogger::Instance().AddPreloadedAssets(bundles);
  if (message.Bool("data.immediateLoad")) return AssetBundleManager::LoadAssetBundleGroup(group, bundles);
  holdingGroups.insert(group);
  loader->LoadAssetBundleGroup(group, bundles, {this, &LobbyMessages::SecondaryAssetBundleGroupLoadedHandler});
}

void LobbyMessages::SecondaryAssetBundleGroupLoadedHandler(const std::string& group, bool success) {
  // The client is ending, which cuts the attempts short.
  if (!Owner().IsActiveInHierarchy()) return;
  // Spin replies wait behind a group too, so one that keeps failing must let go in the end.
  if (!success) Log::Error("The content group \"{}\" keeps failing to load, so the messages go on without it.", group);
  holdingGroups.erase(group);
  if (holdingGroups.empty()) Replay();
}

}  // namespace Pelzo::Casino
