/*
 * Runs the sandbox server and its clients in one process and checks that it survives bad input,
 * lack of handles or disk space, a locked database and a changed clock. The tests step the time
 * themselves: Connect, Ask, LogIn and Get each send something and then advance far enough for an
 * answer. What arrives is kept in order by its command, so that a test can compare the whole
 * conversation. Other tests call the web host, the certificate or the JSON reader directly,
 * without a link.
 */
#include <openssl/pem.h>
#include <sys/resource.h>

#include <boost/asio/ip/tcp.hpp>
#include <fstream>
#include <future>
#include <nlohmann/json.hpp>

#include "host/settings/AppSettings.h"
#include "runtime/base/Owned.h"
#include "runtime/net/HttpClient.h"
#include "runtime/net/WebSocket.h"
#include "sandbox/Whereabouts.h"
#include "sandbox/house/Database.h"
#include "tests/support/FullDisk.h"
#include "tests/support/Messages.h"
#include "tests/support/sandbox/SandboxStage.h"

namespace Pelzo {
namespace {

using testing::ElementsAre;

class SandboxServer : public SandboxStage {
 protected:
  SandboxServer() {
    // The folder must exist with its file before the server is told of it. Tests compare downloads
    // with these three bytes.
    create_directories(scratch / "content");
    std::ofstream(scratch / "content/manifest") << "abc";
    server.SetContentFolder(scratch / "content");
  }

  void Connect() {
    heard.clear();
    // The component owns the socket, and the fixture keeps only a pointer to the newest one. Ask
    // and LogIn need a Connect before them, as the pointer starts out null.
    socket = &Spawn<Client>().socket.emplace(
        WebSocket::Options{.url = AppSettings::Instance().ServerUrl(), .caFile = server.CertificateFile()});
    socket->MessageEvent += [this](const std::string& text) {
      last = Received(text);
      // A message without "success" counts as a success. Refusals lose their command here, so
      // tests can tell how many there were, but not of what.
      heard.push_back(last.Bool("success", true) ? last.Command() : "refused");
    };
    socket->ClosedEvent += [this] { heard.push_back("closed"); };
    Advance(0.2);
  }

  void Ask(std::string_view command) {
    socket->Send(fmt::format(R"({{"command": "{}", "requestId": "1"}})", command));
    Advance(0.2);
  }

  void LogIn() {
    socket->Send(R"({"command": "account/login/guest", "params": {"uniqueDeviceId": "phone"}})");
    Advance(0.2);
    EXPECT_THAT(heard, testing::Contains("account/login/guest"));
  }

  std::shared_ptr<HttpTransfer> Get(const std::string& path) {
    const auto transfer = HttpClient::Instance().Start({.url = server.HttpUrl() + path});
    Advance(0.2);
    return transfer;
  }

  /// Lets a socket end with the application.
  struct Client : Component {
    std::optional<WebSocket> socket;
  };

  WebSocket* socket = nullptr;
  std::vector<std::string> heard;
  INetworkData last;
};

TEST_F(SandboxServer, GreetsOnlyAClientThatHasNotLoggedIn) {
  Connect();
  Ask("application/assetMap");
  EXPECT_THAT(heard, ElementsAre("GameLoading", "PreloadAssets", "SplashScreenEvent", "application/assetMap"));
  EXPECT_EQ(last.At("data.map")[0].Text("hash"), "ba7816bf8f01cfea414140de5dae2223");
  EXPECT_EQ(last.At("data.map")[0].Text("location"), server.HttpUrl() + "/content/");

  Connect();
  // This request belongs to a client that has logged in before. It is refused without a login, and
  // no greeting comes before or after it.
  Ask("account/authenticate");
  Ask("application/ping");
  EXPECT_THAT(heard, ElementsAre("refused", "application/ping"));
}

TEST_F(SandboxServer, ASocketGivesUpOnAServerThatDoesNotRead) {
  Connect();
  // The server reads only while the clock is stepped.
  for (int i = 0; i < 64; ++i) socket->Send(std::string(1 << 20, ' '));
  std::string reason;
  // Added only after the sends, the handler still hears the reason, because the socket reports its
  // end during the step.
  socket->ClosedEvent += [&](const std::string& why) { reason = why; };
  Step();
  EXPECT_EQ(reason, "The server does not read.");
}

TEST_F(SandboxServer, FollowsItsScriptForAsManyRequestsAsItSays) {
  const std::string ping = "application/ping";
  // Without the greeting, only answers to the test's own requests are heard.
  server.script.greets = false;
  server.script.Ignore(ping, 2);
  server.script.Refuse(Sandbox::Script::Any);
  server.script.Delay(ping, 1);
  Connect();
  // Two pings are ignored, the third is refused and the fourth is held for a second, so a single
  // refusal has arrived by then.
  for (int i = 0; i < 4; ++i) Ask(ping);
  EXPECT_THAT(heard, ElementsAre("refused"));

  server.script.AnswerTwice(ping);
  server.script.Replace(ping, R"({"command": "other"})");
  server.script.DropLinkInsteadOf(ping);
  // The delayed answer arrives during this second.
  Advance(1);
  Ask(ping);
  // The last message is the replacement, which has no data.
  EXPECT_FALSE(last["data"]);
  Ask(ping);
  EXPECT_THAT(heard, ElementsAre("refused", ping, ping, "other", "closed"));
  // Four pings and two more: the ignored ones and the one that ended the link are counted too.
  EXPECT_EQ(server.received.Count(ping), 6);
}

TEST_F(SandboxServer, OutlivesFramesThatAreNoRequests) {
  server.script.greets = false;
  Connect();
  // A reader that calls itself for each bracket would go 100'000 calls deep here and could run out
  // of stack.
  const std::string deep = R"({"a":)" + std::string(100'000, '[') + std::string(100'000, ']') + "}";
  for (const std::string& frame : std::vector<std::string>{"no JSON", "[1]", R"({"command": 5})", deep})
    socket->Send(frame);
  Ask("application/ping");
  EXPECT_THAT(heard, ElementsAre("refused", "refused", "refused", "refused", "application/ping"));
}

TEST_F(SandboxServer, ReadsALongTextInATimeThatGrowsWithItsLength) {
  // Looking through all the others for each one, it would take many minutes.
  std::string objects = R"({"command": "found", "x": [{})", names = R"({"command": "found")";
  for (int i = 0; i < 400'000; ++i) {
    objects += ",{}";
    names += fmt::format(R"(,"{}":1)", i);
  }
  EXPECT_EQ(Sandbox::TextAt(Sandbox::ParseObject(objects + "]}"), "command"), "found");
  // An object with so many names is turned down as a whole: the result is empty although the text
  // has a command.
  EXPECT_TRUE(Sandbox::ParseObject(names + "}").empty());
}

TEST_F(SandboxServer, PlaysOnWhenMoreSocketsComeThanItCanHold) {
  using boost::asio::ip::tcp;
  rlimit usual{};
  getrlimit(RLIMIT_NOFILE, &usual);
  // The limit holds for the whole process, in which both ends of each connection live. A hundred
  // idle links want 200 handles, more than are left.
  const rlimit few{200, usual.rlim_max};
  setrlimit(RLIMIT_NOFILE, &few);
  Connect();
  {
    boost::asio::io_context context;
    const int port = std::stoi(server.GameAddress().substr(server.GameAddress().find(':') + 1));
    std::vector<tcp::socket> idle;
    for (int i = 0; i < 100; ++i) {
      idle.emplace_back(context).connect({boost::asio::ip::address_v4::loopback(), static_cast<std::uint16_t>(port)});
    }
    // The server needs handles for its files too.
    LogIn();
  }
  // The idle sockets were closed with their block, so the server has handles again and must accept
  // newcomers.
  Connect();
  Ask("application/ping");
  EXPECT_EQ(last.Command(), "application/ping");
  // Later tests in this process would otherwise run under the small limit.
  setrlimit(RLIMIT_NOFILE, &usual);
}

TEST_F(SandboxServer, PlaysOnAfterAnotherProgramHasHeldOrSpoiltThePlayersFile) {
  Connect();
  LogIn();
  Sandbox::Database other(scratch / "sandbox/players.db");
  other.Run("BEGIN EXCLUSIVE");
  // The future needs a name: as a temporary it would be destroyed at once, and its destructor
  // would wait for the COMMIT, so the server would not meet the lock.
  const auto copying = std::async(std::launch::async, [&] {
    std::this_thread::sleep_for(std::chrono::milliseconds(200));
    other.Run("COMMIT");
  });
  Advance(1);
  Ask("application/ping");
  EXPECT_EQ(heard.back(), "application/ping");

  // While the table has another name, the server's statements on it fail. It must carry on once
  // the name is back.
  other.Run("ALTER TABLE memory RENAME TO away");
  Advance(2);
  other.Run("ALTER TABLE away RENAME TO memory");
  Ask("application/ping");
  EXPECT_EQ(heard.back(), "application/ping");
}

TEST_F(SandboxServer, TicksOnWhenTheClockIsSetBack) {
  server.SetScenario("windfall");
  Connect();
  LogIn();
  Advance(1);
  // A server that waited for its old time to come round again would stay silent for an hour, far
  // longer than the 20 seconds given here.
  serverSeconds -= 3600;
  Advance(20);
  EXPECT_THAT(heard, testing::Contains("PromoLinkClaimed"));
}

TEST_F(SandboxServer, ASecondOneLeavesThePlayersToTheFirst) {
  const auto startAnother = [this] {
    // Port 0 lets the system choose free ports, so only the shared folder can stand in the way of
    // the second server.
    Sandbox::Server({.stateFolder = scratch / "sandbox", .gamePort = 0, .httpPort = 0});
  };
  EXPECT_THAT(startAnother, testing::ThrowsMessage<std::runtime_error>(testing::AllOf(
                                testing::HasSubstr("already running"), testing::HasSubstr("./run --scenario new"))));
  // The failed start must not have overwritten the address by which clients find the first server.
  EXPECT_EQ(Sandbox::Whereabouts::ReadFrom(scratch / "sandbox").gameAddress, server.GameAddress());
}

TEST_F(SandboxServer, ServesOnlyPlainNamesOfItsFolders) {
  EXPECT_EQ(Get("/content/manifest?x=1")->Body(), "abc");
  EXPECT_THAT(Get("/pictures/profile1.png")->Body(), testing::StartsWith("\x89PNG"));

  // The client's HTTP library would tidy these paths, so they go to the host directly.
  Sandbox::WebHost web(server.script, server.received, 1, {});
  web.contentFolder = scratch / "content";
  // These climb out of the folder, name the folder itself, or name no file in it. The fourth holds
  // an absolute path, which would replace the folder if std::filesystem joined the two.
  for (const std::string& target :
       std::vector<std::string>{"/content/../sandbox/key.pem", "/content/..", "/content/",
                                "/content/" + (scratch / "sandbox/key.pem").string(), "/manifest", "*"}) {
    // Starting at 0 makes the test fail as well when no response is given.
    int status = 0;
    web.Handle({.method = "GET", .target = target}, [&](Sandbox::HttpResponse response) { status = response.status; });
    EXPECT_EQ(status, 404) << target;
  }
}

TEST_F(SandboxServer, SpoilsAFileAsScriptedAndThenServesItWhole) {
  server.script.Miss("manifest");
  server.script.CutShort("manifest");
  server.script.Corrupt("manifest");
  server.script.Hold("manifest");
  // Each scripted fault is used up by one request, so the same file fails in a different way each
  // time.
  EXPECT_EQ(Get("/content/manifest")->Status(), 404);
  EXPECT_TRUE(Get("/content/manifest")->Failed());
  // The length is right and only the content differs, so neither status nor size gives the fault
  // away.
  EXPECT_EQ(Get("/content/manifest")->Body(), "a7c");

  const auto held = Get("/content/manifest");
  EXPECT_FALSE(held->IsDone());
  server.ReleaseHeldFiles();
  ASSERT_TRUE(AdvanceUntil([&] { return held->IsDone(); }));
  EXPECT_EQ(held->Body(), "abc");
}

TEST_F(SandboxServer, KeepsItsCertificateAndTheKeyToItself) {
  const auto before = last_write_time(server.CertificateFile());
  const auto kept = Sandbox::Certificate::In(scratch / "sandbox");
  // Asking again for the folder's certificate must reuse the file. A new one would not be the one
  // that clients were given.
  EXPECT_EQ(last_write_time(kept.file), before);
  EXPECT_EQ(status(kept.keyFile).permissions(), std::filesystem::perms(0600));
}

TEST_F(SandboxServer, IsTrustedWhateverYearTheComputersClockShowsAlsoWhereAnOlderOneHasLeftACertificate) {
  const auto open = [this](const char* mode) {
    return Own<BIO_free>(BIO_new_file(server.CertificateFile().c_str(), mode));
  };
  const auto read = [&] { return Own<X509_free>(PEM_read_bio_X509(open("r").get(), nullptr, nullptr, nullptr)); };
  const auto isGoodIn = [&](int year) {
    // An average year of 365.25 days is exact enough, as the test only needs a moment near the
    // start of that year.
    std::time_t shown = (year - 1970) * 365.25 * 24 * 3600;
    const auto certificate = read();
    // X509_cmp_time gives 0 when it fails, which neither comparison accepts.
    return X509_cmp_time(X509_get0_notBefore(certificate.get()), &shown) < 0 &&
           X509_cmp_time(X509_get0_notAfter(certificate.get()), &shown) > 0;
  };
  EXPECT_TRUE(isGoodIn(1971) && isGoodIn(2200));

  const auto old = read();
  // Sets the end to a minute ago, so the certificate has expired. It is signed again because its
  // content has changed.
  X509_gmtime_adj(X509_getm_notAfter(old.get()), -60);
  X509_sign(old.get(), Own<EVP_PKEY_free>(EVP_EC_gen("P-256")).get(), EVP_sha256());
  // The file is closed at the end of this statement, when the BIO is freed, so the next read finds
  // it complete.
  PEM_write_bio_X509(open("w").get(), old.get());
  EXPECT_FALSE(isGoodIn(2200));
  Sandbox::Certificate::In(server.CertificateFile().parent_path());
  EXPECT_TRUE(isGoodIn(2200));
}

TEST_F(SandboxServer, ACertificateThatFoundNoRoomIsMadeAtTheNextStart) {
  const auto start = [this] {
    Sandbox::Server({.stateFolder = scratch / "other", .contentFolder = scratch, .gamePort = 0, .httpPort = 0});
  };
  {
    // There is room for the key alone.
    const FullDisk full(300);
    EXPECT_THROW(start(), std::runtime_error);
  }
  // The failed start may have left a key without a usable certificate, and that must not block
  // this one.
  EXPECT_NO_THROW(start());
  // An older sandbox has left it empty.
  std::filesystem::resize_file(scratch / "other/certificate.pem", 0);
  EXPECT_NO_THROW(start());
}

}  // namespace
}  // namespace Pelzo
