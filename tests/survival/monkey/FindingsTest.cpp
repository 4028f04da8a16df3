// What the random player has found, and only the whole client shows.

#include <gtest/gtest.h>

#include "devtools/plays/ObjectPath.h"
#include "tests/survival/monkey/Outing.h"

namespace Pelzo::Plays {
namespace {

// The rules switch the scene off, and with it the routine that would ask again.
TEST(Findings, ARefusedPickDoesNotOpenTheDashInMidBonus) {
  Outing outing(1, "high-roller");
  Gambler gambler(outing.actor, "Dunmore");
  gambler.LogIn(), gambler.Open(), gambler.FinishRound();
  outing.Script().Refuse("machine/spin");
  gambler.Spin("Hand.ThreeOfAKind");
  ASSERT_TRUE(gambler.PlayUntil([&] { return outing.actor.Server().received.Count("machine/spin") > 0; }));
  outing.actor.Wait(0.5);
  EXPECT_FALSE(IsEnabledButton(*ObjectPath("Dash/Info").Find().at(0)));
  gambler.FinishRound();
  gambler.CheckBalance();
}

}  // namespace
}  // namespace Pelzo::Plays
