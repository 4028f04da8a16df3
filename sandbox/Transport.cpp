#include "sandbox/Transport.h"

#include <fmt/format.h>
#include <sys/resource.h>

#include <boost/asio/ip/tcp.hpp>
#include <boost/asio/ssl.hpp>
#include <boost/asio/steady_timer.hpp>
#include <boost/beast/core.hpp>
#include <boost/beast/http.hpp>
#include <boost/beast/websocket.hpp>
#include <boost/beast/websocket/ssl.hpp>
#include <deque>

#include "runtime/base/Print.h"

namespace Pelzo::Sandbox {
namespace {

namespace asio = boost::asio;
namespace http = boost::beast::http;
namespace websocket = boost::beast::websocket;
using asio::ip::tcp;
using Error = boost::system::error_code;

/// Several times as long as the longest, in which somebody collects all the gifts of a year at once.
constexpr std::size_t LargestRequest = 256 << 10;
/// In real time. Who has not asked for anything by then never will, and would keep others out.
constexpr std::chrono::seconds PatienceWithNewcomers{30};

/// A connection to the game port. It lives as long as one of its operations is under way.
class Link : public ILink, public std::enable_shared_from_this<Link> {
 public:
  Link(tcp::socket socket, asio::ssl::context& tls, const Transport::Handlers& handlers)
      : stream(std::move(socket), tls), handlers(handlers) {
    Connection().expires_after(PatienceWithNewcomers);
    stream.read_message_max(LargestRequest);
    stream.auto_fragment(false);
  }

  void Start() { stream.next_layer().async_handshake(asio::ssl::stream_base::server, Then(&Link::ReadUpgrade)); }

  /// Swallows whatever the client sends until it gives up.
  void Hang() { Connection().socket().async_read_some(buffer.prepare(1024), Then(&Link::Hang)); }

  bool IsOpen() const override { return open; }

  void Send(std::string text) override {
    Enqueue([this, text = std::move(text)] { stream.async_write(asio::buffer(text), Then(&Link::NextInQueue)); });
  }

  void Close() override {
    Enqueue([this] { stream.async_close(websocket::close_code::normal, Then(&Link::Cut)); });
    open = false;
  }

  void Drop() override {
    Enqueue([this] { Cut(); });
    open = false;
  }

 private:
  /// The handler of an operation: it goes on with `next`, or ends the link after a failure.
  struct Continuation {
    std::shared_ptr<Link> link;
    void (Link::*next)();

    void operator()(Error error, std::size_t = 0) const try {
      if (error) {
        link->Cut();
      } else {
        (*link.*next)();
      }
    } catch (const std::exception& failure) {
      Print("The sandbox ends a link that it failed at: {}\n", failure.what());
      link->Cut();
    }
  };

  Continuation Then(void (Link::*next)()) { return {shared_from_this(), next}; }
  boost::beast::tcp_stream& Connection() { return stream.next_layer().next_layer(); }

  void ReadUpgrade() { http::async_read(stream.next_layer(), buffer, upgrade, Then(&Link::Upgrade)); }

  void Upgrade() {
    if (upgrade.target().ends_with("/application/connect")) stream.async_accept(upgrade, Then(&Link::Opened));
  }

  void Opened() {
    Connection().expires_never();
    open = true;
    frameHandler = handlers.linkOpened(weak_from_this());
    ReadFrame();
  }

  void ReadFrame() {
    buffer.clear();
    stream.async_read(buffer, Then(&Link::HandleFrame));
  }

  void HandleFrame() {
    if (open) frameHandler(boost::beast::buffers_to_string(buffer.data()));
    ReadFrame();
  }

  void Enqueue(std::function<void()> operation) {
    if (!open) return;
    queue.push_back(std::move(operation));
    if (queue.size() == 1) queue.front()();
  }

  void NextInQueue() {
    queue.pop_front();
    if (!queue.empty()) queue.front()();
  }

  void Cut() {
    open = false;
    Connection().close();
  }

  websocket::stream<asio::ssl::stream<boost::beast::tcp_stream>, false> stream;
  const Transport::Handlers& handlers;
  Transport::FrameHandler frameHandler;
  boost::beast::flat_buffer buffer;
  http::request<http::string_body> upgrade;
  /// The first operation is under way, and keeps its text alive.
  std::deque<std::function<void()>> queue;
  bool open = false;
};

/// A connection to the HTTP port: one request and its response.
class Exchange : public std::enable_shared_from_this<Exchange> {
 public:
  explicit Exchange(tcp::socket socket) : stream(std::move(socket)) {
    stream.expires_after(PatienceWithNewcomers);
    parser.body_limit(LargestRequest);
  }

  void Start(const Transport::Handlers& handlers) {
    http::async_read(stream, buffer, parser, [self = shared_from_this(), &handlers](Error error, std::size_t) {
      if (!error) self->Answer(handlers);
    });
  }

 private:
  void Answer(const Transport::Handlers& handlers) try {
    stream.expires_never();
    handlers.httpRequest(TakeRequest(), [self = shared_from_this()](HttpResponse response) { self->Write(response); });
  } catch (const std::exception& failure) {
    Write({.status = 500, .contentType = "text/plain", .body = failure.what()});
  }

  HttpRequest TakeRequest() {
    auto request = parser.release();
    return {.method = request.method_string(),
            .target = request.target(),
            .contentType = request[http::field::content_type],
            .body = std::move(request.body())};
  }

  void Write(const HttpResponse& response) {
    reply.result(response.status);
    reply.keep_alive(false);
    reply.set(http::field::content_type, response.contentType);
    reply.content_length(response.body.size());
    reply.body() = response.body.substr(0, response.body.size() / (response.cutShort ? 2 : 1));
    http::async_write(stream, reply, [self = shared_from_this()](Error, std::size_t) {});
  }

  boost::beast::tcp_stream stream;
  boost::beast::flat_buffer buffer;
  http::request_parser<http::string_body> parser;
  http::response<http::string_body> reply;
};

tcp::acceptor Listen(asio::io_context& context, int port) {
  try {
    return {context, tcp::endpoint(asio::ip::address_v4::loopback(), port)};
  } catch (const boost::system::system_error& failure) {
    throw std::runtime_error(
        fmt::format("The sandbox cannot listen on port {}: {}. End what uses it, or choose another.", port,
                    failure.code().message()));
  }
}

/// Half of the handles that the process may have. The others are for its files, without which nobody could play on.
int MostSockets() {
  rlimit handles{};
  getrlimit(RLIMIT_NOFILE, &handles);
  return static_cast<int>(std::min<rlim_t>(handles.rlim_cur / 2, std::numeric_limits<int>::max()));
}

}  // namespace

class Transport::Ports {
 public:
  Ports(const Certificate& certificate, int gamePort, int httpPort, Handlers givenHandlers)
      : handlers(std::move(givenHandlers)), game(Listen(context, gamePort)), web(Listen(context, httpPort)) {
    tls.use_certificate_chain_file(certificate.file);
    tls.use_private_key_file(certificate.keyFile, asio::ssl::context::pem);
    Accept(game, &Ports::StartLink);
    Accept(web, &Ports::StartExchange);
  }

  Handlers handlers;
  asio::ssl::context tls{asio::ssl::context::tls_server};
  asio::io_context context{1};
  tcp::acceptor game;
  tcp::acceptor web;

 private:
  void Accept(tcp::acceptor& acceptor, void (Ports::*start)(tcp::socket)) {
    acceptor.async_accept([this, &acceptor, start](Error error, tcp::socket socket) {
      if (error) return AcceptLater(acceptor, start);
      Accept(acceptor, start);
      // A new socket gets the lowest number that is free.
      if (socket.native_handle() >= MostSockets()) return;
      socket.set_option(tcp::no_delay(true), error);
      if (!error) (this->*start)(std::move(socket));
    });
  }

  /// What was in the way, such as a want of handles, is still there at once.
  void AcceptLater(tcp::acceptor& acceptor, void (Ports::*start)(tcp::socket)) {
    const auto pause = std::make_shared<asio::steady_timer>(context, std::chrono::milliseconds(100));
    pause->async_wait([this, &acceptor, start, pause](Error) { Accept(acceptor, start); });
  }

  void StartLink(tcp::socket socket) {
    const Admission admission = handlers.admit();
    if (admission == Admission::Refuse) return;
    const auto link = std::make_shared<Link>(std::move(socket), tls, handlers);
    if (admission == Admission::Hang) {
      link->Hang();
    } else {
      link->Start();
    }
  }

  void StartExchange(tcp::socket socket) { std::make_shared<Exchange>(std::move(socket))->Start(handlers); }
};

Transport::Transport(const Certificate& certificate, int gamePort, int httpPort, Handlers handlers)
    : ports(std::make_unique<Ports>(certificate, gamePort, httpPort, std::move(handlers))) {}

Transport::~Transport() = default;

int Transport::GamePort() const { return ports->game.local_endpoint().port(); }

int Transport::HttpPort() const { return ports->web.local_endpoint().port(); }

void Transport::Poll(std::chrono::milliseconds patience) {
  if (patience.count() > 0) ports->context.run_one_for(patience);
  // Who never stops sending must not keep the caller from its other work.
  for (int done = 0; done < 1000 && ports->context.poll_one() > 0; ++done) continue;
}

}  // namespace Pelzo::Sandbox
