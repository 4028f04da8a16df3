/*
 * Times frames of 300 to 10000 moving, turning sprites, drawn as objects of the world or handed to
 * SDL as bare quads. Both ways take their poses from the same function of sprite and frame number,
 * so their difference is what the engine adds. Each measurement makes its own window and crowd and
 * gives the median of its frames.
 */
#include <SDL.h>

#include "benchmarks/DrawnFrames.h"
#include "runtime/drawing/SpriteRenderer.h"
#include "runtime/window/Sdl.h"

namespace Pelzo {
namespace {

constexpr int Side = 32;
// The alpha of 200 leaves the picture partly transparent, so it has to be blended with what is
// beneath.
const Bitmap Picture(Side, Side, {120, 90, 20, 200});

struct Pose {
  Vec2 position;  ///< From the middle of the screen.
  float degrees;
};

Pose PoseOf(int sprite, int frame) {
  // Keeps x from -620 to 619 and y from -340 to 339. Sprite 10 in frame 5 gets x = 375 % 1240 -
  // 620 = -245, y = 915 % 680 - 340 = -105 and 15 degrees.
  return {Vec2((sprite * 37 + frame) % 1240 - 620, (sprite * 91 + frame) % 680 - 340), 1.f * ((sprite + frame) % 360)};
}

/// Moving, turning sprites, each an object of the world.
class Sprites {
 public:
  Sprites(DrawnFrames& frames, int count, int textures = 1) : frames(frames), crowd(Object::Create("Crowd")) {
    std::vector<AssetRef<Sprite>> looks(textures);
    for (auto& look : looks) look = std::make_shared<Sprite>(std::make_shared<Texture>(Picture));
    for (int i = 0; i < count; ++i) Object::Create("Sprite", &crowd).Add<SpriteRenderer>().sprite = looks[i % textures];
  }

  double TimeFrame(int frame) {
    return frames.Time([&] {
      for (std::size_t i = 0; i < crowd.ChildCount(); ++i) {
        const Pose pose = PoseOf(i, frame);
        Transform& transform = crowd.Child(i).GetTransform();
        transform.position = Vec3(pose.position, 0);
        transform.rotation.z = pose.degrees;
      }
      frames.Step();
    });
  }

 private:
  DrawnFrames& frames;
  Object& crowd;
};

/// As in a real scene, no sprite has its neighbour's texture.
struct MixedSprites : Sprites {
  MixedSprites(DrawnFrames& frames, int count) : Sprites(frames, count, 300) {}
};

// Writes the corners in the order bottom left, bottom right, top right, top left. SDL counts y
// downward, hence the minus, and (640, 360) is the middle of the screen. An unturned quad in the
// middle begins with the corner (624, 376).
void PlaceQuad(SDL_Vertex* quad, const Pose& pose) {
  const float turn = glm::radians(pose.degrees);
  const Vec2 right = Vec2(std::cos(turn), std::sin(turn)) * (1.f * Side);
  for (const Vec2 uv : {Vec2(0, 1), Vec2(1, 1), Vec2(1, 0), Vec2(0, 0)}) {
    const Vec2 point = pose.position + right * (uv.x - 0.5f) + Vec2(-right.y, right.x) * (0.5f - uv.y);
    *quad++ = {{640 + point.x, 360 - point.y}, {255, 255, 255, 255}, {uv.x, uv.y}};
  }
}

/// The same quads with nothing of ours between them and SDL.
class BareSprites {
 public:
  BareSprites(DrawnFrames& frames, int count)
      : frames(frames),
        texture(SDL_CreateTexture(&frames.Renderer(), SDL_PIXELFORMAT_RGBA32, SDL_TEXTUREACCESS_STATIC, Side, Side)),
        vertices(4 * count) {
    SDL_UpdateTexture(texture.get(), nullptr, Picture.pixels.data(), Side * sizeof(Pixel));
    SDL_SetTextureBlendMode(texture.get(), SDL_BLENDMODE_BLEND);
    // Each quad is two triangles, of corners 0, 1, 2 and 0, 2, 3, moved on by 4 a quad. For i = 9
    // that is 9 / 6 * 4 + 0 = 4, the first corner of the second quad.
    for (int i = 0; i < 6 * count; ++i) indices.push_back(i / 6 * 4 + std::array{0, 1, 2, 0, 2, 3}[i % 6]);
  }

  double TimeFrame(int frame) {
    return frames.Time([&] {
      for (std::size_t i = 0; i < vertices.size() / 4; ++i) PlaceQuad(&vertices[4 * i], PoseOf(i, frame));
      SDL_Renderer* renderer = &frames.Renderer();
      SDL_RenderClear(renderer);
      SDL_RenderGeometry(renderer, texture.get(), vertices.data(), vertices.size(), indices.data(), indices.size());
      SDL_RenderPresent(renderer);
    });
  }

 private:
  DrawnFrames& frames;
  SdlOwned<SDL_Texture> texture;
  std::vector<SDL_Vertex> vertices;
  std::vector<int> indices;
};

/// The two kinds of frame take turns, as the speed of software GL drifts by more than their difference.
class SpritesOverBare {
 public:
  SpritesOverBare(DrawnFrames& frames, int count) : ours(frames, count), bare(frames, count) {}

  // The median is taken of these differences, not of each kind by itself. The bare frame does not
  // step the application, so the objects of the other crowd cost it nothing.
  double TimeFrame(int frame) { return ours.TimeFrame(frame) - bare.TimeFrame(frame); }

 private:
  Sprites ours;
  BareSprites bare;
};

template <class Crowd>
void AddCrowdLine(const std::string& name, int count) {
  // The count is captured by value because the measurement runs long after this function has
  // returned.
  AddSelfTimedLine(name.c_str(), [count] {
    DrawnFrames frames;
    Crowd crowd(frames, count);
    return MedianOfFrames([&](int frame) { return crowd.TimeFrame(frame); });
  });
}

const bool lines = [] {
  for (const int count : {1'000, 5'000, 10'000}) {
    AddCrowdLine<Sprites>(fmt::format("sprites_{}_ms", count), count);
    AddCrowdLine<BareSprites>(fmt::format("bare_sprites_{}_ms", count), count);
    AddCrowdLine<SpritesOverBare>(fmt::format("sprites_{}_over_bare_ms", count), count);
  }
  AddCrowdLine<Sprites>("sprites_300_ms", 300);
  AddCrowdLine<MixedSprites>("sprites_300_mixed_textures_ms", 300);
  return true;
}();

}  // namespace
}  // namespace Pelzo
