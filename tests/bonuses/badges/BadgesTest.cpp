/*
 * Checks the jackpot badges from the server's reply to the picture: which reels get one, where it
 * lands, when it wins, lights up, dims or goes. The fixture opens a scene with the badges, the
 * win, the invitation and the conditions around them, which are found under "Machine". Typically a
 * test then sends a reply, lands the reels, performs a sequence by its path and reads back a short
 * string such as "0@0,0 2@1,1".
 */
#include "tests/bonuses/badges/BadgeStage.h"

namespace Pelzo::Games {

namespace {

struct BadgesTest : BadgeStage {
  BadgesTest() {
    Open("",
         "Badges: { template: JackpotBadges, set: { symbolPriorityList: [GH, A, E] } }, "
         "Win: { template: JackpotBadgeWin }, BetUp: { template: JackpotBetUp }, "
         "Closed: { components: [BigActionJackpotPopupClosedCondition] }, "
         "Restart: { components: [BigActionJackpotIdleRestartCondition: { availability: Badges }] }, "
         "Lock: { components: [BigActionJackpotEligibilityCondition: { availability: Badges }, "
         "BigActionJackpotEligibleDelayController: { condition: ., eligibleDelay: Yes, ineligibleDelay: No, "
         "playOnlyIfConditionChanged: true }] }, Yes: { template: Probe }, No: { template: Probe }");
  }

  /// The reels then show, between their half stops: E|ABC|D, E|BAA|C, A|C.D|C, D|CED|B and A|BCD|E.
  void Spin(const std::string& presence) {
    ReplyBadges(presence);
    Land({0, 5, 8, 11, 1}, {0, 5, 8, 11, 1});
  }
  std::string LitReels() {
    std::string lit;
    for (const char reel : std::string("01234")) {
      if (At(fmt::format("Machine/Badges/Lights/Light{}/Beam", reel)).IsActive()) lit += reel;
    }
    return lit;
  }
  bool Invites() {
    const Object& message = At("Machine/BetUp/Invitation");
    return message.IsActive() && message.GetTransform().scale.x > 0.01;
  }
  BigActionJackpotDataForwarder& Data() { return At<BigActionJackpotDataForwarder>("Machine/Badges"); }
};

TEST_F(BadgesTest, OnlyFullEligibleBadgesOnNeighbouringReelsWin) {
  // Here 1 is a full badge, 2 a half one and 3 a full one that is dimmed. "2,1,1" wins by its
  // second and third reels, "1,0,1" has a gap, and "2,2" has no full badge.
  for (const auto& [presence, wins] : std::map<std::string, bool>{{"1,1,0,0,0", true},
                                                                  {"2,1,1,0,0", true},
                                                                  {"1,0,1,0,0", false},
                                                                  {"1,3,0,0,0", false},
                                                                  {"2,2,0,0,0", false}}) {
    ReplyBadges(presence);
    EXPECT_EQ(Data().Win(), wins) << presence;
  }
}

TEST_F(BadgesTest, TheDataFollowsTheSpinsInAndIntoTheBaseGame) {
  int received = 0;
  Data().BigActionJackpotDataReceivedEvent += {this, [&] { ++received; }};
  // Coming back to the base game counts, staying in the free games does not, so the level remains
  // 5. The later reply with a level alone keeps the presence, and an unusable level leaves none
  // and announces nothing: two announcements in all.
  Reply(R"({"Presence":[1,1],"Level":"Level5"})", "FreeGames", "BaseGame");
  Reply(R"({"Presence":[0,0],"Level":"Level1"})", "FreeGames", "FreeGames");
  EXPECT_EQ(Data().Level(), "5");
  Reply(R"({"Level":"Level3"})");
  EXPECT_TRUE(Data().Win());
  for (const auto* nameless : {R"({"Level":""})", R"({"Level":3})"}) Reply(nameless);
  EXPECT_EQ(Data().Level(), std::nullopt);
  EXPECT_EQ(received, 2);
  Reply("null");
  EXPECT_FALSE(Data().Win());
}

TEST_F(BadgesTest, BadgesLandOnTheFavouriteSymbolsAndTheSecondRevealsTheLevel) {
  // GH comes before A and A before E. Reel 1 shows B, A, A and takes the upper A, row 1; reel 2
  // has none of them in full view and falls back to the middle; reel 4 has A and E at its half
  // stops and takes A, row -1. The values 9 and -1 and a sixth entry show nothing.
  for (const auto& [presence, badges] :
       std::vector<std::pair<std::string, std::string>>{{"1,1,0,0,0", "0@0,0 2@1,1"},
                                                        {"0,0,3,1,0", "0@2,1dim 2@3,1"},
                                                        {"0,0,0,0,2", "2@4,-1"},
                                                        {"4,0,1,0,0,1", "0@0,-1dim 2@2,1"},
                                                        {"0,9,0,-1", ""}}) {
    Spin(presence);
    EXPECT_EQ(Badges(), badges) << presence;
  }
}

TEST_F(BadgesTest, ASlamOutOfTheWindUpKeepsTheFirstReelsBadge) {
  ReplyBadges("1,1,0,0,0");
  Controller().Spin();
  Controller().SetReelStops({0, 5, 8, 11, 1});
  // At 0.32 seconds the reels are still winding up; the badges must come out as after a spin left
  // alone.
  Advance(0.32);
  Controller().Slam();
  Advance(1);
  EXPECT_EQ(Badges(), "0@0,0 2@1,1");
}

TEST_F(BadgesTest, BadgesDimWhenTheBetFallsBelowTheJackpot) {
  SetAvailable(true);
  Spin("1,0,1,0,0");
  SetAvailable(false);
  EXPECT_EQ(Badges(), "0@0,0dim 2@2,1dim");
}

TEST_F(BadgesTest, AWinLightsItsReelsUntilTheNextSpinHoweverSoonThatComes) {
  // After 3 seconds the two winning reels are lit and the half badge's is not. After 0.3 or 0 the
  // lights are yet to come, and the next spin has to call them off.
  for (const double seconds : {3.0, 0.3, 0.0}) {
    Spin("1,1,2,0,0");
    Perform("Machine/Win");
    Advance(seconds);
    EXPECT_EQ(LitReels(), seconds > 1 ? "01" : "");
    Spin("0,0,0,0,0");
    EXPECT_EQ(LitReels() + Badges(), "") << seconds;
  }
}

TEST_F(BadgesTest, AWinningBadgeThrobsOnOnceTheRulesHaveHiddenIt) {
  Spin("1,1,0,0,0");
  Perform("Machine/Win");
  Advance(3);
  scene->SetActive(false);
  scene->SetActive(true);
  const Transform& badge = At("Machine/Badges/Rack/Badge0").GetTransform();
  const float before = badge.scale.x;
  Advance(0.3);
  EXPECT_NE(badge.scale.x, before);
}

TEST_F(BadgesTest, ARefusedSpinDoesNotCelebrateTheJackpotBefore) {
  Spin("1,1,0,0,0");
  link.Deliver(R"({"command":"machine/spin","success":false})");
  Perform("Machine/Win");
  // Finished without any time passing, as there is nothing to celebrate.
  EXPECT_EQ(finished, 1);
}

TEST_F(BadgesTest, ASpinThatIsRefusedInABonusLeavesTheBadgesOnTheReelsBehindIt) {
  Spin("0,1,0,0,0");
  scene->SetActive(false);
  link.Deliver(R"({"command":"machine/spin","success":false})");
  scene->SetActive(true);
  EXPECT_EQ(Badges(), "0@1,1");
}

TEST_F(BadgesTest, TheOneShotConditionsPassOnceForTheFirstPopupsAndForEachBet) {
  const auto twice = [this](const char* path) {
    // Stored first, because the order in which the two arguments of a call are evaluated is not
    // fixed.
    const bool first = At<IConditional>(path).Passes();
    return std::pair(first, At<IConditional>(path).Passes());
  };
  EXPECT_FALSE(At<IConditional>("Machine/Closed").Passes());
  for (const bool first : {true, false}) {
    ReplyBadges("1,1");
    casino.PopupQueueFinishedEvent();
    EXPECT_EQ(twice("Machine/Closed"), std::pair(first, false));
  }
  for (const bool first : {true, false}) {
    // The same bet a second time does not arm the condition again.
    cabinet.BetIndexChangedEvent(1, false);
    EXPECT_EQ(twice("Machine/Restart"), std::pair(first, false));
  }
}

TEST_F(BadgesTest, TheBranchOnEligibilityPlaysOnlyAfterAChange) {
  // False is where the condition starts, so the first round plays nothing, just as the repeated
  // true does.
  for (const auto& [available, branch] : {std::pair{false, ""}, {true, "Yes"}, {true, ""}, {false, "No"}}) {
    SetAvailable(available);
    Perform("Machine/Lock");
    EXPECT_EQ(std::string(Probe("Machine/Yes").IsRunning()  ? "Yes"
                          : Probe("Machine/No").IsRunning() ? "No"
                                                            : ""),
              branch);
    Interrupt("Machine/Lock", true);
  }
  EXPECT_EQ(finished, 4);
}

TEST_F(BadgesTest, TheInvitationComesAtOnceAndThenAfterEachPauseWhileTheBetIsTooLow) {
  const auto invitesAfter = [this](double seconds) { return Advance(seconds), Invites(); };
  EXPECT_FALSE(invitesAfter(1));
  cabinet.BetIndexChangedEvent(0, false);
  EXPECT_TRUE(invitesAfter(1));
  EXPECT_FALSE(invitesAfter(12));
  EXPECT_TRUE(invitesAfter(1));

  Controller().Spin();
  EXPECT_FALSE(invitesAfter(1));
  Spin("0,0,0,0,0");
  // The pause is counted anew from the landing: nothing after 9 seconds, the message by 11.
  // Closing the rules does the same below.
  EXPECT_FALSE(invitesAfter(9));
  EXPECT_TRUE(invitesAfter(2));

  At<GameRulesController>("Rules").Opened();
  EXPECT_FALSE(Invites());
  At<GameRulesController>("Rules").Closed();
  EXPECT_FALSE(invitesAfter(9));
  EXPECT_TRUE(invitesAfter(2));

  SetAvailable(true);
  EXPECT_FALSE(invitesAfter(0.5));
  EXPECT_FALSE(AdvanceUntil([this] { return Invites(); }, 15));
}

TEST_F(BadgesTest, NobodyIsInvitedWhoseFirstBetPlaysForTheJackpot) {
  cabinet.BetIndexChangedEvent(4, true);
  SetAvailable(true);
  EXPECT_FALSE(AdvanceUntil([this] { return Invites(); }, 1));
}

}  // namespace

}  // namespace Pelzo::Games
