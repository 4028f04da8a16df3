#pragma once

#include "host/content/BundleCache.h"
#include "host/network/downloads/FileDownloadServerProxy.h"
#include "runtime/content/Bundle.h"

namespace Pelzo {

/// Gets single bundle files through the content connection, from a cache where it can.
class BundleFetcher : public Tracked {
 public:
  struct Request {
    std::string url;
    /// The name in the cache.
    std::string name;
    /// Without one the file is not cached.
    std::optional<Digest> hash;
    /// Called once the size is known.
    Callback<const FileDownload&> announced;
    /// Called once, in a later frame; with none when the download failed or is no sound bundle.
    Callback<std::shared_ptr<Bundle>> finished;
  };

  BundleFetcher(FileDownloadServerProxy& connection, const BundleCache& cache);

  void Fetch(Request request);

 private:
  void MessageHandler(const FileDownload& download);
  void ErrorHandler(const FileDownload& download);
  /// Reports what an operator can mend. Players lose their network and damage their files all the time.
  static void Warn(const FileDownload& download, bool isFromCache);
  /// Out of the list before anybody is called, as they may ask for the same address again.
  std::vector<Request> Take(const std::string& url);

  FileDownloadServerProxy& connection;
  const BundleCache& cache;
  std::map<std::string, std::vector<Request>> pending;
};

}  // namespace Pelzo
