#pragma once

#include "cabinet/GameLayer.h"
#include "engine/slot/game/GameController.h"
#include "engine/slot/game/ReelSceneController.h"
#include "runtime/content/Scenes.h"
#include "tests/engine/FlowStage.h"
#include "tests/support/FakeCabinet.h"
#include "tests/support/FakeCasinoManager.h"
#include "tests/support/FakeServerProxy.h"

namespace Pelzo::Games {

/// Stands for a scene's win cycle, and notes "+Cycle" and "-Cycle" in the journal.
struct ProbeWinCycle : Component, IWinCycleController {
  bool StartWinCycle() override { return FlowJournal::Instance().Note("+Cycle"), true; }
  void StopWinCycle() override { FlowJournal::Instance().Note("-Cycle"); }
  void ClearWins() override {}
};

/// The game "Dice" in the real game layer, with the test as its server and its cabinet. Its scenes "BaseGame" and
/// "FreeGames" have two reels of one row, over the strips ABCD and DCBA. Their flows are the probes "Pre", "Post",
/// "Wins", "In" and "Out", of which "Post" waits for the test.
class GameStage : public Stage {
 protected:
  /// Lines to add to the `set` of a scene, and children to add to the base game's.
  std::string baseSet;
  std::string freeSet;
  std::string baseChildren;
  /// Components to lay over those of the base game's scene object.
  std::string baseComponents;

  /// Asks for the game, and steps until it has asked for the machine's info or has failed.
  void Launch();
  /// Launches and answers. The texts are members of the "data" and of its "machineInfo".
  void Load(const std::string& data = "", const std::string& machineInfo = "");
  /// If `link.sent` has no question, it is news that nobody has asked for.
  void AnswerInfo(const std::string& data = "", const std::string& machineInfo = "");

  /// The text of a spin from one "Scene/Game" to another, with the members of its "SpinResult".
  static std::string Spin(std::string_view from, std::string_view to, std::string_view result = R"("ReelStops":[1,1])");
  void Reply(const std::string& spin);
  void Refuse() { link.Deliver(R"({"command":"machine/spin","success":false})"); }
  /// Plays a spin of the current scene until its reels rest and its post-spin flow runs.
  void PlayUntilLanded(const std::string& spin);
  void AwaitLanding();

  template <class T = Object>
  static T& At(std::string_view path, const std::string& scene = "BaseGame") {
    Object& object = *Ref(Ref(Scenes::Instance().Find(scene))->FindChild(path));
    if constexpr (std::is_same_v<T, Object>) {
      return object;
    } else {
      return *Ref(object.Find<T>());
    }
  }
  static ProbeStep& Probe(const std::string& name, const std::string& scene = "BaseGame") {
    return At<ProbeStep>("Scene/" + name, scene);
  }
  static TransitionController& Transitions() { return At<TransitionController>("."); }
  /// The names in the window, such as "BC".
  static std::string Window(const std::string& scene = "BaseGame");
  static std::string Journal() { return std::exchange(FlowJournal::Instance().text, {}); }

  FakeServerProxy& link = FakeServerProxy::Install();
  FakeCabinet& cabinet = FakeCabinet::Install();
  FakeCasinoManager& host = FakeCasinoManager::Install();
  GameLayer& layer = GameLayer::LayerFunctionality();
  int playsFinished = 0;
  int loadsFailed = 0;
  int deadEnds = 0;
};

}  // namespace Pelzo::Games
