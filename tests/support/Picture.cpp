#include "tests/support/Picture.h"

#include "runtime/core/Screen.h"
#include "runtime/window/Window.h"

namespace Pelzo {
namespace {

MATCHER_P(LooksLikeColor, text, "looks like " + text) {
  constexpr float Rounding = 3;
  const Color color = Color::Parse(text).value();
  const Vec3 error = glm::abs(Vec3(arg.r, arg.g, arg.b) - Vec3(color.r, color.g, color.b) * 255.f);
  return std::max({error.r, error.g, error.b}) <= Rounding;
}

}  // namespace

Picture::Picture() {
  if (!Window::Existing()) {
    App().Provide<Window>(Window::Options{.size = Screen::Instance().size, .offScreen = true, .drawsFrames = false});
  }
  bitmap = Window::Instance().TakePicture();
}

Pixel Picture::At(Spot spot) const {
  if (!Rect::Between(Vec2(0), Vec2(bitmap.width, bitmap.height)).Contains(spot.point)) {
    throw std::out_of_range(fmt::format("({}, {}) is off the screen.", spot.point.x, spot.point.y));
  }
  const glm::ivec2 pixel = spot.point;
  return bitmap.At(pixel.x, bitmap.height - 1 - pixel.y);
}

Rect Picture::DrawnArea() const {
  Vec2 min(INFINITY), max(0);
  for (int row = 0; row < bitmap.height; ++row) {
    for (int column = 0; column < bitmap.width; ++column) {
      if (const Pixel& pixel = bitmap.At(column, row); pixel.r + pixel.g + pixel.b == 0) continue;
      const Vec2 point(column, bitmap.height - 1 - row);
      min = glm::min(min, point);
      max = glm::max(max, point + 1.f);
    }
  }
  return Rect::Between(glm::min(min, max), max);
}

void Picture::Save(const std::string& name) const {
  const char* folder = std::getenv("PELZO_PICTURES");
  if (!folder) return;
  std::filesystem::create_directories(folder);
  bitmap.SavePng(std::filesystem::path(folder) / (name + ".png"));
}

testing::Matcher<Pixel> LooksLike(std::string_view color) { return LooksLikeColor(std::string(color)); }

AssetRef<Sprite> PlainSprite(int width, int height, Pixel fill) {
  return std::make_shared<Sprite>(std::make_shared<Texture>(Bitmap(width, height, fill)));
}

void PrintTo(const Pixel& pixel, std::ostream* out) {
  *out << fmt::format("#{:02X}{:02X}{:02X}{:02X}", pixel.r, pixel.g, pixel.b, pixel.a);
}

void PrintTo(const Rect& rect, std::ostream* out) {
  *out << fmt::format("[{}, {}, {}, {}]", rect.x, rect.y, rect.width, rect.height);
}

}  // namespace Pelzo
