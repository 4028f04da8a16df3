#include <boost/asio.hpp>
#include <boost/asio/ssl.hpp>
#include <thread>

#include "runtime/net/HttpClient.h"
#include "sandbox/Crypto.h"
#include "tests/support/Stage.h"

namespace Pelzo {
namespace {

namespace asio = boost::asio;

/// Answers one request on each connection, and closes them all together once there are so many, as a host does with
/// idle ones. Then it goes on.
class TidyHost {
 public:
  TidyHost(const Sandbox::Certificate& certificate, std::size_t many) {
    tls.use_certificate_chain_file(certificate.file.string());
    tls.use_private_key_file(certificate.keyFile.string(), asio::ssl::context::pem);
    thread = std::thread([this, many] { Serve(many); });
  }
  ~TidyHost() {
    shutdown(acceptor.native_handle(), SHUT_RDWR);
    thread.join();
  }

  std::string Url() const { return fmt::format("https://127.0.0.1:{}/", acceptor.local_endpoint().port()); }
  std::atomic<bool> hasTidied = false;

 private:
  void Serve(std::size_t many) try {
    std::vector<std::unique_ptr<asio::ssl::stream<asio::ip::tcp::socket>>> clients;
    while (true) {
      auto& client = *clients.emplace_back(std::make_unique<asio::ssl::stream<asio::ip::tcp::socket>>(context, tls));
      acceptor.accept(client.next_layer());
      client.handshake(asio::ssl::stream_base::server);
      std::string request;
      asio::read_until(client, asio::dynamic_buffer(request), "\r\n\r\n");
      asio::write(client, asio::buffer(std::string_view("HTTP/1.1 200 OK\r\nContent-Length: 2\r\n\r\nok")));
      if (clients.size() < many || hasTidied) continue;
      for (const auto& idle : clients) idle->async_shutdown([](auto) {});
      context.poll();
      clients.clear();
      hasTidied = true;
    }
  } catch (const std::exception&) {
    // The test has ended.
  }

  asio::io_context context;
  asio::ssl::context tls{asio::ssl::context::tls_server};
  asio::ip::tcp::acceptor acceptor{context, {asio::ip::address_v4::loopback(), 0}};
  std::thread thread;
};

using IdleConnectionsTest = Stage;

TEST_F(IdleConnectionsTest, AHostMayCloseThemAndIsStillAsked) {
  constexpr int Many = 12;
  const auto certificate = Sandbox::Certificate::In(scratch);
  TidyHost host(certificate, Many);
  const auto fetch = [&](int count) {
    std::vector<std::shared_ptr<HttpTransfer>> transfers;
    for (int i = 0; i < count; ++i) {
      transfers.push_back(
          HttpClient::Instance().Start({.url = host.Url(), .caFile = certificate.file, .stallLimit = 1e5}));
    }
    for (const auto& transfer : transfers) {
      ASSERT_TRUE(AdvanceUntil([&] { return transfer->IsDone(); }, 1e5));
      EXPECT_EQ(transfer->Error(), "");
    }
  };
  fetch(Many);
  ASSERT_TRUE(AdvanceUntil([&] { return host.hasTidied.load(); }, 1e5));
  fetch(1);
}

}  // namespace
}  // namespace Pelzo
