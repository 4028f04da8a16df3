#include "casino/social/accounts/AccountManagementController.h"
#include "casino/social/accounts/OnboardingPopup.h"
#include "casino/social/accounts/PrivacyPopup.h"
#include "runtime/device/LinkOpener.h"
#include "runtime/drawing/OpacityGroup.h"
#include "runtime/drawing/PictureSink.h"
#include "tests/casino/LobbyStage.h"
#include "tests/support/Gestures.h"

namespace Pelzo::Casino {
namespace {

using testing::ElementsAre;
using Message = AccountDialog::DialogType;

TEST(EntryChecks, KnowAnAddressWhenTheySeeOne) {
  for (const char* good : {"a@b.c", "First.Last+slots@Mail-1.Example.org", "!#$%&'*+/=?^_`{|}~-@0.1"}) {
    EXPECT_EQ(ValidateEmailSubmission(good), std::nullopt) << good;
  }
  for (const char* bad : {"", "a@b", "a.@b.c", ".a@b.c", "a..b@c.d", "a@-b.c", "a@b-.c", "a@b..c", "a@b.c.", "a b@c.d",
                          "a@b@c.d", "@b.c", "ä@b.c", "a@b_c.d"}) {
    EXPECT_EQ(ValidateEmailSubmission(bad), Message::EmailInvalid) << bad;
  }
}

TEST(EntryChecks, TellTheFirstFaultOfSeveral) {
  const std::pair<EntryFault, EntryFault> cases[] = {
      {ValidateEmailSubmission("no", "No"), Message::EmailMismatch},
      {ValidateNewEmail("a@b.c", "A@b.C", "A@b.C"), Message::EmailMatch},
      {ValidatePasswordSubmission("abc", "Abc"), Message::PasswordMismatch},
      {ValidatePasswordSubmission("äöüäö", "äöüäö"), Message::PasswordLength},
      {ValidatePasswordSubmission("abcd🎰", "abcd🎰"), std::nullopt},
      {ValidateNewPassword("secret", "secret", "other"), Message::PasswordsMatch},
  };
  for (const auto& each : cases) EXPECT_EQ(each.first, each.second) << &each - cases;
}

class AccountScreens : public LobbyStage {
 protected:
  AccountScreens() { LogIn(R"({"player": {"loginEmail": "me@pelzo.example"}})"); }

  void Open(AccountScreen screen) {
    lobby.Logins.OpenAccountScreen(screen);
    Settle();
  }

  Object& OnSheet(const std::string& path) const { return Part("Popups/AccountManagement/Sheet/" + path); }
  InputField& Field(const std::string& row) const {
    return *OnSheet(Screen() + "/" + row + "/Field").Find<InputField>();
  }

  void Press(const std::string& path) {
    Tap(OnSheet(path));
    Settle();
  }

  void Submit(const std::string& entry) {
    for (InputField* field : OnSheet(Screen()).FindAllInChildren<InputField>()) {
      field->SetText(field->Owner().Parent()->Name() == "Password" ? "present" : entry);
    }
    Press(Screen() + "/Submit");
  }

  /// The name of the one that shows; empty when they are closed.
  std::string Screen() const {
    for (const AccountScreenView* view : OnSheet("..").FindAllInChildren<AccountScreenView>()) {
      if (view->IsActiveAndEnabled()) return view->Owner().Name();
    }
    return "";
  }

  /// Answers the dialog, and tells which it was.
  std::optional<Message> AnswerDialog(const std::string& button = "Dismiss") {
    Settle();
    const auto& dialog = *OnSheet("../Dialog").Find<AccountDialog>();
    if (dialog.HiddenOrHiding()) return std::nullopt;
    const Message type = dialog.CurrentDialog();
    Press("../Dialog/Body/" + button);
    return type;
  }

  void ReachPasswordScreen() {
    Open(AccountScreen::AddEmail);
    Submit("new@pelzo.example");
    Deliver("account/check/email", R"({"available": true})");
  }
};

TEST_F(AccountScreens, AFormIsLockedForItsRequestAndFreedHoweverThatEnds) {
  const std::function<void()> endings[] = {
      [&] { Refuse("account/check/email"); },
      [&] { Deliver("account/check/email", R"({"available": false})"), AnswerDialog(); },
      [&] { host.ShowConnectingDialog(), Deliver("account/authenticate"); },
  };
  Open(AccountScreen::AddEmail);
  for (const auto& end : endings) {
    Submit("new@pelzo.example");
    // This only tells the balance.
    Deliver("account/authenticate");
    Press("AddEmail/Submit");
    Press("Close");
    EXPECT_THAT(TakeAsked(), ElementsAre("send account/check/email"));
    end();
    Settle();
    ASSERT_EQ(Screen(), "AddEmail");
    EXPECT_EQ(Field("Entry").Text(), "new@pelzo.example");
  }
  Press("Close");
  EXPECT_FALSE(lobby.Run.IsPresenting());
}

TEST_F(AccountScreens, ARefusedAccountLeadsBackToTheAddressAndLeavingWipesWhatWasTyped) {
  ReachPasswordScreen();
  Submit("secret");
  EXPECT_EQ(sent.back().Text("params.email") + " " + sent.back().Text("params.password"), "new@pelzo.example secret");
  Refuse("account/add/email");
  EXPECT_EQ(AnswerDialog(), Message::EmailAlreadyExists);
  Press("AddEmail/Submit");
  Deliver("account/check/email", R"({"available": true})");
  EXPECT_EQ(Field("Entry").Text(), "");

  Field("Entry").SetText("secret");
  Press("Close");
  EXPECT_EQ(AnswerDialog("Cancel"), Message::ConfirmExit);
  Press("Close");
  AnswerDialog("Confirm");
  EXPECT_EQ(Screen(), "");
  for (const InputField* field : OnSheet("..").FindAllInChildren<InputField>()) EXPECT_EQ(field->Text(), "");
}

TEST_F(AccountScreens, AForgottenPasswordLeadsBackToWhereItWasMissed) {
  Open(AccountScreen::UpdateEmail);
  Press("Forgot");
  Submit("me@pelzo.example");
  Deliver("account/reset/password");
  EXPECT_EQ(AnswerDialog(), Message::PasswordReset);
  EXPECT_EQ(Screen(), "UpdateEmail");
  Press("Close");

  Open(AccountScreen::SwitchAccounts);
  Press("SwitchAccounts/Email");
  Press("Forgot");
  Press("Close");
  EXPECT_EQ(Screen(), "EmailLogin");
  Press("Close");
  EXPECT_EQ(Screen(), "SwitchAccounts");
  TakeAsked();
  Press("SwitchAccounts/Facebook");
  EXPECT_EQ(Screen(), "");
  EXPECT_THAT(TakeAsked(), testing::Contains("connect false"));
}

TEST_F(AccountScreens, ASwitchWarnsWhoeverCouldNotComeBackToTheirAccount) {
  const std::pair<const char*, bool> logins[] = {
      {R"({"player": {"accountId": "1", "loginEmail": "me@pelzo.example"}})", false},
      {R"({"player": {"accountId": "1"}})", false},
      {R"({"player": {"accountId": "2"}})", true},
      {R"({"player": {"accountId": "2", "loginEmail": ""}})", true},
      {R"({"player": {"alreadyMerged": true}})", false},
      {R"({"wasMerged": true})", false},
      {R"({})", true}};
  for (const auto& [data, warns] : logins) {
    Deliver("account/login/guest", data);
    Open(AccountScreen::SwitchAccounts);
    Press("SwitchAccounts/Email");
    EXPECT_EQ(AnswerDialog("Confirm").has_value(), warns) << data;
    EXPECT_EQ(Screen(), "EmailLogin");
  }
}

TEST_F(AccountScreens, ADialogComesBackWithItsButtonsAtRestThoughItWasHiddenInMidPress) {
  Deliver("account/login/guest", R"({"player": {"accountId": "2"}})");
  Open(AccountScreen::SwitchAccounts);
  Press("SwitchAccounts/Email");
  const Object& goBack = OnSheet("../Dialog/Body/Cancel");
  const auto picture = [&] { return goBack.Find<PictureSink>()->sprite->Name(); };
  Tap(goBack);
  Pelzo::Press(goBack);
  EXPECT_EQ(picture(), "Slab_Blue_Down");
  Settle();
  Release();
  Press("SwitchAccounts/Email");
  EXPECT_EQ(picture(), "Slab_Blue");
}

TEST_F(AccountScreens, ALinkIsDimWhileItIsDisabled) {
  const auto opacity = [this](const char* link) { return OnSheet(link).Find<OpacityGroup>()->opacity; };
  Open(AccountScreen::VerifyEmail);
  Press("Resend");
  EXPECT_LT(opacity("Resend"), 0.5);
  Deliver("account/verify/email");
  AnswerDialog();
  EXPECT_EQ(opacity("Resend"), 1);
  Press("VerifyEmail/Okay");
  Open(AccountScreen::UpdatePassword);
  Submit("secret");
  EXPECT_LT(opacity("Forgot"), 0.5);
}

TEST_F(AccountScreens, AMailThatCannotBeSentAgainIsOfferedWithTheNextShowing) {
  Open(AccountScreen::VerifyEmail);
  for (int press = 0; press < 2; ++press) {
    Press("Resend");
    Refuse("account/verify/email");
  }
  host.ShowConnectingDialog();
  Deliver("account/authenticate");
  Settle();
  Press("Resend");
  EXPECT_EQ(TakeAsked(), Texts{"send account/verify/email"});
  Press("VerifyEmail/Okay");
  Open(AccountScreen::VerifyEmail);
  Press("Resend");
  EXPECT_EQ(TakeAsked(), Texts{"send account/verify/email"});
}

TEST_F(AccountScreens, AnAnswerThatComesAfterThePlayerHasLeftShowsNothingThenOrLater) {
  Open(AccountScreen::VerifyEmail);
  Press("Resend");
  EXPECT_EQ(sent.back().Text("params.email"), "me@pelzo.example");
  Press("VerifyEmail/Okay");
  Deliver("account/verify/email");
  Deliver("account/check/email", R"({"available": true})");
  Open(AccountScreen::UpdatePassword);
  EXPECT_EQ(AnswerDialog(), std::nullopt);
  EXPECT_EQ(OnSheet("AddPassword").IsActive(), false);
}

TEST_F(AccountScreens, ThePrivacyPopupOpensOnlyWebLinksAndAcceptsOnce) {
  Texts opened;
  LinkOpener::Instance().OpenedEvent += {this, [&](const std::string& link) { opened.push_back(link); }};
  DeliverEvent("GDRP", R"({"id": "t7", "urlPrivacy": "file:///etc/passwd", "urlTOS": "https://pelzo.example/terms"})");
  Settle();
  Object& body = *Part("Popups").FindAllInChildren<PrivacyPopup>().at(0)->Owner().FindChild("Body");
  sent.clear();
  for (const char* button : {"Privacy", "Terms", "CTA", "CTA"}) Tap(*body.FindChild(button));
  EXPECT_THAT(opened, ElementsAre("https://pelzo.example/terms"));
  ASSERT_EQ(sent.size(), 1u);
  EXPECT_EQ(sent[0].Command() + " " + sent[0].Text("params.id"), "account/accept/gdrp t7");
  Settle();
  EXPECT_FALSE(lobby.Run.IsPresenting());
}

TEST_F(AccountScreens, AnOnboardingPopupReportsItsButtonAndStaysOpen) {
  Author("Hint: { template: Popup_CTA, components: [PopupCTAComponent as OnboardingPopup: {}] }");
  auto& popup = Place<OnboardingPopup>("Hint", &Part("Popups"));
  int clicks = 0;
  popup.CTAClickEvent += {this, [&] { ++clicks; }};
  popup.Show();
  Settle();
  Tap(*popup.Owner().FindChild("Body/CTA"));
  EXPECT_EQ(clicks, 1);
  EXPECT_EQ(popup.GetCloseAnalytic()->ExitCondition, AnalyticsManager::UIExitCondition::CTA);
  EXPECT_TRUE(popup.ShownOrShowing());
}

}  // namespace
}  // namespace Pelzo::Casino
