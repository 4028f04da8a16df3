#pragma once

#include <cstddef>
#include <string>
#include <string_view>

namespace Pelzo {

/// Receives the bytes of one download and makes something of them. A step that throws fails the download with that
/// text. One that is destroyed before it has finished belongs to a download that failed or was cancelled.
class DownloadHandler {
 public:
  virtual ~DownloadHandler() = default;

  /// A longer body fails the download.
  virtual std::size_t SizeLimit() const { return 16 << 20; }
  /// Asked once, as the download starts. With a copy at hand nothing is fetched, and only `Finish` follows.
  virtual bool UseLocalCopy() { return false; }
  /// The next piece of the body. A frame brings a few hundred kilobytes at most.
  virtual void Receive(std::string_view bytes) = 0;
  /// Whether two answers may make up one body, as after a lost connection. Only a hash of the whole tells if they fit.
  virtual bool ChecksHash() const { return false; }
  /// Forgets what it has received, as all of it comes once more.
  virtual void BeginAnew() = 0;
  /// Called after the last piece, once a frame until it says that it is done, so that long work can be spread.
  virtual bool Finish() { return true; }
};

/// Keeps the body in memory.
class BasicDownloadHandler : public DownloadHandler {
 public:
  void Receive(std::string_view bytes) override { body += bytes; }
  void BeginAnew() override { body.clear(); }
  const std::string& Body() const { return body; }

 private:
  std::string body;
};

}  // namespace Pelzo
