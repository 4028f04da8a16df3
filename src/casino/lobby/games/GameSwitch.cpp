#include "casino/lobby/games/GameSwitch.h"

#include "casino/lobby/Lobby.h"
#include "casino/lobby/LobbyScene.h"
#include "casino/lobby/LobbyView.h"
#include "host/analytics/AnalyticsManager.h"
#include "host/network/messages/LobbyRequests.h"
#include "host/network/messages/ServerEvents.h"
#include "integration/IGameLayer.h"
#include "runtime/core/Screen.h"

namespace Pelzo::Casino {

void GameSwitch::LaunchGame(const std::string& gameId, LaunchProgress progress) {
  if (state.CurrentScene != Scene::Lobby || lobby.Locks.Holds(Lock::Launch)) return;
  lobby.Locks.Take({Lock::Launch});
  if (progress == LaunchProgress::Spinner) {
    ShowSpinner();
  } else {
    lobby.Runner.Run(TrackGameLoadProgressRoutine, TrackGameLoadProgress(gameId));
  }
  BeginLoad(gameId);
}

void GameSwitch::PlayUnlockedGame(const std::string& gameId) {
  if (!state.InGame()) return LaunchGame(gameId, LaunchProgress::Spinner);
  if (lobby.Locks.Holds(Lock::Launch)) return;
  lobby.Locks.Take({Lock::Launch});
  ShowSpinner();
  UnloadGameAndLaunchGameID = gameId;
  CloseGame();
}

void GameSwitch::PlayOpenGame(const std::string& gameId) {
  ScrollToGameEvent(gameId);
  LaunchGame(gameId, LaunchProgress::Spinner);
  lobby.Views.Hide(LobbyView::OpenToPublic);
}

void GameSwitch::GoHome() {
  if (!lobby.Locks.Allows(Control::Home)) return;
  lobby.Locks.Take({Lock::Leaving});
  exitDeadline = lobby.Runner.After(ExitPatience, {this, &GameSwitch::LeaveUnanswered});
  TellOfLeaving();
}

void GameSwitch::ExitAnsweredHandler(const INetworkData& reply) {
  const bool answersNobody = reply.Text("requestId").empty();
  if (answersNobody || lobby.Locks.Holds(Lock::Leaving)) UnloadGameAndLaunchLobby();
}

void GameSwitch::LeaveUnanswered() {
  if (lobby.Locks.Holds(Lock::Leaving) && !lobby.Link.IsDown()) QuitGame();
}

bool GameSwitch::UnloadGameAndLaunchLobby() {
  if (!state.InGame() || lobby.Locks.Holds(Lock::Launch)) return false;
  CloseGame();
  EnterLobby();
  return true;
}

void GameSwitch::QuitGame() {
  if (UnloadGameAndLaunchLobby()) TellOfLeaving();
}

void GameSwitch::EnterLobby() {
  const bool leavesGame = state.InGame();
  state.EnterLobby();
  AnalyticsManager::SendLobbyLoadedEvent();
  Screen::Instance().keepAwake = false;
  AnnounceScene();
  if (!leavesGame) return;

  // The VIP button has taken Home's place.
  lobby.Popups.IgnoreTaps();
  lobby.Model.Events.ClearEvents(Scene::Game);
  lobby.Views.Hide(LobbyView::ProgressiveBetSelector);
  // No game and no popup is left to show the coins that they held back.
  lobby.Balance.Show();
  lobby.Queue.ExecuteEventQueue();
}

void GameSwitch::OpenDoors() {
  lobby.Locks.Release({Lock::LoadScreen});
  AnnounceScene();
}

void GameSwitch::GameLoaded(const std::string& gameId) {
  LoadProgressEvent(gameId, 1);
  state.EnterGame();
  lobby.Spins.EnterGame();
  // It may come back from a win whose answer was lost.
  lobby.Balance.Show();
  AnalyticsManager::SendGameLoadedEvent(gameId);
  Screen::Instance().keepAwake = true;
  if (lobby.Layout.aspectRatioAdjuster) lobby.Layout.aspectRatioAdjuster->UpdateGameWindowSize();
  AnnounceScene();
  EndLaunch();
}

void GameSwitch::GameUnloaded() {
  // A game runs on while it unloads, and so does one whose load fails half-way.
  lobby.Spins.LeaveGame();
  if (const auto next = std::exchange(UnloadGameAndLaunchGameID, std::nullopt)) BeginLoad(*next);
}

void GameSwitch::ReloadGame() {
  if (state.InGame()) PlayUnlockedGame(std::string(state.CurrentGameId));
}

void GameSwitch::HandleGameLoadError() {
  lobby.Dialogs.Show(DialogType::GameLoadFailed);
  LaunchFailedEvent(std::string(state.CurrentGameId));
  state.ChooseGame("");
  // The game that made way for this one is gone.
  if (state.InGame()) EnterLobby();
  TellOfLeaving();
  EndLaunch();
}

void GameSwitch::ShowInGameInterface(bool show) {
  // A bonus that took the whole screen has ended, perhaps without a roll-up.
  if (show) lobby.Locks.Release({Lock::Spin});
  if (state.InGame()) InGameInterfaceEvent(show);
}

void GameSwitch::HideSpinner() {
  lobby.Layout.loadingSpinnerController->Hide();
  lobby.Run.UpdateBackdrop();
}

void GameSwitch::ShowSpinner() {
  lobby.Layout.loadingSpinnerController->Show();
  lobby.Run.UpdateBackdrop();
}

void GameSwitch::BeginLoad(const std::string& gameId) {
  state.ChooseGame(gameId);
  lobby.Model.Events.RemoveEventsOfType(ServerEvents::DeeplinkIntoLocation);
  lobby.Host.LaunchGameEvent(gameId);
}

Routine GameSwitch::TrackGameLoadProgress(std::string gameId) {
  for (;;) {
    // Until the last game has unloaded, the layer's progress is that game's. The full bar is for `GameLoaded` to show.
    const IGameLayer* layer = Existing<IGameLayer>();
    const float progress = layer && layer->Loading() ? layer->LoadProgress() : 0;
    if (progress < 1) LoadProgressEvent(gameId, progress);
    co_await Seconds(UpdateProgressInterval);
  }
}

void GameSwitch::EndLaunch() {
  TrackGameLoadProgressRoutine.Stop();
  lobby.Views.Hide(LobbyView::SlotUnlocks);
  lobby.Locks.Release({Lock::Launch});
  // The queue comes first, so that a popup which follows takes the backdrop over without a flicker.
  lobby.Queue.ExecuteEventQueue();
  HideSpinner();
}

// While the server takes the player for being in a bonus, it holds back what they buy and win elsewhere.
void GameSwitch::TellOfLeaving() { lobby.Send(ReturnToLobby()); }

void GameSwitch::CloseGame() {
  exitDeadline.Stop();
  lobby.Spins.LeaveGame();
  lobby.Host.CloseGameEvent();
}

void GameSwitch::AnnounceScene() {
  if (lobby.Locks.Holds(Lock::LoadScreen)) return;
  lobby.Music.Restore();
  if (state.CurrentScene != Scene::Login) SceneEnteredEvent(state.CurrentScene);
}

}  // namespace Pelzo::Casino
