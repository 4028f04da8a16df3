#include "tests/bonuses/badges/BadgeStage.h"

namespace Pelzo::Games {

namespace {

struct RidingBadgesTest : BadgeStage {
  RidingBadgesTest() {
    Open("",
         "Badges: { template: JackpotBadges, set: { symbolPriorityList: [A, B] }, components: "
         "[BigActionJackpotOverlayController as BigActionJackpotOverlayController_SubSymbols: "
         "{ nudgeController: Machine, symbolContainer: Rack }] }",
         "Symbol as NudgeSymbolWithOverlay: { symbolWithOverlay: { overlayContainer: Flash } }");
  }
};

TEST_F(RidingBadgesTest, ABadgeRidesItsSymbolIntoTheRowThatTheServerMeant) {
  struct Case {
    const char* presence;
    int before, after;
    const char *landed, *nudged;
  };
  for (const Case& c : {Case{"0,0,0,0,1", 4, 4, "2@4,2", "2@4,2"}, Case{"0,0,0,0,1", 1, 0, "2@4,-1", "2@4,0"},
                        Case{"0,0,0,0,1", 0, 19, "2@4,0", "2@4,1"}, Case{"0,0,0,0,2", 3, 3, "2@4,3", "2@4,3"},
                        Case{"0,0,0,0,2", 3, 2, "2@4,-2", "2@4,-1"}}) {
    ReplyBadges(c.presence);
    Land({0, 0, 0, 0, c.before}, {0, 0, 0, 0, c.after});
    EXPECT_EQ(Badges(), c.landed) << c.before;
    Perform("Nudge");
    Advance(1);
    EXPECT_EQ(Badges(), c.nudged) << c.before;
  }
  ReplyBadges("0,0,0,0,0");
  Land({0, 0, 0, 0, 0}, {0, 0, 0, 0, 0});
  EXPECT_EQ(At("Machine/Badges/Rack").ChildCount(), 4);
}

}  // namespace

}  // namespace Pelzo::Games
