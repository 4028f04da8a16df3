#include "host/content/CasinoAssetBundleManager.h"

#include "host/network/downloads/HostPulse.h"

namespace Pelzo {

PELZO_REGISTER(CasinoAssetBundleManager);

void CasinoAssetBundleManager::LoadAssetBundleGroup(const std::string& group, const AssetBundleManager::Paths& paths,
                                                    const BundleLoadedCallback& loaded) {
  const auto [retry, isNew] = retries.try_emplace(group, GroupLoadRetry{paths});
  retry->second.callbacks += loaded;
  if (isNew) Attempt(group);
}

void CasinoAssetBundleManager::Attempt(const std::string& group) {
  GroupLoadRetry& retry = retries.at(group);
  retry.pause = {};
  AssetBundleManager::LoadAssetBundleGroup(group, retry.paths, {this, &CasinoAssetBundleManager::GroupLoadedHandler});
}

void CasinoAssetBundleManager::GroupLoadedHandler(const std::string& group, bool success) {
  GroupLoadRetry& retry = retries.at(group);
  // An attempt outlasts a silent host for long, and the player's game stands still meanwhile.
  const bool mayTakeLonger = Time().Scaled() - retry.askedAt < HostPulse::Patience;
  const bool mayRetry = IsActiveAndEnabled() && mayTakeLonger && Retries.AllowsAnother(++retry.failures);
  if (success || !mayRetry) return Report(group, success);
  retry.pause = After(Retries.PauseAfter(retry.failures), {this, [this, group] { Attempt(group); }});
}

void CasinoAssetBundleManager::DisableStep() {
  StopRoutines();
  std::vector<std::string> paused;
  for (const auto& [group, retry] : retries) {
    if (retry.pause) paused.push_back(group);
  }
  for (const std::string& group : paused) Report(group, false);
}

void CasinoAssetBundleManager::Report(std::string group, bool success) {
  if (const auto retry = retries.extract(group)) retry.mapped().callbacks(group, success);
}

}  // namespace Pelzo
