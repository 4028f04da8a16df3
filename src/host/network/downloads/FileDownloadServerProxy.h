#pragma once

#include <vector>

#include "host/network/downloads/FileDownload.h"
#include "host/network/link/ServerConnection.h"
#include "runtime/core/Component.h"

namespace Pelzo {

/// Downloads files over HTTP. Each download gives one message with the status `Progress`, as soon as its length is
/// known, and then either one with `Complete` or one error. None of them comes inside the call that asked for it.
class FileDownloadServerProxy : public Component, public ServerConnection {
 public:
  Event<const FileDownload&> ServerMessageEvent;
  Event<const FileDownload&> ServerErrorEvent;

  bool MaintainsConnection() const override { return false; }
  void Connect() override;

  /// So many downloads run side by side. On a slow line, more would starve some. Their hosts share these, but each has
  /// one at least, as a silent host would hold up the others.
  static constexpr int MostAtOnce = 4;

  /// While a download of this address is pending the request is discarded, and that one's messages serve both callers.
  /// A download is no longer pending at its last message, so a listener may ask for it again.
  void CallServer(DownloadRequest request);
  /// Drops a pending download at once, without a further message, and says whether there was one.
  bool CancelServerRequest(const std::string& url);

 private:
  Routine MonitorDownloadingRequests();
  void RunPass();
  std::shared_ptr<HostPulse> HostOf(std::string_view url) const;
  void ConnectNext();
  void End(const std::shared_ptr<FileDownload>& download, DownloadStatus status);

  std::vector<std::shared_ptr<FileDownload>> pendingRequests;
  RoutineHandle monitor;
};

/// The downloader of content. It turns ready only when it is told that all manifests are there.
class AssetBundleServerProxy : public FileDownloadServerProxy {
 public:
  void Connect() override;
  void SignalReady() { TriggerReady(); }
};

}  // namespace Pelzo
