/*
 * Shows and hides paylines by number and win boxes by cell, and raises an event only when a line
 * reports a real change. The calls for all lines go through those for one line, so listeners hear
 * of each changed line first and of the whole set last. Two lookups check bounds and give null for
 * what the container lacks, which the callers pass over.
 */
#include "engine/slot/wins/paylines/PaylineContainer.h"

namespace Pelzo::Games {

PELZO_REGISTER(PaylineContainer);

void PaylineContainer::Describe(Description<PaylineContainer>& d) {
  d.Field("paylines", &PaylineContainer::paylines)
      .Field("winBoxes", &PaylineContainer::winBoxes)
      .Field("reelHeight", &PaylineContainer::reelHeight);
}

bool PaylineContainer::ShowPayline(int paylineNumber, const std::vector<SymbolLocation>& winIndexes) {
  if (!Line(paylineNumber) || !Line(paylineNumber)->ShowPayline(winIndexes)) return false;
  PaylineShown(paylineNumber);
  return true;
}

bool PaylineContainer::HidePayline(int paylineNumber) {
  if (!Line(paylineNumber) || !Line(paylineNumber)->HidePayline()) return false;
  PaylineHidden(paylineNumber);
  return true;
}

bool PaylineContainer::ShowAllPaylines() {
  bool changed = false;
  // `|=` does not short-circuit, so the lines after the first changed one are still shown.
  for (int number = 0; number < std::ssize(paylines); ++number) changed |= ShowPayline(number, {});
  if (changed) AllPaylinesShown();
  return changed;
}

bool PaylineContainer::HideAllPaylines(bool hideAllWinBoxes) {
  bool changed = false;
  for (int number = 0; number < std::ssize(paylines); ++number) changed |= HidePayline(number);
  // Boxes do not count as a change: if only they were lit, no event is raised and the result is
  // false.
  if (hideAllWinBoxes) HideAllWinBoxes();
  if (changed) AllPaylinesHidden();
  return changed;
}

Color PaylineContainer::GetPaylineColor(int paylineNumber) const {
  const Payline* line = Line(paylineNumber) ? Line(paylineNumber) : Line(0);
  return line ? line->GetColor() : Color();
}

void PaylineContainer::ShowWinBoxes(int winIndex, const std::vector<SymbolLocation>& winLocations) {
  for (const SymbolLocation cell : winLocations) {
    LineRenderer* box = BoxAt(cell);
    if (!box) continue;
    // Without lines a box keeps the colour that it has.
    if (!paylines.empty()) box->color = GetPaylineColor(winIndex);
    box->Owner().SetActive(true);
  }
}

void PaylineContainer::HideWinBoxes(const std::vector<SymbolLocation>& winLocations) {
  for (const SymbolLocation cell : winLocations) {
    if (LineRenderer* box = BoxAt(cell)) box->Owner().SetActive(false);
  }
}

void PaylineContainer::HideAllWinBoxes() {
  for (const auto& box : winBoxes) {
    if (box) box->Owner().SetActive(false);
  }
}

Payline* PaylineContainer::Line(int number) const {
  return number >= 0 && number < std::ssize(paylines) ? paylines[number].Get() : nullptr;
}

LineRenderer* PaylineContainer::BoxAt(SymbolLocation cell) const {
  // The row check keeps a row that is too high from reaching into the next reel's boxes.
  if (cell.reel < 0 || cell.row < 0 || cell.row >= reelHeight) return nullptr;
  // With a `reelHeight` of 3, reel 2 and row 1 give 2 * 3 + 1 = 7. The product is taken in 64
  // bits, so a huge reel number cannot overflow into a valid index.
  const std::int64_t index = std::int64_t{cell.reel} * reelHeight + cell.row;
  return index < std::ssize(winBoxes) ? winBoxes[index].Get() : nullptr;
}

}  // namespace Pelzo::Games
