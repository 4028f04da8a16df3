#pragma once

#include <cstdint>
#include <filesystem>
#include <optional>
#include <span>
#include <vector>

#include "runtime/base/Maths.h"

namespace Pelzo {

/// Four bytes of colour, not premultiplied.
struct Pixel {
  std::uint8_t r = 0, g = 0, b = 0, a = 0;

  bool operator==(const Pixel&) const = default;
};

/// A mean or sum of pixels: their alpha, and their colours times that, so that unseen ones lend none.
using PixelMix = Vec4;
Pixel ToPixel(PixelMix mix);

/// A picture in memory. As in picture files, its rows count from the top.
struct Bitmap {
  Bitmap() = default;
  Bitmap(int width, int height, Pixel fill = {}) : width(width), height(height), pixels(width * height, fill) {}

  /// Reads a PNG or JPEG file. One that is damaged, or has a side longer than `longestSide`, gives none.
  static std::optional<Bitmap> Decode(std::span<const std::byte> file, int longestSide);
  /// Throws when the file cannot be written.
  void SavePng(const std::filesystem::path& file) const;

  Pixel& At(int column, int row) { return pixels[row * width + column]; }
  const Pixel& At(int column, int row) const { return pixels[row * width + column]; }
  /// Multiplies the colours by their alpha, as the graphics chip wants them.
  void Premultiply();
  /// The mean of a block that ends before `to`.
  PixelMix MeanOf(glm::ivec2 from, glm::ivec2 to) const;
  /// Each new pixel is the mean of all that it covers, if only in part.
  Bitmap ShrunkTo(int newWidth, int newHeight) const;
  /// Whether all of it is one colour.
  bool IsBlank() const;

  int width = 0;
  int height = 0;
  std::vector<Pixel> pixels;
};

}  // namespace Pelzo
