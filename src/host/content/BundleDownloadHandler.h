#pragma once

#include <fstream>

#include "host/network/downloads/DownloadHandler.h"
#include "runtime/content/Bundle.h"

namespace Pelzo {

/// Makes a bundle of a download or of its cached copy. Bytes are checked and written as they come, a few in each frame,
/// and a file enters the cache only when all of it was found sound.
class BundleDownloadHandler : public DownloadHandler {
 public:
  /// With an empty `cacheFile` nothing is cached.
  BundleDownloadHandler(std::optional<Digest> hash, std::filesystem::path cacheFile)
      : receiver(hash), cacheFile(std::move(cacheFile)) {}
  ~BundleDownloadHandler() override { DropDraft(); }

  std::size_t SizeLimit() const override { return BundleFile::Longest; }
  bool UseLocalCopy() override;
  void Receive(std::string_view bytes) override;
  bool Finish() override;

  bool IsFromCache() const { return fromCache; }
  /// Null until the download is complete.
  const std::shared_ptr<Bundle>& GetBundle() const { return bundle; }

 private:
  /// Says whether it has reached the end.
  bool ReadMoreOfCopy();
  void Write(std::string_view bytes);
  void KeepDraft();
  void GiveUpCaching();
  void DropDraft();

  BundleFile::Receiver receiver;
  std::filesystem::path cacheFile;
  std::filesystem::path draftFile;
  std::fstream stream;  ///< The cached copy, or the draft of one.
  bool fromCache = false;
  std::shared_ptr<Bundle> bundle;
};

}  // namespace Pelzo
