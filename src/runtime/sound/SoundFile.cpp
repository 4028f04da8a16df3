#include "runtime/sound/SoundFile.h"

#include <fmt/format.h>
#include <sndfile.h>

#include <algorithm>
#include <array>
#include <cmath>
#include <stdexcept>

namespace Pelzo {
namespace {

SoundFile& Self(void* user) { return *static_cast<SoundFile*>(user); }

}  // namespace

SoundFile::SoundFile(std::span<const std::byte> encoded) : bytes(encoded) {
  SF_VIRTUAL_IO access{.get_filelen = [](void* user) -> sf_count_t { return std::ssize(Self(user).bytes); },
                       .seek = [](sf_count_t offset, int whence, void* user) -> sf_count_t {
                         SoundFile& self = Self(user);
                         const sf_count_t size = std::ssize(self.bytes);
                         const sf_count_t origin = whence == SEEK_SET ? 0 : whence == SEEK_CUR ? self.position : size;
                         return self.position = std::clamp<sf_count_t>(origin + offset, 0, size);
                       },
                       .read = [](void* to, sf_count_t wanted, void* user) -> sf_count_t {
                         SoundFile& self = Self(user);
                         const sf_count_t count = std::min(wanted, std::ssize(self.bytes) - self.position);
                         std::copy_n(self.bytes.begin() + self.position, count, static_cast<std::byte*>(to));
                         self.position += count;
                         return count;
                       },
                       .tell = [](void* user) -> sf_count_t { return Self(user).position; }};

  SF_INFO info{};
  SNDFILE* opened = sf_open_virtual(&access, SFM_READ, &info, this);
  if (!opened) throw std::runtime_error(fmt::format("This is not a sound file: {}", sf_strerror(nullptr)));
  decoder.reset(opened, sf_close);
  if (info.channels > 2) throw std::runtime_error("A sound has one or two channels. Mix this one down.");
  if (info.frames <= 0) throw std::runtime_error("This sound is empty. Give it a length.");
  if (info.frames > MostSamples / info.channels) {
    throw std::runtime_error("This sound is too long. Keep it within three minutes, and let it loop.");
  }
  format = {info.channels, info.samplerate, info.frames};
}

SoundFile::Decoded SoundFile::Decode() {
  Decoded decoded{format};
  decoded.samples.resize(format.frames * format.channels);
  std::int16_t* next = decoded.samples.data();
  const std::int16_t* const end = next + decoded.samples.size();
  // A compressed sound may overshoot the full level, which the library's own conversion would wrap into a crack.
  for (std::array<float, 4096> piece; next < end;) {
    const auto read = sf_read_float(decoder.get(), piece.data(), std::min(std::ssize(piece), end - next));
    if (read <= 0) throw std::runtime_error("The sound is cut short.");
    for (const float level : std::span(piece).first(read)) {
      *next++ = std::lrint((level < -1 ? -1 : level > 1 ? 1 : level) * INT16_MAX);
    }
  }
  return decoded;
}

}  // namespace Pelzo
