#include "runtime/core/Screen.h"
#include "tests/casino/LobbyStage.h"

namespace Pelzo::Casino {
namespace {

class Fitting : public LobbyStage {
 protected:
  /// Where the canvas lies on a screen of that size.
  Rect AreaOn(Vec2 screen, std::string_view canvas = "Casino") {
    Screen::Instance().size = screen;
    Step(2);
    return Part(canvas).GetRect()->WorldRect();
  }
  static testing::Matcher<Rect> Covers(float x, float y, float width, float height) {
    return testing::Truly(
        [=](const Rect& r) { return glm::length(Vec4(r.x - x, r.y - y, r.width - width, r.height - height)) < 2; });
  }

  AspectRatioAdjuster& adjuster = *host.aspectRatioAdjuster;
};

TEST_F(Fitting, TheLobbyFillsEveryPhoneAndTabletAndKeepsAllOfItsDesignInView) {
  for (const Vec2 screen : {Vec2(1024, 768), Vec2(1920, 1080), Vec2(2340, 1080)}) {
    for (const char* canvas : {"Casino", "Popups", "Dialogs"}) {
      EXPECT_THAT(AreaOn(screen, canvas), Covers(0, 0, screen.x, screen.y));
      const Vec2 spare = Part(canvas).GetRect()->Size() - Vec2(1280, 720);
      EXPECT_NEAR(std::min(spare.x, spare.y), 0, 0.5);
    }
  }
}

TEST_F(Fitting, BeyondItsShapesItStandsBetweenBarsAndTheGameFollows) {
  adjuster.NarrowestAspect = adjuster.WidestAspect = std::nullopt;
  EXPECT_THAT(AreaOn({1024, 768}), Covers(0, 95.5, 1024, 577));
  EXPECT_THAT(AreaOn({2340, 1080}), Covers(211, 0, 1917.5, 1080));
  EXPECT_NEAR(adjuster.UICamera->viewport.width, 1.77 / 2.16, 1e-4);
  LogIn();
  EnterGame();
  EXPECT_THAT(cabinet.TakeCalls(), testing::Contains(testing::StartsWith("SetGameWindowParentRect 0.09")));

  adjuster.PreserveAspectRatio(0.5f, 1);
  EXPECT_THAT(AreaOn({2340, 1080}), Covers(690.5, 540, 959, 540));
  EXPECT_THAT(AreaOn({1280, 720}), Covers(0, 0, 1280, 720));
  EXPECT_THAT(cabinet.TakeCalls(), testing::Contains("SetGameWindowParentRect 0 0 1 1"));
}

}  // namespace
}  // namespace Pelzo::Casino
