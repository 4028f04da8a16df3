#include "host/content/BundleFetcher.h"

#include "host/content/BundleDownloadHandler.h"
#include "host/errors/ErrorLogger.h"

namespace Pelzo {

BundleFetcher::BundleFetcher(FileDownloadServerProxy& connection, const BundleCache& cache)
    : connection(connection), cache(cache) {
  connection.ServerMessageEvent += {this, &BundleFetcher::MessageHandler};
  connection.ServerErrorEvent += {this, &BundleFetcher::ErrorHandler};
}

void BundleFetcher::Fetch(Request request) {
  const auto cacheFile = request.hash ? cache.FileOf(request.name, *request.hash) : std::filesystem::path();
  connection.CallServer({request.url, request.name, std::make_shared<BundleDownloadHandler>(request.hash, cacheFile)});
  pending[request.url].push_back(std::move(request));
}

void BundleFetcher::MessageHandler(const FileDownload& download) {
  if (!pending.contains(download.Url())) return;
  if (download.Status() == DownloadStatus::Progress) {
    for (const Request& request : pending.at(download.Url())) request.announced(download);
    return;
  }
  const auto* handler = download.Handler<BundleDownloadHandler>();
  for (const Request& request : Take(download.Url())) request.finished(handler ? handler->GetBundle() : nullptr);
}

void BundleFetcher::ErrorHandler(const FileDownload& download) {
  const auto* handler = download.Handler<BundleDownloadHandler>();
  const bool isFromCache = handler && handler->IsFromCache();
  for (Request& request : Take(download.Url())) {
    Warn(download, isFromCache);
    // A cached copy that went bad is fetched afresh, unless the disk will not part with it.
    const bool copyWentBad = isFromCache && request.hash;
    if (copyWentBad) cache.ClearAllVersions(request.name);
    if (copyWentBad && !cache.IsVersionCached(request.name, *request.hash)) {
      Fetch(std::move(request));
    } else {
      request.finished(nullptr);
    }
  }
}

void BundleFetcher::Warn(const FileDownload& download, bool isFromCache) {
  const std::string& error = download.Error();
  const std::string warning = fmt::format("{} could not be loaded: {}", download.Url(), error);
  if (isFromCache || download.HasLostHost()) return Log::Warning("{}", warning);
  // What follows the colon may differ from file to file.
  ErrorLogger::WarnOfKind(error.substr(0, error.find(':')), warning);
}

std::vector<BundleFetcher::Request> BundleFetcher::Take(const std::string& url) {
  auto entry = pending.extract(url);
  return entry ? std::move(entry.mapped()) : std::vector<Request>();
}

}  // namespace Pelzo
