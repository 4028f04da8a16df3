#pragma once

#include <filesystem>
#include <memory>
#include <string>

#include "runtime/base/Callback.h"

namespace Pelzo {

/// One WebSocket connection over TLS, from the attempt to its end. It works in every frame's arrivals phase and
/// never blocks. Its events come from there alone, and a handler may destroy it. Destroying it aborts the connection.
class WebSocket : public Tracked {
 public:
  struct Options {
    /// A "wss://" address. The server's certificate must be valid for its host.
    std::string url;
    /// Certificates that may vouch for the server, beside those of the system.
    std::filesystem::path caFile;
    /// Bytes. A longer message is skipped.
    std::size_t longestMessage = 4 << 20;
    /// Bytes that may wait for a server that does not read. More end the connection.
    std::size_t fullestOutbox = 4 << 20;
  };

  /// Starts the attempt, which has no time limit of its own.
  explicit WebSocket(Options options);
  ~WebSocket() override;

  Event<> OpenEvent;
  /// A text message.
  Event<const std::string&> MessageEvent;
  /// Something was wrong, but the connection goes on.
  Event<const std::string&> ErrorEvent;
  /// The attempt failed or the connection ended, with the reason. Nothing follows.
  Event<const std::string&> ClosedEvent;

  bool IsOpen() const { return open; }
  /// Sends a text message. It is dropped unless the socket is open.
  void Send(std::string text);
  /// Tells the server, if that can be done without waiting, and ends the connection. No event follows.
  void Close();

 private:
  class Connection;

  void ArrivalsHandler();

  std::unique_ptr<Connection> connection;
  bool open = false;
};

}  // namespace Pelzo
