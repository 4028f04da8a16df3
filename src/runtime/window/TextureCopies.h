#pragma once

#include <unordered_map>

#include "runtime/base/Ref.h"
#include "runtime/drawing/Texture.h"
#include "runtime/window/Sdl.h"

namespace Pelzo {

/// The graphics chip's copies of the textures that were drawn. Their colours are premultiplied by their alpha, so that
/// filtering mixes no dark fringe in from transparent pixels.
class TextureCopies {
 public:
  explicit TextureCopies(SDL_Renderer& renderer) : renderer(renderer) {}

  /// Makes the copy on first use, and brings it up to date with what was written since.
  SDL_Texture& CopyOf(const Texture& texture);
  /// Frees the copies of the textures that are gone.
  void Sweep();

 private:
  struct Copy {
    Ref<const Texture> original;
    SdlOwned<SDL_Texture> onChip;
  };

  SdlOwned<SDL_Texture> Create(glm::ivec2 size);

  SDL_Renderer& renderer;
  /// By life, as a new texture may take the address of one that is gone.
  std::unordered_map<const Life*, Copy> copies;
};

}  // namespace Pelzo
