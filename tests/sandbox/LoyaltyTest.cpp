#include <nlohmann/json.hpp>

#include "tests/sandbox/SandboxGame.h"

namespace Pelzo::Sandbox {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

/// A player at Sollux, at the start of a tournament.
class Regular : public SandboxGame {
 protected:
  void Begin(const std::string& scenario = "quiet") {
    now = ScenarioStartTime;
    Reopen(scenario);
    login = ReplyIn(LogIn())["data"];
    Enter("Sollux");
  }

  void Enter(const std::string& machine) {
    title = machine;
    entered = Ask("machine/info", {{"machineId", title}});
  }

  Game::Messages Spin(const std::string& cheat, unsigned betStop = 0) {
    const Json cheats = At(ReplyIn(entered), "data.machineInfo.CheatCodes");
    const auto code = std::ranges::find(cheats, cheat, [](const Json& each) { return TextAt(each, "displayString"); }) -
                      cheats.begin();
    const Json bet = {{"BetStopIndex", betStop}};
    auto messages =
        Ask("machine/spin/cheat", {{"machineId", title}, {"cheatCode", std::size_t(code)}, {"BetInformation", bet}});
    if (ReplyIn(messages)["success"] != true) throw std::runtime_error(ReplyIn(messages).dump());
    return messages;
  }

  Game::Messages After(std::int64_t milliseconds) {
    now += milliseconds;
    return game->Tick(seat);
  }

  /// The values at a path of the "data" of all messages with that command.
  static std::vector<Json> Told(const Game::Messages& messages, const std::string& command, const std::string& path) {
    std::vector<Json> values;
    for (const Json& message : messages) {
      if (message["command"] == command) values.push_back(At(message["data"], path));
    }
    return values;
  }

  std::int64_t Balance() { return At(ReplyIn(Ask("account/authenticate")), "data.player.coins"); }

  Json login;
  std::string title;
  Game::Messages entered;
};

TEST_F(Regular, PointsRaiseTheTierOnceAndAGrantedTierStays) {
  Begin();
  Amend({{"vipXP", 99}});
  EXPECT_THAT(Told(After(1000), "VIPLevelUp", "endLevel"), IsEmpty());
  Amend({{"vipXP", 500}});
  EXPECT_THAT(Told(After(1000), "VIPLevelUp", "endLevel"), ElementsAre("Gold"));
  EXPECT_THAT(Told(After(1000), "VIPLevelUp", "endLevel"), IsEmpty());

  Amend({{"vipLevel", "Diamond"}});
  After(1000);
  const Json rewards = At(ReplyIn(LogIn()), "data.vipRewards");
  EXPECT_EQ(rewards["vipLevel"], "Diamond");
  EXPECT_EQ(rewards["vipXP"], 500);
}

TEST_F(Regular, AHigherTierPromisesMoreForAnInvitationAtOnce) {
  Begin();
  EXPECT_EQ(At(login, "player.nextLevel.inviteBonus"), 100'000);
  Amend({{"vipXP", 100}});
  EXPECT_THAT(Told(After(1000), "VIPLevelUp", "player.nextLevel.inviteBonus"), ElementsAre(110'000));
}

TEST_F(Regular, HintsComeOneToALevelFromTheSixthAndOnlyWhereTheyApply) {
  Begin();
  Amend({{"level", 4}, {"coins", 100'000'000}, {"loginEmail", "ann@example.com"}, {"alreadyMerged", false}});
  std::vector<std::string> hints;
  for (int level = 4; level < 9;) {
    const auto messages = Spin("Win.Line");
    for (const Json& reached : Told(messages, "LevelUp", "endLevel")) level = reached;
    for (const Json& hint : Told(messages, "TriggerOnboardingPopup", "type"))
      hints.push_back(std::to_string(level) + hint.get<std::string>());
  }
  EXPECT_THAT(hints, ElementsAre("6MaxBetKapowAvailable", "7CoinburstTournaments", "8VIPBenefits", "9AddFacebook"));
}

TEST_F(Regular, ALargeJackpotOfTheCasinoComesWithAPackageOfTheStoreUnlessItIsLargerThanThat) {
  Begin();
  const std::tuple<const char*, const char*, unsigned, Json> hits[] = {{"Sollux", "Jackpot.Grand", 0, nullptr},
                                                                       {"Quandor", "Casino.Major", 1, "4.99"},
                                                                       {"Quandor", "Casino.Grand", 1, nullptr}};
  for (const auto& [machine, cheat, stop, price] : hits) {
    Enter(machine);
    const auto spin = Spin(cheat, stop);
    EXPECT_THAT(Told(spin, "ProgressiveJackpotHit", "jackpotPowerUp.product.priceList.USD.amount"), ElementsAre(price));
    EXPECT_THAT(Told(spin, "BigWinEvent", "type"), IsEmpty());
  }
}

TEST_F(Regular, AWinnerIsToldOfTheirPlaceAndPaidOnceAfterTheCounting) {
  Begin();
  EXPECT_THAT(Told(entered, "TournamentUpdate", "prizePool"), ElementsAre(175'000));
  EXPECT_THAT(Told(entered, "TournamentPositionChanged", "inPayingPosition"), ElementsAre(false));
  const auto spin = Spin("Jackpot.Grand");
  EXPECT_THAT(Told(spin, "TournamentPositionChanged", "inPayingPosition"), ElementsAre(true));
  EXPECT_EQ(spin.back()["command"], "TournamentUpdate");
  const std::int64_t before = Balance();

  const auto counting = After(4 * Minute + 2000);
  EXPECT_THAT(Told(counting, "TournamentUpdate", "startTime"), IsEmpty());
  EXPECT_EQ(Balance(), before);
  const auto results = After(1000);
  EXPECT_THAT(Told(results, "TournamentUpdate", "startTime"), ElementsAre(ScenarioStartTime + 8 * Minute));
  EXPECT_THAT(Told(results, "TournamentComplete", "playerResult.result"), ElementsAre("TournamentWin"));

  After(1000);
  After(8 * Minute);
  EXPECT_EQ(Balance(), before + 100'000);
}

TEST_F(Regular, TheBestWinCountsInTheTournamentByHowManyBetsItHolds) {
  Begin();
  const std::int64_t before = Balance();
  const Json leaders = Told(Spin("Win.Big"), "TournamentUpdate", "topX").at(0);
  EXPECT_TRUE(leaders[0].contains("currentPlayer"));
  EXPECT_EQ(leaders[0]["score"], (Balance() - before + 9'000 + 8'999) / 9'000);
  EXPECT_THAT(Told(Spin("Win.Line"), "TournamentUpdate", "topX"), IsEmpty());
}

TEST_F(Regular, TheScoreOfABonusIsToldOnlyOnceTheClientHasShownIt) {
  Begin();
  const std::function<Game::Messages()> ways[] = {[&] { return After(10'000); },
                                                  [&] { return Spin("Win.None"), After(1'000); },
                                                  [&] { return Ask("machine/exit"), Enter("Sollux"), entered; }};
  for (const auto& goOn : ways) {
    Spin("Wheel.Coins");
    const auto turning = Ask("machine/spin", {{"machineId", title}});
    for (const auto& messages : {turning, After(5'000)}) {
      EXPECT_THAT(Told(messages, "TournamentPositionChanged", "inPayingPosition"), IsEmpty());
      for (const Json& standings : Told(messages, "TournamentUpdate", "topX")) EXPECT_EQ(standings.back()["score"], 0);
    }
    const auto shown = goOn();
    EXPECT_EQ(Told(shown, "TournamentPositionChanged", "inPayingPosition").back(), true);
    EXPECT_TRUE(Told(shown, "TournamentUpdate", "topX").at(0)[0].contains("currentPlayer"));
    After(8 * Minute);
  }
}

TEST_F(Regular, ABonusAtTheTournamentsEndCountsAndBringsNoPlaceInThePause) {
  for (const char* firstWin : {"Win.Line", "Jackpot.Grand"}) {
    Begin();
    Spin(firstWin);
    now += 4 * Minute - 5'000;
    Spin("Wheel.Jackpot");
    Ask("machine/spin", {{"machineId", title}});
    const auto results = After(8'000);
    EXPECT_THAT(Told(results, "TournamentComplete", "playerResult.rank"), ElementsAre(1));
    EXPECT_THAT(Told(results, "TournamentPositionChanged", "inPayingPosition"), IsEmpty());
  }
}

TEST_F(Regular, RivalsOvertakeASmallScoreWhichThenGetsNoEvent) {
  Begin();
  ASSERT_THAT(Told(Spin("Win.Line"), "TournamentPositionChanged", "inPayingPosition"), ElementsAre(true));
  EXPECT_THAT(Told(After(4 * Minute - 1), "TournamentPositionChanged", "inPayingPosition"), ElementsAre(false));
  EXPECT_THAT(Told(After(10'000), "TournamentComplete", "playerResult"), IsEmpty());
}

TEST_F(Regular, AWinInThePauseCountsForNoTournament) {
  Begin();
  now += 4 * Minute + 1000;
  Spin("Jackpot.Grand");
  EXPECT_THAT(Told(After(10'000), "TournamentComplete", "playerResult"), IsEmpty());
  EXPECT_THAT(Told(After(8 * Minute), "TournamentComplete", "playerResult"), IsEmpty());
}

TEST_F(Regular, APartyMarksTheTilesAndPaysDoubleToAPlayerWhoHasLeft) {
  Begin("party");
  EXPECT_EQ(At(login, "carouselData.slots").back()["data"]["tournamentType"], "CoinburstPartyQT");
  Spin("Jackpot.Grand");
  Ask("machine/exit");
  const auto later = After(Day);
  EXPECT_THAT(Told(later, "TournamentComplete", "playerResult.reward"), ElementsAre(200'000));
  EXPECT_THAT(Told(later, "TournamentUpdate", "endTime"), IsEmpty());
}

TEST_F(Regular, ARivalWinsAJackpotEveryTenMinutes) {
  Begin("new");
  std::vector<int> minutes;
  for (int minute = 0; minute < 25; ++minute) {
    if (!Told(After(Minute), "ProgressiveJackpotWinner", "winnerName").empty()) minutes.push_back(minute);
  }
  EXPECT_THAT(minutes, ElementsAre(10, 20));
}

}  // namespace
}  // namespace Pelzo::Sandbox
