#include "tests/shell/HostStage.h"
#include "tests/support/Gestures.h"
#include "tests/support/Messages.h"

namespace Pelzo::Casino {
namespace {

using Sandbox::Script;

class LoadScreen : public HostStage {
 protected:
  float Fill() const { return Part("Fill").Find<Image>()->Fill(); }
  std::string Status() const { return Part("Status").Find<Label>()->Text(); }
};

TEST_F(LoadScreen, TheBarCreepsWhileTheLoadIsReportedAndFillsOnlyAtItsEnd) {
  server.script.Hold("casino_carousel", 2);
  Launch();
  ASSERT_TRUE(AdvanceUntilShown("GuestLogin"));
  EXPECT_FALSE(Shows("Fill") || Shows("Status"));
  ChooseGuest();
  Advance(16);
  EXPECT_THAT(Fill(), testing::AllOf(testing::Gt(0.4), testing::Lt(0.95)));

  server.ReleaseHeldFiles();
  ASSERT_TRUE(AdvanceUntil([&] { return lobby->IsInitialized(); }));
  EXPECT_TRUE(screen);
  EXPECT_TRUE(AdvanceUntil([&] { return !screen; }, 5));
  Advance(10);
  Texts reports;
  for (const auto& request : server.received.Of("analytics/event")) {
    if (request.Param("event_params.type") == "assets") reports.push_back(request.Param("event_params.percent"));
  }
  EXPECT_EQ(reports, (Texts{"1", "2", "3"}));
}

TEST_F(LoadScreen, ADoubleTapOnTheGuestLoginLeavesTheOfferToConnectStanding) {
  Launch();
  ASSERT_TRUE(AdvanceUntilShown("GuestLogin"));
  const Spot button = Part("GuestLogin");
  for (int tap = 0; tap < 3; ++tap) {
    Tap(button);
    Advance(0.3);
  }
  Advance(1);
  EXPECT_TRUE(Shows("Rewards"));
  Tap(button);
  Advance(1);
  EXPECT_FALSE(Shows("Rewards"));
}

TEST_F(LoadScreen, TheTextsTakeTurnsInOneShuffledOrder) {
  server.script.greets = false;
  Launch();
  screen->SetMarketingTexts(Received(R"({"data": {"texts": ["a", "b", "c", "d", "e"]}})"));
  screen->SetState(CasinoLoadingState::LoadingAssets);
  std::string shown;
  for (int turn = 0; turn < 10; ++turn) {
    Advance(turn == 0 ? 1 : 2.5);
    shown += Status();
  }
  EXPECT_EQ(shown.substr(0, 5), shown.substr(5));
  EXPECT_NE(shown.substr(0, 5), "abcde");
  EXPECT_TRUE(std::ranges::is_permutation(shown.substr(0, 5), std::string("abcde")));
}

TEST_F(LoadScreen, AThemedSplashComesBeforeTheLoginAndEndsTheBusyIndicator) {
  server.script.Amend("SplashScreenEvent", R"({"data": {"assetId": "splash/Snow"}})");
  server.script.Hold("splash");
  Launch();
  Advance(5);
  EXPECT_FALSE(Shows("GuestLogin"));
  EXPECT_TRUE(Shows("Busy"));
  server.ReleaseHeldFiles();
  ASSERT_TRUE(AdvanceUntilShown("GuestLogin"));
  Advance(1);
  EXPECT_TRUE(Shows("Snow"));
  EXPECT_FALSE(Shows("Busy"));
}

TEST_F(LoadScreen, AMissingSplashTemplateIsGivenUpAfterElevenLookUps) {
  server.script.Amend("SplashScreenEvent", R"({"data": {"assetId": "splash/Rain"}})");
  Launch();
  Advance(9);
  EXPECT_TRUE(Shows("Busy"));
  Advance(4);
  EXPECT_FALSE(Shows("Busy"));
  EXPECT_GE(errors.size(), 11u);
  EXPECT_TRUE(TookError("Rain"));
}

}  // namespace
}  // namespace Pelzo::Casino
