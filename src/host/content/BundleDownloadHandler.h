#pragma once

#include <fstream>
#include <future>

#include "host/network/downloads/DownloadHandler.h"
#include "runtime/content/Bundle.h"

namespace Pelzo {

/// Makes a bundle of a download or of its cached copy. What is downloaded is checked and written as it comes, and a
/// file enters the cache only when all of it was found sound.
class BundleDownloadHandler : public DownloadHandler {
 public:
  /// With an empty `cacheFile` nothing is cached.
  BundleDownloadHandler(std::optional<Digest> hash, std::filesystem::path cacheFile)
      : hash(hash), receiver(hash), cacheFile(std::move(cacheFile)) {}
  ~BundleDownloadHandler() override { DropDraft(); }

  std::size_t SizeLimit() const override { return BundleFile::Longest; }
  bool UseLocalCopy() override;
  void Receive(std::string_view bytes) override;
  bool ChecksHash() const override { return hash.has_value(); }
  void BeginAnew() override;
  bool Finish() override;

  bool IsFromCache() const { return fromCache; }
  /// Null until the download is complete.
  const std::shared_ptr<Bundle>& GetBundle() const { return bundle; }

 private:
  void Write(std::string_view bytes);
  void KeepDraft();
  void GiveUpCaching();
  void DropDraft();

  std::optional<Digest> hash;
  BundleFile::Receiver receiver;
  std::filesystem::path cacheFile;
  std::filesystem::path draftFile;
  std::ofstream draft;
  bool fromCache = false;
  std::future<BundleFile> cachedCopy;
  std::shared_ptr<Bundle> bundle;
};

}  // namespace Pelzo
