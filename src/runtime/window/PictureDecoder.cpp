#include "runtime/window/PictureDecoder.h"

#include <SDL_image.h>
#include <malloc.h>

#include <algorithm>

#include "runtime/base/Log.h"
#include "runtime/core/OnAllCores.h"
#include "runtime/core/Workers.h"
#include "runtime/drawing/PictureHeader.h"
#include "runtime/drawing/Texture.h"

namespace Pelzo {
namespace {

/// About a frame's time of decoding, which is as long as a hurried picture should wait for its turn.
constexpr int PixelsAhead = 1 << 20;
/// The screen waits for all that is hurried, and a batch begins only once in a frame. So only memory limits these.
constexpr int PixelsHurried = 8 << 20;

}  // namespace

PictureDecoder::PictureDecoder() {
  // The library would otherwise set itself up at its first use, which may then be on two threads at once.
  IMG_Init(IMG_INIT_PNG | IMG_INIT_JPG);
  // By itself, the allocator comes to keep the room of large pictures, and does so for each thread that has decoded
  // one.
  mallopt(M_MMAP_THRESHOLD, 1 << 20);
  // Once it is told that, it would give back and fetch again even the room of a frame.
  mallopt(M_TRIM_THRESHOLD, 4 << 20);
}

void PictureDecoder::Prepare(const Blob& file) {
  if (!FindKept(file)) ahead.push_back(file);
}

const PackedPicture* PictureDecoder::Find(const Blob& file) {
  if (const PackedPicture* picture = FindKept(file)) return picture;
  const auto isSame = [&](const Blob& other) { return other.bytes.data() == file.bytes.data(); };
  if (std::ranges::any_of(underWay, isSame) || std::ranges::any_of(hurried, isSame)) return nullptr;
  std::erase_if(ahead, isSame);
  hurried.push_back(file);
  return nullptr;
}

const PackedPicture& PictureDecoder::Get(const Blob& file) {
  const PackedPicture* picture = FindKept(file);
  return picture ? *picture : Keep(Decode(file));
}

void PictureDecoder::Poll() {
  if (work.valid() && !Workers::HasDone(work)) return;
  if (work.valid()) {
    std::erase_if(kept, [](const auto& each) { return each.second.file.expired(); });
    for (Decoded& decoded : work.get()) Keep(std::move(decoded));
  }
  underWay.clear();
  if (!hurried.empty()) {
    Begin(hurried, PixelsHurried);
  } else if (!ahead.empty()) {
    Begin(ahead, PixelsAhead);
  }
}

PictureDecoder::Decoded PictureDecoder::Decode(const Blob& file) {
  std::optional<Bitmap> pixels = Bitmap::Decode(file.bytes, Texture::LongestSide);
  if (!pixels) return {file};
  pixels->Premultiply();
  return {file, PackedPicture(*pixels)};
}

const PackedPicture* PictureDecoder::FindKept(const Blob& file) const {
  // A new file may have taken the address of one that is gone.
  const auto found = kept.find(file.bytes.data());
  return found == kept.end() || found->second.file.expired() ? nullptr : &found->second.picture;
}

const PackedPicture& PictureDecoder::Keep(Decoded decoded) {
  const Blob& file = decoded.file;
  if (const PackedPicture* earlier = FindKept(file)) return *earlier;
  if (!decoded.picture) Log::Error("A picture of {} bytes is damaged and stays unseen.", file.bytes.size());
  Kept picture{file.keeper, std::move(decoded.picture).value_or(PackedPicture(Bitmap(1, 1)))};
  return kept.insert_or_assign(file.bytes.data(), std::move(picture)).first->second.picture;
}

void PictureDecoder::Begin(std::deque<Blob>& queue, int mostPixels) {
  for (int pixels = 0; pixels < mostPixels && !queue.empty(); queue.pop_front()) {
    const auto header = PictureHeader::Read(underWay.emplace_back(queue.front()).bytes, Texture::LongestSide);
    if (header) pixels += header->width * header->height;
  }
  work = std::async(std::launch::async, [files = underWay] {
    std::vector<Decoded> done(files.size());
    OnAllCores(files.size(), [&](std::size_t i) { done[i] = Decode(files[i]); });
    return done;
  });
}

}  // namespace Pelzo
