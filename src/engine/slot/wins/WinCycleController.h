#pragma once

#include "engine/flow/contract/FlowStep.h"
#include "engine/flow/forwarders/WinsForwarder.h"
#include "engine/slot/game/TransitionController.h"
#include "engine/slot/rules/GameRulesController.h"
#include "engine/slot/wins/ISymbolAnimationController.h"
#include "engine/slot/wins/IWinCycleController.h"
#include "engine/slot/wins/paylines/PaylineContainer.h"

namespace Pelzo::Games {

/// Shows the last spin's wins one after another, the best first, until it is stopped. When the spin leads to a bonus it
/// shows only the win that triggered it. As a step it finishes after the first pass; an interrupt does not stop it.
class WinCycleController : public FlowStep, public IWinCycleController {
 public:
  static constexpr int WIN_DISPLAY_ALIGN_LEFT = 0;
  static constexpr int WIN_DISPLAY_ALIGN_CENTER = 1;
  static constexpr int WIN_DISPLAY_ALIGN_RIGHT = 2;

  struct PatternCycleItem {
    int paylineIndex = -1;
    std::vector<SymbolLocation> symbolLocations;
    std::int64_t pay = 0;
    /// What the multiplier was applied to; 0 if the server does not tell.
    std::int64_t basePay = 0;
    int multiplier = 1;
    /// The seconds for which it is shown.
    float animationDuration = 0;
    std::string name;
    bool scatterPay = false;
  };

  static void Describe(Description<WinCycleController>& d);

  /// A cycle that has had its first pass makes way for the new one.
  bool StartWinCycle() override;
  /// Stops all of this component's routines, and leaves on the screen what is there.
  void StopWinCycle() override;
  void ClearWins() override;

 protected:
  void WakeStep() override;
  void DisableStep() override;
  void Perform() override;

  // Taking the wins.
  virtual void WinsForwarder_ForwardWins(const WinList& wins);
  virtual void AddWinToWinCycle(PatternCycleItem win) { cyclingWinPatterns.push_back(std::move(win)); }
  virtual void SortWins();
  virtual void GameRulesController_Opened() { ClearWins(); }

  // The win that leads to a bonus.
  /// Whether a bonus is about to begin, and `bonusWin` is the win that triggered it.
  virtual bool BonusInitiated();
  virtual bool UpdateBonusWin();
  virtual std::optional<PatternCycleItem> FetchBonusWin() const;
  virtual bool IsBonusWin(const PatternCycleItem& win) const;

  // The routines.
  virtual Routine CycleWins();
  virtual Routine CycleAllWins();
  virtual Routine CycleBonusInitiation(bool fireEventsOneIteration);
  /// Shows `bonusWin` once under its intro's name, or else again and again.
  virtual Routine PlayBonusInitiation(bool playIntroOnce);

  // What they are made of.
  virtual void ShowAllWinningPaylines();
  virtual void StartAllAnimations();
  virtual void HandleWinDisplayEvent(const PatternCycleItem& win);
  /// Its payline, or else the boxes of its cells.
  void ShowWin(const PatternCycleItem& win, bool asPayline);
  void HideWin(const PatternCycleItem& win, bool asPayline);
  // These two raise the events, for a routine to await. It goes on without a pause, unless a listener stopped the
  // cycle.
  [[nodiscard]] Wait EndIteration();
  [[nodiscard]] Wait EndFirstPass();

  Ref<ISymbolAnimationController> symbolAnimationController;
  Ref<PaylineContainer> paylineContainer;
  float delayBetweenWins = 0;
  /// For so long all winning lines show together, before the cycle.
  float allPaylinesDisplayTime = 0;
  bool loopBonusInitiatedSymbolAnimations = false;

  std::vector<PatternCycleItem> cyclingWinPatterns;
  std::optional<PatternCycleItem> bonusWin;
  /// From the start of a cycle until the end of its first pass.
  bool winsCycling = false;

 private:
  float DisplayTimeOf(const PatternCycleItem& win) const;

  Ref<WinsForwarder> winsForwarder;
  /// Opening these rules clears the wins. Leave it out where they should come back afterwards.
  Ref<GameRulesController> gameRulesController;
  /// Tells that a bonus follows, unless there is a condition for that. A scene beside the main one needs none.
  Ref<TransitionController> transitionController;
  ConditionObject playBonusInitiationConditional;
  /// How often each win is shown again before the next.
  int winToggleCount = 0;
  float winDisplayTime = 0.5f;
  // A win is shown for as long as its symbols' animation lasts: any win, or a bonus win.
  bool overrideWinDisplayTime = true;
  bool overrideBonusWinDisplayTime = false;
  std::vector<std::string> bonusWinNames;
  bool showPaylineAndBoxesForBonusInit = true;
  /// The symbols of all wins move together throughout.
  bool loopSymbolAnimations = false;
  std::string bonusInitiationWinNamePostfix;
  bool playInitiationThenLoop = false;

  RoutineHandle cycle;
};

}  // namespace Pelzo::Games
