#include "runtime/authoring/Files.h"
#include "runtime/authoring/baking/Recipe.h"
#include "runtime/authoring/baking/Synthesizer.h"
#include "runtime/authoring/baking/Workbench.h"
#include "runtime/base/Text.h"
#include "runtime/sound/SoundFile.h"

namespace Pelzo {
namespace {

/// Some three seconds. What is shorter should sound at once, with nothing to decode.
constexpr std::size_t LongestPlainSound = 3 * Synthesizer::SampleRate * sizeof(std::int16_t);

constexpr int LowestHeardPitch = 20;

/// Runs sox from the words of an input to a file of the bench, and gives that.
std::string Sox(const Workbench& bench, std::vector<std::string> input, const std::string& outputOptions,
                const std::string& output, const std::string& effects = "") {
  // -R makes noise, dither and the serial number of a Vorbis stream the same in every build.
  std::vector<std::string> command{"sox", "-R"};
  for (const auto& words : {input, Words(outputOptions), {bench.PathOf(output)}, Words(effects)}) {
    command.insert(command.end(), words.begin(), words.end());
  }
  bench.Run(command);
  return MustRead(bench.PathOf(output));
}

/// In sox, a triangle, square or sawtooth with a slash between two pitches may become a constant, which no loudspeaker
/// plays. What is heard swings from one side to the other at least twenty times a second.
bool IsHeard(const std::string& wav) {
  const SoundFile::Decoded sound = SoundFile(std::as_bytes(std::span(wav))).Decode();
  const auto [lowest, highest] = std::ranges::minmax(sound.samples);
  const int silence = std::max<int>(highest, -lowest) / 100;
  std::int64_t loudFrames = 0, turns = 0;
  for (int side = 0; const int level : sound.samples) {
    if (std::abs(level) <= silence) continue;
    ++loudFrames;
    if (side * level < 0) ++turns;
    side = level > 0 ? 1 : -1;
  }
  return turns * sound.format.sampleRate >= 2 * LowestHeardPitch * loudFrames;
}

std::string Compressed(const Workbench& bench, const std::string& wav) {
  return Sox(bench, {bench.PathOf(wav)}, "-C 4", "out.ogg");
}

/// Puts the dry sound into a room and sets its level. A loop goes through several times and only the last counts, so
/// that the echo of its end lies over its beginning.
std::string Mastering(std::size_t samples, bool loops, double reverb, double peak) {
  const std::string room =
      fmt::format("highpass 35 reverb {:.0f} 55 85 80 12 {:.1f}", 20 + 55 * reverb, -9 + 9 * reverb);
  if (loops) return fmt::format("repeat 2 {} trim {}s gain -n {}", room, 2 * samples, peak);
  return fmt::format("pad 0 2 {} gain -n 0 reverse silence 1 1s 0.4% fade h 0.1 reverse gain -n {}", room, peak);
}

Baking MusicBaking(const Recipe& recipe, bool loops) {
  const Score::Metre metre{.tempo = recipe.Number("tempo", 100, 30, 300),
                           .beats = recipe.Number("beats", 4, 1, 12),
                           .swing = recipe.Number("swing", 0, 0, 1)};
  const double reverb = recipe.Number("reverb", 0.5, 0, 1), peak = recipe.Number("peak", -11, -40, -2);
  return {fmt::format("music {} {}", Synthesizer::Version, recipe.whole.ToJson()), [=, &voices = recipe.source] {
            const std::vector<float> dry = Synthesizer::Render(Score::Parse(voices, metre), loops);
            const Workbench bench;
            MustWrite(bench.PathOf("dry.f32"),
                      {reinterpret_cast<const char*>(dry.data()), std::span(dry).size_bytes()});
            Sox(bench, {"-r", std::to_string(Synthesizer::SampleRate), "-c", "1", bench.PathOf("dry.f32")}, "-c 2",
                "wet.wav", Mastering(dry.size(), loops, reverb, peak));
            return Compressed(bench, "wet.wav");
          }};
}

}  // namespace

Baking SoxBaking(const Recipe& recipe) {
  const std::string effects = recipe.Text();
  // Anything else would be taken for a file or an option, or read the endless silence that serves as input.
  if (const auto words = Words(effects); words.empty() || (words[0] != "synth" && words[0] != "trim")) {
    throw ContentError("Expected effects that begin with \"synth\", or with \"trim\" for silence.");
  }
  return {"audible sox sound " + effects, [=] {
            const Workbench bench;
            const std::string plain =
                Sox(bench, {"-r", std::to_string(Synthesizer::SampleRate), "-n"}, "-c 1 -b 16", "out.wav", effects);
            if (!IsHeard(plain)) {
              throw ContentError(
                  "This sound is nearly all below 20 Hz, where nobody hears it. A triangle, square or sawtooth that "
                  "sweeps needs a colon between its two pitches, as in \"triangle 1050:700\".");
            }
            return plain.size() <= LongestPlainSound ? plain : Compressed(bench, "out.wav");
          }};
}

Baking TuneBaking(const Recipe& recipe) { return MusicBaking(recipe, true); }

Baking JingleBaking(const Recipe& recipe) { return MusicBaking(recipe, false); }

}  // namespace Pelzo
