#include "host/content/AssetBundleManager.h"
#include "model/CasinoModel.h"
#include "runtime/device/LinkOpener.h"
#include "runtime/device/SettingsStore.h"
#include "shell/CasinoManager.h"
#include "tests/shell/HostStage.h"
#include "toolkit/audio/AudioManager.h"

namespace Pelzo::Casino {
namespace {

using Sandbox::Script;
using testing::ElementsAre;

const Texts Completion{"InitCabinet", "Init", "SuppressQueue", "StartLobbyMusic", "AllowQueue"};

using Starting = HostStage;

TEST_F(Starting, AGuestGetsToALobbyThatHearsEveryMessageInOrder) {
  Launch();
  EXPECT_EQ(Part("Status").Find<Label>()->Text(), "Connecting to Game Server...");
  ChooseGuest();
  ASSERT_TRUE(AdvanceUntilReceived("account/login/guest"));
  server.Push(R"({"command": "MaxBetStopUpdate", "data": {"stop": 7, "breaksTheLobby": true}})");
  server.Push(R"({"command": "Last", "data": {"serverTime": 1900000000000}})");
  Advance(1.5);
  EXPECT_EQ(calls, Texts{});
  EXPECT_NEAR(CasinoModel::ServerTime(), 1'900'000'001'000, 1500);

  ASSERT_TRUE(AdvanceUntilHandedOver());
  EXPECT_THAT(calls,
              ElementsAre("InitCabinet", "Init", "SuppressQueue", "JackpotConfig 7", "StartLobbyMusic", "AllowQueue"));
  EXPECT_GT(cabinet->playerLevel, 0);
  EXPECT_THAT(lobby->heard, ElementsAre("GameLoading", "PreloadAssets", "SplashScreenEvent", "application/assetMap",
                                        "account/login/guest", "StoreInventoryUpdate", "WelcomeBonusPromo",
                                        "MaxBetStopUpdate", "Last"));
  EXPECT_TRUE(TookError("The lobby broke."));
  EXPECT_THAT(cabinet->fonts[DashTextField::MaxBetTooltipCoinAmount],
              ElementsAre("Prompt-SemiBold SDF", "TextSprite_Coin"));
  EXPECT_EQ(cabinet->fonts.size(), 8u);
  EXPECT_EQ(AssetBundleManager::GetAssetBundleStatus("casino_games_lobby_gems"), AssetBundleStatus::Loaded);
}

TEST_F(Starting, TheServersClockRunsOnWhileMessagesWaitForTheLobby) {
  Launch();
  ChooseGuest();
  ASSERT_TRUE(AdvanceUntilReceived("account/login/guest"));
  server.Push(R"({"data": {"serverTime": 1900000000000}})");
  server.Push(R"({"data": {"serverTime": 1900000000001}})");
  Advance(0.1);
  const double start = Time().Real();
  ASSERT_TRUE(AdvanceUntilHandedOver());
  EXPECT_NEAR(CasinoModel::ServerTime(), 1'900'000'000'000 + (Time().Real() - start) * 1000, 1500);
}

TEST_F(Starting, TheNextStartLogsInByItselfAndDownloadsNoBundle) {
  Launch(false);
  RecordingLobby latecomer(calls);
  CasinoManager::Instance().RegisterController(latecomer);
  ChooseGuest();
  ASSERT_TRUE(AdvanceUntilHandedOver());
  EXPECT_EQ(calls.Take(), Completion);
  EXPECT_FALSE(latecomer.IsInitialized());
  SettingsStore::Instance().SetFloat("appVolume", 0);

  Restart();
  server.Restart();
  server.received.Clear();
  Launch();
  ASSERT_TRUE(AdvanceUntilHandedOver());
  EXPECT_EQ(calls, Completion);
  EXPECT_EQ(server.received.Count("account/login/auto"), 1);
  EXPECT_THAT(server.received.gets, testing::Each("manifest"));
  EXPECT_EQ(AudioManager::GetMasterVolume(), 0);
}

TEST_F(Starting, AFacebookLoginIsFollowedByItsPermissions) {
  Launch();
  outside->social.login = {Outcome::Cancel};
  TapWhenShown("FacebookLogin");
  EXPECT_FALSE(Shows("GuestLogin"));
  outside->social.login = {};
  TapWhenShown("GuestLogin");
  TapWhenShown("Connect");
  ASSERT_TRUE(AdvanceUntilHandedOver());
  EXPECT_THAT(calls, testing::Contains("Permissions 3"));
  EXPECT_EQ(server.received.Count("account/login/guest"), 0);
}

TEST_F(Starting, TheLoginChoiceComesBackAfterEveryKindOfLoss) {
  server.script.admission = Sandbox::Admission::Refuse;
  Launch();
  Advance(8);
  EXPECT_FALSE(Shows("GuestLogin"));
  server.script.Clear();
  server.script.DropLinkOn("account/login/guest");
  server.script.Refuse("account/login/guest");
  for (int attempt = 1; attempt <= 3; ++attempt) {
    ChooseGuest();
    ASSERT_TRUE(AdvanceUntilReceived("account/login/guest", attempt, 15));
  }
  ASSERT_TRUE(AdvanceUntilHandedOver());
  EXPECT_EQ(calls, Completion);
}

// As one does that restarts.
TEST_F(Starting, AServerThatGreetsAndHangsUpForAWhileIsWaitedFor) {
  server.script.DropLinkOn("application/assetMap", Script::Always);
  Launch();
  Advance(15);
  server.script.Clear();
  Advance(6);
  EXPECT_FALSE(Shows("TryAgain"));
  ChooseGuest();
  EXPECT_TRUE(AdvanceUntilHandedOver());
}

TEST_F(Starting, ALoginThatGoesUnansweredBringsTheChoiceBackAndALateReplyStillCounts) {
  server.script.Delay("account/login/guest", 45);
  server.script.AnswerTwice("account/login/guest");
  Launch();
  ChooseGuest();
  Advance(25);
  EXPECT_FALSE(Shows("GuestLogin"));
  ASSERT_TRUE(AdvanceUntilShown("GuestLogin", 10));
  ASSERT_TRUE(AdvanceUntilHandedOver());
  EXPECT_EQ(calls, Completion);
}

TEST_F(Starting, AnAutomaticLoginThatTheServerHangsUpAtGivesWayToTheLoginChoice) {
  Launch();
  ChooseGuest();
  ASSERT_TRUE(AdvanceUntilHandedOver());
  calls.clear();
  Restart();
  server.script.DropLinkOn("account/login/auto", Script::Always);
  Launch();
  ChooseGuest();
  ASSERT_TRUE(AdvanceUntilHandedOver());
  EXPECT_EQ(calls, Completion);
}

TEST_F(Starting, AReplyThatComesAfterThePlayerHasChosenAnotherWayInLetsNobodyIn) {
  server.script.Delay("account/login/guest", 38);
  Launch();
  outside->social.login.delay = 10;
  ChooseGuest();
  TapWhenShown("FacebookLogin");
  ASSERT_TRUE(AdvanceUntilHandedOver());
  Advance(10);
  EXPECT_THAT(lobby->heard, testing::Contains("account/login/facebook"));
  EXPECT_THAT(lobby->heard, testing::Not(testing::Contains("account/login/guest")));
}

TEST_F(Starting, WhoWouldRatherPlayAsAGuestIsNotConnectedBehindTheQuestion) {
  Launch();
  outside->social.login.delay = 40;
  TapWhenShown("FacebookLogin");
  TapWhenShown("GuestLogin");
  Advance(15);
  ASSERT_TRUE(Shows("NoThanks"));
  TapWhenShown("NoThanks");
  ASSERT_TRUE(AdvanceUntilHandedOver());
  EXPECT_EQ(server.received.Count("account/login/facebook"), 0);
  EXPECT_FALSE(outside->social.CurrentToken());
}

/// Somebody has logged in to Facebook on this device, and the link was lost before the server heard of it. Now its
/// guest wants to play, whose account must not be connected to that somebody.
class AfterAStrangersLogin : public HostStage {
 protected:
  void SetUp() override {
    Launch();
    ASSERT_TRUE(AdvanceUntilShown("FacebookLogin"));
    LoseLink();
    TapWhenShown("FacebookLogin");
    TapWhenShown("GuestLogin");
    ASSERT_TRUE(AdvanceUntilShown("NoThanks"));
    ASSERT_TRUE(outside->social.CurrentToken());
  }
  void TearDown() override {
    ASSERT_TRUE(AdvanceUntilHandedOver());
    EXPECT_EQ(server.received.Count("account/login/guest"), 1);
    EXPECT_EQ(server.received.Count("account/login/facebook"), 0);
    EXPECT_FALSE(outside->social.CurrentToken());
  }

  void LoseLink() {
    server.script.admission = Sandbox::Admission::Refuse;
    server.DropLinks();
  }
  void RestoreLink() {
    server.script.Clear();
    Advance(10);
  }
};

TEST_F(AfterAStrangersLogin, TheGuestIsStillAskedWhenTheLinkComesBackBehindTheQuestion) {
  RestoreLink();
  TapWhenShown("NoThanks");
}

TEST_F(AfterAStrangersLogin, TheGuestChoosesAgainWhenTheLinkComesBackTooLateForTheirChoice) {
  TapWhenShown("NoThanks");
  RestoreLink();
  LoseLink();
  RestoreLink();
  ChooseGuest();
}

TEST_F(AfterAStrangersLogin, TheGuestMayCloseTheGameBeforeTheLinkIsBack) {
  TapWhenShown("NoThanks");
  Restart();
  server.script.Clear();
  Launch();
  ChooseGuest();
}

TEST_F(Starting, TheLinkMayBeRenewedBehindFacebooksWindow) {
  Launch();
  ChooseGuest();
  ASSERT_TRUE(AdvanceUntilHandedOver());
  for (const Outcome outcome : {Outcome::Cancel, Outcome::Succeed}) {
    Restart();
    server.script.Refuse("account/login/auto");
    Launch();
    outside->social.login = {outcome, 8};
    TapWhenShown("FacebookLogin");
    Advance(1);
    server.DropLinks();
    Advance(5);
    EXPECT_FALSE(Shows("GuestLogin"));
    EXPECT_EQ(AdvanceUntilShown("GuestLogin", 4), outcome == Outcome::Cancel);
  }
  ASSERT_TRUE(AdvanceUntilHandedOver());
  EXPECT_THAT(lobby->heard, testing::Contains("account/login/facebook"));
  EXPECT_THAT(lobby->heard, testing::Not(testing::Contains("account/login/auto")));
}

TEST_F(Starting, AnAutomaticLoginLetsThePlayerInThoughItIsAnsweredBehindTheQuestion) {
  Launch();
  TapWhenShown("FacebookLogin");
  ASSERT_TRUE(AdvanceUntilHandedOver());
  Restart();
  server.script.Delay("account/login/facebook", 40);
  Launch();
  TapWhenShown("GuestLogin");
  ASSERT_TRUE(AdvanceUntilShown("NoThanks"));
  ASSERT_TRUE(AdvanceUntilHandedOver());
  EXPECT_EQ(server.received.Count("account/login/guest"), 0);
}

TEST_F(Starting, APlayerWhoIsSentAwayBeforeTheLoginComesBackByAskingOnce) {
  Launch();
  ASSERT_TRUE(AdvanceUntilShown("GuestLogin"));
  server.Push(R"({"command": "IdleError", "data": {}})");
  server.CloseLinks();
  Advance(10);
  EXPECT_EQ(server.OpenLinkCount(), 0);
  TapWhenShown("TryAgain");
  Advance(1);
  ChooseGuest();
  ASSERT_TRUE(AdvanceUntilHandedOver());
  EXPECT_EQ(calls, Completion);
  EXPECT_THAT(lobby->heard, testing::Not(testing::Contains("IdleError")));
}

TEST_F(Starting, APlayerWhoIsSentAwayComesBackThoughTheServerKeepsTheOldSocket) {
  Launch();
  ASSERT_TRUE(AdvanceUntilShown("GuestLogin"));
  server.received.Clear();
  server.Push(R"({"command": "IdleError", "data": {}})");
  TapWhenShown("TryAgain");
  Advance(1);
  EXPECT_EQ(server.received.connections, 1);
}

TEST_F(Starting, ASessionThatIsLostAfterTheLoginIsLeftToTheLobby) {
  server.script.Hold("casino_carousel");
  Launch();
  ChooseGuest();
  ASSERT_TRUE(AdvanceUntilReceived("account/login/guest"));
  server.script.Refuse("account/authenticate");
  server.script.Refuse("account/login/auto");
  server.DropLinks();
  Advance(5);
  EXPECT_FALSE(Shows("GuestLogin") || Shows("TryAgain"));
  server.ReleaseHeldFiles();
  ASSERT_TRUE(AdvanceUntilHandedOver());
  EXPECT_EQ(lobby->heard.back(), "IdleError");
  EXPECT_THAT(calls, testing::Contains("ShowConnectingDialog"));
}

TEST_F(Starting, TheLoginChoiceWaitsForTheFailurePopupToGo) {
  server.script.Refuse("application/assetMap");
  Launch();
  Advance(5);
  EXPECT_FALSE(Shows("GuestLogin"));
  TapWhenShown("TryAgain");
  EXPECT_TRUE(AdvanceUntilShown("GuestLogin", 2));
}

TEST_F(Starting, ASplashThatNeverComesBringsTheFailurePopupAndIsThenDoneWithout) {
  server.script.Withhold("SplashScreenEvent");
  Launch();
  Advance(25);
  EXPECT_FALSE(Shows("TryAgain"));
  TapWhenShown("TryAgain");
  ChooseGuest();
  EXPECT_TRUE(AdvanceUntilHandedOver());
}

TEST_F(Starting, TheLobbyWaitsForTheContentAndTheGameThatTheServerNames) {
  server.script.Amend("PreloadAssets", R"({"data": {"assetIds": ["extra"]}})");
  server.script.Amend("account/login/guest", R"({"data": {"preloadIds": ["Dice", "Gems"]}})");
  server.script.Hold("dice");
  Launch();
  ChooseGuest();
  Advance(6);
  EXPECT_EQ(calls, Texts{});
  server.ReleaseHeldFiles();
  ASSERT_TRUE(AdvanceUntilHandedOver());
  EXPECT_EQ(calls, Completion);
  EXPECT_THAT(server.received.gets,
              testing::AllOf(testing::Contains("extra"), testing::Not(testing::Contains("gems"))));
}

TEST_F(Starting, AGameThatTheCatalogueLacksIsNotWaitedFor) {
  server.script.Amend("account/login/guest", R"({"data": {"preloadIds": ["dice"]}})");
  Launch();
  ChooseGuest();
  ASSERT_TRUE(AdvanceUntilReceived("account/login/guest"));
  server.Push(R"({"command": "account/login/guest", "data": {"preloadIds": ["CoreCasinoAssetsBundles"]}})");
  EXPECT_TRUE(AdvanceUntilHandedOver());
}

struct Fault {
  const char* name;
  void (*cause)(Script&);
  /// It shows only once the player has logged in.
  bool afterLogin = false;
  const char* error = nullptr;
};

const Fault Faults[] = {
    {"CoreBundleMissing", [](Script& script) { script.Miss("casino_footer", Script::Always); }, true},
    {"CarouselCutShort", [](Script& script) { script.CutShort("casino_carousel", Script::Always); }, true},
    {"GameCorrupt",
     [](Script& script) {
       script.Amend("account/login/guest", R"({"data": {"preloadIds": ["Dice"]}})");
       script.Corrupt("dice", Script::Always);
     },
     true, "ERROR LOADING Dice"},
    {"SplashMissing",
     [](Script& script) {
       script.Amend("SplashScreenEvent", R"({"data": {"assetId": "splash/Snow"}})");
       script.Miss("splash", Script::Always);
     }},
    {"CatalogueMissing", [](Script& script) { script.Miss("application_appsettings", Script::Always); }},
    {"CatalogueCutShort", [](Script& script) { script.CutShort("application_appsettings", Script::Always); }},
    {"ManifestCorrupt", [](Script& script) { script.Corrupt("manifest", Script::Always); }},
    {"AssetMapRefused", [](Script& script) { script.Refuse("application/assetMap", Script::Always); }},
    {"AssetMapUnanswered", [](Script& script) { script.Ignore("application/assetMap", Script::Always); }},
    {"AssetMapHungUpAt", [](Script& script) { script.DropLinkOn("application/assetMap", Script::Always); }},
    {"AssetMapEmpty",
     [](Script& script) { script.Amend("application/assetMap", R"({"data": {"map": []}})", Script::Always); }},
};

class FailingContent : public HostStage, public testing::WithParamInterface<Fault> {};

TEST_P(FailingContent, BringsThePopupUntilARetryWorksAndThenCompletesOnce) {
  GetParam().cause(server.script);
  Launch();
  if (GetParam().afterLogin) ChooseGuest();
  TapWhenShown("TryAgain");
  ASSERT_TRUE(AdvanceUntil([&] { return !Shows("TryAgain"); }));
  ASSERT_TRUE(AdvanceUntilShown("TryAgain", 60));
  Advance(3);
  EXPECT_EQ(calls, Texts{});

  server.script.Clear();
  TapWhenShown("TryAgain");
  if (!GetParam().afterLogin) ChooseGuest();
  ASSERT_TRUE(AdvanceUntilHandedOver());
  EXPECT_EQ(calls, Completion);
  for (const char* bundle : {"casino_footer", "casino_carousel", "casino_games_lobby_dice"}) {
    EXPECT_EQ(AssetBundleManager::GetAssetBundleStatus(bundle), AssetBundleStatus::Loaded) << bundle;
  }
  if (GetParam().error) {
    EXPECT_TRUE(TookError(GetParam().error));
  }
}

INSTANTIATE_TEST_SUITE_P(, FailingContent, testing::ValuesIn(Faults), [](const auto& each) { return each.param.name; });

TEST_F(Starting, ContentThatIsDamagedInsideIsFetchedAnewWheneverThePlayerAsks) {
  const auto copiesFetched = [this] { return std::ranges::count(server.received.gets, "casino_footer"); };
  Launch();
  cabinet->damagedInits = 2;
  ChooseGuest();
  TapWhenShown("TryAgain");
  EXPECT_EQ(copiesFetched(), 1);
  ASSERT_TRUE(AdvanceUntil([&] { return !Shows("TryAgain"); }));
  TapWhenShown("TryAgain");
  ASSERT_TRUE(AdvanceUntilHandedOver());
  EXPECT_EQ(copiesFetched(), 3);
  EXPECT_EQ(calls, Completion);
  EXPECT_TRUE(TookError("The cabinet broke."));
}

TEST_F(Starting, AVersionThatIsTurnedAwayGoesNoFurther) {
  Launch();
  Texts opened;
  LinkOpener::Instance().OpenedEvent += [&](const std::string& link) { opened.push_back(link); };
  ChooseGuest();
  ASSERT_TRUE(AdvanceUntilReceived("account/login/guest"));
  server.Push(R"({"command": "NewClientVersionRequired", "data": {"actionUrl": "https://example.com/new"}})");
  TapWhenShown("Update");
  TapWhenShown("Update");
  Advance(15);
  EXPECT_THAT(opened, ElementsAre("https://example.com/new", "https://example.com/new"));
  EXPECT_TRUE(Shows("Update"));
  EXPECT_EQ(calls, Texts{});
}

}  // namespace
}  // namespace Pelzo::Casino
