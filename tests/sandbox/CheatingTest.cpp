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

TEST_F(Cheating, WhatIsPaidOnceIsNotPaidAgainHoweverOftenItIsAskedFor) {
  const Json gift = At(ReplyIn(Ask("account/authenticate")), "data.gifting.gifts")[0]["id"];
  const char* receipt = R"({"store": "desktop", "transactionId": "t", "storeId": "pelzo.coins_1"})";
  const std::pair<const char*, Json> claims[] = {
      {"minigame/play/DailyBonusMinigame", {{"facebookConnected", true}}},
      {"minigame/play/HourlyBonusMinigame", {{"gameId", "HourlyBonusMinigame"}}},
      {"gift/collect", {{"ids", {gift, gift}}}},
      {"ecommerce/validate/receipt", {{"productId", "coins_1"}, {"receipt", receipt}}},
      {"account/login/facebook", {{"userAccessToken", "me"}, {"uniqueDeviceId", "phone"}}},
  };
  for (const auto& [command, params] : claims) {
    SCOPED_TRACE(command);
    const auto before = Coins();
    Ask(command, params, command);
    const auto paid = Coins();
    EXPECT_GT(paid, before);

    Ask(command, params, command);
    Ask(command, params);
    LogIn();
    Ask(command, params);
    EXPECT_EQ(Coins(), paid) << "in a second session";
    Reopen(scenario);
    Ask(command, params);
    EXPECT_EQ(Coins(), paid) << "after a restart";
    for (const std::int64_t jump : {-Day, Day}) now += jump, Ask(command, params);
    EXPECT_EQ(Coins(), paid) << "after the clock was set back and forth";
  }
}

}  // namespace
}  // namespace Pelzo::Sandbox
