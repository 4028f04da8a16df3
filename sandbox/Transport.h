#pragma once

#include <chrono>
#include <functional>
#include <memory>

#include "sandbox/Crypto.h"
#include "sandbox/Received.h"
#include "sandbox/Script.h"

namespace Pelzo::Sandbox {

/// One client's WebSocket. What is asked of it happens in order, and nothing once it has ended.
class ILink {
 public:
  virtual ~ILink() = default;

  virtual bool IsOpen() const = 0;
  virtual void Send(std::string text) = 0;
  /// With the closing handshake.
  virtual void Close() = 0;
  /// Without a word, as a phone's network does it.
  virtual void Drop() = 0;
};

struct HttpResponse {
  int status = 200;
  std::string contentType = "application/octet-stream";
  std::string body;
  bool cutShort = false;
};

/// The two loopback ports: WebSockets over TLS on one, plain HTTP on the other. Handlers run only inside `Poll`.
class Transport {
 public:
  using FrameHandler = std::function<void(std::string text)>;
  using Respond = std::function<void(HttpResponse)>;

  struct Handlers {
    std::function<Admission()> admit;
    /// Gives the handler of the new link's frames.
    std::function<FrameHandler(std::weak_ptr<ILink>)> linkOpened;
    /// The connection waits for as long as `respond` is kept.
    std::function<void(HttpRequest, Respond respond)> httpRequest;
  };

  /// Port 0 takes a free one.
  Transport(const Certificate& certificate, int gamePort, int httpPort, Handlers handlers);
  ~Transport();

  int GamePort() const;
  int HttpPort() const;
  /// Does what can be done now, after waiting at most so long for something to do.
  void Poll(std::chrono::milliseconds patience);

 private:
  class Ports;
  std::unique_ptr<Ports> ports;
};

}  // namespace Pelzo::Sandbox
