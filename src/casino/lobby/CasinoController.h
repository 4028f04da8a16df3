#pragma once

#include <optional>

#include "casino/lobby/Lobby.h"
#include "casino/lobby/LobbyScene.h"

namespace Pelzo::Casino {

/// The lobby as the host sees it. It builds the `Lobby`, lets the features join, and from then on only hands on.
class CasinoController : public Component, public ICasinoController, public LobbyScene {
 public:
  static void Describe(Description<CasinoController>& d);

  /// Throws before `Init`.
  Lobby& Parts() { return lobby.value(); }

  UiRect& DashContainer() override { return *dashContainer; }
  UiRect& GameWindowContainer() override { return *gameWindowContainer; }
  void Init() override;
  bool IsInitialized() const override { return lobby.has_value(); }
  void StartLobbyMusic() override { Parts().Games.OpenDoors(); }

  void UpdateData(const INetworkData& message) override { Parts().UpdateData(message); }
  void DoubtNews() override { Parts().Link.NewsDoubtedEvent(); }
  void HandleServerError(const INetworkData& errorData) override { Parts().HandleServerError(errorData); }
  void ShowConnectingDialog() override { Parts().Link.ShowConnectingDialog(); }
  void FacebookLoginFailed() override { Parts().Logins.FacebookLoginFailed(); }
  void UpdateFacebookPermissions(const std::vector<std::string>& permissions) override {
    Parts().Logins.FacebookLoginSent(permissions);
  }
  void HandleTransactionFailure(const std::string&, const std::string& error) override {
    Parts().Purchases.HandleTransactionFailure(error);
  }

  void AllowEventQueueExecution() override { Parts().Queue.Allow(); }
  void SuppressEventQueueExecution() override { Parts().Queue.Suppress(); }

  void GameLoaded(const std::string& gameId) override { Parts().Games.GameLoaded(gameId); }
  void GameUnloaded(const std::string&) override { Parts().Games.GameUnloaded(); }
  void HandleGameLoadError(const std::string&) override { Parts().Games.HandleGameLoadError(); }
  void HandleGameDeadEnd() override { Parts().Games.QuitGame(); }
  void HandleGameLeftBehind() override { Parts().Games.ReloadGame(); }
  bool GameTransitionComplete() override { return Parts().Spins.GameTransitionComplete(); }

  bool CheckSpinCanBePerformed(std::int64_t wager, bool freeGames) override {
    return Parts().Spins.CheckSpinCanBePerformed(wager, freeGames);
  }
  void SpinSequenceStarted(std::int64_t wager, bool freeGames) override {
    Parts().Spins.SpinSequenceStarted(wager, freeGames);
  }
  void SpinSequenceResumed() override { Parts().Spins.SpinSequenceResumed(); }
  void SpinSequenceComplete(bool) override { Parts().Spins.SpinSequenceComplete(); }
  void UpdateBetIndex(int, bool maxBet) override { Parts().Spins.MaxBetEvent(maxBet); }
  void UpdateCoinBalance(float duration) override { Parts().Spins.RollupStarted(duration); }
  void UpdateExperience() override { Parts().Balance.ShowLevel(); }
  void UpdateTournamentScore() override { Parts().Spins.ShowOutcome(); }
  void WitholdCoinsFromPlayerBalance(std::int64_t coins) override { Parts().Model.CoinsWitheldByGame = coins; }

  void EnableTopHud() override { Parts().Spins.GiveBack(Lock::GameHoldsTopHud); }
  void DisableTopHud() override { Parts().Locks.Take({Lock::GameHoldsTopHud}); }
  void EnableWidgetPanel() override { Parts().Spins.GiveBack(Lock::GameHoldsWidgets); }
  void DisableWidgetPanel() override { Parts().Locks.Take({Lock::GameHoldsWidgets}); }
  void ShowInGameInterface() override { Parts().Games.ShowInGameInterface(true); }
  void HideInGameInterface() override { Parts().Games.ShowInGameInterface(false); }

 protected:
  /// Registers with the host.
  void StartStep() override;
  /// An animation's hold on the lobby changes without telling it.
  void FrameStep() override;

 private:
  std::optional<Lobby> lobby;
};

}  // namespace Pelzo::Casino
