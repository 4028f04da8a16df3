#include "runtime/device/Device.h"
#include "tests/host/network/LinkStage.h"
#include "tests/support/FakeGameLayer.h"

namespace Pelzo {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

constexpr auto Authenticate = "account/authenticate";
constexpr auto AutoLogin = "account/login/auto";
constexpr auto FacebookLogin = "account/login/facebook";
constexpr auto GuestLogin = "account/login/guest";
constexpr auto Spin = "machine/spin";
constexpr auto Reward = "account/goodie/reward";

/// A guest is logged in.
class SessionTest : public LinkStage, public ISessionKeeper {
 protected:
  void SetUp() override {
    link.SessionKeeper = this;
    link.PlayerChangedEvent += {this, [this] { heard.push_back("another player"); }};
    Open();
    LogIn(Device::Id());
    ASSERT_THAT(Settle(), ElementsAre(GuestLogin));
    server.received.Clear();
  }

  /// Each device has a guest of its own.
  void LogIn(const std::string& device) {
    link.CallServer(ServerRequest(GuestLogin, {StringData("uniqueDeviceId", device)}));
  }

  std::string TokenOfAnother() {
    LogIn("tablet");
    Settle();
    const std::string token = *ServerRequest::AppToken();
    LogIn(Device::Id());
    Settle();
    return token;
  }

  std::optional<std::string> UserAccessToken() const override { return accessToken; }
  INetworkData AutomaticLoginRequest() override {
    if (!canLogIn) return nullptr;
    return ServerRequest(AutoLogin, {StringData("appToken", storedToken.value_or(*ServerRequest::AppToken()))});
  }

  /// The commands that the server gets after a loss of the link.
  std::vector<std::string> SentAfterALoss() {
    server.received.Clear();
    server.DropLinks();
    Settle();
    return server.received.Commands();
  }

  std::optional<std::string> accessToken;
  std::optional<std::string> storedToken;
  bool canLogIn = true;
};

TEST_F(SessionTest, ANewSocketShowsTheTokenAndSaysWhereThePlayerIs) {
  ASSERT_THAT(SentAfterALoss(), ElementsAre(Authenticate));
  Sandbox::Request request = server.received.Last(Authenticate);
  EXPECT_THAT(request.ParamNames(), ElementsAre("appToken", "machineId", "uniqueDeviceId"));
  EXPECT_EQ(request.Param("machineId"), "Lobby");
  EXPECT_EQ(request.Param("uniqueDeviceId"), Device::Id());
  EXPECT_THAT(server.received.Last("application/ping").ParamNames(), IsEmpty());

  App().Provide<IGameLayer, FakeGameLayer>().Load("Dice");
  accessToken = "social";
  server.Push(R"({"command": "Renewal", "data": {"appToken": "renewed"}})");
  server.Push(R"({"command": "Renewal", "success": false, "data": {"appToken": "refused"}})");
  Settle();
  SentAfterALoss();
  request = server.received.Last(Authenticate);
  EXPECT_EQ(request.Param("appToken"), "renewed");
  EXPECT_EQ(request.Param("machineId"), "Dice");
  EXPECT_EQ(request.Param("userAccessToken"), "social");
}

TEST_F(SessionTest, ABlankAccountIsPassedOverAndItsRecordOnlyWhereThatIsBlankToo) {
  INetworkData player;
  link.ServerMessageEvent += {this, [&](const INetworkData& message) { player = message.At("data.player"); }};
  const std::pair<const char*, bool> Rows[] = {{R"({"accountId": "", "coins": 0, "level": 0})", false},
                                               {R"({"accountId": null, "coins": 0, "level": 0})", false},
                                               {R"({"accountId": "", "coins": 0, "level": 1})", true},
                                               {R"({"accountId": "", "coins": 7, "level": 0})", true},
                                               {R"({"coins": 0, "level": 0})", false},
                                               {R"({"coins": 7, "level": 0})", true},
                                               {R"({"coins": 0})", true}};
  for (const auto& [record, isHeard] : Rows) {
    server.Push(fmt::format(R"({{"command": "News", "data": {{"player": {}}}}})", record));
    EXPECT_THAT(Settle(), ElementsAre("News"));
    EXPECT_EQ(bool(player), isHeard) << record;
    EXPECT_FALSE(player["accountId"]) << record;
  }
}

TEST_F(SessionTest, AnUnansweredSpinIsSentUnchangedUntilItIsAnswered) {
  server.script.DropLinkInsteadOf(Spin, 2);
  server.script.DropLinkOn(Authenticate);
  link.CallServer(ServerRequest(Spin));
  Advance(3);

  EXPECT_THAT(server.received.Commands(), ElementsAre(Spin, Authenticate, Authenticate, Spin, Authenticate, Spin));
  EXPECT_EQ(server.received.Last(Spin).text, server.received.Of(Spin).front().text);
  EXPECT_EQ(std::ranges::count(heard, Spin), 1);
  EXPECT_THAT(SentAfterALoss(), ElementsAre(Authenticate));
}

TEST_F(SessionTest, WhileTheLinkIsDownOnlySpinsAndRewardsWait) {
  server.DropLinks();
  ASSERT_TRUE(AdvanceUntilLost());
  const ServerRequest spin(Spin);
  link.CallServer(ServerRequest(Reward));
  link.CallServer(spin);
  link.CallServer(spin);
  link.CallServer(ServerRequest("machine/exit"));
  link.ServerMessageEvent += {this, [this](const INetworkData& message) {
                                if (message.Command() == Authenticate) link.CallServer(ServerRequest("machine/info"));
                              }};

  EXPECT_THAT(Settle(), ElementsAre("disconnected", "connected", "ready", Authenticate, "restored", Reward, Spin,
                                    "machine/info"));
  EXPECT_THAT(server.received.Commands(), ElementsAre(Authenticate, Reward, Spin, "machine/info"));
}

TEST_F(SessionTest, ASpinFirstSentOnTheNewSocketIsNotSentAgain) {
  link.ServerReadyEvent += {this, [this] { link.CallServer(ServerRequest(Spin)); }};
  EXPECT_THAT(SentAfterALoss(), ElementsAre(Authenticate, Spin));
}

TEST_F(SessionTest, AnyAnswerSettlesASpinAndIsHeardOnce) {
  link.ServerMessageEvent += [](const INetworkData& message) {
    if (message.Command() == Spin) throw std::runtime_error("A careless listener");
  };
  server.script.AnswerTwice(Spin, 2);
  server.script.Replace(Spin, "{}");
  server.script.Refuse(Spin);
  for (int i = 0; i < 3; ++i) link.CallServer(ServerRequest(Spin));

  EXPECT_THAT(Settle(), ElementsAre("refused machine/spin", Spin, Spin));
  EXPECT_TRUE(TookError("A careless listener"));
  EXPECT_THAT(SentAfterALoss(), ElementsAre(Authenticate));
}

TEST_F(SessionTest, ASpinThatALivingServerLeavesUnansweredIsSentOnAnotherSocket) {
  server.script.Withhold(Spin);
  link.CallServer(ServerRequest(Spin));
  Advance(25);
  EXPECT_THAT(server.received.Commands(), ElementsAre(Spin));
  Advance(10);
  EXPECT_THAT(Settle(), ElementsAre("disconnected", "connected", "ready", Authenticate, "restored", Spin));
  Advance(40);
  EXPECT_THAT(Settle(), IsEmpty());
}

// In a game it would keep the player from everything, also from the way home.
TEST_F(SessionTest, ASpinThatTheServerIgnoresOnThreeSocketsCountsAsRefused) {
  server.script.Ignore(Spin, Sandbox::Script::Always);
  const ServerRequest spin(Spin);
  link.CallServer(spin);
  // Who has waited for 30 seconds in vain waits for 10 on each of the next two.
  Advance(49);
  EXPECT_THAT(heard, testing::Not(testing::Contains("refused machine/spin")));
  Advance(4);
  EXPECT_THAT(heard, testing::Contains("refused machine/spin").Times(1));
  Advance(40);
  EXPECT_EQ(server.received.Count(Spin), 3);
  server.Push(fmt::format(R"({{"command": "{}", "requestId": "{}", "data": {{}}}})", Spin, spin.RequestId()));
  Settle();
  EXPECT_THAT(SentAfterALoss(), ElementsAre(Authenticate));
}

TEST_F(SessionTest, ARequestThatTheServerHangsUpAtCostsTenSocketsAndThenCountsAsRefused) {
  for (const std::string command : {Spin, "machine/info"}) {
    // The link does not hold the latter. A game that loads asks anew, with another id.
    const bool isHeld = command == Spin;
    Subscriptions whileLoading;
    whileLoading.Add(link.SessionRestoredEvent, {this, [&] {
                                                   if (!isHeld) link.CallServer(ServerRequest(command));
                                                 }});
    whileLoading.Add(link.ServerErrorEvent, {this, [&] { whileLoading.Clear(); }});
    server.received.Clear();
    server.script.DropLinkOn(command, Sandbox::Script::Always);
    link.CallServer(ServerRequest(command));
    Advance(30);
    EXPECT_EQ(server.received.Count(command), 10) << command;
    EXPECT_THAT(Settle(), testing::Contains("refused " + command).Times(1));
    EXPECT_TRUE(link.Is(ServerProxyState::Ready));
    server.script.Clear();
  }
}

TEST_F(SessionTest, AnAnswerThatFindsItsGameClosedIsNoSpinOfTheNext) {
  constexpr auto Cheat = "machine/spin/cheat";
  for (const std::string command : {Spin, Cheat, Reward}) {
    for (const bool isRefused : {false, true}) {
      for (const bool isLost : {false, true}) {
        SCOPED_TRACE(fmt::format("{}, refused: {}, link lost: {}", command, isRefused, isLost));
        if (isLost) server.script.DropLinkOn(command);
        if (isRefused) server.script.Refuse(command);
        if (!isLost && !isRefused) server.script.Delay(command, 0.5);
        link.CallServer(ServerRequest(command));
        link.ForgetGame();
        link.CallServer(ServerRequest(Spin));
        const std::string answer = command == Reward ? command : "machine/spin/late";
        Advance(1);
        EXPECT_THAT(heard, testing::Contains((isRefused ? "refused " : "") + answer).Times(1));
        EXPECT_THAT(heard, testing::Contains(Spin).Times(1)) << "The next game's own.";
        EXPECT_THAT(SentAfterALoss(), ElementsAre(Authenticate));
        heard.clear();
      }
    }
  }
}

// The server repeats an event with each session until that was acknowledged.
TEST_F(SessionTest, AnAcknowledgementThatTheServerHangsUpAtIsLeftOutForAWhile) {
  constexpr auto Acknowledge = "event/acknowledge";
  link.SessionRestoredEvent += {this, [this] { link.CallServer(ServerRequest(Acknowledge)); }};
  server.script.DropLinkOn(Acknowledge, Sandbox::Script::Always);
  link.CallServer(ServerRequest(Acknowledge));
  Advance(200);
  EXPECT_EQ(server.received.Count(Acknowledge), 10);
  Advance(200);
  server.script.Clear();
  link.CallServer(ServerRequest(Acknowledge));
  EXPECT_EQ(server.received.Count(Acknowledge), 10);
  Settle();
  EXPECT_EQ(server.received.Count(Acknowledge), 11);
}

TEST_F(SessionTest, ReportsAreNotToBlameForTheEndOfSocketsThatLast) {
  constexpr auto Report = "analytics/event";
  for (int loss = 0; loss < 12; ++loss) {
    link.CallServer(ServerRequest(Report));
    Advance(6);
    link.CallServer(ServerRequest(Report));
    SentAfterALoss();
  }
  link.CallServer(ServerRequest(Report));
  Settle();
  EXPECT_EQ(server.received.Count(Report), 1);
}

TEST_F(SessionTest, AServerThatHangsUpOnEverySessionIsNotHammered) {
  link.SessionRestoredEvent += {this, [this] { link.CallServer(ServerRequest("machine/exit")); }};
  server.script.DropLinkOn("machine/exit", Sandbox::Script::Always);
  server.DropLinks();
  Advance(20);
  EXPECT_EQ(server.received.connections, 9);
}

TEST_F(SessionTest, ASpinOutlivesATunnelWhateverSocketsThatCosts) {
  server.script.DropLinkOn(Spin, 2);
  server.script.DropLinkOn(Authenticate, 5);
  link.CallServer(ServerRequest(Spin));
  Advance(20);
  server.DropLinks();
  EXPECT_THAT(heard, testing::Contains(Spin).Times(1));
  EXPECT_THAT(heard, testing::Not(testing::Contains("refused machine/spin")));
}

TEST_F(SessionTest, ASilentAnswerThatAScreenWaitsForCostsTheSocketAndIsNotAskedForAgain) {
  server.script.Ignore("account/check/email");
  link.CallServer(ServerRequest("account/check/email"));
  // What else is answered meanwhile does not make the wait longer.
  for (int i = 0; i < 5; ++i) {
    Advance(5);
    link.CallServer(ServerRequest(Spin));
  }
  EXPECT_EQ(server.received.Count(Authenticate), 0);
  Advance(10);
  EXPECT_EQ(server.received.Count(Authenticate), 1);
  EXPECT_EQ(server.received.Count("account/check/email"), 1);

  server.script.Ignore("machine/info");
  link.CallServer(ServerRequest("machine/info"));
  Advance(60);
  EXPECT_EQ(server.received.Count(Authenticate), 1);
}

TEST_F(SessionTest, APushThatBearsASpinsIdIsNeitherItsAnswerNorASecondOne) {
  const ServerRequest spin(Spin);
  const std::string push = fmt::format(R"({{"command": "BigWinEvent", "requestId": "{}"}})", spin.RequestId());
  server.script.Ignore(Spin);
  link.CallServer(spin);
  server.Push(push);
  server.Push(push);
  EXPECT_THAT(Settle(), ElementsAre("BigWinEvent", "BigWinEvent"));
  EXPECT_THAT(SentAfterALoss(), ElementsAre(Authenticate, Spin));

  server.Push(push);
  EXPECT_THAT(Settle(), ElementsAre("BigWinEvent"));
}

TEST_F(SessionTest, ASpinSentWhileHandlingTheLastReplyStaysHeld) {
  Subscriptions once;
  once.Add(link.ServerMessageEvent, {this, [&] {
                                       once.Clear();
                                       server.script.Ignore(Spin);
                                       link.CallServer(ServerRequest(Spin));
                                     }});
  link.CallServer(ServerRequest(Spin));
  EXPECT_THAT(Settle(), ElementsAre(Spin));
  EXPECT_THAT(SentAfterALoss(), ElementsAre(Authenticate, Spin));
}

TEST_F(SessionTest, ASpinThatCannotBeWrittenIsNotHeld) {
  EXPECT_THROW(link.CallServer(ServerRequest(Spin, {LongData("wager", 1)})), NetworkDataError);
  EXPECT_THAT(SentAfterALoss(), ElementsAre(Authenticate));
}

TEST_F(SessionTest, ARefusedAuthenticationIsMadeGoodByTheAutomaticLogin) {
  server.script.DropLinkOn(Spin);
  server.script.Refuse(Authenticate);
  link.CallServer(ServerRequest(Spin));
  EXPECT_THAT(Settle(), ElementsAre("disconnected", "connected", "ready", "refused account/authenticate", AutoLogin,
                                    "restored", Spin));

  // A later login is an ordinary one again.
  server.script.Refuse(AutoLogin);
  link.CallServer(ServerRequest(AutoLogin));
  EXPECT_THAT(Settle(), ElementsAre("refused account/login/auto"));
}

TEST_F(SessionTest, AHeldSpinGoesOutWithItsOwnIdAndTheTokenOfTheRescueLogin) {
  const std::string goodToken = *ServerRequest::AppToken();
  ServerRequest::SetAppToken("run out");
  storedToken = goodToken;
  const ServerRequest spin(Spin, {StringData("machineId", "Dice")});
  server.script.DropLinkOn(Spin);
  link.CallServer(spin);

  EXPECT_THAT(Settle(), ElementsAre("disconnected", "connected", "ready", "refused account/authenticate", AutoLogin,
                                    "restored", Spin));
  const Sandbox::Request sent = server.received.Last(Spin);
  EXPECT_THAT(sent.text, testing::HasSubstr(spin.RequestId()));
  EXPECT_THAT(sent.ParamNames(), ElementsAre("appToken", "machineId"));
}

TEST_F(SessionTest, AHeldSpinIsNotSentAgainInAnotherPlayersName) {
  storedToken = TokenOfAnother();
  server.script.DropLinkOn(Spin);
  server.script.Refuse(Authenticate);
  const ServerRequest spin(Spin);
  link.CallServer(spin);
  EXPECT_THAT(Settle(), ElementsAre("disconnected", "connected", "ready", "refused account/authenticate",
                                    "another player", AutoLogin, "restored"));
  EXPECT_EQ(server.received.Count(Spin), 1);
  server.Push(fmt::format(R"({{"command": "{}", "requestId": "{}", "data": {{}}}})", Spin, spin.RequestId()));
  EXPECT_THAT(Settle(), IsEmpty()) << "A late answer is not for this player either.";
}

TEST_F(SessionTest, AnAnswerThatIsLateForTheLastPlayerIsNotForTheNext) {
  for (const char* command : {"minigame/play/HourlyBonusMinigame", "machine/info"}) {
    server.script.Delay(command, 5);
    link.CallServer(ServerRequest(command));
  }
  LogIn("tablet");
  EXPECT_THAT(Settle(), ElementsAre("another player", GuestLogin));
  link.CallServer(ServerRequest("machine/info"));
  EXPECT_THAT(Settle(), ElementsAre("machine/info"));
  Advance(5);
  EXPECT_THAT(Settle(), IsEmpty());
}

TEST_F(SessionTest, ALateLoginDoesNotTakeTheSocketFromWhoHasChosenAnotherWayInSince) {
  server.script.Delay(FacebookLogin, 5);
  server.script.Delay(Authenticate, 1);
  link.CallServer(ServerRequest(FacebookLogin, {StringData("userAccessToken", "social")}));
  Advance(1);
  LogIn("tablet");
  EXPECT_THAT(Settle(), ElementsAre("another player", GuestLogin));
  const auto token = ServerRequest::AppToken();

  ASSERT_TRUE(AdvanceUntilReceived(Authenticate));
  server.Push(R"({"command": "NewsForTheOther", "data": {}})");
  Advance(0.5);
  EXPECT_THAT(heard, IsEmpty());
  EXPECT_THAT(Settle(), ElementsAre("doubted", Authenticate, "restored"));
  server.Push(R"({"command": "News", "data": {}})");
  EXPECT_THAT(Settle(), ElementsAre("News"));
  EXPECT_EQ(server.received.Last(Authenticate).Param("appToken"), token);
  EXPECT_EQ(ServerRequest::AppToken(), token);
}

TEST_F(SessionTest, ALoginThatWasLostPutsTheNewsInDoubtOnce) {
  server.script.DropLinkOn(GuestLogin);
  LogIn("tablet");
  EXPECT_THAT(Settle(), ElementsAre("disconnected", "connected", "ready", "doubted", Authenticate, "restored"));
  server.DropLinks();
  EXPECT_THAT(Settle(), ElementsAre("disconnected", "connected", "ready", Authenticate, "restored"));
}

TEST_F(SessionTest, TheSameLoginOnceMoreIsNoOtherChoice) {
  server.script.Delay(GuestLogin, 5, 2);
  LogIn("tablet");
  Advance(1);
  LogIn("tablet");
  Advance(10);
  EXPECT_THAT(Settle(), ElementsAre("another player", GuestLogin, GuestLogin));
}

TEST_F(SessionTest, ASessionThatTheServerIsSilentAboutIsShownOnAnotherSocket) {
  server.script.Ignore(Authenticate);
  SentAfterALoss();
  Advance(25);
  EXPECT_EQ(server.received.Count(Authenticate), 1);
  Advance(10);
  EXPECT_THAT(Settle(), ElementsAre("disconnected", "connected", "ready", Authenticate, "restored"));
  Advance(40);
  EXPECT_THAT(Settle(), IsEmpty());
}

TEST_F(SessionTest, ALossDuringTheAutomaticLoginStartsOver) {
  server.script.Refuse(Authenticate, 2);
  server.script.DropLinkOn(AutoLogin);
  EXPECT_THAT(SentAfterALoss(), ElementsAre(Authenticate, AutoLogin, Authenticate, AutoLogin));
}

TEST_F(SessionTest, ASessionThatCannotBeWonBackEndsLikeAnIdleOneAndWhoWantsToComeBackStartsAnew) {
  server.script.Refuse(Authenticate, 2);
  server.script.Refuse(AutoLogin);
  server.DropLinks();
  Advance(20);
  EXPECT_THAT(Settle(), ElementsAre("disconnected", "connected", "ready", "refused account/authenticate",
                                    "refused account/login/auto", "IdleError", "disconnected"));
  EXPECT_EQ(server.OpenLinkCount(), 0);

  canLogIn = false;
  link.Connect();
  EXPECT_THAT(Settle(), ElementsAre("connected", "ready", "refused account/authenticate", "IdleError", "disconnected"));

  link.Reconnect();
  EXPECT_TRUE(App().IsRestarting());
  EXPECT_THAT(Settle(), IsEmpty());
}

using FirstLogin = LinkStage;

// Until then there is no session to show on a new socket.
TEST_F(FirstLogin, ThatWasLostPutsTheNewsInDoubtOnlyUntilTheNext) {
  const auto logIn = [&] { link.CallServer(ServerRequest(GuestLogin, {StringData("uniqueDeviceId", Device::Id())})); };
  Open();
  server.script.DropLinkOn(GuestLogin);
  logIn();
  Settle();
  logIn();
  EXPECT_THAT(Settle(), ElementsAre("doubted", GuestLogin));
  server.DropLinks();
  EXPECT_THAT(Settle(), ElementsAre("disconnected", "connected", "ready", Authenticate, "restored"));
}

}  // namespace
}  // namespace Pelzo
