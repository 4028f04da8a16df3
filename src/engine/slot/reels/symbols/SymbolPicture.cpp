#include "engine/slot/reels/symbols/SymbolPicture.h"

#include "runtime/core/Object.h"
#include "runtime/core/Workers.h"

namespace Pelzo::Games {
namespace {

// Streaks have little detail, so the picture is shrunk to this first, however large it was.
constexpr int StreakColumns = 96;
constexpr int StreakRows = 32;
/// How many of those rows a point is drawn out over, upward and downward.
constexpr int StreakReach = 6;

/// It has `StreakReach` more rows at the top and at the bottom, for the streaks to run out in.
Bitmap Streaked(const Bitmap& sharp) {
  const auto corner = [&](int column, int row) {
    return glm::ivec2(column * sharp.width / StreakColumns, row * sharp.height / StreakRows);
  };
  Bitmap result(StreakColumns, StreakRows + 2 * StreakReach);
  for (int column = 0; column < StreakColumns; ++column) {
    std::array<PixelMix, StreakRows + 2 * StreakReach> sums{};
    for (int row = 0; row < StreakRows; ++row) {
      const glm::ivec2 from = corner(column, row), to = corner(column + 1, row + 1);
      const PixelMix mean = sharp.MeanOf(from, glm::max(to, from + 1));
      for (int offset = 1 - StreakReach; offset < StreakReach; ++offset) {
        sums[StreakReach + row + offset] +=
            mean * (float(StreakReach - std::abs(offset)) / (StreakReach * StreakReach));
      }
    }
    for (int row = 0; row < result.height; ++row) result.At(column, row) = ToPixel(sums[row]);
  }
  return result;
}

}  // namespace

PELZO_REGISTER(SymbolPicture);

void SymbolPicture::Describe(Description<SymbolPicture>& d) {
  d.Base<SpriteRenderer>().Copied(&SymbolPicture::streaks);
}

void SymbolPicture::PrepareBlur() {
  if (!sprite || streaks->texture || streaks->underWay.valid()) return;
  // A picture that was drawn by code has no file, and stays sharp.
  const Blob& file = sprite->GetTexture().File();
  if (!file.keeper) return;
  streaks->underWay = Workers::Instance().Do([file] {
    const auto sharp = Bitmap::Decode(file.bytes, Texture::LongestSide);
    return sharp ? Streaked(*sharp) : Bitmap(1, 1);
  });
}

const Texture* SymbolPicture::StreakedPicture() const {
  auto& [underWay, texture] = *streaks;
  if (underWay.valid() && Workers::HasDone(underWay)) texture.emplace(underWay.get());
  return texture ? &*texture : nullptr;
}

void SymbolPicture::Draw(IGeometrySink& sink) {
  const Texture* streaked = sprite && blur > 0 ? StreakedPicture() : nullptr;
  if (!streaked) return SpriteRenderer::Draw(sink);
  // Each is whole before the other begins to fade, so that the symbol never turns pale in between.
  const auto faded = [this](float share) { return color.WithAlpha(color.a * Clamp01(2 * share)); };
  const Rect area = Bounds();
  const Vec2 runOut(0, area.height * StreakReach / StreakRows);
  sink.AddQuad(streaked, Rect::Between(area.Min() - runOut, area.Max() + runOut), IGeometrySink::WholeTexture,
               faded(blur));
  if (blur < 1) sink.AddQuad(&sprite->GetTexture(), area, IGeometrySink::WholeTexture, faded(1 - blur));
}

}  // namespace Pelzo::Games
