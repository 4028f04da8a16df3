#include "app/Client.h"

#include "casino/lobby/CasinoController.h"
#include "host/content/AvailableGames.h"
#include "host/network/messages/LobbyRequests.h"
#include "host/services/desktop/DesktopStore.h"
#include "integration/ICasinoLoader.h"
#include "runtime/content/Scenes.h"
#include "runtime/core/Screen.h"
#include "runtime/device/LinkOpener.h"
#include "tests/cabinet/FakeGame.h"
#include "tests/support/FullDisk.h"
#include "tests/support/Gestures.h"
#include "tests/support/Picture.h"
#include "tests/support/TestContent.h"
#include "tests/support/sandbox/SandboxStage.h"

namespace Pelzo::Casino {
namespace {

/// The whole client with the built content, as `./run` starts it.
class Client : public SandboxStage {
 protected:
  void SetUp() override {
    StartClient(BuiltContentFolder());
    Step();
    TapWhenShown("LoadScreen/GuestLogin");
    TapWhenShown("LoadScreen/Rewards/Body/NoThanks");
    ReachLobby();
  }

  void ReachLobby() {
    ASSERT_TRUE(AdvanceUntil([&] { return !App().GetWorld().FindFirst<ICasinoLoader>(); }, 30));
    Advance(3);
  }
  static Object* Find(std::string_view path) { return Scenes::Instance().Find("Lobby")->FindChild(path); }
  static Object& Part(std::string_view path) { return *Ref(Find(path)); }
  static CasinoController& Controller() { return *Part("Lobby").Find<CasinoController>(); }
  static std::int64_t Balance() { return Controller().Parts().Balance.Shown(); }
  static DialogType Dialog() { return Controller().dialogController->CurrentDialog(); }

  void TapWhenShown(std::string_view path) {
    ASSERT_TRUE(AdvanceUntil([&] { return Find(path) && Find(path)->IsActiveInHierarchy(); })) << path;
    Advance(0.6);
    Tap(Part(path));
  }
};

TEST_F(Client, APlayerIsKnownWithTheirCoinsAtTheNextStart) {
  const std::int64_t coins = Controller().Parts().Model.Player()->Coins;
  EXPECT_GT(Balance(), 0);

  Restart();
  StartClient(BuiltContentFolder());
  Step();
  ReachLobby();
  EXPECT_EQ(Controller().Parts().Model.Player()->Coins, coins);
}

TEST_F(Client, WhoHasLoggedInByEmailStaysThatPlayerWhenTheyConnectAndAtTheNextStart) {
  const auto account = [] { return Controller().Parts().Model.Player()->AccountId; };
  const std::string player = account();
  Controller().Parts().Send(AddEmailRequest("lucky@pelzo.example", "seven sevens"));
  Advance(1);

  // Another device, on which somebody else plays as a guest.
  std::filesystem::remove_all(App().GetOptions().dataFolder);
  Restart();
  SetUp();
  EXPECT_NE(account(), player);
  Controller().Parts().Logins.EmailLogin("lucky@pelzo.example", "seven sevens");
  Advance(3);
  EXPECT_EQ(account(), player);
  Controller().Parts().Logins.ExecuteFacebookLogin();
  Advance(3);
  EXPECT_EQ(account(), player);

  Restart();
  StartClient(BuiltContentFolder());
  Step();
  ReachLobby();
  EXPECT_EQ(account(), player);
}

TEST_F(Client, APurchaseArrivesOnceThoughTheLinkIsLostBehindTheStoresDialog) {
  dynamic_cast<DesktopStore&>(Instance<IPlatformStore>()).purchase.delay = 2;
  Lobby& lobby = Controller().Parts();
  const std::int64_t coins = lobby.Model.Player()->Coins;
  const INetworkData product = lobby.Model.Inventory().CoinStore->Inventory.front();
  lobby.Purchases.MakePurchase(product.Text("id"), product.Text("storeId"));
  Advance(1);
  server.script.admission = Sandbox::Admission::Refuse;
  server.DropLinks();
  Advance(4);
  EXPECT_EQ(Dialog(), DialogType::Reconnecting);

  server.script.Clear();
  Advance(10);
  EXPECT_EQ(Dialog(), DialogType::None);
  EXPECT_EQ(lobby.Model.Player()->Coins, coins + product.Long("deliverables.Coins.totalAmount"));
}

TEST_F(Client, AStalledLinkIsGivenUpAndWhatWasAskedCanBeAskedAgain) {
  Lobby& lobby = Controller().Parts();
  server.script.Replace("minigame/play/HourlyBonusMinigame", R"({"data": {}})");
  server.script.stalls = true;
  lobby.HourlyBonus.Collect();
  Advance(14);
  EXPECT_EQ(Dialog(), DialogType::None);
  Advance(7);
  EXPECT_EQ(Dialog(), DialogType::Reconnecting);
  server.script.stalls = false;
  Advance(20);
  EXPECT_EQ(Dialog(), DialogType::None);
  EXPECT_FALSE(lobby.Locks.Holds(Lock::HourlyBonus));
}

TEST_F(Client, CoinsThatWerePaidButCalledRefusedAreSeenAtOnce) {
  server.script.Withhold("Payment");
  server.PushToPlayers("", R"({"command": "Payment", "data": {"player": {"coins": 7654321}}})");
  Advance(1);
  EXPECT_NE(Balance(), 7'654'321);
  server.script.Refuse("minigame/play/HourlyBonusMinigame");
  Controller().Parts().HourlyBonus.Collect();
  Advance(1);
  EXPECT_EQ(Balance(), 7'654'321);
}

TEST_F(Client, APlayerWhoWasSentAwayComesBackOnlyByAsking) {
  server.Push(R"({"command": "IdleError", "data": {}})");
  server.CloseLinks();
  Advance(20);
  EXPECT_EQ(Dialog(), DialogType::ErrorConnectionTimeout);
  EXPECT_EQ(server.OpenLinkCount(), 0);
  Tap(Part("Lobby/Dialogs/Dialog_Message_ReconnectTimeout/Body/Accept"));
  Advance(3);
  EXPECT_EQ(Dialog(), DialogType::None);
  EXPECT_EQ(server.received.Count("account/authenticate"), 1);
}

TEST_F(Client, APlayerWhoAsksToComeBackBeforeTheLinkHasClosedIsNotLeftWaiting) {
  server.Push(R"({"command": "ConcurrencyError", "data": {}})");
  TapWhenShown("Lobby/Dialogs/Dialog_Message_ReconnectConcurrency/Body/Accept");
  Advance(2);
  server.DropLinks();
  Advance(3);
  EXPECT_EQ(Dialog(), DialogType::None);
}

TEST_F(Client, AVersionThatIsTurnedAwayInTheLobbyLeadsToTheStore) {
  std::string opened;
  LinkOpener::Instance().OpenedEvent += [&](const std::string& link) { opened = link; };
  server.PushSample("events/NewClientVersionRequired", R"({"data": {"actionUrl": "https://example.com/new"}})");
  server.CloseLinks();
  TapWhenShown("Lobby/Popups/Popup_UpdateRequired/Body/Update");
  EXPECT_EQ(opened, "https://example.com/new");
  EXPECT_EQ(Dialog(), DialogType::None);
  Picture().Save("update-required");
}

TEST_F(Client, AStartWhoseCabinetIsDamagedInsideSaysSoAndTheNextOneWorks) {
  WriteBundlesBesideBuilt(scratch / "content", {{"cabinet_content", ""}});
  server.SetContentFolder(scratch / "content");
  server.received.Clear();
  Restart();
  StartClient(BuiltContentFolder());
  Step();
  TapWhenShown("LoadScreen/AssetsFailed/Body/TryAgain");
  EXPECT_TRUE(AdvanceUntil([&] { return std::ranges::count(server.received.gets, "cabinet_content") == 2; }));
  EXPECT_TRUE(TookError("not found in AssetBundle: cabinet_content") && TookError("The cabinet lacks its dash"));

  server.SetContentFolder(BuiltContentFolder());
  Restart();
  StartClient(BuiltContentFolder());
  Step();
  ReachLobby();
  EXPECT_GT(Balance(), 0);
}

using NewPlayer = Stage;

TEST_F(NewPlayer, IsNotLetInWithoutAnIdThatWillBeKept) {
  const FullDisk full;
  EXPECT_THROW(OpenPlayerFiles(), std::runtime_error);
}

/// The client with the fake games on its content host, and then in its catalogue.
class ClientWithGames : public Client {
 protected:
  void SetUp() override {
    BundleTexts games = FakeGame::Content();
    const std::string catalogue = games.extract(AvailableGames::BundleName).mapped();
    WriteBundlesBesideBuilt(scratch / "content", games);
    server.SetContentFolder(scratch / "content");
    // No popup is to stand in the way.
    CasinoModel::SetWaitOnAnimation(true);
    Client::SetUp();
    while (Parts().Model.Events.GetNextQueuedEvent()) continue;
    CasinoModel::SetWaitOnAnimation(false);
    AvailableGames::Adopt(Author(catalogue).Load<AvailableGames>(AvailableGames::AssetName));
  }

  static Lobby& Parts() { return Controller().Parts(); }
  static void Launch(const std::string& game) { Parts().Games.LaunchGame(game, LaunchProgress::OnTile); }
  [[nodiscard]] bool AdvanceUntilPlaying(const std::string& game) {
    return AdvanceUntil(
        [&] { return GameLayer::Instance().GameName() == game && Parts().Locks.Allows(Control::Home); });
  }
};

TEST_F(ClientWithGames, AGameThatIsChosenWhileTheLastUnloadsOpensAndALostLinkDoesNotEndIt) {
  Launch("Dice");
  ASSERT_TRUE(AdvanceUntilPlaying("Dice"));
  Parts().Games.GoHome();
  ASSERT_TRUE(AdvanceUntil([] { return GameLayer::Instance().Unloading(); }));
  Launch("Gems");
  ASSERT_TRUE(AdvanceUntilPlaying("Gems"));

  server.DropLinks();
  ASSERT_TRUE(AdvanceUntilReceived("account/authenticate"));
  Advance(2);
  EXPECT_EQ(Dialog(), DialogType::None);
  EXPECT_EQ(GameLayer::Instance().GameName(), "Gems");
}

TEST_F(ClientWithGames, TheDashSendsItsBetAndWorksAgainAfterTheServerRefuses) {
  Launch("Dice");
  ASSERT_TRUE(AdvanceUntilPlaying("Dice"));
  // A real game says so once it has loaded: no bonus is to come.
  CasinoModel::GetApplicationState().NoteSpinResult(true, true);
  server.Push(R"({"command": "machine/info", "data": {"machineId": "Dice", "player": {"level": 1}, "machineInfo": {
    "BetStops": [{"perLine": 1, "level": 1, "totalWager": 9}, {"perLine": 2, "level": 1, "totalWager": 18}]}}})");
  const std::string dash = "Lobby/Casino/Dash/Dash/Body/";
  TapWhenShown(dash + "Bet/IncreaseBet");
  for (const Vec2 screen : {Vec2(1280, 720), Vec2(1024, 768), Vec2(1560, 720)}) {
    Screen::Instance().size = screen;
    server.script.Refuse("machine/spin");
    TapWhenShown(dash + "SpinSeat/Spin");
    Advance(1);
    Picture().Save(fmt::format("cabinet-{}", screen.x));
  }
  EXPECT_EQ(server.received.Count("machine/spin"), 3);
  EXPECT_THAT(server.received.Last("machine/spin").Param("BetInformation"), testing::HasSubstr(R"("BetStopIndex":1)"));

  Parts().Games.GoHome();
  EXPECT_TRUE(AdvanceUntil([&] { return !Part(dash + "Bar").IsActiveInHierarchy(); }));
}

TEST_F(ClientWithGames, AGameThatCannotBeLoadedIsExplainedAndTheNextOneOpens) {
  for (const char* game : {"Unlisted", "Hollow"}) {
    Launch(game);
    TapWhenShown("Lobby/Dialogs/Dialog_Message_GameLoadError/Body/Accept");
    Advance(1);
    EXPECT_TRUE(Parts().Locks.Allows(Control::Carousel)) << game;
  }
  EXPECT_TRUE(TookError("Hollow"));
  EXPECT_TRUE(TookError("BaseGame"));
  Launch("Dice");
  EXPECT_TRUE(AdvanceUntilPlaying("Dice"));
}

}  // namespace
}  // namespace Pelzo::Casino
