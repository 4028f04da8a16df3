#include "tests/support/Sounds.h"

#include <cmath>
#include <numbers>

#include "runtime/sound/SoundOutput.h"

namespace Pelzo {
namespace {

constexpr int SampleRate = 8000;
constexpr int Frequency = 200;

AssetRef<SoundClip> ClipOf(std::string name, std::string bytes) {
  const auto keeper = std::make_shared<const std::string>(std::move(bytes));
  auto clip = std::make_shared<SoundClip>();
  clip->SetName(std::move(name));
  clip->sound = {std::as_bytes(std::span(*keeper)), keeper};
  return clip;
}

void AppendBigEndian(std::string& bytes, int value, int size) {
  while (size-- > 0) bytes += static_cast<char>(value >> 8 * size);
}

}  // namespace

AssetRef<SoundClip> Tone(double seconds) {
  // The AU format has the simplest header: its own size, the data's, the encoding (16 bits), the rate, the channels.
  const int frames = static_cast<int>(std::round(seconds * SampleRate));
  std::string bytes = ".snd";
  for (const int field : {24, frames * 2, 3, SampleRate, 1}) AppendBigEndian(bytes, field, 4);
  for (int frame = 0; frame < frames; ++frame) {
    const double level = std::sin(2 * std::numbers::pi * Frequency * frame / SampleRate) / 2;
    AppendBigEndian(bytes, static_cast<int>(level * INT16_MAX), 2);
  }
  return ClipOf("Tone", std::move(bytes));
}

AssetRef<SoundClip> BrokenSound() { return ClipOf("Broken", "These bytes are no sound at all."); }

float Loudness() { return SoundOutput::Instance().LastFramePeak(); }

}  // namespace Pelzo
