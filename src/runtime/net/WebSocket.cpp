#include "runtime/net/WebSocket.h"

#include <fmt/format.h>

#include <boost/asio/ip/tcp.hpp>
#include <boost/asio/ssl.hpp>
#include <boost/beast/websocket/ssl.hpp>
#include <boost/beast/websocket/stream.hpp>
#include <deque>
#include <future>
#include <regex>
#include <thread>

#include "runtime/base/Ref.h"
#include "runtime/core/Application.h"
#include "runtime/core/Clock.h"

namespace Pelzo {
namespace {

namespace asio = boost::asio;
namespace websocket = boost::beast::websocket;
using asio::ip::tcp;
using boost::system::error_code;
using Endpoints = std::vector<tcp::endpoint>;

struct Address {
  std::string authority, host, port, path;
};

Address ParseAddress(const std::string& url) {
  static const std::regex form(R"(wss://((?:\[([^\]]+)\]|([^/:]+))(?::(\d{1,5}))?)(/.*)?)");
  std::smatch parts;
  if (!std::regex_match(url, parts, form)) throw std::invalid_argument("Expected \"wss://host[:port]/path\".");
  const auto part = [&](int index, const std::string& absent) { return parts[index].matched ? parts[index] : absent; };
  return {parts[1], part(2, parts[3]), part(4, "443"), part(5, "/")};
}

bool IsIpLiteral(const std::string& host) {
  error_code error;
  asio::ip::make_address(host, error);
  return !error;
}

/// The system's look-up of a name blocks and cannot be cancelled, so it gets a thread that nobody waits for.
std::future<Endpoints> Resolve(const Address& address) {
  std::packaged_task<Endpoints()> lookUp([address] {
    asio::io_context context;
    const auto found = tcp::resolver(context).resolve(address.host, address.port, tcp::resolver::numeric_service);
    return Endpoints(found.begin(), found.end());
  });
  auto endpoints = lookUp.get_future();
  if (IsIpLiteral(address.host)) {
    lookUp();
  } else {
    std::thread(std::move(lookUp)).detach();
  }
  return endpoints;
}

}  // namespace

/// The library's side. Its handlers only take notes, so that nothing of the application runs inside the library.
class WebSocket::Connection {
 public:
  struct Note {
    enum Kind { Opened, Message, Error, Closed } kind;
    std::string text;
  };

  explicit Connection(Options options) : options(std::move(options)) {
    Try([this] {
      address = ParseAddress(this->options.url);
      DemandTrust();
      endpoints = Resolve(address);
    });
  }

  /// Does the work that is ready, but no more than fits in a frame.
  void Poll() {
    constexpr int StepsPerPoll = 256;
    if (endpoints.valid() && endpoints.wait_for(std::chrono::seconds(0)) == std::future_status::ready) {
      Try([this] {
        addresses = endpoints.get();
        CallNextAddress();
      });
    }
    if (!calls.empty() && Time().Real() - calledAt >= PatienceWithAddress) CallNextAddress();
    context.restart();
    for (int i = 0; i < StepsPerPoll && context.poll_one(); ++i) continue;
  }

  void Send(std::string text) {
    outboxBytes += text.size();
    if (outboxBytes > options.fullestOutbox) return notes.push_back({Note::Closed, "The server does not read."});
    outbox.push_back(std::move(text));
    if (outbox.size() == 1) Write();
    Poll();
  }

  void SayGoodbye() {
    stream.async_close(websocket::close_code::normal, [](error_code) {});
    Poll();
  }

  std::deque<Note> notes;

 private:
  /// Seconds.
  static constexpr double PatienceWithAddress = 0.25;

  /// A completion handler that goes on with `step`, or ends the connection on an error.
  struct Continuation {
    void operator()(error_code error, auto&&...) const {
      if (error) {
        self->Fail(error);
      } else {
        (self->*step)();
      }
    }

    Connection* self;
    void (Connection::*step)();
  };

  Continuation Then(void (Connection::*step)()) { return {this, step}; }
  tcp::socket& Socket() { return stream.next_layer().next_layer(); }

  void Try(const std::function<void()>& work) {
    try {
      work();
    } catch (const boost::system::system_error& failure) {
      // Its own text buries the reason under the place in the library's code.
      Fail(failure.code());
    } catch (const std::exception& failure) {
      notes.push_back({Note::Closed, failure.what()});
    }
  }

  void Fail(error_code error) {
    const long verdict = SSL_get_verify_result(stream.next_layer().native_handle());
    const std::string why = verdict == X509_V_OK ? "" : fmt::format(": {}", X509_verify_cert_error_string(verdict));
    notes.push_back({Note::Closed, error.message() + why});
  }

  void DemandTrust() {
    // The system's folder is read on demand, while its one large file would cost several frames.
    tls.add_verify_path(X509_get_default_cert_dir());
    error_code error;
    if (!options.caFile.empty()) tls.load_verify_file(options.caFile.string(), error);
    if (error) throw std::runtime_error(fmt::format("No certificates could be read from {}.", options.caFile.string()));
    auto& secure = stream.next_layer();
    secure.set_verify_mode(asio::ssl::verify_peer);
    if (!SSL_set1_host(secure.native_handle(), address.host.c_str())) throw std::bad_alloc();
    SSL_set_min_proto_version(secure.native_handle(), TLS1_2_VERSION);
    if (!IsIpLiteral(address.host)) SSL_set_tlsext_host_name(secure.native_handle(), address.host.c_str());
  }

  /// The first address to answer is taken. A silent one holds up no other, as on many networks IPv6 leads nowhere, and
  /// is not given up, as it may only be slow.
  void CallNextAddress() {
    if (calls.size() == addresses.size()) return;
    calledAt = Time().Real();
    tcp::socket& call = calls.emplace_back(context);
    call.async_connect(addresses[calls.size() - 1], [this, &call](error_code error) {
      // Another has answered, and the call is gone.
      if (calls.empty()) return;
      if (error) return ++failedCalls < addresses.size() ? CallNextAddress() : Fail(error);
      Socket() = std::move(call);
      calls.clear();
      ShakeHandsForTls();
    });
  }

  void ShakeHandsForTls() {
    error_code ignored;
    Socket().set_option(tcp::no_delay(true), ignored);
    stream.next_layer().async_handshake(asio::ssl::stream_base::client, Then(&Connection::Upgrade));
  }

  void Upgrade() {
    // The library's own bound would end the connection, and the server would send the same message on the next.
    stream.read_message_max(0);
    stream.auto_fragment(false);
    stream.async_handshake(address.authority, address.path, Then(&Connection::Open));
  }

  void Open() {
    notes.push_back({Note::Opened});
    Read();
  }

  void Read() {
    stream.async_read_some(asio::buffer(piece), [this](error_code error, std::size_t count) {
      if (error) return Fail(error);
      messageLength += count;
      if (messageLength <= options.longestMessage) message.append(piece.data(), count);
      if (stream.is_message_done()) EndMessage();
      Read();
    });
  }

  void EndMessage() {
    if (messageLength > options.longestMessage) {
      notes.push_back({Note::Error, fmt::format("A message of {} bytes was skipped, as only {} are allowed.",
                                                messageLength, options.longestMessage)});
    } else if (stream.got_text()) {
      notes.push_back({Note::Message, std::move(message)});
    }
    message = {};
    messageLength = 0;
  }

  // A failed write is left for the read to report, which first delivers what the server said before it went.
  void Write() {
    stream.async_write(asio::buffer(outbox.front()), [this](error_code error, std::size_t) {
      if (error) return;
      outboxBytes -= outbox.front().size();
      outbox.pop_front();
      if (!outbox.empty()) Write();
    });
  }

  Options options;
  Address address;
  std::future<Endpoints> endpoints;
  Endpoints addresses;
  std::deque<std::string> outbox;
  std::size_t outboxBytes = 0;
  std::array<char, 16 << 10> piece;
  std::string message;
  std::size_t messageLength = 0;

  asio::io_context context{1};
  /// One to each address so far, until one is answered.
  std::deque<tcp::socket> calls;
  std::size_t failedCalls = 0;
  double calledAt = 0;
  asio::ssl::context tls{asio::ssl::context::tls_client};
  websocket::stream<asio::ssl::stream<tcp::socket>, false> stream{context, tls};
};

WebSocket::WebSocket(Options options) : connection(std::make_unique<Connection>(std::move(options))) {
  App().PhaseEvent(Phase::Arrivals) += {this, &WebSocket::ArrivalsHandler};
}

WebSocket::~WebSocket() = default;

void WebSocket::Send(std::string text) {
  if (open) connection->Send(std::move(text));
}

void WebSocket::Close() {
  if (std::exchange(open, false)) connection->SayGoodbye();
  connection.reset();
}

void WebSocket::ArrivalsHandler() {
  if (!connection) return;
  connection->Poll();
  // Sending polls as well. What that brings waits for the next frame, so an eager server cannot hold this one.
  const auto notes = std::exchange(connection->notes, {});
  const Ref<WebSocket> self = this;
  for (const auto& [kind, text] : notes) {
    if (!self || !connection) return;
    switch (kind) {
      case Connection::Note::Opened:
        open = true;
        OpenEvent();
        break;
      case Connection::Note::Message:
        MessageEvent(text);
        break;
      case Connection::Note::Error:
        ErrorEvent(text);
        break;
      case Connection::Note::Closed:
        open = false;
        connection.reset();
        ClosedEvent(text);
    }
  }
}

}  // namespace Pelzo
