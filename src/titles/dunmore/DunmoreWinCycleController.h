#pragma once

#include "bonuses/shared/Labels.h"
#include "engine/flow/contract/FlowStep.h"
#include "engine/flow/forwarders/WinsForwarder.h"
#include "engine/slot/rules/GameRulesController.h"
#include "engine/slot/wins/IWinCycleController.h"

namespace Pelzo::Games {

/// Names the hand and the pay of one line, and knows the line's dice. Its object is shown with the win.
class PokerWinBox : public Component {
 public:
  static void Describe(Description<PokerWinBox>& d);

  void Show(const IWinData& win) const;
  void Hide() const { Owner().SetActive(false); }
  void MoveDiceTo(float depth) const;

 private:
  Ref<ITextSink> payLabelText;
  Ref<ITextSink> payValueText;
  std::vector<Ref<Object>> diceWinArray;
  /// Comes over this one when the hand has won the jackpot.
  Ref<PokerWinBox> jackpotBox;
};

/// Shows all the hands of a roll at once. They stay until the next roll hides them.
class DunmoreWinCycleController : public FlowStep, public IWinCycleController {
 public:
  static void Describe(Description<DunmoreWinCycleController>& d);

  bool StartWinCycle() override;
  void StopWinCycle() override { cycle.Stop(); }
  void ClearWins() override { currentPokerWinItems.clear(); }
  void HideAllWinBoxes() const;

 private:
  void WakeStep() override;
  void Perform() override;

  void WinsForwarder_ForwardWins(const WinList& wins);
  Routine CycleWins();
  void ShowWinningLine(const IWinData& win) const;

  Ref<WinsForwarder> winsForwarder;
  Ref<GameRulesController> gameRulesController;
  /// By line.
  std::vector<Ref<PokerWinBox>> diceWinBoxes;
  float diceDefaultZPosition = 0;
  /// The depth of the dice of a line that is shown.
  float diceOffsetZPosition = 0;

  /// The highest pay first.
  WinList currentPokerWinItems;
  RoutineHandle cycle;
};

}  // namespace Pelzo::Games
