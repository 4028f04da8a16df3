#pragma once

#include <optional>

#include "integration/ICasinoManager.h"
#include "shell/CabinetMediator.h"
#include "shell/LobbyMessages.h"

namespace Pelzo::Casino {

/// The switchboard around the built lobby: it turns the lobby's requests into calls on the link, the outside services
/// and the game layer, and tells the lobby what those report.
class CasinoMediator : public Tracked {
 public:
  CasinoMediator(ICasinoManager& manager, ICasinoController& lobby, LobbyMessages& messages);

 private:
  void ConnectLink();
  void ConnectServices();
  void ConnectGames();

  void LaunchGameHandler(const std::string& gameId);
  void CloseGameHandler();
  void GameLoadedHandler(const std::string& gameId);
  void GameErrorLoadingHandler(const std::string& gameId);
  void GameFinishedUnloadingHandler(const std::string& gameId);
  void GameFinishedTransitionHandler();

  ICasinoManager& manager;
  Ref<ICasinoController> lobby;
  Ref<LobbyMessages> messages;
  CabinetMediator cabinet;
  /// A game that was chosen while the last one was still unloading.
  std::optional<std::string> waitingLaunch;
};

}  // namespace Pelzo::Casino
