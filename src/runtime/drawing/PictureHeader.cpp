#include "runtime/drawing/PictureHeader.h"

#include <algorithm>
#include <cstdint>
#include <string_view>

namespace Pelzo {
namespace {

using namespace std::string_view_literals;

int BigEndian(std::string_view bytes) {
  std::uint32_t number = 0;
  for (const unsigned char byte : bytes) number = number << 8 | byte;
  return static_cast<int>(number);
}

/// The decoder does not notice the end of a file that was cut short, and would go on with whatever its buffer holds.
bool HasAllChunks(std::string_view png) {
  constexpr std::size_t Framing = 12;
  for (std::size_t at = 8; at + Framing <= png.size();) {
    if (png.substr(at + 4, 4) == "IEND") return true;
    at += Framing + std::min<std::size_t>(BigEndian(png.substr(at, 4)), png.size());
  }
  return false;
}

std::optional<PictureHeader> ReadPng(std::string_view file) {
  if (file.size() < 24 || file.substr(12, 4) != "IHDR" || !HasAllChunks(file)) return std::nullopt;
  return PictureHeader{true, BigEndian(file.substr(16, 4)), BigEndian(file.substr(20, 4))};
}

/// Steps from segment to segment up to the one that starts the frame. It refuses markers that carry no length, as the
/// decoder might then find another frame than we did.
std::optional<PictureHeader> ReadJpeg(std::string_view file) {
  constexpr int Padding = 0xFF;
  for (std::size_t at = 2; at + 9 <= file.size() && file[at] == '\xFF';) {
    const int marker = BigEndian(file.substr(at + 1, 1));
    const int length = BigEndian(file.substr(at + 2, 2));
    if (marker < 0xC0 || (marker >= 0xD0 && marker <= 0xDA) || length < 2) break;
    if (marker <= 0xCF && marker != 0xC4 && marker != 0xCC) {
      return PictureHeader{false, BigEndian(file.substr(at + 7, 2)), BigEndian(file.substr(at + 5, 2))};
    }
    at += marker == Padding ? 1 : 2 + length;
  }
  return std::nullopt;
}

}  // namespace

std::optional<PictureHeader> PictureHeader::Read(std::span<const std::byte> file, int longestSide) {
  const std::string_view bytes(reinterpret_cast<const char*>(file.data()), file.size());
  std::optional<PictureHeader> header;
  if (bytes.starts_with("\x89PNG\r\n\x1A\n"sv)) header = ReadPng(bytes);
  if (bytes.starts_with("\xFF\xD8"sv)) header = ReadJpeg(bytes);
  if (!header) return std::nullopt;
  const auto [shorter, longer] = std::minmax(header->width, header->height);
  return shorter > 0 && longer <= longestSide ? header : std::nullopt;
}

}  // namespace Pelzo
