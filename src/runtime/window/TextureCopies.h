#pragma once

#include <unordered_map>

#include "runtime/drawing/Texture.h"
#include "runtime/window/PictureDecoder.h"
#include "runtime/window/Sdl.h"

namespace Pelzo {

/// The graphics chip's copies of textures. Their colours are premultiplied by their alpha, so that filtering mixes no
/// dark fringe in from transparent pixels. All textures of one picture file share a copy.
class TextureCopies {
 public:
  /// Above this, the copies that were not drawn for longest are let go. What a frame adds comes on top until its end.
  /// It holds what is drawn in the lobby and in a large title, so that few have to be made anew on the way between
  /// them.
  static constexpr std::size_t MostBytes = 112 << 20;

  /// What to do about a picture that is not decoded yet.
  enum class Missing { Decode, LeaveOut };

  explicit TextureCopies(SDL_Renderer& renderer) : renderer(renderer) {}

  /// Has a picture file decoded in the frames to come.
  void Prepare(const Blob& file) { decoder.Prepare(file); }
  /// In place of a frame that nobody sees: goes on with what is prepared, and leaves the chip alone.
  void SkipFrame() { decoder.Poll(); }
  /// The copy, up to date with what was written. Null for a picture that is left out, which is then decoded before all
  /// that are only prepared.
  SDL_Texture* CopyOf(const Texture& texture, Missing missing);
  /// Goes on with what is prepared, and frees the copies whose originals are gone or for which there is no room.
  void EndFrame();

  std::size_t BytesOnChip() const { return bytesOnChip; }

 private:
  struct Copy {
    /// What holds the file's bytes, or else the texture's life.
    std::weak_ptr<const void> original;
    SdlOwned<SDL_Texture> onChip;
    std::size_t bytes = 0;
    std::uint64_t wantedInFrame = 0;
  };

  Copy& Want(const void* key, const std::shared_ptr<const void>& original);
  SDL_Texture* CopyOfFile(const Blob& file, Missing missing);
  SDL_Texture* CopyOfPixels(const Texture& texture);
  void Create(Copy& copy, glm::ivec2 size);
  void LetGo(const void* key);
  void MakeRoom();

  SDL_Renderer& renderer;
  /// By the address of the file's bytes or of the texture's life.
  std::unordered_map<const void*, Copy> copies;
  PictureDecoder decoder;
  /// For the strip that is on its way to the chip.
  std::vector<Pixel> room;
  std::size_t bytesOnChip = 0;
  std::uint64_t frame = 0;
};

}  // namespace Pelzo
