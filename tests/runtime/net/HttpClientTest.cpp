/*
 * Runs real transfers against a small local server that answers with prepared bytes. A test
 * registers an answer under a path, starts a request for the URL it gets back, and lets frames
 * pass until the transfer is done or has to be judged midway. Answers that linger keep the
 * connection open, so the test decides with Continue when more bytes arrive. The transfer handle
 * then tells the status, body, progress or error.
 */
#include "runtime/net/HttpClient.h"

#include <fstream>

#include "tests/support/CannedHttpServer.h"
#include "tests/support/Stage.h"

namespace Pelzo {
namespace {

using testing::AllOf;
using testing::EndsWith;
using testing::HasSubstr;
using testing::Not;
using testing::StartsWith;

class HttpClientTest : public Stage {
 protected:
  static std::shared_ptr<HttpTransfer> Start(HttpRequest request) {
    return HttpClient::Instance().Start(std::move(request));
  }

  std::shared_ptr<HttpTransfer> Fetch(HttpRequest request) {
    const auto transfer = Start(std::move(request));
    // An EXPECT, since the ASSERT macros return without a value and cannot be used in a function
    // that returns one.
    EXPECT_TRUE(AdvanceUntil([&] { return transfer->IsDone(); }));
    return transfer;
  }

  // The redirect carries a body of its own, 5 bytes long, which must not be mixed with that of the
  // target.
  std::string Redirect(const std::string& path, const std::string& target) {
    return web.Serve(
        path, "HTTP/1.1 302 Found\r\nConnection: close\r\nContent-Length: 5\r\nLocation: " + target + "\r\n\r\nmoved");
  }

  CannedHttpServer web;
};

TEST_F(HttpClientTest, PostsItsBodyInOnePieceWithItsHeaders) {
  const std::string body(5000, 'x');
  const auto transfer =
      Fetch({.url = web.Serve("/in", web.Response("thanks", 201)), .headers = {"Content-Type: text/x"}, .body = body});

  EXPECT_EQ(transfer->Error(), "");
  EXPECT_EQ(transfer->Status(), 201);
  EXPECT_EQ(transfer->Body(), "thanks");
  EXPECT_THAT(web.requests.at(0), AllOf(StartsWith("POST /in "), HasSubstr("Content-Type: text/x\r\n"),
                                        HasSubstr("Content-Length: 5000\r\n"), EndsWith("\r\n\r\n" + body)));
}

TEST_F(HttpClientTest, ProgressFollowsTheLastResponseOfARedirect) {
  const std::string target = web.ServeAndLinger("/file", "HTTP/1.1 200 OK\r\nContent-Length: 8\r\n\r\nab");
  const auto transfer = Start({.url = Redirect("/old", target)});
  ASSERT_TRUE(AdvanceUntil([&] { return transfer->Received() > 0; }));
  EXPECT_EQ(transfer->DeclaredLength(), 8);
  // 2 of 8 bytes have arrived. Counting the redirect's body as well would give 7 of 8.
  EXPECT_EQ(transfer->Progress(), 0.25f);

  web.Continue("cdefgh");
  ASSERT_TRUE(AdvanceUntil([&] { return transfer->IsDone(); }));
  EXPECT_EQ(transfer->Body(), "abcdefgh");
  EXPECT_EQ(transfer->Progress(), 1);
}

TEST_F(HttpClientTest, FailsWithoutQuotingTheAddress) {
  std::ofstream(scratch / "secret") << "secret";
  const std::string file = "file://" + (scratch / "secret").string();
  // The word to look for stands in queries, paths and contents, so an error or a body that repeats
  // any of them is caught. "/short" declares 9 bytes, below the limit of 10, so that it fails for
  // its missing bytes and not for its size. "/declared" sends no body at all and has to be refused
  // by its header alone.
  const std::pair<std::string, const char*> cases[] = {
      {web.Serve("/missing?key=secret", web.Response("secret", 404)), "404"},
      {web.Serve("/short", "HTTP/1.1 200 OK\r\nContent-Length: 9\r\n\r\nab"), "partial"},
      {web.Serve("/declared", "HTTP/1.1 200 OK\r\nContent-Length: 11\r\n\r\n"), "10 bytes"},
      {web.Serve("/undeclared", "HTTP/1.1 200 OK\r\n\r\n0123456789a"), "10 bytes"},
      {file, "protocol"},
      {Redirect("/to-file", file), "protocol"},
      {Redirect("/to-ftp", "ftp://127.0.0.1:1/secret"), "protocol"},
      {Redirect("/loop", "/loop"), "redirects"},
      {"http://127.0.0.1:1/?key=secret", "connect"},
  };
  for (const auto& [url, reason] : cases) {
    const auto transfer = Fetch({.url = url, .sizeLimit = 10});
    EXPECT_THAT(transfer->Error(), AllOf(HasSubstr(reason), Not(HasSubstr("secret")))) << url;
    EXPECT_THAT(transfer->Body(), Not(HasSubstr("secret"))) << url;
  }
}

TEST_F(HttpClientTest, AResponseIsWholeOrBreaksOff) {
  const std::string whole = "HTTP/1.1 103 Early Hints\r\n\r\n" + web.Response("ok");
  // Cuts the answer at each length short of the whole. This includes an empty answer, the interim
  // 103 response on its own, and a body that has only its first letter.
  for (std::size_t length = 0; length < whole.size(); ++length) {
    EXPECT_TRUE(Fetch({.url = web.Serve("/cut", whole.substr(0, length))})->BrokeOff()) << length;
  }
  // Two other ways to end a body: closing the connection when no length was given, and a last
  // chunk of size 0, here followed by a trailer.
  const std::string others[] = {
      "HTTP/1.0 200 OK\n\nok",
      "HTTP/1.1 200 OK\r\nTransfer-Encoding: chunked\r\n\r\n2\r\nok\r\n0\r\nTrailer: x\r\n\r\n",
  };
  EXPECT_EQ(Fetch({.url = web.Serve("/whole", whole)})->Body(), "ok");
  for (const std::string& other : others) EXPECT_EQ(Fetch({.url = web.Serve("/whole", other)})->Body(), "ok") << other;
}

TEST_F(HttpClientTest, ATrickleHoldsOffTheStallLimitButNotTheTimeLimit) {
  const std::string url = web.ServeAndLinger("/slow", "HTTP/1.1 200 OK\r\n\r\n");
  const auto patient = Start({.url = url, .stallLimit = 3});
  const auto hurried = Start({.url = url, .timeLimit = 5, .stallLimit = 3});
  // With the game's time at a standstill, the limits can only run out if they count real time.
  Time().SetScale(0);
  // Bytes come at 2, 4 and 6 seconds, within the stall limit of 3. The time limit of 5 passes
  // during the third wait, after the last check that the transfer is still running.
  for (int i = 0; i < 3; ++i) {
    EXPECT_FALSE(hurried->IsDone());
    Advance(2);
    web.Continue("x");
  }
  EXPECT_THAT(hurried->Error(), HasSubstr("more than 5 seconds"));

  // The stall limit counts from the last byte: 2.5 seconds of silence are allowed, 3.5 are not.
  Advance(2.5);
  EXPECT_FALSE(patient->IsDone());
  Advance(1);
  EXPECT_THAT(patient->Error(), HasSubstr("nothing arrived"));
}

TEST_F(HttpClientTest, ATrickleBelowTheLeastProgressIsAStall) {
  const std::string url = web.ServeAndLinger("/slow", "HTTP/1.1 200 OK\r\n\r\n");
  const auto transfer = Start({.url = url, .stallLimit = 3, .leastProgress = 100});
  // The last full 100 bytes come at 3.6 seconds and the single byte at 4.8. The transfer still
  // runs at 5.8 and has failed by 6.8, past 3.6 + 3 = 6.6. Had the single byte counted, it would
  // have lasted until 7.8.
  for (const std::size_t bytes : {100, 100, 100, 1}) {
    Advance(1.2);
    web.Continue(std::string(bytes, 'x'));
  }
  Advance(1);
  EXPECT_FALSE(transfer->IsDone());
  Advance(1);
  EXPECT_THAT(transfer->Error(), HasSubstr("nothing arrived"));
}

TEST_F(HttpClientTest, LargeBodiesArriveWholeAndAFewPiecesAFrame) {
  std::string body;
  // Counting numbers make the text differ from place to place, so pieces that are lost or swapped
  // show up in the comparison.
  for (int i = 0; body.size() < 3'000'000; ++i) body += std::to_string(i);
  const std::string url = web.Serve("/large", web.Response(body));
  std::string copies[2];
  std::map<std::uint64_t, std::size_t> bytesByFrame;
  std::vector<std::shared_ptr<HttpTransfer>> transfers;
  for (std::string& copy : copies) {
    // The lambda refers to the element of copies itself and not to the loop's variable, so it
    // stays valid after the loop moves on. The view is copied on arrival.
    transfers.push_back(Start({.url = url, .stallLimit = 600, .receive = [&](std::string_view bytes) {
                                 copy += bytes;
                                 bytesByFrame[Time().Frame()] += bytes.size();
                               }}));
  }

  ASSERT_TRUE(AdvanceUntil([&] { return std::ranges::all_of(transfers, &HttpTransfer::IsDone); }, 600));
  EXPECT_TRUE(copies[0] == body && copies[1] == body);
  // Both transfers add to the same sum, so they share one allowance. It may be overshot by up to
  // 64 KiB, as a piece is delivered whole.
  for (const auto& [frame, bytes] : bytesByFrame) EXPECT_LE(bytes, HttpClient::BytesPerFrame + (64 << 10));
}

TEST_F(HttpClientTest, AReceiverMayFailItsTransferAndDropAnother) {
  const std::string url = web.Serve("/file", web.Response("bytes"));
  std::shared_ptr<HttpTransfer> other;
  const auto transfer = Start({.url = url, .receive = [&](std::string_view) {
                                 // Drops the other handle while the client is in the middle of
                                 // delivering, so the client must cope with its transfers changing
                                 // under it. The exception then has to end up as this transfer's
                                 // error.
                                 other.reset();
                                 throw std::runtime_error("The disk is full.");
                               }});
  other = Start({.url = web.ServeAndLinger("/never", "")});

  ASSERT_TRUE(AdvanceUntil([&] { return transfer->IsDone(); }));
  EXPECT_THAT(transfer->Error(), HasSubstr("The disk is full."));
}

TEST_F(HttpClientTest, ATransferThatOutlivesTheApplicationIsAborted) {
  const auto transfer = Start({.url = web.ServeAndLinger("/never", "")});
  Step(5);
  Restart();
  // Whoever still holds the handle must see an end, or a loop waiting for IsDone() would go on for
  // good.
  EXPECT_TRUE(transfer->IsDone() && transfer->Failed());
}

}  // namespace
}  // namespace Pelzo
