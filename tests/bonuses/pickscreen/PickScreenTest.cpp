#include "bonuses/pickscreen/BonusPickScreenSceneController.h"
#include "cabinet/GameLayer.h"
#include "host/content/AvailableGames.h"
#include "host/network/link/NetworkManager.h"
#include "runtime/content/Scenes.h"
#include "runtime/text/Label.h"
#include "tests/engine/FlowStage.h"
#include "tests/support/FakeCabinet.h"
#include "tests/support/FakeCasinoManager.h"
#include "tests/support/FakeServerProxy.h"
#include "tests/support/Gestures.h"

namespace Pelzo::Games {
namespace {

/// A game that begins on a pick screen of three doors, with the test as its server and cabinet.
class PickScreen : public Stage {
 protected:
  PickScreen() {
    Author(Content);
    AvailableGames::Adopt(LoadAsset<AvailableGames>("Catalogue"));
    NetworkManager::SelectProxy(ServerProxy::AssetBundleCDN).SignalReady();
    GameLayer::LayerFunctionality().Load("Hall");
    EXPECT_TRUE(AdvanceUntil([this] { return !link.sent.empty() && IsMachineInfo(link.sent.back()); }));
    link.Deliver(R"({"command":"machine/info","data":{"machineInfo":{"Doors":{"PickValues":["Oak","Ash"]}},
                     "lastSpin":{"Location":{"Scene":"BaseGame"},"NextLocation":{"Scene":"Doors"}}}})");
    link.sent.clear();
    Step(3);
    Journal();
  }

  void Answer(const std::string& nextScene = "BaseGame") {
    link.Deliver(R"({"command":"machine/spin","data":{"spinResult":{"Location":{"Scene":"Doors"},
      "SpinResult":{"BonusPickParameters":{"AvailablePickWins":[1500,0,20,7]}},"NextLocation":{"Scene":")" +
                 nextScene + R"("}}}})");
    Step(2);
  }
  void Complete(const std::string& step) { At("Door0/" + step).Find<ProbeStep>()->Complete(), Step(2); }
  void Skip() {
    EXPECT_TRUE(cabinet.Press());
    Step(2);
  }

  static Object& At(const std::string& path) {
    return *Ref(Scenes::Instance().Find("Doors")->FindChild("Scene/" + path));
  }
  static std::string WinOf(const std::string& door) { return At(door + "/Value").Find<Label>()->Text(); }
  static std::string Journal() { return std::exchange(FlowJournal::Instance().text, {}); }
  bool HasLeft() { return !At(".").IsActive() && cabinet.ButtonOf(DashButtonType::Spin).holds == 0; }

  FakeServerProxy& link = FakeServerProxy::Install();
  FakeCabinet& cabinet = FakeCabinet::Install();
  FakeCasinoManager& host = FakeCasinoManager::Install();

  static constexpr auto Content = R"(
Catalogue: !AvailableGames { games: [{ workingName: Hall }] }
BaseGame: !Scene
  components: [GameController: { otherSceneNames: [Doors], transitionController: . }, TransitionController]
  children:
    Scene: { components: [Button, PickScreenButton: { pick: None, button: . }, BonusPickScreenSceneController: { sceneName: BaseGame, pickButtons: [.] }] }
Doors: !Scene
  children:
    Scene:
      components:
        - BonusPickScreenSceneController: { sceneName: Doors, sceneCamera: Camera, pickButtons: Door*, slamButton: Skip }
      children:
        Camera: { components: [Camera] }
        Skip: { components: [TexturedDashButtonController: { controlType: Spin }] }
        Door$i:
          repeat: 3
          at: [-200, 0]
          step: [200, 0]
          components:
            - BoxCollider
            - Button
            - PickScreenButton:
                { pick: Door$i, button: ., winTexts: [Value], buttonPressedDelay: Knock, dataReceivedDelay: Open,
                  transitionOutDelay: { BonusPickScreenSlammableDelay: { delay: Enter, slamButton: Skip, resetSlammed: true } } }
          children:
            $s: { repeat: [Knock, Open, Enter], components: [ProbeStep] }
            Value: { components: [Label: { font: Lato-Heavy, text: "?" }] }
)";
};

TEST_F(PickScreen, OnePickIsSentAndItsRevealWaitsForThePressedFlow) {
  EXPECT_FALSE(host.popupsAllowed);
  for (const char* door : {"Door0", "Door0", "Door1"}) Tap(At(door));
  ASSERT_EQ(link.sent.size(), 1);
  EXPECT_EQ(link.sent[0].Text("params.ClientResponse.pick"), "Oak");

  Answer();
  EXPECT_EQ(WinOf("Door0") + " " + WinOf("Door1") + " " + WinOf("Door2"), "1,500 ? 20");
  EXPECT_EQ(Journal(), "+Knock");
  Complete("Knock");
  EXPECT_EQ(Journal(), "+Open");
  Complete("Open");
  EXPECT_EQ(Journal(), "+Enter");
  EXPECT_FALSE(HasLeft());
  Complete("Enter");
  EXPECT_TRUE(HasLeft());
}

TEST_F(PickScreen, ASkipDuringThePressedFlowCarriesThroughTheRevealAndTheWayOut) {
  Tap(At("Door0"));
  EXPECT_FALSE(cabinet.Press()) << "There is nothing to skip to before the answer.";
  Answer();
  Skip();
  EXPECT_EQ(Journal(), "+Knock -Knock -Open +Enter -Enter");
  EXPECT_TRUE(HasLeft());
  EXPECT_FALSE(BonusPickScreenSceneController::Slammed());
}

TEST_F(PickScreen, TheWayOutCanBeSkippedByItself) {
  Tap(At("Door0"));
  Complete("Knock");
  Answer();
  Complete("Open");
  Skip();
  EXPECT_EQ(Journal(), "+Knock +Open +Enter -Enter");
  EXPECT_TRUE(HasLeft());
}

TEST_F(PickScreen, AfterARefusalThePlayerChoosesAgain) {
  Tap(At("Door0"));
  link.Deliver(R"({"command":"machine/spin","success":false})");
  Tap(At("Door2"));
  EXPECT_EQ(link.sent.back().Text("params.ClientResponse.pick"), "Door2") << "The server named only two.";
  EXPECT_EQ(Journal(), "+Knock -Knock +Knock");
}

}  // namespace
}  // namespace Pelzo::Games
