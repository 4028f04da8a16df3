#include <nlohmann/json.hpp>

#include "sandbox/Files.h"
#include "sandbox/Folders.h"
#include "tests/sandbox/SandboxGame.h"

namespace Pelzo::Sandbox {
namespace {

using testing::ElementsAre;

TEST_F(SandboxGame, KeepsASessionAndUnacknowledgedEventsAcrossARestart) {
  const auto first = LogIn();
  ASSERT_THAT(Commands(first), ElementsAre("account/login/guest", "StoreInventoryUpdate", "WelcomeBonusPromo"));
  EXPECT_EQ(At(first[0], "data.isNewPlayer"), true);

  Reopen();
  const auto second = Ask("account/login/auto");
  ASSERT_THAT(Commands(second), ElementsAre("account/login/auto", "StoreInventoryUpdate", "WelcomeBonusPromo"));
  EXPECT_EQ(At(second[0], "data.isNewPlayer"), false);
  EXPECT_EQ(At(second[0], "data.player"), At(first[0], "data.player"));
  EXPECT_EQ(second[2]["requestId"], first[2]["requestId"]);

  Ask("event/acknowledge", {{"passThrough", first[2]["passThrough"]}});
  Reopen();
  EXPECT_THAT(Commands(Ask("account/login/auto")), ElementsAre("account/login/auto", "StoreInventoryUpdate"));
}

TEST_F(SandboxGame, RefusesAStranger) {
  LogIn();
  token = "' OR 1=1 --";
  for (const char* command : {"account/authenticate", "account/login/auto", "account/login/guest", "machine/spin",
                              "event/acknowledge", "ecommerce/validate/receipt", "no/such/command"}) {
    EXPECT_EQ(Ask(command).at(0)["success"], false) << command;
  }
}

TEST_F(SandboxGame, LeadsEachKindOfLoginToItsAccountAndStoresNoSecret) {
  const auto account = [](const Game::Messages& messages) { return TextAt(messages.at(0), "data.player.accountId"); };
  const std::string guest = account(LogIn("secret-device"));
  Ask("account/add/email", {{"email", "a@pelzo.example"}, {"password", "secret-password"}});
  EXPECT_NE(account(LogIn("tablet")), guest);

  const Json connect = {{"userAccessToken", "secret-token"}, {"uniqueDeviceId", "secret-device"}, {"appToken", "old"}};
  EXPECT_EQ(account(Ask("account/login/facebook", connect)), guest);
  EXPECT_EQ(account(Ask("account/login/email", {{"email", "a@pelzo.example"}, {"password", "secret-password"}})),
            guest);
  EXPECT_EQ(account(Ask("account/login/email", {{"email", "a@pelzo.example"}, {"password", "guess"}})), "");

  const std::string stored = ReadFile(scratch / "players.db").value();
  EXPECT_EQ(stored.find("secret-"), stored.npos);
  EXPECT_EQ(stored.find(token), stored.npos);
}

TEST_F(SandboxGame, ConnectsWhoeverIsLoggedInWithTheSocialNetworkAndNotTheDevicesGuest) {
  const auto account = [](const Game::Messages& messages) { return TextAt(messages.at(0), "data.player.accountId"); };
  const std::string guest = account(LogIn("phone")), other = account(LogIn("tablet"));
  const Json connect = {{"userAccessToken", "me"}, {"uniqueDeviceId", "phone"}};
  EXPECT_EQ(account(Ask("account/login/facebook", connect)), other);
  EXPECT_EQ(account(LogIn("phone")), guest);
  EXPECT_EQ(account(Ask("account/login/facebook", connect)), other);
}

TEST_F(SandboxGame, ADayOfAutoPlayNeitherFillsTheDiskNorMakesItForgetWhatItHasAnsweredAnother) {
  LogIn("tablet");
  Ask("account/goodie/reward", Json::object(), "once");
  const std::string another = token;

  LogIn("phone");
  const auto sizeAfter = [this](int answers) {
    while (answers-- > 0) Ask("account/goodie/reward");
    return file_size(scratch / "players.db");
  };
  const auto early = sizeAfter(1500);
  EXPECT_LT(sizeAfter(1500), early * 1.1);
  token = another;
  Ask("account/goodie/reward");
  EXPECT_TRUE(game->HasPlayed({{"requestId", "once"}}, seat));
}

TEST_F(SandboxGame, DeliversAReceiptOnceAndOnlyForItsProduct) {
  LogIn();
  const auto before = Coins();
  const auto validate = [&](const char* productId) {
    const char* receipt = R"({"store": "desktop", "transactionId": "t", "storeId": "pelzo.coins_1"})";
    return Commands(Ask("ecommerce/validate/receipt", {{"productId", productId}, {"receipt", receipt}}));
  };
  EXPECT_THAT(validate("coins_6"), ElementsAre("PurchaseValidationFailure"));
  EXPECT_THAT(validate("coins_1"), ElementsAre("PurchaseValidationSuccess", "PurchaseCoins"));
  Reopen();
  EXPECT_THAT(validate("coins_1"), ElementsAre("PurchaseValidationSuccess"));
  EXPECT_EQ(Coins(), before + 500'000);
}

TEST_F(SandboxGame, StartsANewPlayerAsTheScenarioAndItsModelTell) {
  Reopen("broke");
  const auto messages = LogIn();
  EXPECT_EQ(At(messages.at(0), "data.player.coins"), 100);
  EXPECT_THAT(Commands(messages), testing::Not(testing::Contains("WelcomeBonusPromo")));
}

TEST_F(SandboxGame, CanStartInEveryScenario) {
  for (const auto& file : std::filesystem::directory_iterator(SourceFolder() / "scenarios")) {
    if (file.path().extension() != ".json") continue;
    SCOPED_TRACE(file.path());
    Reopen(file.path().stem());
    EXPECT_EQ(At(LogIn(file.path().stem()).at(0), "data.isNewPlayer"), true);
    now += 3'600'000;
    game->Tick(seat);
  }
  EXPECT_THROW(Reopen("no-such"), std::runtime_error);
}

TEST_F(SandboxGame, PushesAScenariosMessagesToEachPlayerOnceAndInTheirOwnTime) {
  const auto winnings = [&](const Game::Seat& ticked) {
    std::vector<std::int64_t> balances;
    for (const Json& push : game->Tick(ticked)) {
      if (push["command"] == "PromoLinkClaimed") balances.push_back(At(push, "data.player.coins"));
    }
    return balances;
  };
  Reopen("windfall");
  EXPECT_THAT(game->Tick(seat), testing::IsEmpty());
  LogIn("early");
  const Game::Seat early = seat;
  now += 15'000;
  LogIn("late");
  now += 5'000;
  EXPECT_THAT(winnings(early), ElementsAre(9'000'000));
  EXPECT_THAT(winnings(seat), testing::IsEmpty());

  Reopen("windfall");
  now += 15'000;
  EXPECT_THAT(winnings(early), testing::IsEmpty());
  EXPECT_THAT(winnings(seat), ElementsAre(9'000'000));
  EXPECT_EQ(Coins(), 9'000'000);
}

}  // namespace
}  // namespace Pelzo::Sandbox
