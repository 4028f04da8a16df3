#include <nlohmann/json.hpp>

#include "casino/tournaments/LeaderboardEntry.h"
#include "runtime/core/Screen.h"
#include "tests/casino/ViewStage.h"
#include "tests/support/Messages.h"

namespace Pelzo::Casino {
namespace {

/// Those at the ranks from 1 on, each with a score of 1,000 less the rank.
nlohmann::json Field(int count, int playersRank) {
  auto entries = nlohmann::json::array();
  for (int rank = 1; rank <= count; ++rank) {
    entries.push_back(
        {{"rank", rank}, {"score", 1000 - rank}, {"name", fmt::format("<b>$Score {}", rank)}, {"vipLevel", "Gold"}});
    if (rank == playersRank) entries.back()["currentPlayer"] = false;
  }
  return entries;
}

TEST(Standings, TheScreensShapeGivesTheRows) {
  for (const auto& [ratio, rows] :
       {std::pair{1.778f, 3}, {1.77f, 3}, {1.769f, 4}, {1.6f, 4}, {1.59f, 5}, {1.333f, 5}}) {
    EXPECT_EQ(Standings::RowsFor(ratio), rows) << ratio;
  }
}

TEST(Standings, TheNearbyWindowKeepsThePlayerInTheMiddleWithinTheList) {
  const struct {
    int count, player, firstRank, shown;
  } cases[] = {{20, 8, 6, 5}, {20, 2, 1, 5}, {20, 20, 16, 5}, {20, 0, 1, 5}, {2, 2, 1, 2}};
  for (const auto& each : cases) {
    Standings standings;
    standings.Read(Received(nlohmann::json{{"nearby", Field(each.count, each.player)}}.dump()), 5);
    ASSERT_EQ(std::ssize(standings.Nearby(5)), each.shown);
    EXPECT_EQ(standings.Nearby(5).front().Rank, each.firstRank) << each.player;
  }
}

TEST(Standings, APayingPositionIsReadOnlyFromTheRowsThatAreFilled) {
  const nlohmann::json update{{"topX", Field(5, 4)}, {"currentPrizePools", {1, 2, 3, 4}}};
  for (const int rows : {3, 4}) {
    Standings standings;
    standings.Read(Received(update.dump()), rows);
    EXPECT_EQ(standings.InPayingPosition(), rows == 4);
  }
}

TEST(Standings, AScoreIsShortenedFromAMillionOn) {
  const std::pair<std::int64_t, const char*> cases[] = {{999'999, "999999"},        {100'000, "100000"},
                                                        {1'000'000, "1 mil"},       {1'234'567, "1.235 mil"},
                                                        {123'456'789, "123.5 mil"}, {2'500'000'000'000, "2.5 til"}};
  for (const auto& [score, text] : cases) EXPECT_EQ(LeaderboardEntry::ScoreText(score), text);
}

class TournamentPanel : public ViewStage {
 protected:
  TournamentPanel() {
    LogIn(R"({"serverTime": 1000000, "player": {"coins": 100000}})");
    EnterGame();
  }

  void Update(int playersRank, int seconds = 100, int buckets = 4) {
    nlohmann::json data{{"endTime", CasinoModel::ServerTime() + seconds * 1000},
                        {"topX", Field(5, playersRank)},
                        {"nearby", Field(9, playersRank)}};
    for (int i = 1; i <= buckets; ++i)
      data["currentPrizePools"].push_back({{"ranks", std::to_string(i)}, {"amount", 6000 / i}});
    Deliver("TournamentUpdate", data.dump());
  }

  void Pause(int seconds) {
    Deliver("TournamentUpdate", fmt::format(R"({{"startTime": {}}})", CasinoModel::ServerTime() + seconds * 1000));
  }

  void Move(bool pays) { Deliver("TournamentPositionChanged", fmt::format(R"({{"inPayingPosition": {}}})", pays)); }

  std::string Face() const {
    std::string faces;
    for (const std::string face : {"Active", "Calculating", "Intermission"})
      faces += Shows("Tournament_Panel/" + face) ? face : "";
    return faces;
  }

  Texts Scores() const {
    Texts scores;
    for (Object* row : Seen("Tournament_Panel/Rows").Children()) {
      if (row->IsActive()) scores.emplace_back(row->FindChild("Score")->Find<Label>()->Text());
    }
    return scores;
  }

  bool IsPaying(int row) {
    return Seen("Tournament_Panel/Rows").Children().at(row)->Find<Image>()->sprite ==
           LoadAsset<Sprite>("casino_elements_2/Row_Paying");
  }

  bool NoticeIsUp() {
    Advance(0.5);
    return Shows("Notice") && Seen("Notice").GetTransform().scale.x > 0.5f;
  }
};

TEST_F(TournamentPanel, AFaceStaysUntilItsClockHasRunOut) {
  EXPECT_EQ(Face(), "");
  Update(7, 3);
  Pause(6);
  EXPECT_EQ(Face(), "Active");
  Advance(3);
  EXPECT_EQ(Face(), "Intermission");
  Update(7, 6);
  EXPECT_EQ(Face(), "Intermission");
  Advance(3);
  EXPECT_EQ(Face(), "Active");
  Advance(3);
  EXPECT_EQ(Face(), "Calculating");
  Pause(30);
  EXPECT_EQ(Face(), "Intermission");
}

TEST_F(TournamentPanel, APauseThatEndedOutOfSightIsForgotten) {
  Pause(5);
  lobby.Games.UnloadGameAndLaunchLobby();
  Advance(6);
  EXPECT_FALSE(Shows("Tournament_Panel"));
  Update(7, 4);
  EnterGame();
  EXPECT_EQ(Face(), "Active");
  Advance(4);
  EXPECT_EQ(Face(), "Calculating");
}

TEST_F(TournamentPanel, APauseThatGaveWayBehindAFullScreenIsForgotten) {
  Pause(3);
  Update(7, 8);
  for (const bool show : {false, true}) lobby.Games.InGameInterfaceEvent(show);
  EXPECT_EQ(Face(), "Active");
  Advance(8);
  EXPECT_EQ(Face(), "Calculating");
}

TEST_F(TournamentPanel, TheRowsWaitForARollUpAndThePrizesForTheSpinsEnd) {
  Update(7);
  EXPECT_EQ(Scores(), (Texts{"994", "993", "992"}));
  lobby.Spins.SpinSequenceStarted(10, false);
  Update(4);
  EXPECT_FALSE(IsEnabled("Prizes"));
  lobby.Spins.SpinSequenceComplete();
  EXPECT_TRUE(IsEnabled("Prizes"));
  EXPECT_EQ(Scores(), (Texts{"994", "993", "992"}));
  host.UpdateTournamentScore();
  EXPECT_EQ(Scores(), (Texts{"997", "996", "995"}));
}

TEST_F(TournamentPanel, TheRowsFollowTheShapeOfTheWindowAtOnce) {
  Update(7);
  for (const auto& [width, rows] : {std::pair{960.f, 5}, {1280.f, 3}}) {
    Screen::Instance().size = {width, 720};
    Advance(0.1);
    EXPECT_EQ(std::ssize(Scores()), rows);
  }
}

TEST_F(TournamentPanel, TheNextPlayerDoesNotFindTheRowsOfTheLast) {
  Update(3);
  EXPECT_FALSE(Scores().empty());
  Deliver("account/login/email", R"({"player": {"accountId": "another"}})");
  EnterGame();
  EXPECT_TRUE(Scores().empty());
}

TEST_F(TournamentPanel, ARankPaysUpToTheNumberOfBuckets) {
  Update(5);
  EXPECT_FALSE(IsPaying(1));
  Update(4);
  EXPECT_TRUE(IsPaying(1));
  EXPECT_FALSE(IsPaying(0));
}

TEST_F(TournamentPanel, ATappedRowTellsItsNameForAMoment) {
  Update(7);
  TapOn("Rows/Picture");
  EXPECT_EQ(TextOf("Rows/Nameplate"), Markup::Inert("<b>$Score 6"));
  EXPECT_EQ(Seen("Rows/Picture/Vip").Find<PictureSink>()->sprite->Name(), "Vip_Gold");
  Advance(2);
  EXPECT_FALSE(Shows("Rows/Nameplate"));
}

TEST_F(TournamentPanel, APlayerWithoutAScoreIsUnranked) {
  Deliver("TournamentUpdate",
          R"({"endTime": 9000000, "currentPrizePools": [{}], "nearby": [{"currentPlayer": true, "rank": 1}]})");
  EXPECT_TRUE(Shows("Rows/Unranked"));
  EXPECT_FALSE(Shows("Rows/Trophy"));
  EXPECT_FALSE(IsPaying(0));
}

TEST_F(TournamentPanel, TheNoticeComesOnceTurnsToThePlayerAndWaitsForPopups) {
  Update(7);
  TapOn("Leaders");
  Move(true);
  Update(4);
  EXPECT_TRUE(NoticeIsUp());
  EXPECT_EQ(Scores(), (Texts{"997", "996", "995"}));

  Present("NewClientVersionAvailable");
  Advance(5);
  TapOn("Popup_UpdateAvailable/CTA");
  Advance(2.5);
  EXPECT_TRUE(NoticeIsUp());
  Advance(1.5);
  Update(4);
  EXPECT_FALSE(NoticeIsUp());
}

// A bonus counts its win without a spin before it.
TEST_F(TournamentPanel, TheNoticeComesWithTheNextRollUpIfNoScoresFollow) {
  Update(7);
  Move(true);
  EXPECT_FALSE(NoticeIsUp());
  host.UpdateTournamentScore();
  EXPECT_TRUE(NoticeIsUp());
}

TEST_F(TournamentPanel, TheNoticeGreetsAPlayerWhosePlacePaidAlreadyWhenTheyCame) {
  Update(4);
  EXPECT_TRUE(NoticeIsUp());
  Advance(5);
  Update(4);
  EXPECT_FALSE(NoticeIsUp());
}

TEST_F(TournamentPanel, TheDrawerShowsNamesAsTheyAreAndClosesAtATapOutside) {
  Update(7, 100, 2);
  TapOn("Prizes");
  EXPECT_THAT(TextOf("Place2/Header"), testing::StartsWith(Markup::Inert("<b>$Score 2")));
  EXPECT_EQ(TextOf("Place2/Prize"), "<sprite name=\"Coin\">3,000");
  EXPECT_EQ(TextOf("Place3/Prize"), "");
  TapOn("Place1");
  EXPECT_TRUE(Shows("Drawer"));
  TapOn("Prizes");
  EXPECT_FALSE(Shows("Drawer"));
}

TEST_F(TournamentPanel, TheDrawerDoesNotFollowThePlayerIntoTheNextGame) {
  Update(7);
  const auto look = [this] { return Seen("Prizes").Find<Image>()->sprite->Name(); };
  const std::string closed = look();
  TapOn("Prizes");
  EXPECT_NE(look(), closed);

  // As when the server ends the session, without a tap beside the drawer.
  lobby.Games.QuitGame();
  host.GameUnloaded("Dice");
  Settle();
  EnterGame();
  EXPECT_FALSE(Shows("Drawer"));
  EXPECT_EQ(look(), closed);
  TapOn("Prizes");
  EXPECT_TRUE(Shows("Drawer"));
}

TEST_F(TournamentPanel, AResultNamesItsPlaceAndALossIsOnlyLogged) {
  Present("TournamentComplete", R"({"playerResult": {"result": "TournamentWin", "rank": 2, "reward": 60000}})");
  EXPECT_TRUE(Shows("Popup_Tournament_Win/Second"));
  EXPECT_FALSE(Shows("Popup_Tournament_Win/First"));
  EXPECT_EQ(TextOf("Winnings"), "<sprite name=\"Coin\">60,000");
  TapOn("Popup_Tournament_Win/CTA");

  Present("TournamentComplete", R"({"playerResult": {"result": "TournamentPlaced", "rank": 113}})");
  EXPECT_EQ(TextOf("Popup_Tournament_Placed/Headline"), "You came 113th!");
  TapOn("Popup_Tournament_Placed/CTA");

  Present("TournamentComplete", R"({"playerResult": {"result": "TournamentLose"}})");
  EXPECT_TRUE(TookError("Unable to find tournament popup asset casino_elements_2/, type Lose"));
  EXPECT_FALSE(lobby.Run.IsPresenting());
}

}  // namespace
}  // namespace Pelzo::Casino
