#include "titles/dunmore/DunmoreWinCycleController.h"

#include <map>
#include <ranges>

namespace Pelzo::Games {

namespace {

constexpr std::string_view JackpotHand = "RoyalFlush";

const std::map<std::string, std::string> HandLabels{
    {"RoyalFlush", "ROYAL FLUSH JACKPOT"},
    {"StraightFlush", "STRAIGHT FLUSH"},
    {"ThreeOfAKind", "3 OF A KIND"},
    {"Flush", "FLUSH"},
    {"Straight", "STRAIGHT"},
    {"Pair", "PAIR OF Js/Qs/Ks/As"},
};

std::string LineMessage(const IWinData& win) {
  const std::string pays = win.AwardValue >= 0 ? fmt::format(" PAYS {}", win.AwardValue) : "";
  return fmt::format("<color=#FFE27A>LINE {}{}</color>", std::int64_t{win.WinIndex} + 1, pays);
}

}  // namespace

PELZO_REGISTER(PokerWinBox);
PELZO_REGISTER(DunmoreWinCycleController);

void PokerWinBox::Describe(Description<PokerWinBox>& d) {
  d.Field("payLabelText", &PokerWinBox::payLabelText)
      .Field("payValueText", &PokerWinBox::payValueText)
      .Field("diceWinArray", &PokerWinBox::diceWinArray)
      .Field("jackpotBox", &PokerWinBox::jackpotBox);
}

void PokerWinBox::Show(const IWinData& win) const {
  Write(payLabelText, HandLabels.contains(win.WinName) ? HandLabels.at(win.WinName) : win.WinName);
  WriteCoins(payValueText, win.AwardValue);
  Owner().SetActive(true);
  if (jackpotBox) win.WinName == JackpotHand ? jackpotBox->Show(win) : jackpotBox->Hide();
}

void PokerWinBox::MoveDiceTo(float depth) const {
  for (const auto& die : diceWinArray) die->GetTransform().position.z = depth;
}

void DunmoreWinCycleController::Describe(Description<DunmoreWinCycleController>& d) {
  d.Field("winsForwarder", &DunmoreWinCycleController::winsForwarder, Required)
      .Field("gameRulesController", &DunmoreWinCycleController::gameRulesController)
      .Field("diceWinBoxes", &DunmoreWinCycleController::diceWinBoxes)
      .Field("diceDefaultZPosition", &DunmoreWinCycleController::diceDefaultZPosition)
      .Field("diceOffsetZPosition", &DunmoreWinCycleController::diceOffsetZPosition);
}

void DunmoreWinCycleController::WakeStep() {
  winsForwarder->ForwardWins += {this, &DunmoreWinCycleController::WinsForwarder_ForwardWins};
  if (gameRulesController) gameRulesController->Opened += {this, &DunmoreWinCycleController::ClearWins};
}

void DunmoreWinCycleController::WinsForwarder_ForwardWins(const WinList& wins) {
  currentPokerWinItems.insert(currentPokerWinItems.end(), wins.begin(), wins.end());
  std::ranges::stable_sort(currentPokerWinItems, std::greater(), &IWinData::AwardValue);
}

void DunmoreWinCycleController::Perform() {
  if (currentPokerWinItems.empty()) return Finish();
  StartWinCycle();
  FinishAfter(cycle);
}

bool DunmoreWinCycleController::StartWinCycle() {
  if (!IsActiveAndEnabled() || cycle.IsRunning()) return false;
  Run(cycle, CycleWins());
  return true;
}

Routine DunmoreWinCycleController::CycleWins() {
  if (const WinList wins = currentPokerWinItems; !wins.empty()) {
    // Of two wins on one line, the box keeps the higher.
    for (const IWinData& win : wins | std::views::reverse) ShowWinningLine(win);
    for (const IWinData& win : wins) {
      if (win.WinType == WinType::LineWin) WinDisplayed(LineMessage(win), 0);
    }
    co_await NextFrame();
    SingleIterationComplete();
  }
  WinCycleFinished();
}

void DunmoreWinCycleController::ShowWinningLine(const IWinData& win) const {
  if (win.WinType != WinType::LineWin || win.WinIndex < 0 || win.WinIndex >= std::ssize(diceWinBoxes)) return;
  diceWinBoxes[win.WinIndex]->MoveDiceTo(diceOffsetZPosition);
  diceWinBoxes[win.WinIndex]->Show(win);
}

void DunmoreWinCycleController::HideAllWinBoxes() const {
  for (const auto& box : diceWinBoxes) {
    box->MoveDiceTo(diceDefaultZPosition);
    box->Hide();
  }
}

}  // namespace Pelzo::Games
