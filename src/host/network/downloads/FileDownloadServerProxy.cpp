#include "host/network/downloads/FileDownloadServerProxy.h"

namespace Pelzo {
namespace {

/// The address as far as its path. Another spelling only counts as another host.
std::string_view SiteOf(std::string_view url) { return url.substr(0, url.find('/', url.find("//") + 2)); }

}  // namespace

void FileDownloadServerProxy::Connect() {
  if (!Is(ServerProxyState::Disconnected)) return;
  TriggerConnected();
  TriggerReady();
}

void FileDownloadServerProxy::CallServer(DownloadRequest request) {
  if (std::ranges::count(pendingRequests, request.url, &FileDownload::Url)) return;
  const auto host = HostOf(request.url);
  host->Restart();
  pendingRequests.push_back(std::make_shared<FileDownload>(std::move(request), host));
  ConnectNext();
  if (!monitor.IsRunning()) monitor = Run(MonitorDownloadingRequests());
}

bool FileDownloadServerProxy::CancelServerRequest(const std::string& url) {
  return std::erase_if(pendingRequests, [&](const auto& download) { return download->Url() == url; }) > 0;
}

std::shared_ptr<HostPulse> FileDownloadServerProxy::HostOf(std::string_view url) const {
  const auto siteOf = [](const auto& download) { return SiteOf(download->Url()); };
  const auto neighbour = std::ranges::find(pendingRequests, SiteOf(url), siteOf);
  return neighbour == pendingRequests.end() ? std::make_shared<HostPulse>() : (*neighbour)->host;
}

void FileDownloadServerProxy::ConnectNext() {
  std::map<const HostPulse*, int> connected;
  for (const auto& download : pendingRequests) connected[download->host.get()] += download->IsConnected();
  // Whoever has had a try goes to the end of the line, as files that never come would hold up the others.
  std::vector line = pendingRequests;
  std::ranges::stable_sort(line, {}, &FileDownload::triedAt);
  for (const auto& download : line) {
    int& besides = connected[download->host.get()];
    const bool hasRoom = besides == 0 || besides < MostAtOnce / std::ssize(connected);
    if (hasRoom && download->IsWaiting() && download->host->MayConnect()) download->Connect(), ++besides;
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
