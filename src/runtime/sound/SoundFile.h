#pragma once

#include <cstdint>
#include <memory>
#include <span>
#include <vector>

struct sf_private_tag;

namespace Pelzo {

/// Reads an encoded sound from memory.
class SoundFile {
 public:
  struct Format {
    int channels = 0;
    int sampleRate = 0;
    std::int64_t frames = 0;  ///< A frame is one sample of each channel.
  };

  /// Reads only the header. Throws unless the bytes hold a sound in mono or stereo.
  explicit SoundFile(std::span<const std::byte> bytes);
  SoundFile(const SoundFile&) = delete;

  const Format& GetFormat() const { return format; }
  /// All samples, with the channels interleaved. Throws when some are missing.
  std::vector<std::int16_t> Decode();

 private:
  std::span<const std::byte> bytes;
  std::int64_t position = 0;
  Format format;
  std::shared_ptr<sf_private_tag> decoder;
};

}  // namespace Pelzo
