/*
 * Loads several bundles as one group by counting down their callbacks, and sums the progress of
 * those that were still loading at the start.
 */
#include "host/content/AssetBundleDownloadGroup.h"

namespace Pelzo {

void AssetBundleDownloadGroup::Tally::Add(const AssetBundleReference& bundle) {
  const auto addOne = [this](const AssetBundleReference* one) {
    const std::optional<float> progress = one->Progress();
    if (!progress) return false;
    // A bundle of unknown size adds to the total but not to what is downloaded. Beside a
    // half-loaded bundle of 4000 bytes, it makes 2000 of 10489760.
    total += one->downloadSize > 0 ? one->downloadSize : UnknownDownloadSize;
    if (one->downloadSize > 0) downloaded += static_cast<double>(*progress) * one->downloadSize;
    return true;
  };
  if (!addOne(&bundle) || !std::ranges::all_of(bundle.File().dependencies, addOne)) complete = false;
}

void AssetBundleDownloadGroup::Start(AssetBundleLoader& loader, const std::vector<AssetBundleReference*>& bundles,
                                     const VariantPreference& variants) {
  // Each callback keeps the group alive through this pointer, so a shared_ptr must own the group
  // before Start is called.
  const auto self = shared_from_this();
  // The start counts as one more, so that the report comes only after all loads have begun.
  outstanding = bundles.size() + 1;
  for (AssetBundleReference* bundle : bundles) {
    loader.Load(*bundle, [self](const std::string&, bool success) { self->CountDown(success); }, variants);
    // A bundle that was ready, or failed inside the call, is no longer loading here and stays out
    // of the progress.
    if (bundle->loading) assetBundles.push_back(bundle);
  }
  CountDown(true);
}

void AssetBundleDownloadGroup::CountDown(bool success) {
  failed = failed || !success;
  if (--outstanding == 0) finishedLoadingEvent.Take()(groupName, !failed);
}

AssetBundleDownloadGroup::Tally AssetBundleDownloadGroup::Sum() const {
  Tally tally;
  for (const AssetBundleReference* bundle : assetBundles) tally.Add(*bundle);
  return tally;
}

}  // namespace Pelzo
