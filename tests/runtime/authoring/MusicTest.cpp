/*
 * Bakes music and sound recipes and measures the result as decoded samples, since a tune cannot be
 * compared by its text. Bake goes the whole way from recipe to bundle to levels, and Peak and
 * Strength then tell how loud the sound is and which pitches it holds at a moment. Notes stops
 * earlier, at the parsed score, to check the timing of the notation exactly.
 */
#include <complex>
#include <numbers>

#include "runtime/authoring/baking/Score.h"
#include "runtime/sound/SoundClip.h"
#include "tests/support/Stage.h"
#include "tests/support/TestContent.h"

namespace Pelzo {
namespace {

using testing::ElementsAre;

class Music : public Stage {
 protected:
  /// Bakes past the shared cache, and gives the first channel as the client decodes it.
  std::vector<double> Bake(const std::string& recipe) {
    Sources sources;
    sources.AddText("music", "Piece: !SoundClip\n  sound: " + recipe, "music.yaml");
    // The bytes of the bundle are kept for the tests that compare its size or its content after a
    // bake.
    file = BuildContent(std::move(sources), scratch / "cache").at("music");
    const auto [format, samples] =
        SoundFile(Bundle(BundleFile::FromBytes(file)).Load<SoundClip>("Piece")->sound.bytes).Decode();
    std::vector<double> levels;
    // Samples of the channels alternate, so a stride of their number stays on the first one.
    // Dividing by 32768 maps 16-bit samples to -1 up to just below 1.
    for (std::size_t i = 0; i < samples.size(); i += format.channels) levels.push_back(samples[i] / 32768.0);
    return levels;
  }

  static double Peak(std::span<const double> levels) {
    return std::max(std::ranges::max(levels), -std::ranges::min(levels));
  }

  /// How strongly a pitch sounds in the fifth of a second from a moment on.
  static double Strength(const std::vector<double>& levels, double hertz, double seconds) {
    std::complex<double> sum;
    for (int i = 0; i < Rate / 5; ++i) {
      // One term of a Fourier sum: a wave at this pitch adds up, while others mostly cancel out. A
      // window that runs past the end makes at() throw.
      sum += levels.at(seconds * Rate + i) * std::polar(1.0, 2 * std::numbers::pi * hertz * i / Rate);
    }
    // Half the number of samples, so a steady sine gives about its amplitude.
    return std::abs(sum) / (Rate / 10);
  }

  /// The notes of one voice at a beat a second, as "start-end hertz".
  static std::vector<std::string> Notes(const std::string& bars, double swing = 0) {
    const auto voices = ContentNode::List("", {ContentNode::Map("", {ContentNode::Scalar("piano", bars)})});
    const Score score = Score::Parse(voices, {.tempo = 60, .beats = 4, .swing = swing});
    std::vector<std::string> notes;
    for (const auto& note : score.voices[0].notes) {
      notes.push_back(fmt::format("{:.3g}-{:.3g} {:.0f}", note.start, note.end, note.frequency));
    }
    return notes;
  }

  static constexpr int Rate = 44100;
  std::string file;
};

TEST_F(Music, TheWordsOfABarShareItsTime) {
  // Four words in a bar of 4 s take 1 s each, and the bracketed pair shares one of them. A "-"
  // prolongs what sounds, even across the bar line: the chord gets a third of the next bar and
  // ends at 5.33. After the rest, "-" has nothing to prolong.
  EXPECT_THAT(Notes("A4 - (C#5 Bb3) C4+G4 | - . - | x |"),
              ElementsAre("0-2 440", "2-2.5 554", "2.5-3 233", "3-5.33 262", "3-5.33 392", "8-12 0"));
  EXPECT_THAT(Notes("(A4 A5) A3 . .", 1), ElementsAre("0-0.667 440", "0.667-1 880", "1-2 220"));
}

TEST_F(Music, ATuneIsAsLongAsItsBarsAndLoopsWithoutASeam) {
  // At tempo 120 a bar lasts 2 s, so two bars make 4 s. A4 sounds from 1 s, E5 from 3 s, and the
  // bass of one bar starts again at 2 s.
  const auto levels = Bake("{ tempo: 120, peak: -6, tune: [flute: . A4 | . E5, bass -3: A2] }");
  ASSERT_EQ(levels.size(), 4u * Rate);
  // -6 dB is a level of 10^(-6/20), about 0.5.
  EXPECT_NEAR(Peak(levels), 0.5, 0.06);
  EXPECT_GT(Strength(levels, 440, 1.3), 10 * Strength(levels, 659.3, 1.3));
  EXPECT_GT(Strength(levels, 110, 2.1), 2 * Strength(levels, 110, 1.7)) << "The shorter voice repeats.";
  EXPECT_GT(Strength(levels, 659.3, 0), 0.02) << "The last note rings on over the beginning.";
  EXPECT_LT(std::abs(levels.back() - levels.front()), 0.04);
}

TEST_F(Music, AJingleBeginsAtOnceAndRingsOut) {
  const auto levels = Bake("{ tempo: 240, jingle: [bell: C5 E5 G5 C6, cymbal -9: . . . x] }");
  EXPECT_GT(levels.size(), 2u * Rate);
  EXPECT_GT(Peak(std::span(levels).first(Rate / 50)), 0.05);
  EXPECT_LT(Peak(std::span(levels).last(Rate / 50)), 0.002);
}

TEST_F(Music, ALongSoundIsCompressedKeepsItsLevelAndComesOutTheSameEachTime) {
  const std::string recipe = "{ sox: synth 6 sine 440 gain -n -20 }";
  const auto levels = Bake(recipe);
  EXPECT_EQ(levels.size(), 6u * Rate);
  EXPECT_NEAR(Peak(levels), 0.1, 0.01);
  // Uncompressed, a sample takes 2 bytes, so the limit is an eighth of that size.
  EXPECT_LT(file.size(), levels.size() / 4);

  const std::string first = file;
  // Without this the second bake could take the first result from the cache and prove nothing.
  remove_all(scratch / "cache");
  Bake(recipe);
  EXPECT_TRUE(file == first);
}

TEST_F(Music, ACompressedSoundAtTheFullLevelDoesNotCrack) {
  const auto levels = Bake("{ sox: synth 4 sine 100 gain -n }");
  // At 100 Hz neighbouring samples differ by at most about 0.014, so a jump above 0.5 means that a
  // sample overflowed and changed its sign.
  EXPECT_TRUE(std::ranges::adjacent_find(levels, [](double a, double b) { return std::abs(a - b) > 0.5; }) ==
              levels.end());
}

TEST_F(Music, MistakesNameTheVoiceAndTheBar) {
  // The text is pasted into the braces of a recipe, so a case may add further fields after the
  // voices, as the one with the tempo does.
  const std::pair<std::string, std::string> cases[] = {
      {"[harp -3: C4 | H4]", "The voice \"harp -3\", bar 2: Expected a note"},
      {"[harp: C4 (D4 | E4)]", "bar 1: Expected a \")\""},
      {"[harp: C4 || E4]", "bar 2: Expected notes"},
      {"[harp: C4 | D4 | E4, bass: C2 | G2]", "its 2 bars cannot repeat to fill the 3"},
      {"[harp loud: C4]", "decibels"},
      {"[harb: C4]", "Did you mean \"harp\"?"},
      {"[harp: x]", "Only drums"},
      {"[kick: C4]", "has no notes"},
      {"[harp: .]", "at least one note"},
      {"C4 E4", "a list of voices"},
      {"[harp: C4], tempo: 0", "from 30 to 300"},
  };
  for (const auto& [tune, expected] : cases) {
    EXPECT_THAT([&] { Bake("{ tune: " + tune + " }"); },
                testing::ThrowsMessage<ContentError>(testing::HasSubstr(expected)));
  }
}

}  // namespace
}  // namespace Pelzo
