#include "runtime/window/TextureCopies.h"

#include <SDL.h>

namespace Pelzo {
namespace {

void Upload(SDL_Texture& copy, const Texture& texture, Texture::Rows rows) {
  Bitmap block = texture.Read(rows);
  for (Pixel& pixel : block.pixels) {
    for (std::uint8_t* channel : {&pixel.r, &pixel.g, &pixel.b}) *channel = (*channel * pixel.a + 127) / 255;
  }
  const SDL_Rect place{0, rows.first, block.width, block.height};
  CheckSdl(SDL_UpdateTexture(&copy, &place, block.pixels.data(), block.width * sizeof(Pixel)) == 0, "fill a texture");
}

}  // namespace

SDL_Texture& TextureCopies::CopyOf(const Texture& texture) {
  Copy& copy = copies[texture.GetLife().get()];
  Texture::Rows stale = texture.TakeWrittenRows();
  if (!copy.onChip) {
    copy = {&texture, Create(texture.Size())};
    stale = {0, static_cast<int>(texture.Size().y)};
  }
  if (stale.count > 0) Upload(*copy.onChip, texture, stale);
  return *copy.onChip;
}

void TextureCopies::Sweep() {
  std::erase_if(copies, [](const auto& each) { return !each.second.original; });
}

SdlOwned<SDL_Texture> TextureCopies::Create(glm::ivec2 size) {
  SdlOwned<SDL_Texture> made(
      SDL_CreateTexture(&renderer, SDL_PIXELFORMAT_RGBA32, SDL_TEXTUREACCESS_STATIC, size.x, size.y));
  CheckSdl(made != nullptr, "create a texture");
  const SDL_BlendMode premultiplied =
      SDL_ComposeCustomBlendMode(SDL_BLENDFACTOR_ONE, SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA, SDL_BLENDOPERATION_ADD,
                                 SDL_BLENDFACTOR_ONE, SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA, SDL_BLENDOPERATION_ADD);
  CheckSdl(SDL_SetTextureBlendMode(made.get(), premultiplied) == 0, "blend a texture");
  return made;
}

}  // namespace Pelzo
