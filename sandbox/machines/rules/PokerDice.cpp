/*
 * Deals nine cards from one shuffled deck to a square of dice and pays its rows and columns as
 * hands of three. Play deals, NameOfHand judges a line, and Pay turns the name into a win.
 */
#include "sandbox/machines/rules/PokerDice.h"

#include <numeric>

namespace Pelzo::Sandbox {

namespace {

constexpr int CardRanks = 13, Jack = 9, Queen = 10, Ace = 12;

/// The dice of the rows, and then of the columns.
constexpr std::array<std::array<int, 3>, 6> DiceLines{
    {{0, 1, 2}, {3, 4, 5}, {6, 7, 8}, {0, 3, 6}, {1, 4, 7}, {2, 5, 8}}};

}  // namespace

std::string NameOfHand(PokerHand cards) {
  // The suit is card / 13, so this must come before the next line reduces the cards to their
  // ranks.
  const bool flush = std::ranges::all_of(cards, [&](int card) { return card / CardRanks == cards[0] / CardRanks; });
  for (int& card : cards) card %= CardRanks;
  std::ranges::sort(cards);
  const auto [low, middle, high] = cards;
  // The ace is the highest rank, so ace, two, three sorts to 0, 1, 12 and needs a case of its own.
  const bool straight = middle == low + 1 && (high == middle + 1 || (low == 0 && high == Ace));

  if (straight && flush) return low == Queen ? "RoyalFlush" : "StraightFlush";
  if (low == high) return "ThreeOfAKind";
  if (straight) return "Straight";
  if (flush) return "Flush";
  // In sorted cards a pair takes in the middle one, so its rank is the pair's: 5, 9, 9 is a pair
  // of jacks, while 3, 3, 12 gives nothing.
  return (low == middle || middle == high) && middle >= Jack ? "Pair" : "";
}

void PokerDice::Play(Spin& spin) const {
  if (!spin.paid) return;
  std::array<int, 4 * CardRanks> deck;
  std::iota(deck.begin(), deck.end(), 0);
  deck = spin.chance.Shuffled(deck);

  for (int line = 0; line < std::ssize(DiceLines); ++line) {
    const auto [a, b, c] = DiceLines[line];
    const PokerHand cards{deck[a], deck[b], deck[c]};
    // The three rows already show the nine dice, so the columns are not sent.
    if (line < 3) spin.reply["SpinResult"]["SymbolWindow"][std::to_string(line)] = cards;
    if (const std::string hand = NameOfHand(cards); !hand.empty()) Pay(spin, line, hand);
  }
}

void PokerDice::Pay(Spin& spin, int line, const std::string& hand) const {
  Win win{.name = hand, .line = line};
  // A cell is the reel and then the row: die 5 is {2, 1}.
  for (const int die : DiceLines[line]) win.cells.push_back({die % 3, die / 3});
  if (hand == "RoyalFlush") win.jackpot = jackpot;
  // A hand without an entry in the pays throws here.
  win.basePay = win.jackpot.empty() ? pays.at(hand).get<int>() * spin.LineBet() : spin.TakeJackpot(jackpot);
  spin.wins.push_back(win);
  spin.marks.insert(hand);
}

}  // namespace Pelzo::Sandbox
