#pragma once

#include "engine/flow/data/SpinReply.h"
#include "engine/slot/game/TransitionController.h"

namespace Pelzo::Games {

/// Home is locked while a bonus is played, so a bonus with no way on would keep its player for ever. This sees to it
/// that each one can be left: it raises `IGameLayer::DeadEndEvent`, and the player finds the bonus where the server has
/// it when they come back.
class DeadEndWatch : public Tracked {
 public:
  DeadEndWatch(TransitionController& scenes, std::string mainScene);

  /// After the transition controller has heard of the next scene.
  void NoteReply(const SpinReply& spin);
  /// Only a bonus that is refused again and again, or that the server ignores, is left.
  void NoteRefusal(const INetworkData& error);
  void NotePlayOver(SceneControllerBase& scene);

 private:
  bool InBonus() const { return scenes->CurrentScene() && scenes->CurrentSceneName() != mainScene; }
  bool IsLost(const SpinReply& spin) const;
  /// Replaces a check that is still to come.
  void Check(float seconds, std::function<void()> then);
  void Leave(std::string_view reason);

  Ref<TransitionController> scenes;
  std::string mainScene;
  /// The one in which the last reply came, unless that told where play goes on.
  std::string sceneWithoutWayOn;
  /// In a row.
  int refusals = 0;
  RoutineHandle check;
};

}  // namespace Pelzo::Games
