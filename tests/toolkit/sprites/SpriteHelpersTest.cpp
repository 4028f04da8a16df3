/*
 * Covers three helpers that write to an image on the same object: one dims its colour, one fits
 * its texture rectangle to the screen, and one picks its sprite by index. The tests read the image
 * itself, since that is where the results end up.
 */
#include "runtime/animation/ClipPlayer.h"
#include "runtime/core/Screen.h"
#include "runtime/drawing/Image.h"
#include "tests/support/Picture.h"
#include "tests/support/Stage.h"
#include "toolkit/sprites/RawImageAspectRatioAdjuster.h"
#include "toolkit/sprites/SpriteAnimationRenderer.h"
#include "toolkit/sprites/SpriteDimEffect.h"

namespace Pelzo {
namespace {

using SpriteHelpers = Stage;

TEST_F(SpriteHelpers, ADimIsUndoneToTheColourBeforeTheLastOne) {
  Image& image = Spawn<Image>();
  image.color = {1, 0.5f, 0, 0.8f};
  auto& dim = image.Owner().Add<SpriteDimEffect>();
  // Each dim halves the colour and leaves alpha alone: red goes 1, 0.5, 0.25. Only the colour
  // before the latest dim is kept, so one reset returns to 0.5 and not to 1.
  dim.ApplyDim();
  dim.ApplyDim();
  EXPECT_EQ(image.color, (Color{0.25f, 0.125f, 0, 0.8f}));
  dim.ResetDim();
  EXPECT_EQ(image.color, (Color{0.5f, 0.25f, 0, 0.8f}));
}

TEST_F(SpriteHelpers, ATextureKeepsItsProportionWhenTheScreenTurns) {
  Screen::Instance().size = {1920, 1080};
  Image& image = Spawn<Image>();
  image.uv = {0.1f, 0.2f, 1, 1};
  image.Owner().Add<RawImageAspectRatioAdjuster>();
  // The height is the width times 1080 / 1920, or 0.5625; after the turn it is 1920 / 1080, about
  // 1.78. The offset stays as set.
  EXPECT_EQ(image.uv, (Rect{0.1f, 0.2f, 1, 0.5625f}));
  Screen::Instance().size = {1080, 1920};
  Step();
  EXPECT_NEAR(image.uv.height, 1.78, 0.01);
}

TEST_F(SpriteHelpers, TheSpriteFollowsTheIndexThatCodeOrAClipWrites) {
  Author(R"(
Coin:
  active: false
  components:
    - Image
    - SpriteAnimationRenderer
    - ClipPlayer: { clips: { Turn: { tracks: { spriteIndex: { 0: 0, 0.3: 3 } } } } }
)");
  auto& animated = Place<SpriteAnimationRenderer>("Coin");
  // Both this and the list below are references, so they follow later changes to the image and the
  // component.
  auto& shown = animated.Owner().Find<Image>()->sprite;
  const auto& sprites = animated.spritesToRender = {PlainSprite(1, 1), PlainSprite(1, 1), PlainSprite(1, 1)};
  // Set before activation, because the component derives its starting index from the sprite it
  // finds on the image.
  shown = sprites[2];
  animated.Owner().SetActive(true);
  EXPECT_EQ(animated.SpriteIndex(), 2);

  animated.Owner().Find<ClipPlayer>()->Play();
  Step(6);
  EXPECT_EQ(shown, sprites[1]);
  // The clip ends on index 3, but three sprites only allow 0 to 2. The last valid sprite stays up.
  Advance(1);
  EXPECT_FALSE(animated.SpriteIndexValid());
  EXPECT_EQ(shown, sprites[2]);

  animated.SetSpriteIndexValid(false);
  EXPECT_EQ(shown, sprites[2]);
  // Making an invalid index valid goes back to sprite 0.
  animated.SetSpriteIndexValid(true);
  EXPECT_EQ(shown, sprites[0]);
  shown = nullptr;
  animated.SetSpriteIndex(0);
  EXPECT_EQ(shown, nullptr);
}

}  // namespace
}  // namespace Pelzo
