#include <fstream>

#include "host/network/downloads/TextureDownloadHandler.h"
#include "host/network/link/NetworkManager.h"
#include "runtime/base/Text.h"
#include "runtime/drawing/Texture.h"
#include "tests/support/CannedHttpServer.h"
#include "tests/support/Stage.h"

namespace Pelzo {
namespace {

using testing::AllOf;
using testing::ElementsAre;
using testing::HasSubstr;

/// Has its content already, and takes some frames to check it.
struct LocalCopy : BasicDownloadHandler {
  bool UseLocalCopy() override { return true; }
  bool Finish() override {
    if (damaged) throw std::runtime_error("The copy is damaged.");
    return --frames <= 0;
  }

  int frames = 1;
  bool damaged = false;
};

struct HashedBody : BasicDownloadHandler {
  bool ChecksHash() const override { return true; }
};

class FileDownloadTest : public Stage {
 protected:
  FileDownloadTest() {
    downloader.ServerMessageEvent += {this, &FileDownloadTest::Record};
    downloader.ServerErrorEvent += {this, &FileDownloadTest::Record};
  }

  void Record(const FileDownload& download) {
    constexpr std::array Names{"progress", "complete", "error"};
    heard.push_back(fmt::format("{} {} {}", download.Filename(), Names[int(download.Status())], download.Filesize()));
    if (download.Status() == DownloadStatus::Complete) body = download.Handler<BasicDownloadHandler>()->Body();
  }

  std::shared_ptr<LocalCopy> AskForLocalCopy(const std::string& name) {
    const auto copy = std::make_shared<LocalCopy>();
    downloader.CallServer({.url = web.Serve("/" + name, ""), .filename = name, .downloadHandler = copy});
    return copy;
  }

  void AskForSilentFiles(CannedHttpServer& host) {
    for (int i = 0; i < SilentFiles; ++i)
      downloader.CallServer({.url = host.ServeAndLinger(fmt::format("/{}", i), "")});
  }

  std::string Png(const Bitmap& picture) {
    picture.SavePng(scratch / "picture.png");
    std::ifstream file(scratch / "picture.png", std::ios::binary);
    return std::string(std::istreambuf_iterator(file), {});
  }

  std::shared_ptr<Texture> FetchPicture(const std::string& bytes) {
    const auto handler = std::make_shared<TextureDownloadHandler>();
    downloader.CallServer({.url = web.Serve("/picture", web.Response(bytes)), .downloadHandler = handler});
    Advance(1);
    EXPECT_THAT(heard.back(), HasSubstr(handler->GetTexture() ? "complete" : "error"));
    return handler->GetTexture();
  }

  static constexpr int SilentFiles = 2 * FileDownloadServerProxy::MostAtOnce;
  CannedHttpServer web;
  FileDownloadServerProxy& downloader = NetworkManager::SelectProxy(ServerProxy::ExternalServer);
  std::vector<std::string> heard;
  std::string body;
};

TEST_F(FileDownloadTest, OnlyTheContentDownloaderWaitsToBeToldThatItIsReady) {
  AssetBundleServerProxy& content = NetworkManager::SelectProxy(ServerProxy::AssetBundleCDN);
  int readies = 0;
  downloader.ServerReadyEvent += [&] { ++readies; };
  downloader.Connect();
  downloader.Connect();
  content.Connect();
  EXPECT_EQ(readies, 1);
  EXPECT_EQ(content.State(), ServerProxyState::Connected);

  content.SignalReady();
  content.Connect();
  EXPECT_EQ(content.State(), ServerProxyState::Connected | ServerProxyState::Ready);
}

TEST_F(FileDownloadTest, TwoCallersOfOneAddressShareItsMessages) {
  const std::string url = web.ServeAndLinger("/a", "HTTP/1.1 200 OK\r\nContent-Length: 4\r\n\r\nab");
  Ref<const FileDownload> running;
  downloader.ServerMessageEvent += [&](const FileDownload& download) { running = download; };
  downloader.CallServer({.url = url, .filename = "first", .preventCaching = true});
  downloader.CallServer({.url = url, .filename = "second"});
  Advance(1);
  EXPECT_THAT(heard, ElementsAre("first progress 4"));
  EXPECT_EQ(running->Progress(), 0.5f);

  web.Continue("cd");
  Advance(1);
  EXPECT_THAT(heard, ElementsAre("first progress 4", "first complete 4"));
  EXPECT_EQ(body, "abcd");
  EXPECT_THAT(web.requests, ElementsAre(AllOf(HasSubstr("Cache-Control: max-age=0, no-cache, no-store\r\n"),
                                              HasSubstr("Pragma: no-cache\r\n"))));
}

TEST_F(FileDownloadTest, EveryEndIsPrecededByOneProgressMessage) {
  const std::tuple<std::string, const char*, const char*> cases[] = {
      {web.Serve("/undeclared", "HTTP/1.1 200 OK\r\n\r\nabc"), "a progress -1", "a complete -1"},
      {web.Serve("/missing", web.Response("no", 404)), "a progress 2", "a error 2"},
      {"file:///etc/hostname", "a progress -1", "a error -1"},
  };
  for (const auto& [url, first, second] : cases) {
    heard.clear();
    downloader.CallServer({.url = url, .filename = "a"});
    Advance(1);
    EXPECT_THAT(heard, ElementsAre(first, second)) << url;
  }
}

TEST_F(FileDownloadTest, ErrorsOfAPassComeFirstAndOthersAreNotAnnouncedEarly) {
  AskForLocalCopy("good");
  AskForLocalCopy("bad")->damaged = true;
  AskForLocalCopy("slow")->frames = 3;
  EXPECT_THAT(heard, ElementsAre());
  Step();
  EXPECT_THAT(std::exchange(heard, {}),
              ElementsAre("good progress -1", "bad progress -1", "bad error -1", "good complete -1"));

  Advance(1);
  EXPECT_THAT(heard, ElementsAre("slow progress -1", "slow complete -1"));
  EXPECT_THAT(web.requests, ElementsAre());
}

TEST_F(FileDownloadTest, AListenerMayFailAndAnotherRetryInsideTheErrorMessage) {
  const std::string url = web.Serve("/a", web.Response("", 503));
  downloader.ServerErrorEvent += [] { throw std::runtime_error("A careless listener"); };
  downloader.ServerErrorEvent +=
      [&] { downloader.CallServer({.url = web.Serve("/a", web.Response("there")), .filename = "retry"}); };
  downloader.CallServer({.url = url, .filename = "a"});
  Advance(1);

  EXPECT_THAT(heard, ElementsAre("a progress 0", "a error 0", "retry progress 5", "retry complete 5"));
  EXPECT_TRUE(TookError("A careless listener"));
}

TEST_F(FileDownloadTest, ACancelledAddressCanBeAskedForAgainAtOnce) {
  const std::string url = web.ServeAndLinger("/a", "");
  downloader.CallServer({.url = url, .filename = "old"});
  Advance(1);
  EXPECT_TRUE(downloader.CancelServerRequest(url));
  EXPECT_FALSE(downloader.CancelServerRequest(url));

  downloader.CallServer({.url = web.Serve("/a", web.Response("x")), .filename = "new"});
  Advance(1);
  EXPECT_THAT(heard, ElementsAre("new progress 1", "new complete 1"));
}

TEST_F(FileDownloadTest, ADownloadCancelledInThePassThatEndsItSaysNoMore) {
  AskForLocalCopy("bad")->damaged = true;
  AskForLocalCopy("good");
  downloader.ServerErrorEvent += [&] { downloader.CancelServerRequest(web.Serve("/good", "")); };
  Advance(1);
  EXPECT_THAT(heard, ElementsAre("bad progress -1", "good progress -1", "bad error -1"));
}

TEST_F(FileDownloadTest, ADownloadCancelledBeforeItsTurnInAPassIsNeverAnnounced) {
  AskForLocalCopy("first");
  AskForLocalCopy("second");
  downloader.ServerMessageEvent += [this] { downloader.CancelServerRequest(web.Serve("/second", "")); };
  Step(2);
  EXPECT_THAT(heard, ElementsAre("first progress -1", "first complete -1"));
}

TEST_F(FileDownloadTest, OneThatBreaksOffGoesOnFromThereIfAHashWillTellWhetherItFits) {
  const std::string rest = "HTTP/1.1 206 Partial Content\r\nContent-Length: 2\r\n\r\ncd";
  const std::tuple<std::shared_ptr<DownloadHandler>, std::string, bool> cases[] = {
      {std::make_shared<HashedBody>(), rest, true},
      {std::make_shared<HashedBody>(), web.Response("abcd"), true},
      {std::make_shared<BasicDownloadHandler>(), web.Response("abcd"), false},
  };
  for (const auto& [handler, secondAnswer, asksForTheRest] : cases) {
    heard.clear();
    const std::string url = web.Serve("/a", "HTTP/1.1 200 OK\r\nContent-Length: 4\r\n\r\nab");
    downloader.CallServer({.url = url, .filename = "a", .downloadHandler = handler});
    Advance(0.5);
    web.Serve("/a", secondAnswer);
    Advance(1);
    EXPECT_THAT(heard, ElementsAre("a progress 4", "a complete 4"));
    EXPECT_EQ(body, "abcd");
    EXPECT_EQ(Contains(web.requests.back(), "Range: bytes=2-\r\n"), asksForTheRest);
  }
}

TEST_F(FileDownloadTest, ASilentConnectionIsReplacedWhichEndsATunnel) {
  downloader.CallServer({.url = web.ServeAndLinger("/a", ""), .filename = "a"});
  Advance(24);
  web.Serve("/a", web.Response("there"));
  Advance(12);
  EXPECT_THAT(heard, ElementsAre("a progress 5", "a complete 5"));
}

TEST_F(FileDownloadTest, ALongOneOnASlowLineIsNotGivenUp) {
  const std::string url = web.ServeAndLinger("/a", "HTTP/1.1 200 OK\r\nContent-Length: 100000\r\n\r\n");
  downloader.CallServer({.url = url, .filename = "a"});
  for (int i = 0; i < 10; ++i) {
    Advance(8);
    web.Continue(std::string(10'000, 'x'));
  }
  Advance(1);
  EXPECT_THAT(heard, ElementsAre("a progress 100000", "a complete 100000"));
}

TEST_F(FileDownloadTest, OneGoesOnAfterThePhoneHasSlept) {
  downloader.CallServer({.url = web.ServeAndLinger("/a", ""), .filename = "a"});
  Advance(1);
  App().RunFrame(600);
  web.Serve("/a", web.Response("there"));
  Advance(2);
  EXPECT_THAT(heard, ElementsAre("a progress 5", "a complete 5"));
}

TEST_F(FileDownloadTest, ManyTakeTurnsAndFailTogetherOnceTheirHostIsOutOfReach) {
  AskForSilentFiles(web);
  Advance(1);
  EXPECT_EQ(web.requests.size(), FileDownloadServerProxy::MostAtOnce);
  downloader.CancelServerRequest(web.ServeAndLinger("/0", ""));
  Advance(1);
  EXPECT_EQ(web.requests.size(), FileDownloadServerProxy::MostAtOnce + 1);

  Advance(HostPulse::Patience - 3);
  EXPECT_THAT(heard, ElementsAre());
  Advance(2);
  EXPECT_EQ(std::ranges::count(heard, " error -1"), SilentFiles - 1);
}

TEST_F(FileDownloadTest, AHostThatIsDownIsNotStormedButANewRequestConnectsAtOnce) {
  constexpr int Many = 40;
  const std::string whole = web.Response(std::string(20'000, 'x'));
  const std::array broken{std::string(), whole.substr(0, 30), whole.substr(0, whole.find('x')), whole.substr(0, 300)};
  const auto serve = [this](int file, const std::string& answer) {
    return web.Serve(fmt::format("/{}", file), answer);
  };
  for (int i = 0; i < Many; ++i) downloader.CallServer({.url = serve(i, broken[i % broken.size()])});
  Advance(HostPulse::Patience - 1);
  EXPECT_LE(web.requests.size(), 20);

  for (int i = 0; i < Many; ++i) serve(i, whole);
  downloader.CallServer({.url = serve(Many, whole)});
  Advance(1);
  EXPECT_EQ(std::ranges::count(heard, " complete 20000"), Many + 1);
}

TEST_F(FileDownloadTest, AHostThatServesOneAtATimeIsNotStormedForTheOthers) {
  downloader.CallServer({.url = web.ServeAndLinger("/long", "HTTP/1.1 200 OK\r\nContent-Length: 9999999\r\n\r\n")});
  for (const char* refused : {"/a", "/b", "/c"}) downloader.CallServer({.url = web.Serve(refused, "")});
  for (int second = 0; second < 30; ++second) {
    web.Continue(std::string(20'000, 'x'));
    Advance(1);
  }
  EXPECT_LE(web.requests.size(), 20);
}

TEST_F(FileDownloadTest, AFileThatComesFromSuchAHostLetsOneMoreFollowAndNotAll) {
  HostPulse host;
  for (int refused = 0; refused < 3; ++refused) host.NoteBreak(0);
  host.NoteConnection();
  EXPECT_FALSE(host.MayConnect());
  host.NoteArrival();
  EXPECT_TRUE(host.MayConnect());
  host.NoteConnection();
  EXPECT_FALSE(host.MayConnect());
}

TEST_F(FileDownloadTest, AHostThatBringsMoreEachTimeIsAskedForTheRestAtOnce) {
  for (const int bytes : {3'000, 10'000}) {
    const std::size_t before = web.requests.size();
    const std::string piece =
        "HTTP/1.1 206 Partial Content\r\nContent-Length: 999999\r\n\r\n" + std::string(bytes, 'x');
    const std::string url = web.Serve("/a", piece);
    downloader.CallServer({.url = url, .downloadHandler = std::make_shared<HashedBody>()});
    Advance(3);
    EXPECT_GE(web.requests.size() - before, 20) << bytes;
    downloader.CancelServerRequest(url);
  }
}

TEST_F(FileDownloadTest, ASilentHostHoldsUpNoOther) {
  CannedHttpServer silent;
  AskForSilentFiles(silent);
  downloader.CallServer({.url = web.Serve("/a", web.Response("there")), .filename = "a"});
  Advance(1);
  EXPECT_THAT(heard, ElementsAre("a progress 5", "a complete 5"));
}

TEST_F(FileDownloadTest, FilesThatNeverComeHoldUpNoOtherOfTheirHost) {
  AskForSilentFiles(web);
  downloader.CallServer({.url = web.Serve("/a", web.Response("there")), .filename = "a"});
  Advance(25);
  EXPECT_THAT(heard, ElementsAre("a progress 5", "a complete 5"));
}

TEST_F(FileDownloadTest, OnlyAPictureOfModestSizeBecomesATexture) {
  const auto texture = FetchPicture(Png(Bitmap(3, 2)));
  ASSERT_TRUE(texture);
  EXPECT_EQ(texture->Size(), Vec2(3, 2));
  EXPECT_FALSE(FetchPicture(Png(Bitmap(TextureDownloadHandler::LongestSide + 1, 2))));
  EXPECT_FALSE(FetchPicture("<html>"));
}

TEST_F(FileDownloadTest, AFinePictureIsAveragedToWhatAListOfPlayersNeeds) {
  Bitmap striped(1024, 512, {200, 40, 0, 255});
  for (std::size_t column = 0; column < striped.pixels.size(); column += 2) striped.pixels[column] = {0, 255, 0, 0};
  const std::tuple<Bitmap, Vec2, Pixel> rows[] = {
      {striped, {512, 256}, {200, 40, 0, 128}},
      {Bitmap(301, 700, {9, 99, 255, 255}), {256, 595}, {9, 99, 255, 255}},
  };
  for (const auto& [picture, size, colour] : rows) {
    const auto texture = FetchPicture(Png(picture));
    ASSERT_TRUE(texture);
    ASSERT_EQ(texture->Size(), size);
    EXPECT_THAT(texture->Read({0, int(size.y)}).pixels, testing::Each(colour)) << size.x;
  }
}

}  // namespace
}  // namespace Pelzo
