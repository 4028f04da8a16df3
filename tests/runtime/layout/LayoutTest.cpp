/*
 * Checks the rectangles that canvases, columns and grids compute, and how cameras convert between
 * world and screen. Most tests build a small tree of objects, let a frame pass so that the layouts
 * run, and compare the outcome with exact coordinates. Y points up throughout, so rows further
 * down have smaller values.
 */
#include "runtime/core/Screen.h"
#include "runtime/drawing/Camera.h"
#include "runtime/drawing/Canvas.h"
#include "runtime/layout/ColumnLayout.h"
#include "runtime/layout/GridLayout.h"
#include "tests/support/Picture.h"
#include "tests/support/Rects.h"
#include "tests/support/Stage.h"

namespace Pelzo {
namespace {

using Layout = Stage;

TEST_F(Layout, CanvasCoversTheScreenFromItsChildrensWakeOn) {
  struct Measurer : Component {
    void WakeStep() override { seen = Owner().GetRect()->Size(); }
    Vec2 seen{0};
  };
  Screen::Instance().size = {2560, 360};
  // The screen is 2 times as wide and 0.5 times as high as 1280 x 720. Weight 0 scales by 2,
  // weight 1 by 0.5, and the middle by their geometric mean, 1. Without a weight the smaller scale
  // wins.
  const std::pair<std::optional<float>, Vec2> cases[] = {
      {0, {1280, 180}}, {1, {5120, 720}}, {0.5f, {2560, 360}}, {std::nullopt, {5120, 720}}};
  for (const auto& [weight, size] : cases) {
    // The canvas starts switched off so that its weight and children are in place before anything
    // wakes. The child then records the size it sees in its own WakeStep.
    Object& root = Object::Create("Canvas", nullptr, false);
    root.Add<Canvas>().matchWeight = weight;
    Object& child = AddRect(&root, {0, 0});
    child.GetRect()->anchor = {Vec2(0), Vec2(1)};
    const auto& measurer = child.Add<Measurer>();
    root.SetActive(true);
    EXPECT_LT(glm::distance(measurer.seen, size), 0.01f);
    EXPECT_LT(glm::distance(child.GetRect()->WorldRect().Max(), Vec2(2560, 360)), 0.01f);
  }
}

TEST_F(Layout, CanvasFollowsTheScreenAndAnInnerOneKeepsItsRectangle) {
  Object& corner = AddRect(&Spawn<Canvas>().Owner(), {100, 50}, {-50, -25});
  corner.GetRect()->anchor = {Vec2(1), Vec2(1)};
  corner.Add<Canvas>();
  Screen::Instance().size = {3000, 1440};
  Step();
  // The scale is 1440 / 720 = 2, which puts the centre at (3000 - 100, 1440 - 50) and doubles the
  // size to 200 x 100.
  EXPECT_EQ(corner.GetRect()->WorldRect(), (Rect{2800, 1340, 200, 100}));
}

TEST_F(Layout, ColumnGrowsWithItsActiveRows) {
  Object& column = AddRect(nullptr, {100, 0});
  column.GetRect()->pivot = {0, 1};
  auto& layout = column.Add<ColumnLayout>();
  layout.spacing = 5;
  layout.padding = 10;
  Object& first = AddRect(&column, {100, 20});
  Object& group = AddRect(&column, {100, 0});
  group.Add<ColumnLayout>();
  AddRect(&group, {100, 30});
  Object& last = AddRect(&group, {60, 40});
  last.GetRect()->pivot.y = 0;
  Step();
  // Padding 10, row 20, spacing 5, group 30 + 40 and padding 10 make 115. The inner column has to
  // settle its height before the outer one can use it.
  EXPECT_EQ(column.GetRect()->Size(), Vec2(100, 115));
  EXPECT_EQ(last.GetRect()->WorldRect(), (Rect{20, -105, 60, 40}));

  first.SetActive(false);
  Step();
  // A hidden row gives up its spacing along with its height: 20 + 5 = 25 units less.
  EXPECT_EQ(column.GetRect()->Size(), Vec2(100, 90));
  EXPECT_EQ(last.GetRect()->WorldRect().y, -80);
}

TEST_F(Layout, CameraConvertsBetweenWorldAndScreen) {
  auto& camera = Spawn<Camera>();
  camera.viewport = {0.5f, 0.5f, 0.5f, 0.5f};
  camera.height = 180;
  camera.GetTransform().position = {1000, 0, -10};
  EXPECT_EQ(camera.PixelRect(), (Rect{640, 360, 640, 360}));
  // 360 pixels show 180 units, so a unit is 2 pixels: (10, 90) from the camera is (20, 180) from
  // the viewport's centre at (960, 540).
  EXPECT_EQ(camera.WorldToScreen({1010, 90}), Vec2(980, 720));
  EXPECT_EQ(camera.ScreenToWorld({980, 720}), Vec2(1010, 90));

  camera.GetTransform().rotation.z = 90;
  EXPECT_LT(glm::distance(camera.WorldToScreen({1000, 10}), Vec2(980, 540)), 0.01f);
  camera.viewport = {};
  // An empty viewport leaves no pixels to scale by, and the camera's own position comes back.
  EXPECT_EQ(camera.ScreenToWorld({5, 5}), Vec2(1000, 0));
}

TEST_F(Layout, MainCameraIsTheFirstMarkedOneThatIsOn) {
  Spawn<Camera>();
  auto& lobby = Spawn<Camera>();
  auto& game = Spawn<Camera>();
  lobby.isMain = game.isMain = true;
  EXPECT_EQ(Camera::Main(), &lobby);
  lobby.SetEnabled(false);
  EXPECT_EQ(Camera::Main(), &game);
  game.Owner().Destroy();
  EXPECT_EQ(Camera::Main(), nullptr);
}

TEST_F(Layout, GridFillsRowsOrColumnsWithItsActiveChildren) {
  Object& panel = AddRect(nullptr, {320, 200});
  auto& grid = panel.Add<GridLayout>();
  grid.cellSize = {100, 40};
  grid.spacing = {10, 5};
  for (int i = 0; i < 6; ++i) AddRect(&panel, {1, 1}).SetActive(i != 2);
  const UiRect& last = *panel.Child(5).GetRect();
  Step();
  // Three cells of 100 with gaps of 10 just fill 320. The inactive child takes no cell, so the
  // last one is fifth: second row, second column.
  EXPECT_EQ(last.WorldRect(), (Rect{-50, 15, 100, 40}));

  grid.byColumns = grid.growsToFit = true;
  grid.cellsPerLine = 4;
  Step();
  // Five cells in columns of 4 need two columns, 210 wide. Four rows need only 175, and the height
  // stays at 200.
  EXPECT_EQ(panel.GetRect()->Size(), Vec2(210, 200));
  EXPECT_EQ(last.WorldRect(), (Rect{5, 60, 100, 40}));
}

}  // namespace
}  // namespace Pelzo
