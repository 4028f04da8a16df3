#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <string>

#include "host/network/downloads/DownloadHandler.h"
#include "host/network/downloads/HostPulse.h"
#include "runtime/base/Tracked.h"

namespace Pelzo {

class HttpTransfer;

struct DownloadRequest {
  /// An http or https address.
  std::string url;
  /// The caller's own name for the download.
  std::string filename;
  std::shared_ptr<DownloadHandler> downloadHandler = std::make_shared<BasicDownloadHandler>();
  /// Asks every cache on the way not to serve a stored copy.
  bool preventCaching = false;
};

enum class DownloadStatus { Progress, Complete, Error };

/// One download, as its messages show it. It is gone after the last of them, so keep a `Ref` to follow its progress.
/// It outlasts its connections, as phones lose theirs in tunnels and when they leave a Wi-Fi.
class FileDownload : public Tracked {
 public:
  FileDownload(DownloadRequest request, std::shared_ptr<HostPulse> host);
  ~FileDownload() override;

  const std::string& Url() const { return request.url; }
  const std::string& Filename() const { return request.filename; }
  DownloadStatus Status() const { return status; }
  /// The declared length; -1 when there is none, as for a local copy.
  std::int64_t Filesize() const { return size; }
  /// The fraction done, from 0 to 1.
  float Progress() const;
  /// What went wrong, when the status says that something did.
  const std::string& Error() const { return error; }
  /// Whether that was its host's silence, or the loss of the player's own network.
  bool HasLostHost() const { return lostHost; }

  /// The request's handler, if it is a `T`. It holds the content once the status is `Complete`.
  template <class T>
  T* Handler() const {
    return dynamic_cast<T*>(request.downloadHandler.get());
  }

 private:
  friend class FileDownloadServerProxy;

  bool IsConnected() const;
  /// For its first connection, or the next.
  bool IsWaiting() const { return !arrived && !transfer; }
  void Connect();
  void Receive(std::string_view bytes);
  void BeginAnew();
  /// Does this frame's work, and gives the status that the download ends with once it has ended.
  std::optional<DownloadStatus> Poll();
  /// Whether all of the file is here. Throws when the rest won't come.
  bool HasArrived();

  DownloadRequest request;
  std::shared_ptr<HostPulse> host;
  std::shared_ptr<HttpTransfer> transfer;
  /// When it last began to connect.
  std::optional<double> triedAt;
  std::int64_t size = -1;
  std::int64_t received = 0;
  std::int64_t furthest = 0;
  /// As its connection began.
  std::int64_t furthestBefore = 0;
  bool arrived = false;
  DownloadStatus status = DownloadStatus::Progress;
  std::string error = "It had to wait for others.";
  bool lostHost = false;
  bool announced = false;
};

}  // namespace Pelzo
