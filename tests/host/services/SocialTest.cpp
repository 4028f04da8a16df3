#include "host/network/messages/ServerCommands.h"
#include "tests/host/services/ServicesStage.h"

namespace Pelzo {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

class SocialTest : public ServicesStage {
 protected:
  static IFacebookProxy& Facebook() { return Hub().GetFacebookProxy(); }

  void StartConnected() {
    StartAsGuest();
    Hub().FacebookLogin(false, false);
    ASSERT_TRUE(AdvanceUntilHeard(ServerCommands::LoginFacebook));
    server.received.Clear();
    told.clear();
  }
};

TEST_F(SocialTest, RequestsToFriendsUseTheServersTextsAndAreReportedUnlessCancelled) {
  StartConnected();
  Facebook().SendGifts({"a", "b"}, false);
  Facebook().SendHelpRequests({"c"});
  outside->social.appRequest = {Outcome::Cancel};
  Facebook().SendGifts({"d"}, true);
  Advance(0.2);

  std::vector<std::string> dialogs;
  for (const auto& request : outside->social.appRequests) dialogs.push_back(request.title + ": " + request.message);
  EXPECT_THAT(dialogs,
              ElementsAre("Send a gift: Here are some free coins!", "Ask for coins: I am out of coins. Can you help?",
                          "Send a gift: Thanks! Here is a gift for you too."));
  EXPECT_THAT(server.received.Commands(), ElementsAre("gift/send", "gift/ask"));
  EXPECT_EQ(server.received.Last("gift/send").Param("ids"), R"(["a","b"])");
}

TEST_F(SocialTest, InvitationsLeaveOutWhoeverWasInvitedBefore) {
  server.script.Amend("account/login/facebook",
                      R"({"data": {"gifting": {"pendingInvites": ["friend-1", "friend-2"]}}})");
  StartConnected();
  outside->social.friends = {"friend-1", "friend-2", "friend-3"};
  Facebook().SendInvites();
  ASSERT_TRUE(AdvanceUntilReceived("invite/send"));
  EXPECT_EQ(server.received.Last("invite/send").Param("ids"), R"(["friend-3"])");
  EXPECT_EQ(server.received.Last("invite/send").Param("tokenIds"), "[]");
  Facebook().SendInvites();
  EXPECT_THAT(outside->social.appRequests.back().excluded, ElementsAre("friend-1", "friend-2", "friend-3"));
}

TEST_F(SocialTest, WhatTheLastPlayerSendsFromAnOpenDialogDoesNotGoOutInTheNextOnesName) {
  StartConnected();
  outside->social.appRequest.delay = 2;
  Facebook().SendInvites();
  Link().PlayerChangedEvent();
  Advance(1);
  Facebook().SendGifts({"a"}, false);
  Advance(3);
  EXPECT_THAT(server.received.Commands(), ElementsAre("gift/send"));
}

TEST_F(SocialTest, EveryShareIsAnsweredExactlyOnce) {
  int answers = 0;
  IShareProxy& sharing = Hub().GetShareProxy();
  sharing.ContentSharedEvent += [&] { ++answers; };
  EXPECT_FALSE(sharing.ShareEnabled());
  sharing.ShareContent("before the start");
  EXPECT_EQ(answers, 1);

  StartConnected();
  EXPECT_TRUE(sharing.ShareEnabled());
  for (const Outcome outcome : {Outcome::Succeed, Outcome::Fail, Outcome::Cancel}) {
    answers = 0;
    outside->social.share = {outcome};
    sharing.ShareContent("link");
    Advance(1);
    EXPECT_EQ(answers, 1);
  }

  answers = 0;
  outside->social.share = {Outcome::Succeed, 61};
  sharing.ShareContent("link");
  Advance(60);
  EXPECT_EQ(answers, 0) << "The player is still writing.";
  App().FocusChangedEvent(false);
  EXPECT_EQ(answers, 1);
  App().FocusChangedEvent(true);
  Advance(2);
  EXPECT_EQ(answers, 1);
}

TEST_F(SocialTest, TheGameStandsStillBehindTheSocialNetworksScreens) {
  StartAsGuest();
  outside->social.GameShownEvent(false);
  EXPECT_EQ(Time().Scale(), 0);
  outside->social.GameShownEvent(true);
  EXPECT_EQ(Time().Scale(), 1);
}

TEST_F(SocialTest, WebPaymentsEndAsTheirResultSays) {
  std::string ended;
  const auto note = [&](const std::string& id, const std::string& text) { ended = id + " " + text; };
  Facebook().PurchaseProcessedEvent += note;
  Facebook().PurchaseFailedEvent += note;
  Facebook().RedeemGiftCard();
  EXPECT_EQ(ended, "redeem IAP_INIT_FAILED");

  StartAsGuest();
  const std::pair<const char*, const char*> cases[] = {
      {R"({"response": {"status": "completed", "id": 9007199254740993}})",
       R"(p {"status":"completed","id":9007199254740993})"},
      {R"({"error_code": 1383010})", "p USER_CANCELLED"},
      {R"({"response": {"error_code": 7}})", "p Unable to parse response[error_code]"},
      {"not JSON", "p Unable to parse response[error_code]"},
  };
  for (const auto& [result, expected] : cases) {
    outside->social.paymentResult = result;
    Facebook().PurchaseProduct("p", "store.p");
    Step(2);
    EXPECT_EQ(std::exchange(ended, ""), expected);
  }

  outside->social.paymentResult = R"({"response": {"product_url": "https://pelzo.example/cards/gold"}})";
  Facebook().RedeemGiftCard();
  Step(2);
  EXPECT_THAT(ended, testing::StartsWith("gold "));
}

TEST_F(SocialTest, MailAndSmsLinksCarryTheServersTextsEscaped) {
  Hub().SendFeedback();
  Hub().SendEmailInvites();
  Hub().SendSmsInvites();
  EXPECT_THAT(told, IsEmpty());

  server.script.Amend("account/login/guest", R"({"data": {
      "player": {"accountId": "123", "emailReferralLink": "h://e?a&b", "smsReferralLink": "L"},
      "stringConstants": {"feedbackAddress": "a@b.c?bcc=x", "feedbackSubject": "Hi-",
                          "inviteSubject": "é", "inviteBody": "Go"}}})");
  StartAsGuest();
  Hub().SendFeedback();
  Hub().SendEmailInvites();
  Hub().SendSmsInvites();
  Hub().RateApp(5);
  EXPECT_THAT(told, ElementsAre("mailto:a@b.c%3Fbcc%3Dx?subject=Hi-PLAYER%20ID%3A%20123&body=PLAYER%20ID%3A%20123",
                                "mailto:?subject=%C3%A9&body=Go%20%0A%0Ah%3A%2F%2Fe%3Fa%26b",
                                testing::MatchesRegex(R"(sms:\?body=Hi%21%20Play.*Game\.%20%0A%0AL)"),
                                "market://details?id=" + AppSettings::Instance().AppId));
  ASSERT_TRUE(AdvanceUntilReceived("account/rate/us"));
  EXPECT_EQ(server.received.Last("account/rate/us").Param("rating"), "5");
}

}  // namespace
}  // namespace Pelzo
