#pragma once

#include <optional>

#include "host/network/messages/INetworkData.h"
#include "model/ApplicationState.h"
#include "runtime/core/Routine.h"

namespace Pelzo::Casino {

struct Lobby;

/// Where the player sees that a game is loading.
enum class LaunchProgress { OnTile, Spinner };

/// Takes the player from the lobby into a game, from one game into another, and back. The host does the loading.
class GameSwitch : public Tracked {
 public:
  /// The player goes home after so many seconds, though the server has not answered that they may.
  static constexpr float ExitPatience = 10;
  static constexpr float UpdateProgressInterval = 0.2f;

  explicit GameSwitch(Lobby& lobby) : lobby(lobby) {}

  /// The views take their form for the lobby or for a game. It is first raised when the load screen has gone.
  Event<Scene> SceneEnteredEvent;
  /// False while the game takes the whole screen.
  Event<bool> InGameInterfaceEvent;
  /// With the game's id, and its progress from 0 to 1.
  Event<const std::string&, float> LoadProgressEvent;
  Event<const std::string&> LaunchFailedEvent;
  /// A game was chosen away from its tile, which should come into view.
  Event<const std::string&> ScrollToGameEvent;

  // What the player asks for. None does anything while a game is on its way in.

  /// Does nothing in a game.
  void LaunchGame(const std::string& gameId, LaunchProgress progress);
  /// For the popup of a game that was just unlocked. It works in the lobby and in another game.
  void PlayUnlockedGame(const std::string& gameId);
  /// For the popup of a game that is open to all.
  void PlayOpenGame(const std::string& gameId);
  /// Tells the server, and leaves when that has answered.
  void GoHome();
  /// Leaves at once, as the server has agreed to it or cannot be told. It says whether there was a game to leave.
  bool UnloadGameAndLaunchLobby();
  /// Leaves at once, and tells the server.
  void QuitGame();

  // What the host and the server report.

  void EnterLobby();
  /// The load screen has gone.
  void OpenDoors();
  void GameLoaded(const std::string& gameId);
  void GameUnloaded();
  /// The game comes again, and goes on where the server is.
  void ReloadGame();
  void HandleGameLoadError();
  /// Leaves the game, unless the answer comes after the player has left in another way. Without a question it is the
  /// server that sends the player home.
  void ExitAnsweredHandler(const INetworkData& reply);
  /// The server refused Home or will not answer it, or the link was lost meanwhile and is back.
  void LeaveUnanswered();
  void ShowInGameInterface(bool show);

  void HideSpinner();

 private:
  void ShowSpinner();
  void BeginLoad(const std::string& gameId);
  Routine TrackGameLoadProgress(std::string gameId);
  void EndLaunch();
  void TellOfLeaving();
  void CloseGame();
  void AnnounceScene();

  Lobby& lobby;
  ApplicationState& state = ApplicationState::Instance();
  RoutineHandle TrackGameLoadProgressRoutine;
  RoutineHandle exitDeadline;
  /// The game to launch once the current one has unloaded.
  std::optional<std::string> UnloadGameAndLaunchGameID;
};

}  // namespace Pelzo::Casino
