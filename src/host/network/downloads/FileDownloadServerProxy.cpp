#include "host/network/downloads/FileDownloadServerProxy.h"

namespace Pelzo {

void FileDownloadServerProxy::Connect() {
  if (!Is(ServerProxyState::Disconnected)) return;
  TriggerConnected();
  TriggerReady();
}

void FileDownloadServerProxy::CallServer(DownloadRequest request) {
  if (std::ranges::count(pendingRequests, request.url, &FileDownload::Url)) return;
  host.Restart();
  pendingRequests.push_back(std::make_shared<FileDownload>(std::move(request), host));
  ConnectNext();
  if (!monitor.IsRunning()) monitor = Run(MonitorDownloadingRequests());
}

bool FileDownloadServerProxy::CancelServerRequest(const std::string& url) {
  return std::erase_if(pendingRequests, [&](const auto& download) { return download->Url() == url; }) > 0;
}

void FileDownloadServerProxy::ConnectNext() {
  auto connected = std::ranges::count_if(pendingRequests, &FileDownload::IsConnected);
  for (const auto& download : pendingRequests) {
    if (connected == MostAtOnce) return;
    if (download->IsWaiting() && host.MayConnect()) download->Connect(), ++connected;
  }
}

Routine FileDownloadServerProxy::MonitorDownloadingRequests() {
  while (!pendingRequests.empty()) {
    co_await NextFrame();
    RunPass();
  }
}

// Listeners start and cancel downloads, so the pass walks a copy and passes over what is no longer pending.
void FileDownloadServerProxy::RunPass() {
  std::vector<std::shared_ptr<FileDownload>> failed, finished;
  for (const auto& download : std::vector(pendingRequests)) {
    if (!std::ranges::count(pendingRequests, download)) continue;
    const std::optional<DownloadStatus> end = download->Poll();
    if (end) (end == DownloadStatus::Error ? failed : finished).push_back(download);
    if ((end || download->Filesize() >= 0) && !std::exchange(download->announced, true)) ServerMessageEvent(*download);
  }
  for (const auto& download : failed) End(download, DownloadStatus::Error);
  for (const auto& download : finished) End(download, DownloadStatus::Complete);
  ConnectNext();
}

void FileDownloadServerProxy::End(const std::shared_ptr<FileDownload>& download, DownloadStatus status) {
  if (std::erase(pendingRequests, download) == 0) return;
  download->status = status;
  (status == DownloadStatus::Error ? ServerErrorEvent : ServerMessageEvent)(*download);
}

void AssetBundleServerProxy::Connect() {
  if (Is(ServerProxyState::Disconnected)) TriggerConnected();
}

}  // namespace Pelzo
