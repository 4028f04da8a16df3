#include "runtime/window/PictureDecoder.h"

#include <SDL_image.h>

#include <algorithm>

#include "runtime/drawing/PictureHeader.h"
#include "runtime/drawing/Texture.h"

namespace Pelzo {
namespace {

/// About a frame's time of decoding, which is as long as a hurried picture should wait for its turn.
constexpr int PixelsAhead = 1 << 20;
/// The screen waits for all that is hurried, and a batch begins only once in a frame. So only memory limits these.
constexpr int PixelsHurried = 8 << 20;

}  // namespace

// The library would otherwise set itself up at its first use, which may then be on two threads at once.
PictureDecoder::PictureDecoder() { IMG_Init(IMG_INIT_PNG | IMG_INIT_JPG); }

PictureDecoder::Decoded PictureDecoder::Decode(const Blob& file) {
  Decoded decoded{file, Bitmap::Decode(file.bytes, Texture::LongestSide)};
  if (decoded.pixels) decoded.pixels->Premultiply();
  return decoded;
}

void PictureDecoder::Hurry(const Blob& file) {
  const auto isSame = [&](const Blob& other) { return other.bytes.data() == file.bytes.data(); };
  if (std::ranges::any_of(underWay, isSame) || std::ranges::any_of(hurried, isSame)) return;
  std::erase_if(ahead, isSame);
  hurried.push_back(file);
}

std::vector<PictureDecoder::Decoded> PictureDecoder::Poll(bool runsAhead) {
  if (work.valid() && work.wait_for(std::chrono::seconds(0)) != std::future_status::ready) return {};
  std::vector<Decoded> done = work.valid() ? work.get() : std::vector<Decoded>();
  underWay.clear();
  if (!hurried.empty()) {
    Begin(hurried, PixelsHurried);
  } else if (runsAhead && !ahead.empty()) {
    Begin(ahead, PixelsAhead);
  }
  return done;
}

void PictureDecoder::Begin(std::deque<Blob>& queue, int mostPixels) {
  for (int pixels = 0; pixels < mostPixels && !queue.empty(); queue.pop_front()) {
    const auto header = PictureHeader::Read(underWay.emplace_back(queue.front()).bytes, Texture::LongestSide);
    if (header) pixels += header->width * header->height;
  }
  work = std::async(std::launch::async, [files = underWay] {
    std::vector<Decoded> done;
    for (const Blob& file : files) done.push_back(Decode(file));
    return done;
  });
}

}  // namespace Pelzo
