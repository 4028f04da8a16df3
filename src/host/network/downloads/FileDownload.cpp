#include "host/network/downloads/FileDownload.h"

#include "host/settings/AppSettings.h"
#include "runtime/net/HttpClient.h"

namespace Pelzo {

FileDownload::FileDownload(DownloadRequest asked) : request(std::move(asked)) {
  const std::shared_ptr<DownloadHandler>& handler = request.downloadHandler;
  if (!handler) throw std::invalid_argument("A download needs a handler for its bytes.");
  if (handler->UseLocalCopy()) return;

  HttpRequest http{.url = request.url,
                   .caFile = AppSettings::Instance().CaFile,
                   .sizeLimit = handler->SizeLimit(),
                   .receive = [handler](std::string_view bytes) { handler->Receive(bytes); }};
  // Far below the slowest real network, but a file that only drips in fails in the end.
  http.leastProgress = 8 << 10;
  if (request.preventCaching) http.headers = {"Cache-Control: max-age=0, no-cache, no-store", "Pragma: no-cache"};
  transfer = HttpClient::Instance().Start(std::move(http));
}

FileDownload::~FileDownload() = default;

std::int64_t FileDownload::Filesize() const { return transfer ? transfer->DeclaredLength().value_or(-1) : -1; }

float FileDownload::Progress() const { return transfer ? transfer->Progress() : 1; }

std::optional<DownloadStatus> FileDownload::Poll() {
  if (transfer && !transfer->IsDone()) return {};
  if (transfer && transfer->Failed()) {
    error = transfer->Error();
    return DownloadStatus::Error;
  }
  try {
    return request.downloadHandler->Finish() ? std::optional(DownloadStatus::Complete) : std::nullopt;
  } catch (const std::exception& failure) {
    error = failure.what();
    return DownloadStatus::Error;
  }
}

}  // namespace Pelzo
