#include <SDL.h>

#include "benchmarks/DrawnFrames.h"
#include "runtime/drawing/Camera.h"
#include "runtime/drawing/SpriteRenderer.h"
#include "runtime/window/Window.h"

namespace Pelzo {
namespace {

constexpr int Side = 32;
const Bitmap Picture(Side, Side, {120, 90, 20, 200});

struct Pose {
  Vec2 position;  ///< From the middle of the screen.
  float degrees;
};

Pose PoseOf(int sprite, int frame) {
  return {Vec2((sprite * 37 + frame) % 1240 - 620, (sprite * 91 + frame) % 680 - 340), 1.f * ((sprite + frame) % 360)};
}

double Sprites(int count) {
  Bench bench;
  SDL_Renderer* renderer = OpenWindow(true);
  Object::Create("Camera").Add<Camera>();
  const auto sprite = std::make_shared<Sprite>(std::make_shared<Texture>(Picture));
  Object& crowd = Object::Create("Crowd");
  for (int i = 0; i < count; ++i) Object::Create("Sprite", &crowd).Add<SpriteRenderer>().sprite = sprite;

  return SecondsPerDrawnFrame(renderer, [&](int frame) {
    for (int i = 0; i < count; ++i) {
      const Pose pose = PoseOf(i, frame);
      Transform& transform = crowd.Child(i).GetTransform();
      transform.position = Vec3(pose.position, 0);
      transform.rotation.z = pose.degrees;
    }
    bench.Step();
  });
}

void PlaceQuad(SDL_Vertex* quad, const Pose& pose) {
  const float turn = glm::radians(pose.degrees);
  const Vec2 right = Vec2(std::cos(turn), std::sin(turn)) * (1.f * Side);
  for (const Vec2 uv : {Vec2(0, 1), Vec2(1, 1), Vec2(1, 0), Vec2(0, 0)}) {
    const Vec2 point = pose.position + right * (uv.x - 0.5f) + Vec2(-right.y, right.x) * (0.5f - uv.y);
    *quad++ = {{640 + point.x, 360 - point.y}, {255, 255, 255, 255}, {uv.x, uv.y}};
  }
}

/// The same quads with nothing of ours between them and SDL.
double BareSprites(int count) {
  Bench bench;
  SDL_Renderer* renderer = OpenWindow(false);
  const SdlOwned<SDL_Texture> texture(
      SDL_CreateTexture(renderer, SDL_PIXELFORMAT_RGBA32, SDL_TEXTUREACCESS_STATIC, Side, Side));
  SDL_UpdateTexture(texture.get(), nullptr, Picture.pixels.data(), Side * sizeof(Pixel));
  SDL_SetTextureBlendMode(texture.get(), SDL_BLENDMODE_BLEND);
  std::vector<SDL_Vertex> vertices(4 * count);
  std::vector<int> indices;
  for (int i = 0; i < 6 * count; ++i) indices.push_back(i / 6 * 4 + std::array{0, 1, 2, 0, 2, 3}[i % 6]);

  return SecondsPerDrawnFrame(renderer, [&](int frame) {
    for (int i = 0; i < count; ++i) PlaceQuad(&vertices[4 * i], PoseOf(i, frame));
    SDL_RenderClear(renderer);
    SDL_RenderGeometry(renderer, texture.get(), vertices.data(), 4 * count, indices.data(), 6 * count);
    SDL_RenderPresent(renderer);
  });
}

const bool lines = [] {
  for (const int count : {1'000, 5'000, 10'000}) {
    AddSelfTimedLine(fmt::format("sprites_{}_ms", count).c_str(), [count] { return Sprites(count); });
    AddSelfTimedLine(fmt::format("bare_sprites_{}_ms", count).c_str(), [count] { return BareSprites(count); });
  }
  return true;
}();

}  // namespace
}  // namespace Pelzo
