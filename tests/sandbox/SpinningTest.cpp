#include "tests/sandbox/SandboxGame.h"

namespace Pelzo::Sandbox {
namespace {

using testing::Contains;
using testing::Not;

class Spinning : public SandboxGame {
 protected:
  Spinning() {
    Reopen("quiet");
    LogIn();
  }

  Json Enter() { return ReplyIn(Ask("machine/info", {{"machineId", title}}))["data"]; }

  Game::Messages Spin(const Json& betStop, const std::string& requestId = "") {
    const Json bet = {{"BetStopIndex", betStop}, {"CreditsPerLine", 1}, {"LinesPlayed", 1}};
    return Ask("machine/spin", {{"machineId", title}, {"BetInformation", bet}}, requestId);
  }

  Game::Messages Cheat(const std::string& name, unsigned betStop = 0) {
    return SandboxGame::Cheat(title, name, betStop);
  }

  static Json ResultIn(const Game::Messages& messages) { return At(ReplyIn(messages), "data.spinResult"); }
  static std::int64_t WinIn(const Game::Messages& messages) {
    return At(ResultIn(messages), "SpinResult.Winnings.Total");
  }

  std::string title = "Velmora";
};

TEST_F(Spinning, ARequestIdIsChargedOnceByItsBetStopAlsoAfterARestart) {
  const auto before = Coins();
  const auto first = Spin(1u, "one");
  Reopen("quiet");
  EXPECT_EQ(ReplyIn(Spin(1u, "one")), ReplyIn(first));
  EXPECT_EQ(Coins(), before - 18'000 + WinIn(first));
}

TEST_F(Spinning, ABetThatIsLockedUnknownOrTooHighIsRefusedAndCostsNothing) {
  const auto before = Coins();
  for (const Json& stop : {Json(3u), Json(7u), Json(-1), Json("0")}) EXPECT_EQ(ReplyIn(Spin(stop))["success"], false);
  title = "../rules";
  EXPECT_EQ(ReplyIn(Spin(0u))["success"], false);
  EXPECT_EQ(Coins(), before);

  title = "Velmora";
  Reopen("broke");
  LogIn("another phone");
  EXPECT_EQ(ReplyIn(Spin(0u))["success"], false);
}

TEST_F(Spinning, AGameOpensAtThePlayersLastBetUnlessThatIsTooHighByNow) {
  const auto offered = [this] { return Enter()["machineInfo"]["DefaultBetStop"]; };
  Amend({{"level", 25}});
  Cheat("Win.None", 2);
  title = "Fennick";
  EXPECT_EQ(offered(), 2);
  Amend({{"level", 24}});
  EXPECT_EQ(offered(), 1) << "The server's rules have changed.";
  Amend({{"coins", 10'000}});
  EXPECT_EQ(offered(), 0);
}

TEST_F(Spinning, ANewcomerFindsReelsThatOweNothing) {
  for (const char* each : {"Sollux", "Halvard", "Velmora", "Quandor", "Fennick", "Sorrel", "Brevik", "Torvane"}) {
    title = each;
    const Json found = Enter()["lastSpin"];
    EXPECT_EQ(At(found, "SpinResult.Winnings.Total"), 0) << title;
    EXPECT_EQ(At(found, "NextLocation.Scene"), "BaseGame") << title;
  }
}

TEST_F(Spinning, WhoWasCutOffIsToldWhatTheRoundHasWon) {
  const std::int64_t won = WinIn(Cheat("Win.Line"));
  Reopen("quiet");
  EXPECT_EQ(Enter()["roundWinnings"], won);
  title = "Fennick";
  EXPECT_FALSE(Enter().contains("roundWinnings"));
  title = "Velmora";
  Ask("machine/exit");
  EXPECT_FALSE(Enter().contains("roundWinnings"));
}

TEST_F(Spinning, AnOfferOfGiftsIsTriedAgainTwiceAtMostAndPaidWhenItIsTaken) {
  const auto choose = [this](const char* pick) {
    return Ask("machine/spin", {{"machineId", title}, {"ClientResponse", {{"pick", pick}}}});
  };
  const auto before = Coins();
  const std::int64_t triggerWin = WinIn(Cheat("GiftBox.Plain"));
  choose("TryAgain");
  const Json last = At(ResultIn(choose("TryAgain")), "SpinResult.GiftBoxParameters");
  EXPECT_EQ(ReplyIn(choose("TryAgain"))["success"], false);
  EXPECT_EQ(Coins(), before - 9000);

  int boxes = 0;
  for (const std::string value : last["Wins"]) boxes += std::stoi(value);
  EXPECT_EQ(last["OfferHistory"][2], boxes);
  EXPECT_EQ(At(ResultIn(choose("TakeOffer")), "NextLocation.Scene"), "BaseGame");
  EXPECT_EQ(Coins(), before - 9000 + triggerWin + boxes * 9000);
}

TEST_F(Spinning, FreeGamesCostNothingOutlastARestartAndPayTheTriggersWinAtTheirEnd) {
  const auto before = Coins();
  std::int64_t won = WinIn(Cheat("FreeGames.Retrigger"));
  EXPECT_EQ(Coins(), before - 9000);
  Ask("machine/powerHitData/set", {{"machineId", title}, {"powerHitData", {{"state", 2}}}});

  Reopen("quiet");
  EXPECT_EQ(At(Enter(), "lastSpin.NextLocation.Scene"), "FreeGames");
  EXPECT_EQ(At(Enter(), "machineInfo.PowerHitData.State"), 2);
  for (int left = 15; left > 0; --left) {
    const auto messages = Spin(2u);
    won += WinIn(messages);
    EXPECT_EQ(At(ResultIn(messages), "SpinResult.FreeGamesParameters.FreeGamesRemaining"), left - 1);
    EXPECT_EQ(At(ResultIn(messages), "NextLocation.UseSameBet"), left > 1);
    EXPECT_TRUE(left == 1 || messages.size() == 1) << "Popups wait for the end of the round.";
  }
  EXPECT_EQ(Coins(), before - 9000 + won);
}

// A client that finds one goes back to the last spin's place, and would play a paid spin there that nobody chose.
TEST_F(Spinning, APowerHitLastsUntilItIsClearedOrPlayHasMovedOn) {
  title = "Sorrel";
  const auto isPending = [this] { return Enter()["machineInfo"].contains("PowerHitData"); };
  const auto set = [this](const Json& hit) {
    Ask("machine/powerHitData/set", {{"machineId", title}, {"powerHitData", hit}});
  };
  Cheat("Wheel.Games8");
  Ask("machine/spin", {{"machineId", title}, {"powerHitData", {{"state", 1}}}});
  EXPECT_TRUE(isPending());
  set(Json::object());
  EXPECT_FALSE(isPending());
  set({{"state", 1}});
  EXPECT_TRUE(isPending());
  Spin(0u);
  EXPECT_FALSE(isPending());
}

TEST_F(Spinning, APurchaseInMidBonusIsToldOnceThePlayerIsInTheLobby) {
  Cheat("FreeGames.Retrigger");
  const char* receipt = R"({"store": "desktop", "transactionId": "t", "storeId": "pelzo.coins_1"})";
  const auto buying = Ask("ecommerce/validate/receipt", {{"productId", "coins_1"}, {"receipt", receipt}});
  EXPECT_THAT(Commands(buying), Not(Contains("PurchaseCoins")));
  const auto reconnect = [&](const std::string& place) {
    return Commands(Ask("account/authenticate", {{"machineId", place}}));
  };
  EXPECT_THAT(reconnect(title), Not(Contains("PurchaseCoins")));
  EXPECT_THAT(reconnect("Lobby"), Contains("PurchaseCoins"));
}

TEST_F(Spinning, AJackpotBeforeTheRoundsEndIsPaidThereWithItsPopup) {
  title = "Fennick";
  const std::int64_t before = Coins();
  const auto first = Cheat("Respin.WithJackpot", 1);
  const std::int64_t jackpot = At(first[0], "data.byTrigger.GameTriggered.Level1.amount");
  const std::int64_t wager = At(ResultIn(first), "BetInformation.TotalWager");
  EXPECT_GT(jackpot, 0);
  EXPECT_EQ(Coins(), before - wager + WinIn(first) - jackpot);
  const auto last = Spin(1u);
  EXPECT_EQ(At(last[0], "data.byTrigger.GameTriggered.Level1.amount"), jackpot);
  EXPECT_EQ(Coins(), before - wager + WinIn(first) + WinIn(last));
}

TEST_F(Spinning, AJackpotThatTheFreeGamesReachIsPaidWithTheLastAsItWasAnnounced) {
  Reopen("high-roller");
  LogIn("another phone");
  title = "Pindle";
  Cheat("FreeGames.OneLevel");
  Json hits, result;
  do {
    const auto messages = Spin(0u);
    result = ResultIn(messages);
    now += 3'600'000;
    if (messages[0]["command"] != "ProgressiveJackpotHit") continue;
    hits.push_back(At(messages[0], "data.byTrigger.GameTriggered.Minor.amount"));
    EXPECT_EQ(At(result, "SpinResult.BonusPoints.Amount"), 8);
    EXPECT_LT(result["PresentationEffects"]["WinThreshold"], 3) << "This game has not won it.";
  } while (At(result, "NextLocation.UseSameBet") == true);
  ASSERT_EQ(hits.size(), 1);
  EXPECT_EQ(At(result, "SpinResult.Winnings.ScatterWins.0.Amount"), hits[0]);
  EXPECT_GE(result["PresentationEffects"]["RoundWinThreshold"], 3);
}

TEST_F(Spinning, EverySpinFeedsThePlayersOwnJackpotsAlsoTheOneThatWinsAJackpot) {
  title = "Halvard";
  std::vector<std::int64_t> counter;
  Game::Messages messages;
  for (const char* outcome : {"Win.None", "Jackpot.Grand", "Jackpot.Minor"}) {
    messages = Cheat(outcome);
    const Json amounts = At(messages[0], "data.currentState.Halvard.GameTriggered.levels.Minor.amountByBetStop");
    counter.push_back(amounts.at(0));
  }
  EXPECT_THAT(counter, testing::ElementsAre(135'090, 135'180, 135'270));
  EXPECT_EQ(At(messages[1], "data.byTrigger.GameTriggered.Minor.amount"), counter.back());
}

TEST_F(Spinning, AJackpotGrowsByTwoFifthsOfItsSeedAtMostIsAnnouncedBeforeTheReplyAndStartsOver) {
  title = "Sollux";
  const auto hit = [&] {
    const auto messages = Cheat("Jackpot.Grand");
    EXPECT_EQ(messages.at(0)["command"], "ProgressiveJackpotHit");
    EXPECT_GE(WinIn(messages), At(messages[0], "data.byTrigger.GameTriggered.Grand.amount"));
    return At(messages[0], "data.byTrigger.GameTriggered.Grand.amount").get<std::int64_t>();
  };
  const auto seed = hit();
  now -= 3'600'000;
  EXPECT_EQ(hit(), seed) << "The clock was set back.";
  now += 2 * 3'600'000;
  Reopen("quiet");
  EXPECT_THAT(hit(), testing::AllOf(testing::Gt(seed), testing::Lt(seed * 7 / 5)));
  EXPECT_EQ(hit(), seed);
  now += std::int64_t{3'600'000} * 24 * 30;
  EXPECT_EQ(hit(), seed * 7 / 5);
}

TEST_F(Spinning, ASharedJackpotThatAnotherPlayerHasWonStartsOverAtOnceForEverybody) {
  title = "Sollux";
  const auto told = [&, watcher = seat] {
    now += 1000;
    std::vector<std::int64_t> sums;
    for (const Json& message : game->Tick(watcher)) {
      if (message["command"] != "ProgressiveJackpotUpdate") continue;
      sums.push_back(At(message, "data.currentState.Sollux.GameTriggered.levels.Grand.amountByBetStop").at(0));
    }
    return sums;
  };
  now += 3'600'000;
  const std::int64_t grown = told().at(0);
  EXPECT_THAT(told(), testing::IsEmpty());
  seat = {};
  LogIn("another phone");
  Cheat("Jackpot.Grand");
  EXPECT_THAT(told(), testing::ElementsAre(testing::Lt(grown)));
  EXPECT_THAT(told(), testing::IsEmpty());
}

TEST_F(Spinning, WhoAsksAgainHasTheLinkToThemselves) {
  const auto first = Spin(0u, "once");
  const auto asker = std::exchange(seat, {}).player;
  EXPECT_EQ(ReplyIn(Spin(0u, "once")), ReplyIn(first));
  EXPECT_EQ(seat.player, asker);
}

TEST_F(Spinning, WhoAsksAgainIsToldWhatTheyHaveNow) {
  const Json first = ReplyIn(Spin(0u, "once"));
  Amend({{"coins", 5}});
  const Json again = ReplyIn(Spin(0u, "once"));
  EXPECT_EQ(At(again, "data.spinResult"), At(first, "data.spinResult"));
  EXPECT_EQ(At(again, "data.player.coins"), 5);
}

TEST_F(Spinning, TheChoicesOfAJackpotsBetAreTheTwoLowestAndTheHighestThatThePlayerCanPay) {
  const std::vector<std::pair<std::int64_t, std::vector<int>>> offersByCoins{
      {9'000'000, {0, 1, 5, 6}}, {1'124'999, {0, 1, 4, 5}}, {60'000, {0, 1, 2}}, {22'499, {}}};
  for (const auto& [coins, expected] : offersByCoins) {
    Amend({{"level", 99}, {"coins", coins}});
    std::vector<int> stops;
    for (const Json& push : Ask("machine/info", {{"machineId", "Quandor"}})) {
      for (const Json& stop : At(push, "data.betStops")) stops.push_back(stop["index"]);
    }
    EXPECT_EQ(stops, expected) << coins;
  }
}

TEST_F(Spinning, OnePopupEndsARoundForAJackpotThatIsMostOfItOrElseForAllThatItHasWon) {
  Reopen("high-roller");
  LogIn("another phone");
  const std::tuple<const char*, const char*, const char*> rounds[] = {
      {"Falcrest", "MiniGame.Jackpot", "Popup_JackpotWin_Major"},
      {"PindleVast", "Mayhem.OneJackpot", "ColossalWinEvent"},
      {"PindleVast", "Wheel.JackpotOnly", "Popup_JackpotWin_Mini"},
      {"PindleVast", "Wheel.TwoJackpots", "Popup_JackpotWin"},
      {"Sollux", "Wheel.Jackpot", "Popup_JackpotWin_Grand"},
      {"Fennick", "Badge.Level1", "Popup_JackpotWin_Level1"},
      {"Fennick", "Respin.WithJackpot", "Popup_JackpotWin_Level1"},
      {"Halvard", "Jackpot.Grand", "Popup_JackpotWin_Grand"}};
  for (const auto& [each, cheat, expected] : rounds) {
    title = each;
    std::vector<std::string> popups;
    std::int64_t won = 0;
    for (auto messages = Cheat(cheat, 1);; messages = Spin(1u)) {
      won += WinIn(messages);
      for (const Json& message : messages) {
        const Json& data = At(message, "data");
        if (message["command"] == "BigWinEvent") {
          popups.push_back(data["type"]);
          EXPECT_EQ(data["amountWon"], won) << each;
        }
        if (message["command"] != "ProgressiveJackpotHit" || At(data, "suppressPopup") == true) continue;
        popups.push_back(TextAt(data, "assetId").substr(sizeof("casino_progressivejackpots")));
      }
      if (At(ResultIn(messages), "NextLocation.UseSameBet") != true) break;
    }
    EXPECT_THAT(popups, testing::ElementsAre(expected)) << each << " " << cheat;
  }
}

TEST_F(Spinning, AJackpotIsCountedAsABigWinHoweverFewBetsItIs) {
  Reopen("high-roller");
  LogIn("another phone");
  const auto tier = [](const auto& reply, const char* key) { return At(ResultIn(reply), "PresentationEffects")[key]; };
  title = "Fennick";
  EXPECT_EQ(tier(Cheat("Badge.Level1", 1), "WinThreshold"), 3);
  title = "Quandor";
  EXPECT_LT(tier(Cheat("Casino.Grand"), "WinThreshold"), 3) << "The casino's jackpot is not counted there.";
  title = "Falcrest";
  Cheat("MiniGame.Jackpot");
  EXPECT_EQ(tier(Spin(0u), "WinThreshold"), 5);
  Spin(0u);
  const auto last = Spin(0u);
  EXPECT_EQ(tier(last, "WinThreshold"), 1) << "The last game's win is rated by itself.";
  EXPECT_EQ(tier(last, "RoundWinThreshold"), 5);
}

TEST_F(Spinning, TheTwentiethSpinBringsALevelWithItsCoins) {
  const auto before = Coins();
  for (int spin = 1; spin < 20; ++spin) EXPECT_THAT(Commands(Cheat("Win.None")), Not(Contains("LevelUp")));
  const auto twentieth = Cheat("Win.None");
  EXPECT_THAT(Commands(twentieth), Contains("LevelUp"));
  EXPECT_EQ(Coins(), before - 180'000 + 27'000);
  const Json player = At(ReplyIn(twentieth), "data.player");
  EXPECT_EQ(player["level"], 2);
  EXPECT_FALSE(player["nextLevel"].contains("completionBetStopUnlocked"));
}

// The client takes the last of the records that bear the same time.
TEST_F(Spinning, WhateverIsToldWithABigWinTellsThePlayerAsTheyAreAfterIt) {
  const auto messages = Cheat("Win.Big");
  EXPECT_THAT(Commands(messages), Contains("BigWinEvent"));
  for (const Json& message : messages) {
    const Json& progress = At(message, "data.player.levelProgress");
    EXPECT_TRUE(progress.is_null() || progress > 0) << message["command"];
  }
}

TEST_F(Spinning, ALevelOpensAHigherBet) {
  Amend({{"level", 24}, {"coins", 10'000'000}});
  EXPECT_EQ(ReplyIn(Spin(2u))["success"], false);
  std::vector<std::string> told;
  for (int spin = 0; spin < 200 && !std::ranges::count(told, "LevelUp"); ++spin) told = Commands(Cheat("Win.None", 1));
  EXPECT_THAT(told, testing::IsSupersetOf({"MaxBetStopUpdate", "LevelUp"}));
  EXPECT_EQ(ReplyIn(Spin(2u))["success"], true);
}

}  // namespace
}  // namespace Pelzo::Sandbox
