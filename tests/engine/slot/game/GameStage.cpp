#include "tests/engine/slot/game/GameStage.h"

#include "host/content/AvailableGames.h"
#include "host/network/link/NetworkManager.h"
#include "runtime/base/Text.h"

namespace Pelzo::Games {
namespace {

PELZO_REGISTER(ProbeWinCycle);

constexpr auto DiceContent = R"(
Lap: !Clip { length: 0.2, wrap: Loop }
Jingle: !SoundClip { sound: { sox: synth 0.05 sine 440 } }
ReelScene: !Fragment
  components:
    - ReelSceneController:
        reelController: Reels
        winCycleController: Cycle
        preSpinDelay: Pre
        postSpinDelay: Post
        winCycleDelay: Wins
        transitionInDelay: In
        transitionOutDelay: Out
        sceneCamera: Camera
        allDataForwarders: [Paylines]
        gameDataForwarders: [Bet]
  children:
    $n: { repeat: [Pre, Wins, In, Out], components: [ProbeStep: { instant: true }] }
    Post: { components: [ProbeStep] }
    Cycle: { components: [ProbeWinCycle] }
    Camera: { components: [Camera] }
    Paylines: { components: [PaylinesForwarder] }
    Bet: { components: [BetInfoForwarder] }
    Symbols:
      components: [SymbolList, SymbolPool: .]
      children: { $s: { repeat: [A, B, C, D], components: [Symbol] } }
    Reels:
      components:
        - ReelContainer: { reels: Reel*, symbolPool: Symbols, spinTime: 0.3 }
        - ReelController: { reelContainer: ., paylinesForwarder: Paylines }
      children:
        Reel$i:
          repeat: 2
          components: [ClipPlayer, Reel: { reelIndex: $i, ring: Ring, spinAnimation: Lap }]
          children:
            Ring: { rect: { size: [100, 100] }, components: [ReelRing: 1], children: { Mount$m: { repeat: 3 } } }
BaseGame: !Scene
  components:
    - GameController: { otherSceneNames: [FreeGames], transitionController: ., gameRulesController: Rules, betInfoForwarder: . }
    - TransitionController
    - BetInfoForwarder
  children:
    Rules: { components: [GameRulesController] }
    Scene: { template: ReelScene, components: [<baseComponents>], children: { <baseChildren> } }
  set: { Scene.sceneName: BaseGame, <baseSet> }
FreeGames: !Scene
  children: { Scene: { template: ReelScene } }
  set: { Scene.sceneName: FreeGames, <freeSet> }
)";

constexpr auto DiceSceneInfo = R"({"Reels":{"Rows":1,"Strips":{"0":["A","B","C","D"],"1":["D","C","B","A"]}},
                                   "Paylines":{"Patterns":{"0":[0,0]}}})";

std::string LocationText(std::string_view location) {
  const std::vector<std::string> names = Split(location, '/');
  return fmt::format(R"({{"Scene":"{}","Game":"{}"}})", names[0], names.size() > 1 ? names[1] : "Reels");
}

}  // namespace

void GameStage::Launch() {
  if (!AvailableGames::IsReady()) {
    std::string dice = ReplaceAll(ReplaceAll(DiceContent, "<baseSet>", baseSet), "<freeSet>", freeSet);
    dice = ReplaceAll(ReplaceAll(dice, "<baseChildren>", baseChildren), "<baseComponents>", baseComponents);
    Author(dice + "Catalogue: !AvailableGames { games: [{ workingName: Dice }] }");
    AvailableGames::Adopt(LoadAsset<AvailableGames>("Catalogue"));
    NetworkManager::SelectProxy(ServerProxy::AssetBundleCDN).SignalReady();
    layer.AllPlayElementsFinished += {this, [this] { ++playsFinished; }};
    layer.ErrorLoading += {this, [this] { ++loadsFailed; }};
    layer.DeadEndEvent += {this, [this] { ++deadEnds; }};
  }
  link.sent.clear();
  ASSERT_TRUE(layer.Load("Dice"));
  ASSERT_TRUE(
      AdvanceUntil([this] { return (!link.sent.empty() && IsMachineInfo(link.sent.back())) || !layer.Loading(); }));
}

void GameStage::Load(const std::string& data, const std::string& machineInfo) {
  Launch();
  AnswerInfo(data, machineInfo);
  ASSERT_TRUE(layer.Loaded());
  Journal();
}

void GameStage::AnswerInfo(const std::string& data, const std::string& machineInfo) {
  const auto leading = [](const std::string& members) { return members.empty() ? "" : members + ","; };
  const auto request = std::ranges::find_if(link.sent.rbegin(), link.sent.rend(), IsMachineInfo);
  link.Deliver(fmt::format(
      R"({{"command":"machine/info","requestId":"{}","data":{{{}"machineInfo":{{{}"BaseGame":{},"FreeGames":{}}}}}}})",
      request == link.sent.rend() ? "" : request->Text("requestId"), leading(data), leading(machineInfo), DiceSceneInfo,
      DiceSceneInfo));
}

std::string GameStage::Spin(std::string_view from, std::string_view to, std::string_view result) {
  return fmt::format(R"({{"Location":{},"NextLocation":{},"SpinResult":{{{}}}}})", LocationText(from), LocationText(to),
                     result);
}

void GameStage::Reply(const std::string& spin) {
  link.Deliver(R"({"command":"machine/spin","data":{"spinResult":)" + spin + "}}");
}

void GameStage::PlayUntilLanded(const std::string& spin) {
  ASSERT_TRUE(layer.PerformPlay());
  Reply(spin);
  AwaitLanding();
}

void GameStage::AwaitLanding() {
  ASSERT_TRUE(AdvanceUntil([] { return !Transitions().CurrentScene()->IsPlaying(); }));
}

std::string GameStage::Window(const std::string& scene) {
  std::string names;
  for (const SymbolColumn& column : At<ReelContainer>("Scene/Reels", scene).DisplayingSymbols()) {
    names += column.at(0)->Owner().Name();
  }
  return names;
}

}  // namespace Pelzo::Games
