#include "titles/dunmore/DunmoreController.h"

#include <ranges>

namespace Pelzo::Games {
namespace {

constexpr int HandSize = 3;
constexpr int Queen = 10;

bool BelongToRoyalFlush(int card, int other) {
  constexpr int Ranks = DunmoreController::Ranks;
  return card / Ranks == other / Ranks && card % Ranks >= Queen && other % Ranks >= Queen;
}

}  // namespace

PELZO_REGISTER(DunmoreDie);
PELZO_REGISTER(DunmoreController);

void DunmoreDie::Describe(Description<DunmoreDie>& d) {
  d.Field("suitFront", &DunmoreDie::suitFront, Required).Field("valueFront", &DunmoreDie::valueFront, Required);
}

void DunmoreDie::SetDieFrontFace(const AssetRef<Sprite>& suit, const AssetRef<Sprite>& value, bool blackValue) const {
  suitFront->sprite = suit;
  valueFront->sprite = value;
  valueFront->color = blackValue ? Color{0, 0, 0, 1} : Color{1, 0, 0, 1};
}

void DunmoreController::Describe(Description<DunmoreController>& d) {
  d.Field("dunmore", &DunmoreController::dunmore)
      .Field("diceSuits", &DunmoreController::diceSuits)
      .Field("diceValues", &DunmoreController::diceValues)
      .Field("dunmoreWindowForwarder", &DunmoreController::dunmoreWindowForwarder, Required);
}

void DunmoreController::WakeStep() {
  dunmoreWindowForwarder->PokerWindowChanged += {this, [this](const PokerWindow& window) {
                                                   currentDiceWindow = window;
                                                   DataReceived = true;
                                                 }};
}

void DunmoreController::SetDunmore() {
  std::size_t die = 0;
  for (const int card : currentDiceWindow | std::views::join) ShowCard(die++, card);
  DunmoreValuesUpdated();
}

bool DunmoreController::MayCompleteRoyalFlush(const DunmoreDie& die) const {
  const std::size_t index = std::find(dunmore.begin(), dunmore.end(), &die) - dunmore.begin();
  const std::size_t row = index / HandSize, column = index % HandSize;
  const bool endsRow = column == HandSize - 1, endsColumn = row == HandSize - 1;
  return (endsRow && BelongToRoyalFlush(CardAt(row, 0), CardAt(row, 1))) ||
         (endsColumn && BelongToRoyalFlush(CardAt(0, column), CardAt(1, column)));
}

int DunmoreController::CardAt(std::size_t row, std::size_t column) const {
  const bool isKnown = row < currentDiceWindow.size() && column < currentDiceWindow[row].size();
  return isKnown ? currentDiceWindow[row][column] : -1;
}

void DunmoreController::ShowCard(std::size_t die, int card) const {
  const int suit = card / Ranks, rank = card % Ranks;
  if (die >= dunmore.size() || card < 0 || suit >= std::ssize(diceSuits) || rank >= std::ssize(diceValues)) {
    return Log::Error("Expected a card from 0 to 51 for each of {} dice, but die {} got {}.", dunmore.size(), die,
                      card);
  }
  dunmore[die]->SetDieFrontFace(diceSuits[suit], diceValues[rank], suit == 0 || suit == 3);
}

}  // namespace Pelzo::Games
