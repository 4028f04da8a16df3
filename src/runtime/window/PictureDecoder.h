#pragma once

#include <deque>
#include <future>

#include "runtime/describe/Asset.h"
#include "runtime/drawing/Bitmap.h"

namespace Pelzo {

/// Turns picture files into premultiplied pixels away from the frame, a few at a time and in their order.
class PictureDecoder {
 public:
  struct Decoded {
    Blob file;
    /// None for a damaged file.
    std::optional<Bitmap> pixels;
  };

  PictureDecoder();

  /// Does the work inside the call.
  static Decoded Decode(const Blob& file);

  void Add(const Blob& file) { ahead.push_back(file); }
  /// Takes it before all that was only added, whether or not it is among those.
  void Hurry(const Blob& file);
  /// Gives what has been decoded since the last call, and goes on. Without `runsAhead`, only with what was hurried.
  std::vector<Decoded> Poll(bool runsAhead);

 private:
  void Begin(std::deque<Blob>& queue, int mostPixels);

  std::deque<Blob> hurried;
  std::deque<Blob> ahead;
  std::vector<Blob> underWay;
  std::future<std::vector<Decoded>> work;
};

}  // namespace Pelzo
