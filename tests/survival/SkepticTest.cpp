#include "devtools/plays/titles/Skeptic.h"

#include <gtest/gtest.h>

#include "cabinet/dash/WinMeter.h"
#include "integration/ICabinetManager.h"
#include "tests/survival/monkey/Outing.h"

namespace Pelzo::Plays {
namespace {

class ASkeptic : public testing::Test {
 protected:
  void SetUp() override { gambler.LogIn(), gambler.Open(), gambler.FinishRound(); }
  void TearDown() override {
    gambler.FinishRound();
    outing.actor.log.CheckAtEnd();
  }

  Outing outing{1, "high-roller"};
  const Skeptic skeptic{outing.actor.theatre};
  Gambler gambler{outing.actor, "Sollux"};
};

// An answer that is still out is no different from one that tells another sum.
TEST_F(ASkeptic, NoticesCoinsThatTheServerHasNotTold) {
  outing.actor.log.Announce("The balance is shown as");
  outing.actor.log.Announce("The win is shown as");
  outing.Script().Amend("machine/spin/cheat", R"({"data": {
      "player": {"coins": 999999999}, "spinResult": {"SpinResult": {"Winnings": {"Total": 888888888}}}}})");
  gambler.Spin("Win.Line");
}

TEST_F(ASkeptic, NoticesAWinThatIsCountedOutOfSight) {
  outing.actor.log.Announce("counted out of sight");
  gambler.Spin("Win.Line");
  ASSERT_TRUE(gambler.PlayUntil([] { return Instance<ICabinetManager>().WinAnimationPlaying(); }));
  App().GetWorld().FindFirst<WinMeter>()->ClearWinMeter();
}

}  // namespace
}  // namespace Pelzo::Plays
