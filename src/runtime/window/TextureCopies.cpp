#include "runtime/window/TextureCopies.h"

#include <SDL.h>

namespace Pelzo {
namespace {

void FillRows(SDL_Texture& copy, Texture::Rows rows, int width, const Pixel* pixels) {
  const SDL_Rect place{0, rows.first, width, rows.count};
  CheckSdl(SDL_UpdateTexture(&copy, &place, pixels, width * sizeof(Pixel)) == 0, "fill a texture");
}

}  // namespace

SDL_Texture* TextureCopies::CopyOf(const Texture& texture, Missing missing) {
  return texture.File().keeper ? CopyOfFile(texture.File(), missing) : CopyOfPixels(texture);
}

void TextureCopies::EndFrame() {
  decoder.Poll();
  MakeRoom();
  ++frame;
}

TextureCopies::Copy& TextureCopies::Want(const void* key, const std::shared_ptr<const void>& original) {
  // A new original may have taken the address of one that is gone.
  if (const auto found = copies.find(key); found != copies.end() && found->second.original.expired()) LetGo(key);
  const auto [entry, isNew] = copies.try_emplace(key);
  if (isNew) entry->second.original = original;
  entry->second.wantedInFrame = frame;
  return entry->second;
}

SDL_Texture* TextureCopies::CopyOfFile(const Blob& file, Missing missing) {
  Copy& copy = Want(file.bytes.data(), file.keeper);
  if (copy.onChip) return copy.onChip.get();
  const PackedPicture* picture = missing == Missing::Decode ? &decoder.Get(file) : decoder.Find(file);
  if (!picture) return nullptr;
  Create(copy, picture->Size());
  picture->Unpack(room, [&](Texture::Rows rows) { FillRows(*copy.onChip, rows, picture->Size().x, room.data()); });
  return copy.onChip.get();
}

SDL_Texture* TextureCopies::CopyOfPixels(const Texture& texture) {
  Copy& copy = Want(texture.GetLife().get(), texture.GetLife());
  Texture::Rows stale = texture.TakeWrittenRows();
  if (!copy.onChip) {
    Create(copy, texture.Size());
    stale = {0, static_cast<int>(texture.Size().y)};
  }
  if (stale.count > 0) {
    Bitmap block = texture.Read(stale);
    block.Premultiply();
    FillRows(*copy.onChip, stale, block.width, block.pixels.data());
  }
  return copy.onChip.get();
}

void TextureCopies::Create(Copy& copy, glm::ivec2 size) {
  SdlOwned<SDL_Texture> made(
      SDL_CreateTexture(&renderer, SDL_PIXELFORMAT_RGBA32, SDL_TEXTUREACCESS_STATIC, size.x, size.y));
  CheckSdl(made != nullptr, "create a texture");
  const SDL_BlendMode premultiplied =
      SDL_ComposeCustomBlendMode(SDL_BLENDFACTOR_ONE, SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA, SDL_BLENDOPERATION_ADD,
                                 SDL_BLENDFACTOR_ONE, SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA, SDL_BLENDOPERATION_ADD);
  CheckSdl(SDL_SetTextureBlendMode(made.get(), premultiplied) == 0, "blend a texture");
  copy.onChip = std::move(made);
  copy.bytes = size.x * size.y * sizeof(Pixel);
  bytesOnChip += copy.bytes;
}

void TextureCopies::LetGo(const void* key) { bytesOnChip -= copies.extract(key).mapped().bytes; }

void TextureCopies::MakeRoom() {
  std::vector<const void*> orphans;
  for (const auto& [key, copy] : copies) {
    if (copy.original.expired()) orphans.push_back(key);
  }
  for (const void* key : orphans) LetGo(key);
  while (bytesOnChip > MostBytes) {
    const auto oldest = std::ranges::min_element(copies, {}, [](auto& each) { return each.second.wantedInFrame; });
    if (oldest->second.wantedInFrame == frame) return;
    LetGo(oldest->first);
  }
}

}  // namespace Pelzo
