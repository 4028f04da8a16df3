#pragma once

#include <deque>
#include <future>
#include <unordered_map>

#include "runtime/describe/Asset.h"
#include "runtime/window/PackedPicture.h"

namespace Pelzo {

/// Decodes each picture file once, away from the frame, a few at a time and in their order. It keeps the result for as
/// long as there is the file.
class PictureDecoder {
 public:
  PictureDecoder();

  /// Has it decoded in the frames to come.
  void Prepare(const Blob& file);
  /// Null while it is not decoded. It then goes before all that is only prepared.
  const PackedPicture* Find(const Blob& file);
  /// Decodes it inside the call if need be.
  const PackedPicture& Get(const Blob& file);
  /// Takes in what has been decoded since the last call, and goes on.
  void Poll();

 private:
  struct Decoded {
    Blob file;
    /// None for a damaged file.
    std::optional<PackedPicture> picture;
  };
  struct Kept {
    std::weak_ptr<const void> file;
    PackedPicture picture;
  };

  static Decoded Decode(const Blob& file);
  const PackedPicture* FindKept(const Blob& file) const;
  const PackedPicture& Keep(Decoded decoded);
  void Begin(std::deque<Blob>& queue, int mostPixels);

  std::deque<Blob> hurried;
  std::deque<Blob> ahead;
  std::vector<Blob> underWay;
  std::future<std::vector<Decoded>> work;
  /// By the address of the file's bytes.
  std::unordered_map<const void*, Kept> kept;
};

}  // namespace Pelzo
