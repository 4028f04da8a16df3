#pragma once

#include "bonuses/wheels/WheelSceneController.h"
#include "cabinet/GameLayer.h"
#include "host/content/AvailableGames.h"
#include "host/network/link/NetworkManager.h"
#include "runtime/base/Text.h"
#include "runtime/content/Scenes.h"
#include "tests/engine/FlowStage.h"
#include "tests/support/FakeCabinet.h"
#include "tests/support/FakeCasinoManager.h"
#include "tests/support/FakeServerProxy.h"
#include "tests/support/Gestures.h"

namespace Pelzo::Games {

struct BareBaseGame : BonusSceneController {};
inline const bool bareBaseGameRegistered = (ClassInfo::Register(ClassOf<BareBaseGame>()), true);

/// A game that is nothing but the shared wheel scene and an empty base game, with the test as its server and cabinet.
class WheelStage : public Stage {
 protected:
  /// Starts the game in the wheel's scene. With a stop, the wheel has been spun and the server holds a power hit.
  void Enter(std::optional<int> pendingStop = {}, const std::string& set = "") {
    Author(Content + ReplaceAll(wheelScene, "<set>", set));
    AvailableGames::Adopt(LoadAsset<AvailableGames>("Catalogue"));
    NetworkManager::SelectProxy(ServerProxy::AssetBundleCDN).SignalReady();
    GameLayer& layer = GameLayer::LayerFunctionality();
    layer.Load("Fair");
    ASSERT_TRUE(AdvanceUntil([this] { return !link.sent.empty() && IsMachineInfo(link.sent.back()); }));
    link.Deliver(fmt::format(R"({{"command":"machine/info","data":{{"lastSpin":{},"machineInfo":{{{}}}}}}})",
                             pendingStop ? WheelSpin(*pendingStop) : Trigger,
                             pendingStop ? R"("PowerHitData":{"State":1})" : ""));
    ASSERT_TRUE(layer.Loaded());
    link.sent.clear();
    Step(3);
  }

  std::string WheelSpin(int stop) const {
    return fmt::format(R"({{"MaxFreeGames":50,"Location":{{"Scene":"Wheel"}},"NextLocation":{{"Scene":"BaseGame"}},
      "SpinResult":{{{}"WheelBonusParameters":{{"WedgeStops":{},"WedgeBaseValue":50,"BetMultiplier":1800,
                                              "TotalWheelBonusWin":90000,"TotalBaseGameWin":700}}}}}})",
                       besideTheWheel, stop);
  }
  void Reply(const std::string& spin) {
    link.Deliver(R"({"command":"machine/spin","data":{"spinResult":)" + spin + "}}");
  }

  static Object& At(const std::string& path) { return *Ref(Scenes::Instance().Find("Wheel")->FindChild(path)); }
  template <class T>
  static T& The() {
    return *Ref(At(".").FindInChildren<T>());
  }
  static bool InWheelScene() { return At("Scene").IsActive(); }
  static float Angle() { return WheelAngleOf(At("Scene/Stage/Wheel/Pivot")); }
  /// The screen point at so many degrees clockwise from the pointer.
  static Spot OnWheel(float degrees) {
    const Vec3 point(300 * std::sin(glm::radians(degrees)), 300 * std::cos(glm::radians(degrees)), 0);
    return The<Camera>().WorldToScreen(At("Scene/Stage/Wheel").GetTransform().ToWorld(point));
  }
  /// Leaves the finger down.
  void Turn(float degrees, int frames) {
    Press(OnWheel(0));
    for (int i = 1; i <= frames; ++i) MoveTo(OnWheel(degrees * i / frames));
  }
  /// By where things are on the screen.
  static int WedgeUnderPointer() {
    const WheelSegments& wedges = The<WheelRing>().Segments();
    const auto height = [](const auto& wedge) { return wedge->GetTransform().ToWorld({0, 300, 0}).y; };
    return static_cast<int>(std::ranges::max_element(wedges, {}, height) - wedges.begin());
  }

  /// Leads from the base game into the next bonus.
  void ComeAgain() {
    Advance(1.1);
    Reply(Trigger);
    Scenes::Instance().Find("BaseGame")->FindInChildren<BareBaseGame>()->AllPlayElementsFinished();
    ASSERT_TRUE(AdvanceUntil(InWheelScene));
    Advance(0.8);
  }

  /// What a test may put in place of the plain wheel, as the children of its scene.
  std::string wheelScene = PlainWheel;
  /// Further members of the wheel's "SpinResult", each with its comma.
  std::string besideTheWheel;

  static constexpr auto Trigger =
      R"({"Location":{"Scene":"BaseGame"},"NextLocation":{"Scene":"Wheel"},"SpinResult":{}})";

  FakeServerProxy& link = FakeServerProxy::Install();
  FakeCabinet& cabinet = FakeCabinet::Install();
  FakeCasinoManager& host = FakeCasinoManager::Install();

 private:
  static constexpr auto Content = R"(
Catalogue: !AvailableGames { games: [{ workingName: Fair }] }
Tune: !SoundClip { sound: { sox: synth 1 sine 300 } }
BaseGame: !Scene
  components:
    - GameController: { otherSceneNames: [Wheel], transitionController: . }
    - WheelBonusTransitionController: { allTransitionSettings: [{ transitionFrom: BaseGame, transitionTo: Wheel }] }
  children:
    Scene: { components: [BareBaseGame: { sceneName: BaseGame, transitionInDelay: In }], children: { In: { components: [DelayedTime: 1] } } }
Wheel: !Scene
  layer: Game
  children:)";
  static constexpr auto PlainWheel = R"(
    Keepsake$i: { repeat: 16, active: false }
    Scene:
      template: WheelScene
      components:
        - WheelBonusPowerhitDataForwarder
        - WheelBonusPowerhitController: { powerhitDataForwarder: ., DelayElement: { ProbeStep: {} } }
      set: { wheelBonusMusic: Tune, Stage.bonusWedgesForBaseGame: Keepsake*, <set> }
      children:
        Stage:
          children: { Wheel: { children: { Pivot: { children: { Wedge$i: { repeat: 16, turn: -22.5, template: WheelWedge } } } } } }
)";
};

}  // namespace Pelzo::Games
