#include "engine/slot/game/DeadEndWatch.h"

#include "host/network/link/RetryPolicy.h"
#include "integration/ICabinetManager.h"
#include "integration/IGameLayer.h"

namespace Pelzo::Games {
namespace {

/// A bonus that plays by itself goes on sooner.
constexpr float IdleSeconds = 5;
constexpr RetryPolicy Requests{.attempts = 5};

}  // namespace

DeadEndWatch::DeadEndWatch(TransitionController& scenes, std::string mainScene)
    : scenes(scenes), mainScene(std::move(mainScene)) {}

void DeadEndWatch::NoteReply(const SpinReply& spin) {
  check.Stop();
  refusals = 0;
  sceneWithoutWayOn = spin.NextScene().empty() ? scenes->CurrentSceneName() : "";
  if (InBonus() && IsLost(spin)) Leave("A reply does not tell where play stands");
}

/// The server will not send a broken reply again.
bool DeadEndWatch::IsLost(const SpinReply& spin) const {
  const auto isKnown = [this](const std::string& name) { return scenes->LoadedScenes().Find(name); };
  if (!spin || (!spin.NextScene().empty() && !isKnown(spin.NextScene()))) return true;
  // A scene that spins by itself learns the way from its next reply.
  const SceneControllerBase& scene = *scenes->CurrentScene();
  const bool spinsByItself = scene.StartAutoPlay() && !scene.ControlMainPlayButton();
  return !spinsByItself && !isKnown(spin.Scene());
}

void DeadEndWatch::NoteRefusal(const INetworkData& error) {
  if (!IsSpinCommand(error)) return;
  // The link has tried an ignored request on several sockets already.
  if (Requests.AllowsAnother(++refusals) && !error.Bool("ignored")) return;
  // In the base game the refusal gives the player the next move, and with it Home.
  Check(0, [this] {
    if (Instance<ICabinetManager>().WhoseTurn() != Turn::Player) Leave("The server does not go on");
  });
}

/// A bonus that is over without a word of what follows would never end. That is so when its last reply names no next
/// scene, and wherever neither the player nor auto-play can ask for another.
void DeadEndWatch::NotePlayOver(SceneControllerBase& scene) {
  if (!InBonus() || &scene != scenes->CurrentScene()) return;
  const bool canSpinAgain = scene.StartAutoPlay() || !scene.ControlMainPlayButton();
  if (canSpinAgain && scenes->CurrentSceneName() != sceneWithoutWayOn) return;
  Check(IdleSeconds, [this, &scene] {
    const bool isOver = &scene == scenes->CurrentScene() && !scene.IsPlaying();
    if (isOver && !scenes->SceneChangePending()) Leave("Nothing follows");
  });
}

void DeadEndWatch::Check(float seconds, std::function<void()> then) {
  check.Stop();
  check = scenes->After(seconds, {this, std::move(then)});
}

void DeadEndWatch::Leave(std::string_view reason) {
  Log::Error("{} in {}, so the game is left.", reason, scenes->CurrentSceneName());
  // Whoever else listens to that reply has their turn first.
  Check(0, [] { Instance<IGameLayer>().DeadEndEvent(); });
}

}  // namespace Pelzo::Games
