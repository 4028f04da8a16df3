#pragma once

#include "host/content/AssetBundleManager.h"
#include "host/network/link/RetryPolicy.h"
#include "runtime/core/Clock.h"

namespace Pelzo {

/// Loads groups of bundles and, while its object is active, tries a failed one again.
class CasinoAssetBundleManager : public Component {
 public:
  static constexpr RetryPolicy Retries{.attempts = 5, .pause = 1, .spread = true};

  /// The callback hears the final outcome, once. A group that is under way only gains the callback.
  void LoadAssetBundleGroup(const std::string& group, const AssetBundleManager::Paths& paths,
                            const BundleLoadedCallback& loaded);

 protected:
  /// The pauses end with the object's activity, and so do the groups that were in one.
  void DisableStep() override;

 private:
  struct GroupLoadRetry {
    AssetBundleManager::Paths paths;
    BundleLoadedCallback callbacks;
    double askedAt = Time().Scaled();
    int failures = 0;
    RoutineHandle pause;
  };

  void Attempt(const std::string& group);
  void GroupLoadedHandler(const std::string& group, bool success);
  void Report(std::string group, bool success);

  std::map<std::string, GroupLoadRetry> retries;
};

}  // namespace Pelzo
