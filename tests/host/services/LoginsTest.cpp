#include <fmt/ranges.h>

#include "host/network/messages/ServerCommands.h"
#include "runtime/device/SecureStore.h"
#include "tests/host/services/ServicesStage.h"

namespace Pelzo {
namespace {

using namespace ServerCommands;
using testing::ElementsAre;
using testing::IsEmpty;

constexpr auto AllPermissions = "permissions email public_profile user_friends";

class LoginsTest : public ServicesStage {
 protected:
  std::string ParamOrder(std::string_view command) {
    return fmt::to_string(fmt::join(server.received.Last(command).ParamNames(), " "));
  }

  std::vector<std::string> LinksIn(std::string_view command) {
    std::vector<std::string> links;
    for (const auto& request : server.received.Of(command)) links.push_back(request.Param("deeplink"));
    return links;
  }

  /// Of the last login reply.
  std::string Account() const {
    const auto isLogin = [](const INetworkData& message) { return IsOneOf(message.Command(), ServerCommands::Logins); };
    const auto reply = std::find_if(messages.rbegin(), messages.rend(), isLogin);
    return reply == messages.rend() ? "" : reply->Text("data.player.accountId");
  }

  /// Gives the account, which the device alone does not lead to.
  std::string StartAsAnotherThanTheGuest() {
    StartAsGuest();
    const std::string guest = Account();
    Link().CallServer(ServerRequest(ServerCommands::LoginGuest, {StringData("uniqueDeviceId", "tablet")}));
    EXPECT_TRUE(AdvanceUntil([&] { return Account() != guest; }));
    return Account();
  }

  /// The server no longer knows the session when the link is back, though it may still know the login's.
  void LoseSession() {
    LoseLink();
    Advance(2);
    ServerRequest::SetAppToken("run out");
    RestoreLink();
  }
};

TEST_F(LoginsTest, AFirstStartHasNothingToLogInWithAndTheNextUsesTheStoredSession) {
  Start();
  Hub().AttemptAutoLogin();
  Hub().AttemptAutoLogin();
  Advance(1);
  EXPECT_THAT(told, IsEmpty());
  Advance(10);
  EXPECT_THAT(told, ElementsAre("auto login false"));
  EXPECT_THAT(server.received.Commands(), IsEmpty());

  Hub().GuestLogin(true);
  ASSERT_TRUE(AdvanceUntilHeard(LoginGuest));
  EXPECT_EQ(ParamOrder(LoginGuest),
            "uniqueDeviceId appsFlyerId advertisingId clientPlatform clientBuildVersion clientBuildNumber "
            "clientTimeOffset deeplink pushNotificationsToken pushNotificationsEnabled deviceModel osVersion hash "
            "timestamp");
  const std::string token = ServerRequest::AppToken().value();

  Restart();
  server.Restart();
  Start();
  Hub().AttemptAutoLogin();
  ASSERT_TRUE(AdvanceUntilHeard(LoginAuto));
  EXPECT_EQ(told.back(), "auto login true");
  EXPECT_EQ(server.received.Last(LoginAuto).Param("appToken"), token);
  EXPECT_EQ(ParamOrder(LoginAuto),
            "appToken appsFlyerId advertisingId clientPlatform clientBuildVersion clientBuildNumber clientTimeOffset "
            "deeplink pushNotificationsToken pushNotificationsEnabled deviceModel osVersion hash timestamp");
  EXPECT_NE(SecureStore::Instance().Get("PreviousSessionToken"), token);
}

TEST_F(LoginsTest, ALiveFacebookLoginComesBeforeTheStoredSessionAndGoesWithEachAuthentication) {
  StartAsGuest();
  Hub().FacebookLogin(false, false);
  ASSERT_TRUE(AdvanceUntilHeard(LoginFacebook));

  Restart();
  told.clear();
  Start();
  Hub().AttemptAutoLogin();
  ASSERT_TRUE(AdvanceUntilHeard(LoginFacebook, 2));
  EXPECT_THAT(told, ElementsAre("auto login true", AllPermissions));
  EXPECT_EQ(server.received.Count(LoginAuto), 0);
  EXPECT_EQ(ParamOrder(LoginFacebook),
            "userAccessToken uniqueDeviceId clientPlatform appsFlyerId advertisingId clientBuildVersion "
            "clientBuildNumber clientTimeOffset deeplink pushNotificationsToken pushNotificationsEnabled hash "
            "deviceModel osVersion timestamp");

  server.DropLinks();
  ASSERT_TRUE(AdvanceUntilHeard(AuthenticateUser));
  EXPECT_EQ(server.received.Last(AuthenticateUser).Param("userAccessToken"), outside->social.CurrentToken()->text);
}

TEST_F(LoginsTest, AConnectionThatTheServerNeverHeardOfIsMadeGoodAtTheStartThatFacebookIsInTimeFor) {
  const std::string player = StartAsAnotherThanTheGuest();
  server.script.Ignore("account/login/facebook");
  Hub().FacebookLogin(false, false);
  ASSERT_TRUE(AdvanceUntilReceived(LoginFacebook));

  Restart();
  outside->social.start.delay = 9;
  Start();
  Hub().AttemptAutoLogin();
  ASSERT_TRUE(AdvanceUntilHeard(LoginAuto));
  Advance(10);

  Restart();
  Start();
  Hub().AttemptAutoLogin();
  ASSERT_TRUE(AdvanceUntilHeard(LoginFacebook));
  EXPECT_EQ(Account(), player);

  // From now on the server knows whose it is.
  Restart();
  Start();
  Hub().AttemptAutoLogin();
  ASSERT_TRUE(AdvanceUntilHeard(LoginFacebook, 2));
  EXPECT_THAT(ParamOrder(LoginFacebook), testing::StartsWith("userAccessToken"));
}

TEST_F(LoginsTest, AConnectionThatCameToNothingLeavesTheAccountToNobodyElse) {
  // The game ends in Facebook's window, or the server refuses the login.
  for (const Outcome window : {Outcome::NeverAnswer, Outcome::Succeed}) {
    const std::string player = StartAsAnotherThanTheGuest();
    outside->social.login = {window};
    server.script.Refuse("account/login/facebook");
    Hub().FacebookLogin(false, false);
    Advance(1);
    server.script.Clear();

    Restart();
    messages.clear();
    SecureStore::Instance().Delete("DesktopSocialToken");
    Start();
    Advance(3);
    Hub().FacebookLogin(true, false);
    ASSERT_TRUE(AdvanceUntilHeard(LoginFacebook));
    EXPECT_NE(Account(), player);
    Restart();
  }
}

TEST_F(LoginsTest, AConnectionThatTheSessionDoesNotOutliveIsMadeFromThePlayersOwnAccount) {
  const std::string player = StartAsAnotherThanTheGuest();
  outside->social.login.delay = 1;
  Hub().FacebookLogin(false, false);
  LoseSession();
  ASSERT_TRUE(AdvanceUntilHeard(LoginFacebook));
  EXPECT_EQ(Account(), player);
}

TEST_F(LoginsTest, AConnectionThatOutlastsItsSessionLeadsToNobodysAccount) {
  // The seconds until Facebook answers and until the link is back, and those that the server then takes to refuse the
  // automatic login. The game is closed after ten, and in the last case before the link is back.
  const std::array<double, 3> cases[] = {{6, 1, 0}, {3, 1, 5}, {1, 2, 0}, {1, 10, 0}};
  for (const auto& [answer, outage, refusal] : cases) {
    StartAsAnotherThanTheGuest();
    outside->social.login.delay = answer;
    server.script.Delay(std::string(LoginAuto), refusal);
    Hub().FacebookLogin(false, false);
    LoseLink();
    Advance(outage);
    ServerRequest::SetAppToken("run out");
    SecureStore::Instance().Set("PreviousSessionToken", "run out");
    RestoreLink();
    Advance(10 - outage);

    Restart();
    messages.clear();
    Start();
    Hub().AttemptAutoLogin();
    Advance(10);
    EXPECT_EQ(Account(), "") << answer;
    EXPECT_FALSE(outside->social.CurrentToken()) << answer;

    Hub().FacebookLogin(false, false);
    EXPECT_TRUE(AdvanceUntilHeard(LoginFacebook)) << "Facebook is a way in again.";
    Restart();
  }
}

TEST_F(LoginsTest, WhoIsStillConnectingAndDoesNotWaitAtTheLoadScreenFindsTheirOwnAccount) {
  const std::string player = StartAsAnotherThanTheGuest();
  server.script.Ignore("account/login/facebook");
  Hub().FacebookLogin(false, false);
  ASSERT_TRUE(AdvanceUntilReceived(LoginFacebook));
  Restart();
  server.script.Ignore("account/login/auto");
  Start();
  Hub().AttemptAutoLogin();
  Advance(5);
  Hub().FacebookLogin(false, false);
  ASSERT_TRUE(AdvanceUntilHeard(LoginFacebook));
  EXPECT_EQ(Account(), player);
}

TEST_F(LoginsTest, WhoWouldRatherBeAGuestLeavesTheAccountThatTheyWereConnectingToNobodyElse) {
  const std::string player = StartAsAnotherThanTheGuest();
  server.script.Ignore("account/login/facebook");
  Hub().FacebookLogin(false, false);
  ASSERT_TRUE(AdvanceUntilReceived(LoginFacebook));
  Restart();
  messages.clear();
  server.script.Ignore("account/login/guest");
  Start();
  Advance(3);
  Hub().GuestLogin(false);
  Hub().FacebookLogin(false, false);
  ASSERT_TRUE(AdvanceUntilHeard(LoginFacebook));
  EXPECT_NE(Account(), player);
}

TEST_F(LoginsTest, AConnectionWaitsUntilTheServerHasTakenTheSessionUpAgain) {
  const std::string player = StartAsAnotherThanTheGuest();
  server.script.Delay(std::string(AuthenticateUser), 3);
  int connections = 0;
  for (const bool isKnown : {false, true}) {
    LoseLink();
    if (!isKnown) ServerRequest::SetAppToken("run out");
    RestoreLink();
    const int greetings = server.received.Count(AuthenticateUser);
    ASSERT_TRUE(AdvanceUntil([&] { return server.received.Count(AuthenticateUser) > greetings; }));
    Hub().FacebookLogin(false, false);
    Advance(8);
    EXPECT_EQ(Account(), player);
    EXPECT_EQ(server.received.Count(LoginFacebook), ++connections);
  }
}

TEST_F(LoginsTest, APlayerOfFacebookComesBackByItThoughTheyWereJustAskedForMore) {
  StartAsGuest();
  Hub().FacebookLogin(false, false);
  ASSERT_TRUE(AdvanceUntilHeard(LoginFacebook));
  outside->social.login.delay = 60;
  Hub().FacebookLoginWithPermissions({"email"});
  LoseSession();
  EXPECT_TRUE(AdvanceUntilHeard(LoginFacebook, 2));

  // Or they asked for it before it had started.
  Restart();
  outside->social.start.delay = 9;
  Start();
  Hub().AttemptAutoLogin();
  ASSERT_TRUE(AdvanceUntilHeard(LoginAuto));
  Hub().FacebookLogin(false, false);
  Advance(10);
  LoseSession();
  EXPECT_TRUE(AdvanceUntilHeard(LoginFacebook, 3));
}

TEST_F(LoginsTest, TheAutomaticLoginGoesOnWithoutAFacebookThatDoesNotStart) {
  const std::pair<ScriptedAnswer, double> cases[] = {
      {{Outcome::Fail}, 2.2}, {{Outcome::NeverAnswer}, 7.2}, {{Outcome::Succeed, 9}, 7.2}};
  for (const auto& [start, longestWait] : cases) {
    Restart();
    told.clear();
    outside->social.start = start;
    Start();
    Hub().AttemptAutoLogin();
    EXPECT_TRUE(AdvanceUntil([&] { return !told.empty(); }, longestWait));
    Hub().FacebookLogin(false, true);
    Advance(10);
    EXPECT_THAT(told, ElementsAre("auto login false", "facebook failed"));
  }
}

TEST_F(LoginsTest, ALoginLostWithTheLinkCanBeMadeAgainAndFindsTheSameAccount) {
  server.script.DropLinkInsteadOf("account/login/guest");
  Start();
  Hub().GuestLogin(false);
  ASSERT_TRUE(AdvanceUntilHeard("SplashScreenEvent", 2));
  EXPECT_EQ(SecureStore::Instance().Get("PreviousSessionToken"), std::nullopt);

  Hub().GuestLogin(false);
  ASSERT_TRUE(AdvanceUntilHeard("WelcomeBonusPromo"));
  EXPECT_EQ(messages.back().Text("data.player.accountId"), std::to_string(Sandbox::FirstPlayer));
  EXPECT_EQ(messages.back().Long("data.player.coins"), 2'000'000);
}

TEST_F(LoginsTest, ARefusedAuthenticationIsMadeGoodByTheAutomaticLogin) {
  StartAsGuest();
  server.script.Refuse("account/authenticate");
  LoseLink();
  outside->attribution.AppOpenedEvent("link");
  RestoreLink();
  ASSERT_TRUE(AdvanceUntilHeard(LoginAuto));
  EXPECT_EQ(server.received.Last(LoginAuto).Param("deeplink"), "link");
}

TEST_F(LoginsTest, ALoginReplyWithoutItsKeysKeepsTheStoredSession) {
  StartAsGuest();
  const auto token = SecureStore::Instance().Get("PreviousSessionToken");
  server.Push(R"({"command": "account/login/guest"})");
  server.script.Replace(std::string(LoginFacebook), R"({"data": {"appToken": null, "inventory": 3, "gifting": []}})");
  Hub().FacebookLogin(false, false);
  Advance(0.2);
  Hub().SendFeedback();
  EXPECT_EQ(SecureStore::Instance().Get("PreviousSessionToken"), token);
  EXPECT_THAT(outside->store.Catalogue(), IsEmpty());
  EXPECT_THAT(told, ElementsAre(AllPermissions, "mailto:?subject=PLAYER%20ID%3A%20&body=PLAYER%20ID%3A%20"));
}

TEST_F(LoginsTest, AFacebookLoginOpensADialogOnlyWhenItMustAndEndsWhenTheServerRefusesIt) {
  StartAsGuest();
  auto& social = outside->social;
  const auto dialogsAfterLogin = [&](bool updatePermissions) {
    Hub().FacebookLogin(updatePermissions, false);
    Advance(0.2);
    return social.logins.size();
  };
  social.login = {Outcome::Cancel};
  EXPECT_EQ(dialogsAfterLogin(false), 1u);
  social.login = {};
  EXPECT_EQ(dialogsAfterLogin(false), 2u);
  EXPECT_THAT(told, ElementsAre("facebook failed", AllPermissions));
  EXPECT_THAT(social.logins.back(), ElementsAre("email", "public_profile", "user_friends"));
  EXPECT_EQ(dialogsAfterLogin(false), 2u);
  EXPECT_EQ(dialogsAfterLogin(true), 3u);
  social.tokenExpiry = {};
  EXPECT_EQ(dialogsAfterLogin(false), 4u);
  EXPECT_EQ(Heard(LoginFacebook), 4);

  server.script.Refuse("account/login/facebook");
  Hub().FacebookLoginWithPermissions({"email"});
  Advance(0.2);
  EXPECT_FALSE(Hub().GetFacebookProxy().LoggedIn());
}

TEST_F(LoginsTest, ALateFacebookCountsUnlessThePlayerHasLoggedInByAnotherWaySince) {
  StartAsGuest();
  outside->social.login.delay = 5;
  for (const bool usesEmail : {true, false}) {
    Hub().FacebookLogin(false, false);
    Advance(1);
    if (usesEmail) Link().CallServer(ServerRequest(LoginEmail));
    Advance(5);
    EXPECT_EQ(server.received.Count(LoginFacebook), usesEmail ? 0 : 1);
    EXPECT_EQ(Hub().GetFacebookProxy().LoggedIn(), !usesEmail);
  }
}

TEST_F(LoginsTest, NothingComesOfAFacebookThatThePlayerNoLongerWaitsFor) {
  for (const bool isFacebookLate : {true, false}) {
    Restart();
    outside->social.login.delay = isFacebookLate ? 5 : 0;
    // The login would wait for this, too.
    outside->attribution.conversion = {Outcome::NeverAnswer};
    Start();
    Advance(3);
    Hub().FacebookLogin(false, true);
    Advance(2);
    Hub().StopWaitingForFacebook();
    Advance(20);
    EXPECT_EQ(server.received.Count(LoginFacebook), 0);
    Hub().GuestLogin(false);
    ASSERT_TRUE(AdvanceUntilHeard(LoginGuest, isFacebookLate ? 1 : 2));
    EXPECT_FALSE(outside->social.CurrentToken());
  }
}

TEST_F(LoginsTest, AGuestWhoseLoginIsStillToBeSentStaysOneWhenTheLinkIsRenewed) {
  StartAsAnotherThanTheGuest();
  Restart();
  outside->attribution.conversion = {Outcome::NeverAnswer};
  Start();
  Advance(3);
  Hub().GuestLogin(true);
  LoseLink();
  RestoreLink();
  Advance(2);
  Hub().AttemptAutoLogin();
  EXPECT_TRUE(AdvanceUntilHeard(LoginGuest, 3));
  EXPECT_EQ(server.received.Count(LoginAuto), 0);
}

TEST_F(LoginsTest, AGuestWhoseLoginWasLostMakesItAgainThoughTheLastSessionIsStillKnown) {
  StartAsAnotherThanTheGuest();
  Restart();
  Start();
  Advance(3);
  LoseLink();
  Hub().GuestLogin(false);
  RestoreLink();
  ASSERT_TRUE(AdvanceUntil([] { return Link().Is(ServerProxyState::Ready); }));
  told.clear();
  Hub().AttemptAutoLogin();
  Advance(3);
  EXPECT_THAT(told, ElementsAre("auto login false"));
  EXPECT_EQ(server.received.Count(LoginAuto), 0);
}

TEST_F(LoginsTest, AFacebookLoginThatWasRefusedDoesNotStandInForTheNextThatIsTakenBack) {
  Start();
  Advance(3);
  server.script.Refuse(std::string(LoginFacebook));
  Hub().FacebookLogin(false, false);
  Advance(1);
  outside->social.login.delay = 2;
  Hub().FacebookLogin(false, false);
  Hub().StopWaitingForFacebook();
  Advance(5);
  EXPECT_EQ(server.received.Count(LoginFacebook), 1);
  EXPECT_FALSE(outside->social.CurrentToken());
}

TEST_F(LoginsTest, WhoLeavesFacebooksWindowIsLetInByTheLoginThatTheyChoseLast) {
  StartAsGuest();
  for (const std::string_view login : {LoginAuto, LoginGuest}) {
    Restart();
    messages.clear();
    outside->social.login = {Outcome::Cancel, 2};
    server.script.Delay(std::string(login), 5);
    Start();
    Advance(3);
    Hub().AttemptAutoLogin();
    Hub().FacebookLogin(false, false);
    if (login == LoginGuest) Hub().GuestLogin(false);
    EXPECT_TRUE(AdvanceUntilHeard(login)) << login;
  }
}

TEST_F(LoginsTest, WhoLeavesFacebooksWindowForAnotherStillMeansToLogIn) {
  StartAsGuest();
  outside->social.login = {Outcome::Cancel, 2};
  Hub().FacebookLogin(false, false);
  outside->social.login = {Outcome::Succeed, 4};
  Hub().FacebookLogin(false, false);
  EXPECT_TRUE(AdvanceUntilHeard(LoginFacebook));
  EXPECT_THAT(told, ElementsAre(AllPermissions));
}

TEST_F(LoginsTest, TheNextStartFindsTheGuestThoughFacebookWasStillLoggedIn) {
  StartAsGuest();
  Hub().FacebookLogin(false, false);
  ASSERT_TRUE(AdvanceUntilHeard(LoginFacebook));
  // Facebook may start before the player has chosen, or only afterwards.
  for (const double delay : {0, 9}) {
    outside->social.LogIn({"email"}, {});
    Step(2);
    ASSERT_TRUE(outside->social.CurrentToken());
    Restart();
    outside->social.start.delay = delay;
    StartAsGuest();
    Advance(10);
    EXPECT_TRUE(Hub().GetFacebookProxy().Initialized());
    EXPECT_FALSE(outside->social.CurrentToken());
  }

  // Or only with that next start.
  outside->social.LogIn({"email"}, {});
  Step(2);
  Restart();
  outside->social.start.delay = 60;
  StartAsGuest();
  ASSERT_TRUE(outside->social.CurrentToken());
  Restart();
  Start();
  Hub().AttemptAutoLogin();
  EXPECT_TRUE(AdvanceUntilHeard(LoginAuto));
  EXPECT_FALSE(outside->social.CurrentToken());
}

TEST_F(LoginsTest, ATrackedLoginWaitsForTheConversionDataOnlyUntilThatHasCome) {
  outside->attribution.conversion.delay = 3.5;
  outside->attribution.conversionData = "campaign";
  server.script.Refuse("account/login/guest");
  Start();
  Hub().GuestLogin(true);
  Advance(3);
  EXPECT_EQ(server.received.Count(LoginGuest), 0);
  Advance(1);

  // The first login was refused, so the second carries the data again. The third has nothing left to tell.
  for (int i = 0; i < 2; ++i) {
    Hub().GuestLogin(true);
    Advance(0.2);
  }
  EXPECT_THAT(LinksIn(LoginGuest), ElementsAre("campaign", "campaign", "null"));
  EXPECT_THAT(LinksIn(AppLinkURL), IsEmpty());

  const auto reports = server.received.Of(SendAnalytic);
  ASSERT_EQ(reports.size(), 2u);
  EXPECT_THAT(reports[1].text, testing::AllOf(testing::HasSubstr("appsflyer_respose_int"), testing::HasSubstr(":3")));
}

TEST_F(LoginsTest, ATrackedFacebookLoginWaitsTooAndTellsWhatTheServicesReported) {
  outside->attribution.conversion.delay = 5;
  outside->attribution.conversionData = "campaign";
  Start();
  Advance(3);
  Hub().FacebookLogin(false, true);
  ASSERT_TRUE(AdvanceUntilReceived(LoginFacebook));

  const Sandbox::Request login = server.received.Last(LoginFacebook);
  EXPECT_EQ(login.Param("deeplink"), "campaign");
  EXPECT_EQ(login.Param("appsFlyerId"), outside->attribution.InstallId());
  EXPECT_EQ(login.Param("advertisingId"), SecureStore::Instance().Get("DesktopAdvertisingId"));
  EXPECT_EQ(login.Param("pushNotificationsEnabled"), "true");
}

TEST_F(LoginsTest, WithoutConversionDataOneLoginGoesTenSecondsAfterTheLastPress) {
  outside->attribution.conversion = {Outcome::NeverAnswer};
  Start();
  Hub().GuestLogin(true);
  Advance(5);
  Hub().GuestLogin(true);
  Advance(9.9);
  EXPECT_EQ(server.received.Count(LoginGuest), 0);
  Advance(0.3);
  EXPECT_EQ(server.received.Count(LoginGuest), 1);
  Advance(20);
  EXPECT_THAT(LinksIn(LoginGuest), ElementsAre("null"));
}

TEST_F(LoginsTest, ALinkThatTheLoginDidNotCarryFollowsItsReply) {
  Start();
  outside->push.NotificationClickedEvent({{"promo", "1"}});
  Hub().GuestLogin(true);
  ASSERT_TRUE(AdvanceUntilHeard(AppLinkURL));
  EXPECT_THAT(LinksIn(LoginGuest), ElementsAre("{}"));

  Restart();
  Start();
  server.script.Delay("account/login/auto", 1);
  Hub().AttemptAutoLogin();
  ASSERT_TRUE(AdvanceUntilReceived(LoginAuto));
  outside->attribution.AppOpenedEvent("in mid-login");
  Advance(2);
  EXPECT_THAT(LinksIn(AppLinkURL), ElementsAre(R"({"promo":"1"})", "in mid-login"));
}

TEST_F(LoginsTest, TheLinkThatOpenedTheAppFollowsALoginThatCarriedTheConversionData) {
  outside->attribution.conversionData = "campaign";
  Start();
  outside->attribution.AppOpenedEvent("gift");
  Hub().GuestLogin(true);
  Advance(5);
  EXPECT_THAT(LinksIn(LoginGuest), ElementsAre("campaign"));
  EXPECT_THAT(LinksIn(AppLinkURL), ElementsAre("gift"));
}

TEST_F(LoginsTest, EachDeepLinkReachesTheServerOnceWheneverItArrives) {
  Start();
  outside->push.NotificationClickedEvent({{"a\"", "say \"hi\"\\\n"}, {"b", "2"}});
  Hub().GuestLogin(false);
  ASSERT_TRUE(AdvanceUntilHeard(LoginGuest));
  EXPECT_EQ(server.received.Last(LoginGuest).Param("deeplink"), R"({"a\"":"say \"hi\"\\\n","b":"2"})");

  outside->push.NotificationClickedEvent({});
  outside->attribution.AppOpenedEvent("online");
  Advance(0.2);
  EXPECT_TRUE(Hub().GetFacebookProxy().Initialized()) << "A link starts Facebook early.";

  LoseLink();
  outside->attribution.AppOpenedEvent("offline");
  RestoreLink();
  ASSERT_TRUE(AdvanceUntilHeard(AppLinkURL, 3));
  server.DropLinks();
  Advance(1);
  EXPECT_THAT(LinksIn(AppLinkURL), ElementsAre("{}", "online", "offline"));
}

TEST_F(LoginsTest, ThePushStateGoesWithTheLoginAndAfterwardsOnceForABurstOfTokens) {
  Hub().PushNotificationsSetBadge(3);
  EXPECT_FALSE(Hub().PushNotificationsiOSPromptSeen());
  Start();
  EXPECT_EQ(outside->push.badge, 3);
  EXPECT_TRUE(Hub().PushNotificationsiOSPromptSeen());

  outside->push.RegisteredEvent("early");
  Advance(1);
  Hub().GuestLogin(false);
  ASSERT_TRUE(AdvanceUntilHeard(LoginGuest));
  EXPECT_EQ(server.received.Last(LoginGuest).Param("pushNotificationsToken"), "early");

  outside->push.RegisteredEvent("second");
  Step(3);
  outside->push.RegisteredEvent("third");
  outside->push.allowed = false;
  Advance(1);
  EXPECT_THAT(server.received.Commands(),
              ElementsAre(LoginGuest, NotificationAccessToken, NotificationAccessToken, NotificationsEnabled));
  EXPECT_EQ(server.received.Last(NotificationAccessToken).Param("token"), "third");
  EXPECT_EQ(server.received.Last(NotificationsEnabled).Param("pushNotificationsEnabled"), "false");
}

}  // namespace
}  // namespace Pelzo
