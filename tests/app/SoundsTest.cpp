// Measures every sound of the content, as nobody's ears run with the tests.

#include <cmath>

#include "runtime/sound/SoundClip.h"
#include "tests/support/Stage.h"
#include "tests/support/TestContent.h"

namespace Pelzo {
namespace {

using Samples = std::vector<std::int16_t>;

// Root mean square level against 16-bit full scale: samples all at 16384 give 10 * log10(0.25),
// about -6 dB. There must be at least one sample, as the mean of none is no number.
double Decibels(const Samples& samples) {
  double energy = 0;
  for (const double sample : samples) energy += sample * sample;
  return 10 * std::log10(energy / samples.size() / (32768.0 * 32768.0));
}

/// Whether the step from its end to its beginning is larger than any within it, which would be heard as a click.
bool HasSeam(const SoundFile::Decoded& sound) {
  const Samples& samples = sound.samples;
  // Channels are interleaved, so the sample before in the same channel lies one frame back;
  // neighbours in the vector would compare left with right.
  const std::size_t frame = sound.format.channels;
  int largest = 0;
  for (std::size_t i = frame; i < samples.size(); ++i)
    largest = std::max(largest, std::abs(samples[i] - samples[i - frame]));
  return std::abs(samples[0] - samples[samples.size() - frame]) > largest;
}

using Sounds = Stage;

TEST_F(Sounds, NoneClipsNoMusicHasASeamAndNoTitleIsMuchLouderThanAnother) {
  // The loudness is the key, so the first entry is the softest title and the last the loudest; two
  // equally loud ones share an entry, which leaves the spread as it is.
  std::map<double, std::string> titleMusic;
  for (const auto& file : std::filesystem::directory_iterator(BuiltContentFolder())) {
    const std::string bundleName = file.path().filename();
    if (bundleName.find('_') == bundleName.npos) continue;
    Bundle& bundle = LoadBundle(bundleName);
    for (const std::string& name : bundle.AssetNames()) {
      if (!name.starts_with("Sound_") && !name.starts_with("Jingle_") && !name.starts_with("Music_")) continue;
      const auto clip = std::dynamic_pointer_cast<SoundClip>(bundle.Decode(name));
      if (!clip) continue;
      SCOPED_TRACE(bundleName + "/" + name);
      const SoundFile::Decoded sound = SoundFile(clip->sound.bytes).Decode();
      // Stops short of the 16-bit limits, since samples pressed against those are the mark of
      // clipping.
      EXPECT_LT(std::ranges::max(sound.samples), 32700);
      EXPECT_GT(std::ranges::min(sound.samples), -32700);
      if (!name.starts_with("Music_")) continue;
      EXPECT_FALSE(HasSeam(sound));
      if (bundleName.starts_with("casino_games_ingame")) titleMusic[Decibels(sound.samples)] = bundleName + "/" + name;
    }
  }
  // An empty map has no first or last entry to read below.
  ASSERT_FALSE(titleMusic.empty());
  const auto& [least, softest] = *titleMusic.begin();
  const auto& [most, loudest] = *titleMusic.rbegin();
  EXPECT_LT(most - least, 8) << softest << " has " << least << " dB, and " << loudest << " " << most;
}

}  // namespace
}  // namespace Pelzo
