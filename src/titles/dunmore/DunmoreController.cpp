/*
 * Takes the cards of a roll from a forwarder and later shows them on the dice. The arrival only
 * stores the window and raises DataReceived; the faces change when SetDunmore is called, which
 * then tells its listeners. The flag is never lowered here, so whoever starts a roll has to do
 * that.
 */
#include "titles/dunmore/DunmoreController.h"

#include <ranges>

namespace Pelzo::Games {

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
  // The rows are joined into one sequence, so the die number runs on: after a row of three, the
  // next row begins at die 3.
  for (const int card : currentDiceWindow | std::views::join) ShowCard(die++, card);
  DunmoreValuesUpdated();
}

void DunmoreController::ShowCard(std::size_t die, int card) const {
  // Cards are numbered suit by suit. Card 40 is suit 3 (40 / 13) and rank 1 (40 % 13), so it gets
  // the fourth suit and the second value, in black.
  const int suit = card / Ranks, rank = card % Ranks;
  // A negative card needs its own test, since -1 / 13 is 0 and would pass as a suit. A card that
  // fails is logged and its die keeps the old face.
  if (die >= dunmore.size() || card < 0 || suit >= std::ssize(diceSuits) || rank >= std::ssize(diceValues)) {
    return Log::Error("Expected a card from 0 to 51 for each of {} dice, but die {} got {}.", dunmore.size(), die,
                      card);
  }
  dunmore[die]->SetDieFrontFace(diceSuits[suit], diceValues[rank], suit == 0 || suit == 3);
}

}  // namespace Pelzo::Games
