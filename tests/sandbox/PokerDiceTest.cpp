/*
 * Counts the names given to all 22,100 hands of three cards.
 */
#include "sandbox/machines/rules/PokerDice.h"

#include <gtest/gtest.h>

namespace Pelzo::Sandbox {

TEST(PokerDice, EveryHandOfTheDeckGetsItsName) {
  std::map<std::string, int> found;
  for (int a = 0; a < 52; ++a) {
    for (int b = 0; b < a; ++b) {
      for (int c = 0; c < b; ++c) ++found[NameOfHand({b, a, c})];
    }
  }
  found.erase("");
  // 1152 pairs are 4 ranks x 6 x 48, so pairs of the other nine ranks have no name.
  const std::map<std::string, int> counted{{"RoyalFlush", 4}, {"StraightFlush", 44}, {"ThreeOfAKind", 52},
                                           {"Straight", 720}, {"Flush", 1096},       {"Pair", 1152}};
  EXPECT_EQ(found, counted);
}

}  // namespace Pelzo::Sandbox
