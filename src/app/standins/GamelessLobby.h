#pragma once

#include "integration/ICasinoController.h"

namespace Pelzo {

/// The share of a lobby's contract that only a game or a friends list calls for. The stand-in lobby has neither.
class GamelessLobby : public ICasinoController {
 public:
  void GameLoaded(const std::string&) override {}
  void GameUnloaded(const std::string&) override {}
  void HandleGameLoadError(const std::string&) override {}
  bool GameTransitionComplete() override { return false; }

  bool CheckSpinCanBePerformed(std::int64_t, bool) override { return false; }
  void SpinSequenceStarted(std::int64_t, bool) override {}
  void SpinSequenceComplete(bool) override {}
  void UpdateBetIndex(int, bool) override {}
  void UpdateTournamentScore() override {}

  void EnableTopHud() override {}
  void DisableTopHud() override {}
  void EnableWidgetPanel() override {}
  void DisableWidgetPanel() override {}
  void ShowInGameInterface() override {}
  void HideInGameInterface() override {}

  void FacebookLoginFailed() override {}
  void UpdateFacebookPermissions(const std::vector<std::string>&) override {}
};

}  // namespace Pelzo
