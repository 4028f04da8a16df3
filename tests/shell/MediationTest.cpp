#include <fmt/ranges.h>

#include "host/content/AssetBundleManager.h"
#include "host/network/link/NetworkManager.h"
#include "host/network/messages/NetworkData.h"
#include "host/network/messages/ServerRequest.h"
#include "model/CasinoModel.h"
#include "shell/CasinoManager.h"
#include "tests/cabinet/FakeGame.h"
#include "tests/shell/HostStage.h"

namespace Pelzo::Casino {
namespace {

using Sandbox::Script;
using testing::ElementsAre;

/// The lobby is in charge.
class Mediation : public HostStage {
 protected:
  void SetUp() override {
    Launch();
    ChooseGuest();
    ASSERT_TRUE(AdvanceUntilHandedOver());
    calls.clear();
    lobby->heard.clear();
  }

  FakeGame& Play(const std::string& name) {
    CasinoModel::GetApplicationState().CurrentGameId = name;
    lobby->LaunchGameEvent(name);
    EXPECT_TRUE(AdvanceUntil([] { return GameLayer::Instance().Loaded(); }));
    EXPECT_THAT(calls.Take(), ElementsAre("GameLoaded " + name, "ShowCabinet"));
    return *Ref(App().GetWorld().FindFirst<FakeGame>());
  }

  void PushPreload(std::string_view bundle, bool immediateLoad) {
    server.Push(fmt::format(R"({{"command": "PreloadAssets", "requestId": "{0}", )"
                            R"("data": {{"assetIds": ["{0}"], "immediateLoad": {1}}}}})",
                            bundle, immediateLoad));
    server.Push(R"({"command": "Next", "data": {}})");
  }
};

TEST_F(Mediation, ASpinGoesOutOnlyWhenTheLobbyAndTheLinkAllowIt) {
  FakeGame& game = Play("Dice");
  cabinet->configuration = {
      .AutoPlayEnabled = true, .BetIndex = 3, .PaylineCount = 20, .TotalWager = 100, .WagerPerLine = 5};
  GameLayer::LayerFunctionality().AppendAdditionalRequestData({IntData("level", 2)});
  cabinet->StartSpinEvent();
  EXPECT_THAT(calls.Take(), ElementsAre("CheckSpin 100 false", "SpinSequenceStarted 100 false"));
  ASSERT_TRUE(AdvanceUntilReceived("machine/spin"));
  const auto spin = server.received.Last("machine/spin");
  EXPECT_THAT(spin.ParamNames(), ElementsAre("appToken", "machineId", "autoSpin", "BetInformation", "level"));
  EXPECT_EQ(spin.Param("machineId"), "Dice");
  EXPECT_EQ(spin.Param("BetInformation"),
            R"({"CreditsPerLine":5,"LinesPlayed":20,"Denomination":1,"MaxBet":false,"BetStopIndex":3})");

  lobby->allowsSpin = false;
  cabinet->StartSpinEvent();
  EXPECT_THAT(calls.Take(), ElementsAre("CheckSpin 100 false", "RefuseSpin"));
  lobby->allowsSpin = true;
  server.DropLinks();
  ASSERT_TRUE(AdvanceUntil([&] { return !calls.empty() && calls.back() == "ShowConnectingDialog"; }));
  cabinet->StartSpinEvent();
  EXPECT_EQ(calls.back(), "RefuseSpin");
  Advance(3);
  EXPECT_EQ(game.plays, 1);
  EXPECT_EQ(server.received.Count("machine/spin"), 1);
}

TEST_F(Mediation, ASpinThatIsAnsweredAfterItsGameHasClosedIsNewsOfThePlayerAlone) {
  server.script.Delay("machine/spin", 3);
  Play("Dice");
  cabinet->StartSpinEvent();
  lobby->CloseGameEvent();
  ASSERT_TRUE(AdvanceUntil([] { return !GameLayer::Instance().Unloading(); }));
  calls.clear();
  Play("Gems");
  Advance(3);
  EXPECT_THAT(lobby->heard, ElementsAre("machine/spin/late"));
  EXPECT_EQ(calls, Texts{});
}

TEST_F(Mediation, TheInterfaceComesBackAfterARollUpWhenItIsThePlayersTurn) {
  cabinet->WinRollupStartedEvent(2);
  cabinet->WinRollupCompleteEvent(false);
  cabinet->GameControlledAutoPlayEvent(true);
  cabinet->GameControlledAutoPlayEvent(false);
  EXPECT_THAT(calls.Take(),
              ElementsAre("UpdateCoinBalance 2", "UpdateTournamentScore", "SpinSequenceComplete true", "EnableTopHud"));

  cabinet->turn = Turn::Game;
  cabinet->WinRollupCompleteEvent(false);
  cabinet->GameControlledAutoPlayEvent(false);
  EXPECT_THAT(calls, ElementsAre("SpinSequenceComplete false"));
}

TEST_F(Mediation, ARefusedLaunchIsNeverReportedAsLoaded) {
  lobby->LaunchGameEvent("Unlisted");
  EXPECT_THAT(calls.Take(), ElementsAre("HandleGameLoadError Unlisted"));
  Play("Dice");
  lobby->LaunchGameEvent("Gems");
  EXPECT_THAT(calls.Take(), ElementsAre("HandleGameLoadError Gems"));

  lobby->CloseGameEvent();
  lobby->LaunchGameEvent("Gems");
  ASSERT_TRUE(AdvanceUntil([] { return GameLayer::Instance().Loaded(); }));
  EXPECT_THAT(calls, ElementsAre("HideCabinet", "GameUnloaded Dice", "GameLoaded Gems", "ShowCabinet"));
}

TEST_F(Mediation, AGameHearsThatThePopupsAreDoneAlsoWhenATransitionFindsNone) {
  FakeGame& game = Play("Dice");
  CasinoManager::Instance().PopupQueueFinishedEvent += [&] { calls.Note("finished"); };
  game.FinishedTransition("Bonus");
  lobby->hasQueuedEvents = true;
  game.FinishedTransition("BaseGame");
  lobby->PopupQueueFinishedEvent();
  EXPECT_THAT(calls, ElementsAre("GameTransitionComplete", "finished", "GameTransitionComplete", "finished"));
}

TEST_F(Mediation, AGameCanTakeTheInterfaceAwayAndGiveItBack) {
  for (const bool shown : {false, true}) {
    cabinet->GameWindowSizeChangedEvent(shown ? GameWindowSize::Windowed : GameWindowSize::FullScreen);
    CasinoManager::Instance().EnableCasinoHud(shown);
    CasinoManager::Instance().AllowPopups(shown);
  }
  EXPECT_THAT(calls, ElementsAre("HideInGameInterface", "DisableTopHud", "DisableWidgetPanel", "SuppressQueue",
                                 "ShowInGameInterface", "EnableTopHud", "EnableWidgetPanel", "AllowQueue"));
}

TEST_F(Mediation, TheLobbyHearsOfWhatWentWrongOutside) {
  outside->store.purchase = {Outcome::Cancel};
  outside->social.login = {Outcome::Fail, 0.5};
  server.script.Refuse("machine/exit");
  lobby->PurchaseRequestEvent("coins_1", "pelzo.coins_1");
  lobby->FacebookConnectEvent(false);
  Advance(1);
  lobby->SendServerRequestEvent(ServerRequest("machine/exit"));
  Advance(1);
  EXPECT_THAT(calls,
              ElementsAre("Failure coins_1 USER_CANCELLED", "FacebookLoginFailed", "HandleServerError machine/exit"));
}

TEST_F(Mediation, MessagesWaitForContentOnlyWhenTheServerSaysSo) {
  server.script.Hold(Script::Any, 2);
  PushPreload("splash", true);
  Advance(1);
  EXPECT_THAT(std::exchange(lobby->heard, {}), ElementsAre("PreloadAssets", "Next"));
  PushPreload("extra", false);
  Advance(1);
  EXPECT_EQ(lobby->heard, Texts{});
  server.ReleaseHeldFiles();
  Advance(1);
  EXPECT_THAT(std::exchange(lobby->heard, {}), ElementsAre("PreloadAssets", "Next"));

  // This time the group has nothing to load, and reports inside its request.
  PushPreload("extra", false);
  Advance(1);
  EXPECT_THAT(lobby->heard, ElementsAre("PreloadAssets", "Next"));
}

TEST_F(Mediation, MessagesWaitForASilentHostOnlyOnce) {
  server.script.CutShort("extra", Script::Always);
  PushPreload("extra", false);
  EXPECT_TRUE(AdvanceUntil([&] { return !lobby->heard.empty(); }, 45));
  EXPECT_TRUE(TookError("keeps failing"));
}

TEST_F(Mediation, ContentThatAPhoneSleptThroughIsTriedAgain) {
  server.script.Hold("extra");
  server.script.Miss("extra");
  PushPreload("extra", false);
  Advance(1);
  App().RunFrame(600);
  EXPECT_TRUE(AdvanceUntil([&] { return !lobby->heard.empty(); }, 20));
  EXPECT_EQ(AssetBundleManager::GetAssetBundleStatus("extra"), AssetBundleStatus::Loaded);
}

TEST_F(Mediation, AGameThatFailsToLoadReleasesTheWaitingMessagesFirst) {
  server.script.Hold("extra");
  PushPreload("extra", false);
  Advance(1);
  lobby->notesMessages = true;
  lobby->LaunchGameEvent("Unlisted");
  EXPECT_THAT(calls.Take(), ElementsAre("PreloadAssets", "Next", "HandleGameLoadError Unlisted"));
  server.Push(R"({"command": "Later", "data": {}})");
  Advance(1);
  EXPECT_EQ(calls, Texts{});
}

TEST_F(Mediation, AFloodOfWaitingMessagesLosesItsHeaviestAndKeepsTheRest) {
  server.script.Hold("extra");
  PushPreload("extra", false);
  server.Push(fmt::format(R"({{"command": "Flood", "data": [{}]}})", fmt::join(std::vector(200'000, 0), ",")));
  server.Push(R"({"command": "Last", "data": {}})");
  Advance(2);
  server.ReleaseHeldFiles();
  Advance(1);
  EXPECT_THAT(lobby->heard, ElementsAre("PreloadAssets", "Next", "Last"));
  EXPECT_TRUE(TookError("Too much waits"));
}

TEST_F(Mediation, ALinkThatIsLostWhileMessagesWaitIsStillLostAfterThem) {
  server.script.Hold("extra");
  PushPreload("extra", false);
  Advance(1);
  lobby->notesMessages = true;
  server.script.admission = Sandbox::Admission::Refuse;
  server.DropLinks();
  Advance(1);
  server.ReleaseHeldFiles();
  Advance(1);
  EXPECT_THAT(calls, ElementsAre("ShowConnectingDialog", "PreloadAssets", "Next", "ShowConnectingDialog"));
}

TEST_F(Mediation, ADoubtAboutTheNewsKeepsItsPlaceBehindThem) {
  server.script.Hold("extra");
  PushPreload("extra", false);
  Advance(1);
  lobby->notesMessages = true;
  NetworkManager::SelectProxy(ServerProxy::RGS).NewsDoubtedEvent();
  server.Push(R"({"command": "Later", "data": {}})");
  Advance(1);
  server.ReleaseHeldFiles();
  Advance(1);
  EXPECT_THAT(calls, ElementsAre("PreloadAssets", "Next", "DoubtNews", "Later"));
}

TEST_F(Mediation, AGroupThatKeepsFailingLetsTheMessagesGoInTheEnd) {
  server.script.Miss("extra", Script::Always);
  PushPreload("extra", false);
  Advance(3);
  EXPECT_EQ(lobby->heard, Texts{});
  Advance(10);
  EXPECT_THAT(lobby->heard, ElementsAre("PreloadAssets", "Next"));
  EXPECT_LE(std::ranges::count(server.received.gets, "extra"), 10);
  EXPECT_TRUE(TookError("keeps failing"));
}

}  // namespace
}  // namespace Pelzo::Casino
