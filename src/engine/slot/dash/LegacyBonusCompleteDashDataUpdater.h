#pragma once

#include "engine/flow/forwarders/WinsForwarder.h"
#include "engine/slot/dash/LegacyDashDataUpdater.h"
#include "engine/slot/game/TransitionController.h"
#include "engine/slot/rules/GameRulesController.h"
#include "engine/slot/wins/IWinCycleController.h"

namespace Pelzo::Games {

/// For a base game with bonuses. A spin that starts one is not rolled up. When the scene is shown again and the lobby's
/// popups are through, that spin's win is presented with the bonus's total. The scene's flows must switch the roll-up
/// on again, with a `DelayedEnableRollup`.
class LegacyBonusCompleteDashDataUpdater : public LegacyDashDataUpdater {
 public:
  static void Describe(Description<LegacyBonusCompleteDashDataUpdater>& d);

  void ForwardData(const INetworkData& spin) override;

 protected:
  void WakeStep() override;
  void SetInstanceValuesWhenEnabled() override;
  /// Whether the scene is being shown as play comes back from a bonus, and not for its start or after the rules.
  virtual bool TransitionedToNewScene() const;
  virtual void Instance_PopupQueueFinishedEvent();
  virtual void WinsForwarder_ForwardWins(const WinList& wins);
  virtual void OnBonusInitiation();
  virtual void OnGameRulesOpened();

  Ref<TransitionController> transitionController;
  bool bonusTriggered = false;

 private:
  void DropPresentation();

  Ref<IWinCycleController> winCycleController;
  Ref<WinsForwarder> winsForwarder;
  Ref<GameRulesController> gameRulesController;
  std::vector<std::string> bonusWinNames;

  /// The win among the last spin's that starts a bonus, if there is one.
  std::string currentBonusWinName;
  std::int64_t baseGameWin = 0;
  std::int64_t currentBonusTotalWin = 0;
  Subscriptions untilPopupsFinish;
  bool presentationPending = false;
};

}  // namespace Pelzo::Games
