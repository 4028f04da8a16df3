#include "engine/slot/rules/GameRulesController.h"
#include "runtime/core/Screen.h"
#include "tests/engine/FlowStage.h"
#include "tests/support/FakeCabinet.h"
#include "tests/support/FakeServerProxy.h"
#include "tests/support/Gestures.h"

namespace Pelzo::Games {
namespace {

class RulesScreens : public FlowStage {
 protected:
  void Open(int pages = 3) {
    Build(fmt::format(R"(Rules:
  components:
    - GameRulesController: {{ gameRulesCanvas: Screen, gameRulesDragComponent: Pages, backButton: Back,
                             nextButton: Next, closeButton: Close }}
Screen:
  active: false
  rect: {{}}
  components: [Canvas]
  children:
    Pages:
      rect: {{ anchor: stretch }}
      components: [Image, GameRulesDragComponent: {{ rulePagesContainers: Page*, pageWidth: 1000 }}]
      children: {{ Page$i: {{ repeat: {}, rect: {{ size: [1000, 600] }} }} }}
    $b: {{ repeat: [Back, Next, Close], template: Button_Close, at: [-200, -300], step: [200, 0] }})",
                      pages));
    Rules().Opened += [this] { ++opened; };
    Rules().Closed += [this] { ++closed; };
    Rules().ShowGameRules();
    Step(2);
  }
  GameRulesController& Rules() { return At<GameRulesController>("Rules"); }
  float PageX(int page) { return At(fmt::format("Screen/Pages/Page{}", page)).GetTransform().position.x; }
  /// The page that comes to rest in the middle, or -1.
  int RestingPage() {
    Advance(1.5);
    const int page = At<GameRulesDragComponent>("Screen/Pages").CurrentPageIndex();
    return std::abs(PageX(page)) < 0.5f ? page : -1;
  }
  /// Pulls so far, waits, and lets go a flick further on.
  void Swipe(float distance, float flick = 0) {
    const float from = distance < 0 ? 1100 : 180;
    Press({from, 400});
    for (int i = 1; i <= 50; ++i) MoveTo({from + distance * i / 50, 400});
    Step(20);
    Release({from + distance + flick, 400});
  }

  FakeServerProxy& server = FakeServerProxy::Install();
  FakeCabinet& cabinet = FakeCabinet::Install();
  int opened = 0;
  int closed = 0;
};

TEST_F(RulesScreens, TheArrowsLeafThroughThePagesAndVanishAtTheEnds) {
  Open();
  Rules().ShowGameRules();
  EXPECT_EQ(PageX(1), 1142);
  EXPECT_FALSE(At("Screen/Back").IsActive());
  Tap(At("Screen/Next"));
  Tap(At("Screen/Next"));
  EXPECT_EQ(PageX(2), 0);
  EXPECT_FALSE(At("Screen/Next").IsActive());
  Tap(At("Screen/Back"));
  EXPECT_EQ(PageX(1), 0);

  Tap(At("Screen/Close"));
  Rules().HideGameRules();
  EXPECT_FALSE(At("Screen").IsActive());
  EXPECT_EQ(std::pair(opened, closed), std::pair(1, 1));
  EXPECT_THAT(cabinet.calls, testing::ElementsAre("ChangeGameWindowSize FullScreen", "ChangeGameWindowSize Windowed"));
}

TEST_F(RulesScreens, ASwipeEndsOnTheNearestPageAndAFlickOnTheNext) {
  Open();
  const struct {
    float distance, flick;
    int page;
  } swipes[] = {{300, 60, 0},   {-300, 0, 0},   {-700, 0, 1}, {-100, -40, 1}, {-300, 60, 1},
                {-100, -60, 2}, {-700, -60, 2}, {100, 60, 1}, {300, -60, 1},  {-40, 100, 0}};
  for (const auto& [distance, flick, page] : swipes) {
    Swipe(distance, flick);
    EXPECT_EQ(RestingPage(), page) << distance << " " << flick;
  }
}

TEST_F(RulesScreens, ItOpensOnTheFirstPageAtRestAndFollowsTheWindowsSize) {
  Open();
  Swipe(-700);
  Rules().HideGameRules();
  Rules().ShowGameRules();
  EXPECT_EQ(RestingPage(), 0);
  Tap(At("Screen/Next"));
  Screen::Instance().size = {1560, 720};
  EXPECT_EQ(RestingPage(), 1);
  EXPECT_EQ(PageX(2), 1282);
}

TEST_F(RulesScreens, ItClosesAMinuteAfterTheLastTouchOrSwipeButNotUnderAFinger) {
  Open();
  for (const bool swipes : {false, true}) {
    Press({640, 400});
    Advance(61);
    if (swipes) MoveTo({500, 400});
    Release();
    Advance(59);
    EXPECT_TRUE(Rules().IsShowing());
    Advance(1.1);
    EXPECT_FALSE(Rules().IsShowing());
    Rules().ShowGameRules();
    Step();
  }
}

TEST_F(RulesScreens, ASinglePageHasNoArrowsAndDoesNotMove) {
  Open(1);
  Swipe(-700);
  EXPECT_EQ(PageX(0), 0);
  EXPECT_FALSE(At("Screen/Back").IsActive() || At("Screen/Next").IsActive());
}

}  // namespace

}  // namespace Pelzo::Games
