#include "host/services/desktop/DesktopServices.h"
#include "host/settings/AppSettings.h"
#include "tests/casino/ViewStage.h"
#include "toolkit/buttons/ImageButton.h"

namespace Pelzo::Casino {
namespace {

class SettingsPopups : public ViewStage {
 protected:
  SettingsPopups() { LogIn(); }

  void Open(SettingsTab tab) {
    lobby.Actions.ShowSettings(tab);
    Settle();
  }

  /// The buttons of the account that can be pressed.
  Texts Offered() {
    Open(SettingsTab::Settings);
    Texts names;
    for (const std::string name :
         {"AddEmail", "ChangeEmail", "VerifyEmail", "ChangePassword", "SwitchAccounts", "Connect", "LogOut"}) {
      if (Shows("SettingsPage/" + name) && IsEnabled("SettingsPage/" + name)) names.push_back(name);
    }
    return names;
  }

  int LitStars() const {
    int lit = 0;
    for (const ImageButton* star : Seen("Stars").FindAllInChildren<ImageButton>()) {
      lit += star->Owner().Find<Image>()->sprite == star->DefaultSkin.Over;
    }
    return lit;
  }
};

TEST_F(SettingsPopups, TheButtonsFollowTheAccountThroughItsLife) {
  EXPECT_EQ(Offered(), (Texts{"AddEmail", "SwitchAccounts", "Connect"}));
  EXPECT_TRUE(Shows("Connect/Rewarded"));
  EXPECT_EQ(TextOf("PlayerId/Field/Window/Text"), "1");

  Deliver("account/add/email", R"({"email": "ann@example.com"})");
  const Texts unverified{"ChangeEmail", "VerifyEmail", "ChangePassword", "SwitchAccounts", "Connect"};
  EXPECT_EQ(Offered(), unverified);
  Deliver("EmailVerified", R"({"type": "VerifiedOtherAccount"})");
  EXPECT_EQ(Offered(), unverified);
  Deliver("EmailVerified", R"({"type": "Verified"})");
  EXPECT_EQ(Offered(), (Texts{"ChangeEmail", "ChangePassword", "SwitchAccounts", "Connect"}));

  Deliver("account/login/facebook",
          R"({"player": {"accountId": "1", "alreadyMerged": true, "loginEmail": "ann@example.com"}})");
  Settle();
  EXPECT_EQ(Offered(), (Texts{"ChangeEmail", "ChangePassword", "LogOut"}));
  TapOn("SocialTab");
  EXPECT_TRUE(IsEnabled("ShareGame"));

  TapOn("SettingsTab");
  TapOn("LogOut");
  EXPECT_THAT(TakeAsked(), testing::Contains("log out"));
  EXPECT_EQ(Offered(), (Texts{"ChangeEmail", "ChangePassword", "SwitchAccounts", "Connect"}));
  EXPECT_TRUE(Shows("Connect/Plain"));
  Open(SettingsTab::Social);
  EXPECT_FALSE(IsEnabled("ShareGame"));
  EXPECT_FALSE(IsEnabled("InviteOnFacebook"));
}

TEST_F(SettingsPopups, EachLinkOpensItsOwnPage) {
  const AppSettings& settings = AppSettings::Instance();
  Open(SettingsTab::Contact);
  for (const char* link : {"Terms", "Privacy", "About", "SocialTab", "Twitter", "YouTube", "Instagram"}) TapOn(link);
  EXPECT_EQ(links, (Texts{settings.TermsOfServicePageUrl(), settings.PrivacyPageUrl(), settings.AboutPageUrl,
                          settings.TwitterPageUrl(), settings.YoutubePageUrl(), settings.InstagramPageUrl()}));
}

TEST_F(SettingsPopups, TheInvitationsRewardFollowsAnyMessage) {
  Deliver("Update", R"({"player": {"nextLevel": {"inviteBonus": 120000}}})");
  Open(SettingsTab::Social);
  EXPECT_THAT(TextOf("InviteReward"), testing::HasSubstr("120,000"));
}

TEST_F(SettingsPopups, TheButtonForNotificationsGoesOnceTheyWereAllowedOutside) {
  auto& push = dynamic_cast<DesktopPushService&>(Instance<IPushService>());
  push.allowed = false;
  Open(SettingsTab::Settings);
  TapOn("Notifications");
  TapOn("Popup_PushEnable/OK");
  EXPECT_FALSE(lobby.Run.IsPresenting());

  Open(SettingsTab::Settings);
  push.allowed = true;
  App().FocusChangedEvent(true);
  Settle();
  EXPECT_FALSE(Shows("Notifications"));
}

TEST_F(SettingsPopups, AGoodRatingIsPassedOnOnceAndAPoorOneLeadsToFeedback) {
  Texts told;
  host.RateAppEvent += [&](int stars) { told.push_back(std::to_string(stars)); };
  host.SendFeedbackEvent += [&] { told.push_back("feedback"); };

  Present("TriggerRateUsPopup");
  TapOn("Star2");
  MoveTo(Seen("Star4"), With::Mouse);
  EXPECT_EQ(LitStars(), 4);
  MoveTo(Seen("Star1"), With::Mouse);
  EXPECT_EQ(LitStars(), 2);
  TapOn("Rate/Send");
  EXPECT_TRUE(lobby.Run.IsPresenting());
  TapOn("Feedback/Send");

  Present("TriggerRateUsPopup");
  EXPECT_EQ(LitStars(), 5);
  Tap(Seen("Rate/Send"));
  TapOn("Rate/Send");
  EXPECT_EQ(told, (Texts{"feedback", "5"}));
  EXPECT_FALSE(lobby.Run.IsPresenting());
}

}  // namespace
}  // namespace Pelzo::Casino
