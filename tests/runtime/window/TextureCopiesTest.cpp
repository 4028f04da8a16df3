#include "runtime/window/TextureCopies.h"

#include <SDL.h>

#include "runtime/device/Files.h"
#include "runtime/drawing/Camera.h"
#include "runtime/drawing/SpriteRenderer.h"
#include "runtime/window/Window.h"
#include "tests/support/Picture.h"
#include "tests/support/Stage.h"

namespace Pelzo {
namespace {

using enum TextureCopies::Missing;

class CopiesOnTheChip : public Stage {
 protected:
  static constexpr std::size_t Megabyte = 1 << 20;

  CopiesOnTheChip() {
    App().Provide<Window>(Window::Options{.offScreen = true, .drawsFrames = false});
    copies.emplace(*SDL_GetRenderer(SDL_GL_GetCurrentWindow()));
  }

  void TearDown() override {
    copies.reset();
    Stage::TearDown();
  }

  std::string Png(int megabytes) {
    Bitmap(1024, 256 * megabytes, {255, 0, 0, 255}).SavePng(scratch / "picture");
    return ReadFile(scratch / "picture").value();
  }

  static Blob FileOf(const std::string& bytes) {
    const auto kept = std::make_shared<const std::string>(bytes);
    return {std::as_bytes(std::span(*kept)), kept};
  }

  std::optional<TextureCopies> copies;
};

TEST_F(CopiesOnTheChip, AllTexturesOfOneFileShareACopyThatGoesWithTheFile) {
  {
    const Blob file = FileOf(Png(1));
    const std::vector textures(40, Texture(file));
    for (const Texture& texture : textures) EXPECT_TRUE(copies->CopyOf(texture, Decode));
    copies->EndFrame();
    EXPECT_EQ(copies->BytesOnChip(), Megabyte);
  }
  copies->EndFrame();
  EXPECT_EQ(copies->BytesOnChip(), 0);
}

TEST_F(CopiesOnTheChip, PreparedPicturesAreReadyUnaskedAndOneThatIsMissedOvertakesThem) {
  const std::string png = Png(4);
  std::vector<Texture> textures;
  for (int i = 0; i < 4; ++i) copies->Prepare(textures.emplace_back(FileOf(png)).File());
  const auto endFrames = [&](int count) {
    for (int frame = 0; frame < count; ++frame) copies->EndFrame();
  };
  EXPECT_FALSE(copies->CopyOf(textures[3], LeaveOut));
  endFrames(2);
  EXPECT_TRUE(copies->CopyOf(textures[3], LeaveOut));
  EXPECT_FALSE(copies->CopyOf(textures[2], LeaveOut));

  endFrames(4);
  for (const Texture& texture : textures) EXPECT_TRUE(copies->CopyOf(texture, LeaveOut));
}

TEST_F(CopiesOnTheChip, WithoutRoomThoseNotDrawnForLongestGoAndAreBackInTheFrameThatDrawsThem) {
  const std::string png = Png(16);
  std::vector<Texture> textures;
  for (int i = 0; i < 8; ++i) {
    copies->CopyOf(textures.emplace_back(FileOf(png)), Decode);
    copies->CopyOf(textures.front(), Decode);
    copies->EndFrame();
  }
  for (int i = 0; i < 8; ++i) {
    if (i != 1) copies->CopyOf(textures[i], LeaveOut);
  }
  EXPECT_EQ(copies->BytesOnChip(), TextureCopies::MostBytes);

  EXPECT_TRUE(copies->CopyOf(textures[1], LeaveOut));
  copies->EndFrame();
  // None that is on the screen goes.
  EXPECT_EQ(copies->BytesOnChip(), 8 * 16 * Megabyte);
}

TEST_F(CopiesOnTheChip, AFrameSaysWhetherAPictureWasLeftOut) {
  Spawn<Camera>();
  Spawn<SpriteRenderer>().sprite = std::make_shared<Sprite>(std::make_shared<Texture>(FileOf(Png(1))));
  Painter painter(*SDL_GetRenderer(SDL_GL_GetCurrentWindow()));
  EXPECT_FALSE(painter.Paint(LeaveOut));
  EXPECT_TRUE(painter.Paint(Decode));
  EXPECT_TRUE(painter.Paint(LeaveOut));
}

TEST_F(CopiesOnTheChip, APictureOutsideItsViewIsNotEvenDecodedAndADamagedOneIsToldOnce) {
  std::string damaged = Png(1);
  damaged[damaged.find("IDAT") + 4] ^= 1;
  Spawn<Camera>();
  auto& renderer = Spawn<SpriteRenderer>();
  renderer.sprite = std::make_shared<Sprite>(std::make_shared<Texture>(FileOf(damaged)));
  const auto errorsAt = [&](float x) {
    renderer.GetTransform().position.x = x;
    EXPECT_TRUE(Picture().bitmap.IsBlank());
    return errors.size();
  };
  EXPECT_EQ(errorsAt(640 + 513), 0);
  EXPECT_EQ(errorsAt(640 + 511), 1);
  EXPECT_EQ(errorsAt(0), 1);
  EXPECT_TRUE(TookError("damaged"));
}

}  // namespace
}  // namespace Pelzo
