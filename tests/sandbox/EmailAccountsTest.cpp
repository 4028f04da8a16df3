#include "sandbox/Files.h"
#include "tests/sandbox/SandboxGame.h"

namespace Pelzo::Sandbox {
namespace {

class EmailAccount : public SandboxGame {
 protected:
  EmailAccount() {
    LogIn();
    Ask("account/add/email", {{"email", "a@pelzo.example"}, {"password", "first-secret"}});
  }

  bool Succeeds(const std::string& command, Json params) {
    return ReplyIn(Ask("account/" + command, params))["success"];
  }
  bool LogsIn(const char* email, const std::string& password) {
    return Succeeds("login/email", {{"email", email}, {"password", password}});
  }

  int RewardsOfATick() { return std::ranges::count(Commands(game->Tick(seat)), "EmailVerified"); }
};

TEST_F(EmailAccount, AnAddressIsNobodyElsesAndChangesOnlyWithItsPassword) {
  EXPECT_TRUE(Succeeds("add/email", {{"email", "a@pelzo.example"}, {"password", "first-secret"}})) << "A second try.";
  EXPECT_FALSE(Succeeds("add/email", {{"email", "b@pelzo.example"}, {"password", "a-guess"}}));
  EXPECT_FALSE(Succeeds("change/email", {{"password", "a-guess"}, {"newEmail", "b@pelzo.example"}}));
  EXPECT_FALSE(Succeeds("change/email", {{"password", "first-secret"}, {"newEmail", "b@x.example\nBcc: c@x.example"}}));
  EXPECT_FALSE(Succeeds("change/password", {{"password", "a-guess"}, {"newPassword", "second-secret"}}));

  LogIn("tablet");
  EXPECT_EQ(At(Ask("account/check/email", {{"email", "A@pelzo.example"}})[0], "data.available"), false);
  EXPECT_FALSE(Succeeds("add/email", {{"email", "A@pelzo.example"}, {"password", "other-secret"}}));
  EXPECT_TRUE(Succeeds("add/email", {{"email", "b@pelzo.example"}, {"password", "other-secret"}}));
  EXPECT_FALSE(Succeeds("change/email", {{"password", "other-secret"}, {"newEmail", "a@pelzo.example"}}));
  EXPECT_TRUE(LogsIn("a@pelzo.example", "first-secret"));
}

TEST_F(EmailAccount, TheOldPasswordHoldsUntilTheMailedOneIsUsed) {
  EXPECT_FALSE(Succeeds("reset/password", {{"email", "b@pelzo.example"}}));
  Ask("account/reset/password", {{"email", "a@pelzo.example"}});
  const std::string superseded = MailedSecret();
  Ask("account/reset/password", {{"email", "a@pelzo.example"}});
  const std::string mailed = MailedSecret();
  EXPECT_FALSE(LogsIn("a@pelzo.example", superseded));
  EXPECT_TRUE(LogsIn("a@pelzo.example", "first-secret"));
  EXPECT_TRUE(LogsIn("a@pelzo.example", mailed));
  EXPECT_FALSE(LogsIn("a@pelzo.example", "first-secret"));
  EXPECT_TRUE(LogsIn("a@pelzo.example", mailed));
  EXPECT_THAT(ReadFile(scratch / "players.db").value(), testing::Not(testing::HasSubstr(mailed)));
}

TEST_F(EmailAccount, OnlyALinkToThePresentAddressVerifiesAndPaysOnce) {
  const std::int64_t before = Coins();
  const std::string stale = MailedSecret();
  Ask("account/change/email", {{"password", "first-secret"}, {"newEmail", "b@pelzo.example"}});
  EXPECT_FALSE(game->VerifyEmail(stale));
  EXPECT_EQ(At(ReplyIn(Ask("account/login/auto")), "data.emailVerified"), false);

  EXPECT_TRUE(game->VerifyEmail(MailedSecret()));
  Reopen();
  EXPECT_EQ(RewardsOfATick(), 1);
  Ask("account/verify/email");
  EXPECT_TRUE(game->VerifyEmail(MailedSecret()));
  EXPECT_EQ(RewardsOfATick(), 0);

  const Json login = ReplyIn(Ask("account/login/auto"))["data"];
  EXPECT_EQ(login["emailVerified"], true);
  EXPECT_EQ(At(login, "player.loginEmail"), "b@pelzo.example");
  EXPECT_EQ(At(login, "player.coins"), before + 100'000);
}

TEST_F(SandboxGame, AsksAtEachLoginUntilThePresentTermsAreAccepted) {
  Reopen("first-visit");
  const auto asks = [&] { return std::ranges::count(Commands(LogIn()), "GDRP"); };
  EXPECT_EQ(asks(), 1);
  Ask("account/accept/gdrp", {{"id", "terms-0"}});
  EXPECT_EQ(asks(), 1);
  Ask("account/accept/gdrp", {{"id", "terms-1"}});
  EXPECT_EQ(asks(), 0);
}

}  // namespace
}  // namespace Pelzo::Sandbox
