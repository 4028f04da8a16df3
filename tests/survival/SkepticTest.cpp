#include "devtools/plays/titles/Skeptic.h"

#include <gtest/gtest.h>

#include "tests/survival/monkey/Outing.h"

namespace Pelzo::Plays {
namespace {

// An answer that is still out is no different from one that tells another sum.
TEST(ASkeptic, NoticesCoinsThatTheServerHasNotTold) {
  Outing outing(1, "high-roller");
  const Skeptic skeptic(outing.actor.theatre);
  Gambler gambler(outing.actor, "Sollux");
  gambler.LogIn(), gambler.Open(), gambler.FinishRound();
  outing.actor.log.Announce("The balance is shown as");
  outing.actor.log.Announce("The win is shown as");
  outing.Script().Amend("machine/spin/cheat", R"({"data": {
      "player": {"coins": 999999999}, "spinResult": {"SpinResult": {"Winnings": {"Total": 888888888}}}}})");
  gambler.Spin("Win.Line");
  gambler.FinishRound();
  outing.actor.log.CheckAtEnd();
}

}  // namespace
}  // namespace Pelzo::Plays
