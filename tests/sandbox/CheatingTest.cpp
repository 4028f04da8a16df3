#include "tests/sandbox/SandboxGame.h"

namespace Pelzo::Sandbox {
namespace {

/// A player who tries to get more than the server means to give.
class Cheating : public SandboxGame {
 protected:
  Cheating() {
    now = ScenarioStartTime;
    Reopen(scenario);
    LogIn();
  }

  const std::string scenario = "daily-wheel";
};

TEST_F(Cheating, ANumberThatIsNoCountIsRefusedAndCostsNothing) {
  const auto before = Coins();
  for (const char* path :
       {"/BetInformation/BetStopIndex", "/cheatCode", "/powerHitData/state", "/powerHitData/iterations"}) {
    for (const char* number :
         {"-1", "0.5", "1e300", "2147483648", "9223372036854775808", "18446744073709551615", R"("0")", "[0]", "null"}) {
      Json params = {{"machineId", "Velmora"}, {"BetInformation", {{"BetStopIndex", 0}}}};
      params[Json::json_pointer(path)] = Json::parse(number);
      EXPECT_EQ(ReplyIn(Ask("machine/spin/cheat", params))["success"], false) << path << " " << number;
    }
  }
  EXPECT_EQ(Coins(), before);
}

}  // namespace
}  // namespace Pelzo::Sandbox
