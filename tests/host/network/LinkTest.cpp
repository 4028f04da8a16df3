#include <dlfcn.h>
#include <netdb.h>

#include <boost/asio/ip/tcp.hpp>
#include <thread>

#include "host/network/link/ReconnectPacing.h"
#include "host/settings/AppSettings.h"
#include "runtime/base/Text.h"
#include "runtime/net/HttpClient.h"
#include "runtime/net/WebSocket.h"
#include "tests/host/network/LinkStage.h"
#include "tests/support/CannedHttpServer.h"

/// These names have another address here, before that of the server. Downloads know the first without asking.
extern "C" int getaddrinfo(const char* host, const char* service, const addrinfo* hints, addrinfo** found) {
  static const auto original = reinterpret_cast<decltype(&getaddrinfo)>(dlsym(RTLD_NEXT, "getaddrinfo"));
  const std::string_view name = host ? host : "";
  if (name != "localhost" && name != "twofold.test") return original(host, service, hints, found);
  const int failed = original("127.0.0.2", service, hints, found);
  return failed ? failed : original("127.0.0.1", service, hints, &(*found)->ai_next);
}

namespace Pelzo {
namespace {

using boost::asio::ip::tcp;
using testing::AllOf;
using testing::AnyOf;
using testing::ElementsAre;
using testing::Ge;
using testing::IsEmpty;
using testing::Le;
using enum ServerProxyState;
using LinkTest = LinkStage;

constexpr auto Ping = "application/ping";

/// Nobody is taken from its queue, which has one place.
struct SilentAddress {
  explicit SilentAddress(const std::string& port)
      : listener(context, tcp::endpoint(boost::asio::ip::make_address("127.0.0.2"), std::stoi(port))) {
    listener.listen(0);
    first.connect(listener.local_endpoint());
  }

  boost::asio::io_context context;
  tcp::acceptor listener;
  tcp::socket first{context};
};

TEST_F(LinkTest, OpensOneSocketAndKeepsItAliveWithOnePing) {
  link.CallServer(ServerRequest("machine/exit"));
  link.Connect();
  link.Connect();
  EXPECT_EQ(link.State(), Disconnected | Connecting);
  Advance(32);

  EXPECT_EQ(link.State(), Connected | Ready);
  EXPECT_THAT(heard, ElementsAre("connected", "ready"));
  EXPECT_EQ(server.received.connections, 1);
  ASSERT_EQ(server.received.requests.size(), 7u);
  EXPECT_EQ(server.received.requests.front().text, server.received.Last(Ping).text);
}

TEST_F(LinkTest, ALostLinkIsTriedAgainThreeFramesLater) {
  Open();
  server.DropLinks();
  ASSERT_TRUE(AdvanceUntilLost());
  Step(2);
  EXPECT_EQ(link.State(), Disconnected);
  Step();
  EXPECT_EQ(link.State(), Disconnected | Connecting);

  EXPECT_THAT(Settle(), ElementsAre("disconnected", "connected", "ready"));
  EXPECT_EQ(server.received.connections, 1);
  EXPECT_THAT(server.received.Commands(), IsEmpty());
}

TEST_F(LinkTest, FailedAttemptsDoubleThePauseUpToFiveSeconds) {
  server.script.admission = Sandbox::Admission::Refuse;
  link.Connect();
  ASSERT_TRUE(AdvanceUntil([&] { return server.received.connections == 1; }));
  for (const double pause : {0.1, 0.2, 0.4, 0.8, 1.6, 3.2, 5.0, 5.0}) {
    const double start = Time().Real();
    server.received.Clear();
    ASSERT_TRUE(AdvanceUntil([&] { return server.received.connections > 0; }));
    EXPECT_THAT(Time().Real() - start, AllOf(Ge(0.75 * pause), Le(1.25 * pause + 0.2)));
  }
  EXPECT_THAT(Settle(), IsEmpty());

  // The player's own wish does not wait, and takes the place of the attempt that was due.
  server.script.admission = Sandbox::Admission::Accept;
  link.Connect();
  EXPECT_TRUE(AdvanceUntilReady(1));
  Advance(10);
  EXPECT_EQ(server.received.connections, 2);
}

TEST_F(LinkTest, PlayersWhoAreCutOffInOneMomentDoNotComeBackInOne) {
  constexpr int Many = 1000;
  std::vector<std::unique_ptr<ReconnectPacing>> players;
  int comeBack = 0;
  for (int i = 0; i < Many; ++i) {
    ReconnectPacing& player = *players.emplace_back(std::make_unique<ReconnectPacing>(NetworkManager::Instance()));
    player.ReconnectDueEvent += [&] {
      ++comeBack;
      player.NoteAttempt();
      player.NoteLoss();
    };
    player.NoteLoss();
  }
  Advance(3);
  for (int frame = 0; frame < 1200; ++frame) {
    comeBack = 0;
    Step();
    EXPECT_LE(comeBack, Many / 10);
  }
}

TEST_F(LinkTest, AServerThatCutsEverySocketAtOnceIsNotHammered) {
  server.script.DropLinkOn(Ping, Sandbox::Script::Always);
  link.Connect();
  Advance(10);
  EXPECT_THAT(server.received.connections, AnyOf(7, 8));
}

TEST_F(LinkTest, AnAttemptThatHangsIsGivenUpAfterFifteenSeconds) {
  server.script.admission = Sandbox::Admission::Hang;
  link.Connect();
  Advance(1);
  server.script.admission = Sandbox::Admission::Accept;

  EXPECT_FALSE(AdvanceUntilReady(13.9));
  EXPECT_TRUE(AdvanceUntilReady(1));
  EXPECT_EQ(server.received.connections, 2);
}

// Many networks know an IPv6 address of the server, but no way there.
TEST_F(LinkTest, ASilentAddressHoldsUpNoOtherAndIsWaitedForWhereThereIsNone) {
  const std::string port = Split(server.GameAddress(), ':').at(1);
  const SilentAddress silent(port);
  AppSettings::Instance().ServerHost = "localhost:" + port;
  link.Connect();
  // A name is looked up in real time.
  EXPECT_TRUE(AdvanceUntilReady(1e4));

  // Where there is no other, it may only be slow.
  WebSocket alone({.url = "wss://127.0.0.2:" + port});
  std::string outcome = "waits";
  alone.ClosedEvent += [&](const std::string& reason) { outcome = reason; };
  Advance(10);
  EXPECT_EQ(outcome, "waits");
}

TEST_F(LinkTest, ASilentAddressHoldsUpNoDownloadEither) {
  CannedHttpServer web;
  const std::string portAndPath = Split(web.Serve("/a", web.Response("there")), ':').at(2);
  const SilentAddress silent(portAndPath);
  setenv("no_proxy", "twofold.test", 1);
  const auto transfer = HttpClient::Instance().Start({.url = "http://twofold.test:" + portAndPath, .stallLimit = 4});
  // Its connections are made in real time.
  for (; !transfer->IsDone(); App().RunFrame(0.001)) std::this_thread::sleep_for(std::chrono::milliseconds(1));
  EXPECT_EQ(transfer->Body(), "there");
}

TEST_F(LinkTest, AServerThatOnlyRefusesIsDeadAtTheFourthTick) {
  server.script.Ignore(Ping);
  server.script.Refuse(Ping, 2);
  link.Connect();
  ASSERT_TRUE(AdvanceUntilReady());

  EXPECT_FALSE(AdvanceUntilLost(14.9));
  EXPECT_TRUE(AdvanceUntilLost(0.2));
  EXPECT_EQ(server.received.Count(Ping), 3);
  Advance(20);
  EXPECT_EQ(server.received.connections, 2);
  EXPECT_EQ(server.OpenLinkCount(), 1);
}

TEST_F(LinkTest, PingsRestWithoutFocusAndHurryUntilOneIsAnswered) {
  Open();
  App().FocusChangedEvent(false);
  Advance(30);
  EXPECT_EQ(server.received.Count(Ping), 0);

  App().FocusChangedEvent(true);
  Advance(5.5);
  EXPECT_EQ(server.received.Count(Ping), 2);

  server.script.Ignore(Ping, 3);
  App().FocusChangedEvent(true);
  EXPECT_FALSE(AdvanceUntilLost(2.9));
  EXPECT_TRUE(AdvanceUntilLost(0.2));
}

TEST_F(LinkTest, WhoComesBackToASlowServerLosesOneSocketAtMost) {
  Open();
  server.script.Delay(Ping, 4, Sandbox::Script::Always);
  App().FocusChangedEvent(false);
  App().FocusChangedEvent(true);
  Advance(60);
  EXPECT_THAT(Settle(), ElementsAre("disconnected", "connected", "ready"));
}

TEST_F(LinkTest, ADismissedClientStaysAwayUntilItIsToldToConnect) {
  for (const std::string command : {"IdleError", "ConcurrencyError", "NewClientVersionRequired"}) {
    Open();
    server.Push(fmt::format(R"({{"command": "{}"}})", command));
    server.CloseLinks();
    Advance(20);
    EXPECT_THAT(Settle(), ElementsAre(command, "disconnected"));
    EXPECT_EQ(server.received.connections, 0);
  }

  Open();
  server.CloseLinks();
  EXPECT_THAT(Settle(), ElementsAre("disconnected", "connected", "ready"));
}

TEST_F(LinkTest, APlayerWhoComesBackGetsANewSocketThoughTheServerKeepsTheOldOne) {
  Open();
  server.Push(R"({"command": "ConcurrencyError"})");
  link.Connect();
  EXPECT_THAT(Settle(), ElementsAre("ConcurrencyError"));
  link.Reconnect();
  EXPECT_THAT(Settle(), ElementsAre("disconnected", "connected", "ready"));
  EXPECT_EQ(server.OpenLinkCount(), 1);

  server.CloseLinks();
  EXPECT_THAT(Settle(), ElementsAre("disconnected", "connected", "ready"));
}

TEST_F(LinkTest, AListenerMayConnectAgainAsTheLinkIsLost) {
  Open();
  link.ServerDisconnectedEvent += {this, [this] { link.Connect(); }};
  server.DropLinks();
  EXPECT_THAT(Settle(), ElementsAre("disconnected", "connected", "ready"));
  EXPECT_EQ(server.received.connections, 1);
}

TEST_F(LinkTest, ABadFrameCostsOnlyItselfAndIsNotQuoted) {
  const std::pair<std::string, const char*> cases[] = {
      {R"({"appToken": secret)", "no well-formed JSON"},
      {R"(["secret"])", "no JSON object"},
      {"", "no well-formed JSON"},
      {R"({"secret":)" + std::string(100'000, '[') + std::string(100'000, ']') + "}", "nests deeper"},
      {R"({"secret": ")" + std::string(50'000'000, 'x') + "\"}", "was skipped"},
  };
  Open();
  // The stepped clock outruns the socket, and the pings would take the long frame for a dead link.
  Time().SetScale(0);
  for (const auto& [frame, complaint] : cases) {
    server.Push(frame);
    server.Push(R"({"command": "Next"})");
    ASSERT_TRUE(AdvanceUntil([&] { return !heard.empty(); }, 1e5));
    EXPECT_THAT(Settle(), ElementsAre("Next"));
    EXPECT_FALSE(TookError("secret"));
    EXPECT_TRUE(TookError(complaint));
  }
}

TEST_F(LinkTest, AServerIsTrustedOnlyForACertificateThatIsKnownAndNamesIt) {
  AppSettings& settings = AppSettings::Instance();
  const std::string port = Split(server.GameAddress(), ':').at(1);
  const auto stranger = Sandbox::Certificate::In(scratch);
  const std::tuple<std::string, std::filesystem::path, const char*> cases[] = {
      {"127.0.0.1", stranger.file, "self-signed certificate"},
      {"127.0.0.1", "", "self-signed certificate"},
      {"127.0.0.1", scratch / "absent.pem", "No certificates could be read"},
      // This address reaches the same server, but its certificate does not name it.
      {"0.0.0.0", server.CertificateFile(), "IP address mismatch"},
      {"localhost", server.CertificateFile(), "opened"},
  };
  for (const auto& [host, caFile, expected] : cases) {
    settings.ServerHost = host + ":" + port;
    WebSocket socket({.url = settings.ServerUrl(), .caFile = caFile});
    std::string outcome;
    socket.OpenEvent += [&] { outcome = "opened"; };
    socket.ClosedEvent += [&](const std::string& reason) { outcome = reason; };
    // A name is looked up in real time.
    ASSERT_TRUE(AdvanceUntil([&] { return !outcome.empty(); }, 1e5));
    EXPECT_THAT(outcome, testing::HasSubstr(expected)) << host << " " << caFile;
  }
}

TEST_F(LinkTest, TellsInPlainWordsWhyAHostIsOutOfReach) {
  const std::pair<std::string, std::string> cases[] = {
      {"no host", "Host not found (authoritative)"},
      {"127.0.0.1:1", "Connection refused"},
  };
  for (const auto& [host, expected] : cases) {
    WebSocket socket({.url = "wss://" + host});
    std::string outcome;
    socket.ClosedEvent += [&](const std::string& reason) { outcome = reason; };
    // A name is looked up in real time.
    ASSERT_TRUE(AdvanceUntil([&] { return !outcome.empty(); }, 1e5));
    EXPECT_EQ(outcome, expected);
  }
}

TEST_F(LinkTest, OnlyACertificateThatIsRefusedIsReportedAndThatOnce) {
  Open();
  server.DropLinks();
  ASSERT_TRUE(AdvanceUntilLost());
  AppSettings::Instance().ServerHost = "0.0.0.0:" + Split(server.GameAddress(), ':').at(1);
  Advance(10);
  ASSERT_EQ(server.received.notices.size(), 1u);
  EXPECT_THAT(server.received.notices[0].body, testing::HasSubstr("IP address mismatch"));
}

TEST_F(LinkTest, ContentMayComeFromTheSameAuthorityAsTheServer) {
  AssetBundleServerProxy& content = NetworkManager::SelectProxy(ServerProxy::AssetBundleCDN);
  std::string reason;
  content.ServerErrorEvent += [&](const FileDownload& download) { reason = download.Error(); };
  const auto fetch = [&](const std::filesystem::path& caFile) {
    reason.clear();
    AppSettings::Instance().CaFile = caFile;
    content.CallServer({.url = "https://" + server.GameAddress() + "/application/connect"});
    EXPECT_TRUE(AdvanceUntil([&] { return !reason.empty(); }, 1e5));
    return reason;
  };
  EXPECT_THAT(fetch(""), testing::HasSubstr("certificate"));
  // This server is trusted, and answers that it takes only sockets there.
  EXPECT_THAT(fetch(server.CertificateFile()), testing::HasSubstr("status 400"));
}

}  // namespace
}  // namespace Pelzo
