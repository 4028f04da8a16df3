/*
 * Draws small scenes and checks single pixels or the area drawn. The fixture makes a screen, a
 * camera and a canvas in which one unit is one pixel, with the camera's origin at pixel (100, 50)
 * and y pointing up, so expected places can be worked out by hand. A Picture shows the scene as it
 * stands when it is made, so a test changes something and takes a new one. Together the tests
 * cover drawing order, cameras, canvases, images, meshes, masks, blending and textures.
 */
#include "runtime/core/Screen.h"
#include "runtime/drawing/Camera.h"
#include "runtime/drawing/Canvas.h"
#include "runtime/drawing/MeshRenderer.h"
#include "runtime/drawing/OpacityGroup.h"
#include "runtime/drawing/RectMask.h"
#include "runtime/drawing/SpriteRenderer.h"
#include "tests/support/Picture.h"
#include "tests/support/Rects.h"
#include "tests/support/Stage.h"

namespace Pelzo {
namespace {

constexpr Pixel Red{255, 0, 0, 255}, Green{0, 255, 0, 255}, Blue{0, 0, 255, 255}, White{255, 255, 255, 255};

AssetRef<Sprite> SpriteOf(Bitmap bitmap) { return std::make_shared<Sprite>(std::make_shared<Texture>(bitmap)); }

/// Red and green above, blue and white below; 20 pixels each way.
AssetRef<Sprite> Quarters() {
  Bitmap bitmap(20, 20);
  // The row half picks the pair and the column half the colour in it: pixel 215 is in the second
  // half at column 15, so 2 + 1 gives White.
  for (int i = 0; i < 400; ++i) bitmap.pixels[i] = std::array{Red, Green, Blue, White}[i / 200 * 2 + i % 20 / 10];
  return SpriteOf(bitmap);
}

/// A screen of 200 by 100 pixels, on which a unit of the camera and of the canvas is one pixel.
class Drawing : public Stage {
 protected:
  // The members declared below are already spawned when this body runs, so it can set them up.
  Drawing() {
    Screen::Instance().size = {200, 100};
    camera.height = 100;
    // The same size as the screen, which makes the canvas scale 1.
    canvas.Find<Canvas>()->referenceResolution = {200, 100};
    Step();
  }

  SpriteRenderer& AddSprite(AssetRef<Sprite> sprite, Vec3 at = {}, Object* parent = nullptr) {
    auto& renderer = Spawn<SpriteRenderer>(parent);
    renderer.sprite = std::move(sprite);
    renderer.GetTransform().position = at;
    return renderer;
  }

  Camera& camera = Spawn<Camera>();
  Object& canvas = Spawn<Canvas>().Owner();
};

TEST_F(Drawing, SpriteStandsUprightOnItsPivotAndTurnsCounterClockwise) {
  auto& renderer = AddSprite(Quarters(), {10, 0, 0});
  renderer.sprite->pivot = {0, 0};
  renderer.sprite->pixelsPerUnit = 0.5f;
  const Picture upright;
  // The pivot at (10, 0) is pixel (110, 50), and 20 pixels at half a pixel per unit make 40 units.
  EXPECT_EQ(upright.DrawnArea(), (Rect{110, 50, 40, 40}));
  EXPECT_EQ(upright.At({115, 85}), Red);
  EXPECT_EQ(upright.At({145, 55}), White);

  renderer.GetTransform().rotation.z = 90;
  renderer.color = {1, 1, 0, 0.5f};
  // After the quarter turn the sprite lies to the left of its pivot, and this point falls in the
  // white quarter. White times the colour at half opacity gives half yellow.
  EXPECT_THAT(Picture().At({105, 85}), LooksLike("#808000"));
}

TEST_F(Drawing, OrderBeatsDepthAndDepthBeatsTheTree) {
  auto& red = AddSprite(PlainSprite(9, 9, Red));
  auto& green = AddSprite(PlainSprite(9, 9, Green));
  // At equal order and depth, the sprite added later lies on top.
  EXPECT_EQ(Picture().At(red), Green);
  // A smaller z is nearer to the camera.
  red.GetTransform().position.z = -500;
  EXPECT_EQ(Picture().At(red), Red);
  green.order = 1;
  EXPECT_EQ(Picture().At(red), Green);
  green.SetEnabled(false);
  EXPECT_EQ(Picture().At(red), Red);
  red.Owner().SetActive(false);
  EXPECT_TRUE(Picture().bitmap.IsBlank());
}

TEST_F(Drawing, CameraShowsItsLayersInItsRectangleBetweenBackdropAndPopups) {
  auto& backdrop = Spawn<Canvas>();
  backdrop.amongCameras = true;
  backdrop.order = -1;
  AddImage(&backdrop.Owner(), {9000, 9000}, {}, "#0000FF");
  AddImage(&canvas, {10, 10}, {50, 0});
  Object& game = Object::Create("Game");
  game.layer = Layer::Game;
  AddSprite(PlainSprite(900, 900, Red), {}, &game);
  // Not on the camera's layer. It was added after the red one and would cover it if layers were
  // ignored.
  AddSprite(PlainSprite(900, 900, Green));
  // Covers x from 100 to 200 and y from 0 to 75, so the pixels at 99 and at 75 must still show the
  // backdrop.
  camera.viewport = {0.5f, 0, 0.5f, 0.75f};
  camera.layers = {Layer::Game};
  camera.order = 50;

  const Picture picture;
  EXPECT_EQ(picture.At({100, 74}), Red);
  EXPECT_EQ(picture.At({99, 74}), Blue);
  EXPECT_EQ(picture.At({100, 75}), Blue);
  // The camera's order of 50 does not lift it above a canvas that is not among the cameras.
  EXPECT_EQ(picture.At({150, 50}), White);

  camera.layers = {Layer::Rules};
  // Nothing is on this layer, but the background still fills the camera's rectangle.
  camera.background = {0, 1, 0, 1};
  EXPECT_EQ(Picture().At({100, 74}), Green);
  camera.SetEnabled(false);
  EXPECT_EQ(Picture().At({100, 74}), Blue);
}

TEST_F(Drawing, InnerCanvasLiftsItsPartAndADisabledOneHidesIt) {
  auto& lifted = AddImage(&canvas, {10, 10}, {}, "#FF0000").Owner().Add<Canvas>();
  // An order of 9 counts within the outer canvas, so the inner canvas with order 1 still lies
  // above it.
  AddImage(&canvas, {50, 50}, {}, "#00FF00").order = 9;
  lifted.order = 1;
  Step();
  EXPECT_EQ(Picture().At({100, 50}), Red);
  EXPECT_EQ(Picture().At({110, 50}), Green);
  canvas.Find<Canvas>()->SetEnabled(false);
  lifted.SetEnabled(false);
  EXPECT_TRUE(Picture().bitmap.IsBlank());
}

TEST_F(Drawing, FillCutsThePictureInsteadOfSqueezingIt) {
  auto& image = AddImage(&canvas, {80, 40});
  image.sprite = Quarters();
  image.SetFill(0.25f);
  const std::tuple<FillOrigin, Rect, Pixel> cases[] = {{FillOrigin::Left, {60, 30, 20, 40}, Red},
                                                       {FillOrigin::Right, {120, 30, 20, 40}, Green},
                                                       {FillOrigin::Bottom, {60, 30, 80, 10}, White},
                                                       {FillOrigin::Top, {60, 60, 80, 10}, Green}};
  for (const auto& [origin, area, upperRight] : cases) {
    image.fillFrom = origin;
    const Picture picture;
    EXPECT_EQ(picture.DrawnArea(), area);
    // Near the upper right corner of the part, a squeezed picture would show green in all four
    // cases. A cut one shows red at the left and white at the bottom.
    EXPECT_EQ(picture.At(area.At({0.9f, 0.9f})), upperRight);
  }
  // Values outside 0 to 1 are clamped, and NaN counts as 0.
  for (const auto& [written, read] : {std::pair(7.f, 1.f), {-1.f, 0.f}, {NAN, 0.f}}) {
    image.SetFill(written);
    EXPECT_EQ(image.Fill(), read);
  }
}

TEST_F(Drawing, ImageIsSlicedFittedOrRepeated) {
  auto& image = AddImage(&canvas, {160, 80});
  image.sprite = Quarters();
  image.sprite->border = {12, 2, 2, 12};
  const Picture sliced;
  EXPECT_EQ(sliced.DrawnArea(), (Rect{20, 10, 160, 80}));
  EXPECT_EQ(sliced.At({29, 80}), Red);
  // The corner keeps its size: x = 30 is the sprite's column 10 and y = 79 its tenth row from the
  // top, counting from 0, which is the white quarter. A stretched sprite would still be red here.
  EXPECT_EQ(sliced.At({30, 79}), White);

  image.keepAspect = true;
  EXPECT_EQ(Picture().DrawnArea(), (Rect{60, 10, 80, 80}));

  image.keepAspect = false;
  image.sprite->border = Vec4(0);
  // Starts at the middle of the sprite and runs over two widths of its upper half, so each half is
  // 40 pixels wide and green comes first.
  image.uv = {0.5f, 0.5f, 2, 0.5f};
  const Picture repeated;
  for (int i = 0; i < 4; ++i) EXPECT_EQ(repeated.At(Vec2(40 + 40 * i, 50)), i % 2 ? Red : Green) << i;
}

TEST_F(Drawing, MeshRepeatsItsTextureWithoutGapsOrOverlaps) {
  auto& mesh = Spawn<MeshRenderer>();
  mesh.texture = Quarters();
  // At half opacity a pixel drawn twice would be too bright and a gap would be black, so both show
  // along the triangles' shared edge.
  mesh.color.a = 0.5f;
  mesh.vertices = {
      {{0, -40}, {0, -7.5f}}, {{0, 40}, {0, -5.5f}}, {{40, 40}, {0.4f, -5.5f}}, {{40, -40}, {0.4f, -7.5f}}};
  mesh.triangles = {0, 1, 2, 2, 3, 0};
  const Picture picture;
  for (int band = 0; band < 4; ++band) {
    for (int x = 100; x < 140; ++x) {
      ASSERT_THAT(picture.At(Vec2(x, 20 + 20 * band)), LooksLike(band % 2 ? "#000080" : "#800000")) << x << " " << band;
    }
  }

  // There are four vertices, so index 4 does not exist. The mesh reports an error, and what comes
  // after it is still drawn.
  mesh.triangles = {0, 1, 4};
  auto& next = AddSprite(PlainSprite(9, 9));
  EXPECT_EQ(Picture().At(next), White);
  EXPECT_TRUE(TookError("range"));
}

TEST_F(Drawing, MasksAndOpacitiesNestAndEndWithTheirObject) {
  Object& outer = AddRect(&canvas, {40, 40}, {0, 20});
  Object& inner = AddRect(&outer, {40, 40}, {10, -10});
  for (Object* group : {&outer, &inner}) {
    group->Add<RectMask>();
    group->Add<OpacityGroup>().opacity = 0.5f;
  }
  AddImage(&inner, {500, 500});
  // Outer covers 80 to 120 by 50 to 90 and inner 90 to 130 by 40 to 80. The image is cut to what
  // they share.
  EXPECT_EQ(Picture().DrawnArea(), (Rect{90, 50, 30, 30}));
  // Half of a half is a quarter of white, or 40 in hexadecimal.
  EXPECT_THAT(Picture().At({100, 60}), LooksLike("#404040"));

  // The two masks no longer meet, so nothing of the large image is left. The new image stands
  // outside both groups and must be whole and fully white.
  inner.GetTransform().position.x = 60;
  AddImage(&canvas, {10, 10}, {-90, 0});
  EXPECT_EQ(Picture().DrawnArea(), (Rect{5, 45, 10, 10}));
  EXPECT_EQ(Picture().At({10, 50}), White);
}

TEST_F(Drawing, AGlowAddsItsLightAndWhatFollowsCoversAgain) {
  AddSprite(PlainSprite(40, 9, Blue));
  auto& glow = AddSprite(PlainSprite(9, 9, Red));
  glow.additive = true;
  glow.color.a = 0.5f;
  auto& cover = AddSprite(glow.sprite, {12, 0, 0});
  const Picture picture;
  // Half of the red is added and the blue beneath stays whole. Ordinary blending would have halved
  // the blue.
  EXPECT_THAT(picture.At(glow), LooksLike("#8000FF"));
  EXPECT_EQ(picture.At(cover), Red);
}

TEST_F(Drawing, TransparentPixelsLeaveNoDarkFringe) {
  camera.background = {};
  Bitmap dot(3, 3);
  // Only the middle pixel has colour. If smoothing mixed in the colour of its transparent
  // neighbours, the edges would turn grey.
  dot.At(1, 1) = White;
  AddSprite(SpriteOf(dot)).GetTransform().scale = Vec3(20);
  const Picture picture;
  for (int x = 70; x < 130; ++x) ASSERT_THAT(picture.At(Vec2(x, 50)), LooksLike("#FFFFFF")) << x;
}

TEST_F(Drawing, WritingToATextureShowsEvenInTheMiddleOfABatch) {
  struct Atlas : Drawable {
    void Draw(IGeometrySink& sink) override {
      sink.AddQuad(&texture, {-8, 0, 8, 8}, texture.UvOf(0, 0, 8, 8), color);
      // Both writes come after the first quad has gone to the sink and before the next two, which
      // must show the new pixels.
      texture.Write(8, 20, Bitmap(8, 8, Green));
      texture.Write(0, 10, Bitmap(8, 8, Blue));
      sink.AddQuad(&texture, {0, 0, 8, 8}, texture.UvOf(8, 20, 8, 8), color);
      sink.AddQuad(&texture, {8, 0, 8, 8}, texture.UvOf(0, 10, 8, 8), color);
    }
    Texture texture{Bitmap(16, 32, Red)};
  };
  Spawn<Atlas>();
  const Picture picture;
  EXPECT_EQ(picture.At({92, 50}), Red);
  EXPECT_EQ(picture.At({100, 50}), Green);
  EXPECT_EQ(picture.At({115, 57}), Blue);
}

TEST_F(Drawing, TextureOutlivesItsWindow) {
  // Made once outside the loop, so the second run draws a texture that was already used before the
  // restart.
  const auto sprite = PlainSprite(9, 9, Red);
  for (int run = 0; run < 2; ++run) {
    auto& renderer = AddSprite(sprite);
    EXPECT_EQ(Picture().At(renderer), Red);
    Restart();
    // The fixture's camera belonged to the run that has ended, so the next round needs a new one.
    Spawn<Camera>();
  }
}

}  // namespace
}  // namespace Pelzo
