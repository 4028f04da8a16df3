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

  /// With the channels interleaved.
  struct Decoded {
    Format format;
    std::vector<std::int16_t> samples;
  };

  /// Some three minutes of stereo, in 32 MB. A header cannot make the client set more aside.
  static constexpr std::int64_t MostSamples = 1 << 24;

  /// Reads only the header. Throws unless the bytes hold a sound in mono or stereo.
  explicit SoundFile(std::span<const std::byte> bytes);
  SoundFile(const SoundFile&) = delete;

  const Format& GetFormat() const { return format; }
  /// Throws when samples are missing.
  Decoded Decode();

 private:
  std::span<const std::byte> bytes;
  std::int64_t position = 0;
  Format format;
  std::shared_ptr<sf_private_tag> decoder;
};

}  // namespace Pelzo
