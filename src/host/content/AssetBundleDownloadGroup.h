#pragma once

#include "host/content/AssetBundleLoader.h"

namespace Pelzo {

/// Bundles that are loaded together and reported as one.
class AssetBundleDownloadGroup : public std::enable_shared_from_this<AssetBundleDownloadGroup> {
 public:
  /// What a bundle counts for whose size was not reported.
  static constexpr int UnknownDownloadSize = 10 << 20;

  /// The sum over some bundles, in which a dependency counts once for each of them that has it.
  struct Tally {
    /// -1 when one of them is neither loading nor held.
    float Progress() const { return !complete ? -1 : total > 0 ? static_cast<float>(downloaded / total) : 0; }
    int Size() const { return static_cast<int>(std::min<double>(total, std::numeric_limits<int>::max())); }
    void Add(const AssetBundleReference& bundle);

    double downloaded = 0;
    double total = 0;
    bool complete = true;
  };

  AssetBundleDownloadGroup(std::string name, BundleLoadedCallback finished)
      : groupName(std::move(name)), finishedLoadingEvent(std::move(finished)) {}

  /// The group lives on until it has reported, which is inside this call when there is nothing to wait for.
  void Start(AssetBundleLoader& loader, const std::vector<AssetBundleReference*>& bundles,
             const VariantPreference& variants);
  Tally Sum() const;

 private:
  void CountDown(bool success);

  std::string groupName;
  BundleLoadedCallback finishedLoadingEvent;
  /// Those that were not loaded yet at the start.
  std::vector<const AssetBundleReference*> assetBundles;
  std::size_t outstanding = 0;
  bool failed = false;
};

}  // namespace Pelzo
