/*
 * Listens to the server from the start, but builds its panels only once their bundle has loaded.
 * Messages that arrive in between wait in `early` and are replayed in order through UpdateData,
 * the path that later ones take directly. The overlay's reference tells the two phases apart.
 */
#include "devtools/workbench/Workbench.h"

#include "casino/bonus/daily/DailyBonusController.h"
#include "devtools/cheats/Cheats.h"
#include "host/content/AssetBundleManager.h"
#include "host/content/CasinoAssetBundles.h"
#include "host/network/link/NetworkManager.h"

namespace Pelzo::Casino {

namespace {

void SkipDailyBonus() {
  if (auto* daily = App().GetWorld().FindFirst<DailyBonusController>()) daily->SkipDailyBonus();
}

}  // namespace

Workbench::Workbench() {
  Cheats::Instance();
  // Subscribing comes before loading, so that messages arriving during the load are kept.
  listening.Add(NetworkManager::SelectProxy(ServerProxy::RGS).ServerMessageEvent, {this, &Workbench::UpdateData});
  AssetBundleManager::LoadAssetBundle(CasinoAssetBundles::Debug, {this, &Workbench::Build});
}

void Workbench::Build(const std::string& bundle, bool loaded) {
  // Without the bundle there will be no overlay, and the queue would otherwise grow with each
  // message.
  if (!loaded) return listening.Clear();
  Object& tools = CasinoAssetBundles::LoadTemplateFromBundle(bundle, "Workbench").Instantiate(nullptr);
  overlay = tools.FindInChildren<DebugInfo>();
  cheatMenu = tools.FindInChildren<CheatMenu>();
  overlay->DebugSkipDailyBonusEvent += {this, [] { SkipDailyBonus(); }};
  cheatMenu->CheatSelectedEvent += {&Cheats::Instance(), &Cheats::ChooseCode};
  // Both panels must be set by now, or the replayed messages would be queued again or meet no
  // cheat menu. The exchange empties the member before the first one is handled.
  for (const INetworkData& message : std::exchange(early, {})) UpdateData(message);
  // A content host need not serve its root, but it serves its manifests.
  overlay->Run(overlay->GetNetworkSpeed(AssetBundleManager::GetAllKnownAssetBundlePaths().at(0).first));
}

void Workbench::UpdateData(const INetworkData& message) {
  if (!overlay) return early.push_back(message);
  overlay->UpdateData(message);
  cheatMenu->UpdateData(message);
  if (const auto build = message.Try<std::string>("data.serverBuild")) overlay->SetServerBuildNumber(*build);
}

}  // namespace Pelzo::Casino
