#include "host/network/downloads/FileDownload.h"

#include <fmt/format.h>

#include "host/settings/AppSettings.h"
#include "runtime/core/Clock.h"
#include "runtime/net/HttpClient.h"

namespace Pelzo {

FileDownload::FileDownload(DownloadRequest asked, std::shared_ptr<HostPulse> host)
    : request(std::move(asked)), host(std::move(host)) {
  if (!request.downloadHandler) throw std::invalid_argument("A download needs a handler for its bytes.");
  arrived = request.downloadHandler->UseLocalCopy();
}

FileDownload::~FileDownload() = default;

float FileDownload::Progress() const {
  if (arrived) return 1;
  return size > 0 ? static_cast<float>(received) / static_cast<float>(size) : 0;
}

bool FileDownload::IsConnected() const { return transfer && !transfer->IsDone(); }

void FileDownload::Connect() {
  // After a change of networks the old connection is silent for ever, and a new one works at once. The host's patience
  // has room for five.
  constexpr double PatienceWithConnection = 9;
  HttpRequest http{.url = request.url,
                   .caFile = AppSettings::Instance().CaFile,
                   .needsNewConnection = triedAt.has_value(),
                   .stallLimit = PatienceWithConnection,
                   .sizeLimit = request.downloadHandler->SizeLimit(),
                   .receive = [this](std::string_view bytes) { Receive(bytes); }};
  if (request.preventCaching) http.headers = {"Cache-Control: max-age=0, no-cache, no-store", "Pragma: no-cache"};
  if (!request.downloadHandler->ChecksHash()) BeginAnew();
  if (received > 0) http.headers.push_back(fmt::format("Range: bytes={}-", received));
  transfer = HttpClient::Instance().Start(std::move(http));
  host->NoteConnection();
  triedAt = Time().Real();
  furthestBefore = furthest;
}

void FileDownload::Receive(std::string_view bytes) {
  constexpr int PartialContent = 206;
  const bool isFirstPiece = transfer->Received() == bytes.size();
  // A host need not go on from where the last connection broke off.
  if (isFirstPiece && transfer->Status() != PartialContent) BeginAnew();
  received += std::ssize(bytes);
  // What comes once more is no progress.
  if (received > furthest) host->Note(received - std::exchange(furthest, received));
  request.downloadHandler->Receive(bytes);
}

void FileDownload::BeginAnew() {
  if (std::exchange(received, 0) > 0) request.downloadHandler->BeginAnew();
}

std::optional<DownloadStatus> FileDownload::Poll() try {
  arrived = arrived || HasArrived();
  return arrived && request.downloadHandler->Finish() ? std::optional(DownloadStatus::Complete) : std::nullopt;
} catch (const std::exception& failure) {
  error = failure.what();
  return DownloadStatus::Error;
}

bool FileDownload::HasArrived() {
  if (transfer && size < 0 && transfer->DeclaredLength()) {
    size = received - static_cast<std::int64_t>(transfer->Received()) + *transfer->DeclaredLength();
  }
  if (transfer && transfer->IsDone() && !transfer->BrokeOff()) {
    if (transfer->Failed()) throw std::runtime_error(transfer->Error());
    host->NoteArrival();
    return true;
  }
  if (transfer && transfer->IsDone()) {
    host->NoteBreak(furthest - furthestBefore);
    error = std::exchange(transfer, nullptr)->Error();
  }
  lostHost = host->HasStopped();
  if (!lostHost) return false;
  throw std::runtime_error(fmt::format("The host was out of reach for {} seconds: {}", HostPulse::Patience, error));
}

}  // namespace Pelzo
