#include "app/Client.h"

#include "app/standins/StandInLobby.h"
#include "host/services/desktop/DesktopStore.h"
#include "integration/ICasinoLoader.h"
#include "runtime/content/Scenes.h"
#include "runtime/device/LinkOpener.h"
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
    ASSERT_TRUE(AdvanceUntil([&] { return Part("Lobby/View").IsActive(); }, 30));
    Advance(3);
  }
  static Object& Part(std::string_view path) { return *Ref(Scenes::Instance().Find("Lobby")->FindChild(path)); }
  static std::string TextOf(std::string_view path) { return Part(path).Find<Label>()->Text(); }
  static std::string Balance() { return TextOf("Lobby/View/Balance/Amount"); }
  /// The title of the notice that is up, if one is.
  static std::string Notice() { return Part("Lobby/Notice").IsActive() ? TextOf("Lobby/Notice/Body/Title") : ""; }

  void TapWhenShown(std::string_view path) {
    ASSERT_TRUE(AdvanceUntil([&] { return Part(path).IsActiveInHierarchy(); })) << path;
    Advance(0.6);
    Tap(Part(path));
  }
};

TEST_F(Client, ANewGuestSeesTheirCoinsAndAcknowledgesEachEventOnce) {
  EXPECT_EQ(App().GetWorld().FindFirst<ICasinoLoader>(), nullptr);
  EXPECT_EQ(Balance(), "6,000,000");
  EXPECT_EQ(TextOf("Lobby/View/Player/Name"), "Lucky Guest");
  EXPECT_GE(server.received.Count("event/acknowledge"), 3);
  const std::string time = TextOf("Lobby/View/Clock/Time");
  Advance(2);
  EXPECT_GT(TextOf("Lobby/View/Clock/Time"), time);
  Picture().Save("lobby");

  Restart();
  server.received.Clear();
  StartClient(BuiltContentFolder());
  Step();
  ReachLobby();
  EXPECT_EQ(Balance(), "6,000,000");
  EXPECT_EQ(server.received.Count("event/acknowledge"), 0);
}

TEST_F(Client, APurchaseArrivesOnceThoughTheLinkIsLostBehindTheStoresDialog) {
  dynamic_cast<DesktopStore&>(Instance<IPlatformStore>()).purchase.delay = 2;
  Tap(Part("Lobby/View/Offer/Buy"));
  server.script.admission = Sandbox::Admission::Refuse;
  server.DropLinks();
  Advance(4);
  EXPECT_EQ(Notice(), "RECONNECTING");
  Picture().Save("reconnecting");

  server.script.Clear();
  Advance(10);
  EXPECT_EQ(Notice(), "");
  EXPECT_EQ(Balance(), "6,500,000");
}

TEST_F(Client, APlayerWhoWasSentAwayComesBackOnlyByAsking) {
  server.Push(R"({"command": "IdleError", "data": {}})");
  server.CloseLinks();
  Advance(20);
  EXPECT_EQ(Notice(), "STILL THERE?");
  EXPECT_EQ(server.OpenLinkCount(), 0);
  Tap(Part("Lobby/Notice/Body/Accept"));
  Advance(3);
  EXPECT_EQ(Notice(), "");
  EXPECT_EQ(server.received.Count("account/authenticate"), 1);
}

TEST_F(Client, APlayerWhoAsksToComeBackBeforeTheLinkHasClosedIsNotLeftWaiting) {
  server.Push(R"({"command": "ConcurrencyError", "data": {}})");
  TapWhenShown("Lobby/Notice/Body/Accept");
  Advance(2);
  server.DropLinks();
  Advance(3);
  EXPECT_EQ(Notice(), "");
}

TEST_F(Client, AVersionThatIsTurnedAwayInTheLobbyLeadsToTheStore) {
  std::string opened;
  LinkOpener::Instance().OpenedEvent += [&](const std::string& link) { opened = link; };
  server.PushSample("events/NewClientVersionRequired", R"({"data": {"actionUrl": "https://example.com/new"}})");
  server.CloseLinks();
  TapWhenShown("Lobby/UpdateRequired/Body/Update");
  EXPECT_EQ(opened, "https://example.com/new");
  EXPECT_EQ(Notice(), "");
  Picture().Save("update-required");
}

TEST_F(Client, ThousandsOfEventsAreAllAcknowledged) {
  constexpr int Count = 2000;
  server.received.Clear();
  CasinoModel::SetWaitOnAnimation(true);
  for (int i = 0; i < Count; ++i) {
    server.PushSample("events/TriggerMarketingPopup",
                      fmt::format(R"({{"requestId": "{0}", "passThrough": {{"n": {0}}}}})", i));
  }
  Advance(3);
  EXPECT_EQ(server.received.Count("event/acknowledge"), 0);
  CasinoModel::SetWaitOnAnimation(false);
  server.Push(R"({"command": "Nudge", "data": {}})");
  Advance(5);
  EXPECT_EQ(server.received.Count("event/acknowledge"), Count);
  EXPECT_EQ(Part("Lobby/View/Events/Rows").ChildCount(), 5u);
}

}  // namespace
}  // namespace Pelzo::Casino
