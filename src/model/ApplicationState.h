#pragma once

#include <boost/describe/enum.hpp>
#include <string>

#include "runtime/base/Callback.h"
#include "runtime/core/Singleton.h"

namespace Pelzo::Casino {

BOOST_DEFINE_ENUM_CLASS(Scene, Bonus, Game, Lobby, Login)

/// Where the player is and what the lobby may do. Anyone may read it; it is changed only through its operations.
struct ApplicationState : Singleton<ApplicationState> {
  /// The lobby may show the next event.
  bool Idle = false;
  Scene CurrentScene = Scene::Bonus;
  std::string CurrentGameId;
  /// A spin has led from a bonus back to the base game, and the bonus results are still to be shown.
  bool GameBonusResultsQueued = false;
  /// `Game` when the last spin leads to the base game, otherwise `Bonus`.
  Scene NextScene = Scene::Bonus;

  Event<> SceneChangedEvent;
  /// `IsBonusPending` answers otherwise than before.
  Event<> BonusPendingChangedEvent;

  bool InGame() const { return CurrentScene == Scene::Game; }
  /// Whether a bonus is still to be played, or its results are still to be shown.
  bool IsBonusPending() const { return NextScene == Scene::Bonus || GameBonusResultsQueued; }

  // By the casino model.

  void AwaitLogin();
  void NoteSpinResult(bool fromBaseGame, bool toBaseGame);

  // By the game.

  /// It stands in its base game, and no reply has led elsewhere.
  void RuleOutBonus() { SetBonus(Scene::Game, false); }

  // By the lobby. Its locks decide whether it is idle.

  void NoteIdle(bool idle) { Idle = idle; }
  void EnterLobby() { Enter(Scene::Lobby); }
  void ChooseGame(std::string gameId) { CurrentGameId = std::move(gameId); }
  void EnterGame() { Enter(Scene::Game); }
  void BonusResultsShown();

 private:
  void Enter(Scene scene);
  void SetBonus(Scene next, bool resultsQueued);
};

}  // namespace Pelzo::Casino
