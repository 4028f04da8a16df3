/*
 * Draws lines through a camera and samples the resulting picture, in which the world's origin lies
 * at pixel (640, 360).
 */
#include "runtime/effects/LineRenderer.h"

#include "runtime/drawing/Camera.h"
#include "tests/support/Picture.h"
#include "tests/support/Stage.h"

namespace Pelzo {
namespace {

class Lines : public Stage {
 protected:
  Lines() {
    Spawn<Camera>();
    line.width = 20;
  }

  LineRenderer& line = Spawn<LineRenderer>();
};

TEST_F(Lines, AFadedLineIsEvenThroughItsCornersAndSurvivesRepeatedPoints) {
  line.points = {{-200, 0}, {-100, 0}, {-100, 0}, {0, 150}, {100, 0}, {150, 0}, {200, 0}};
  line.color.a = 0.5f;
  for (const float radius : {0, 30}) {
    line.cornerRadius = radius;
    const Picture picture;
    // Half-transparent white over black gives 128, or #80. Where two pieces of the line overlapped
    // it would be about 191, so the brightest pixel exposes any overlap.
    EXPECT_THAT(std::ranges::max(picture.bitmap.pixels, {}, &Pixel::r), LooksLike("#808080")) << "Drawn twice.";
    // The points span 400 units, and each end reaches half the width of 20 beyond its point.
    EXPECT_NEAR(picture.DrawnArea().width, 420, 2);
    for (const Vec2 point : {Vec2(-205, 0), Vec2(-100, 3), Vec2(-50, 75), Vec2(150, -8), Vec2(150, 8)}) {
      EXPECT_THAT(picture.At(point + Vec2(640, 360)), LooksLike("#808080")) << point.x;
    }
  }
}

TEST_F(Lines, ALoopFramesABoxWithItsOutlineOnBothSides) {
  line.points = {{-100, -100}, {100, -100}, {100, 100}, {-100, 100}};
  line.loop = true;
  line.outlineWidth = 6;
  line.outlineColor = {1, 0, 0};
  const Picture picture;
  // The row crosses the side that only the loop draws, centred on x = 540: white from 530 to 550,
  // then 6 pixels of outline to 524 and 556.
  const std::pair<float, const char*> across[] = {
      {520, "#000000"}, {527, "#FF0000"}, {540, "#FFFFFF"}, {553, "#FF0000"}, {640, "#000000"}};
  for (const auto& [x, color] : across) EXPECT_THAT(picture.At({x, 360}), LooksLike(color)) << x;
}

}  // namespace
}  // namespace Pelzo
