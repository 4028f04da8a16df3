#include "runtime/authoring/baking/Synthesizer.h"

#include <cmath>
#include <numbers>
#include <random>

#include "runtime/content/ContentError.h"

namespace Pelzo::Synthesizer {
namespace {

using Samples = std::vector<float>;

constexpr double Turn = 2 * std::numbers::pi;
/// After so many of its fading times a sound is 60 dB down.
constexpr double FadesToSilence = 7;
constexpr double HighestPartial = 14'000;
constexpr int MostOvertones = 24;
constexpr double Sustained = 1000;

/// A sum of sine waves, which begins with more of them than it goes on with, and with the noise of the finger, hammer
/// or breath. All times are in seconds, and those of fading are to about a third.
struct Instrument {
  std::string_view name;
  double attack;
  double decay;
  double release;
  /// How much sooner the higher partials fade: 0 for not at all, 1 for in step with their pitch.
  double damping;
  /// How far a second player is out of tune with the first, which makes the sound move.
  double chorus;
  /// How strong the overtones of the beginning are, and how soon they fade; the higher, the sooner.
  double brightness, glow;
  double noise;
  /// Each as its multiple of the note's frequency, and its level.
  std::pair<double, double> partials[8];
};

// clang-format off
constexpr Instrument Instruments[] = {
    {"piano",   0.004, 1.3,       0.10, 0.8, 0.0010, 0.60, 0.20, 0.25, {{1, 1}, {2, .42}, {3, .18}, {4, .11}, {5, .04}, {7, .025}}},
    {"marimba", 0.003, 0.30,      0.30, 1.0, 0,      0.50, 0.05, 0.60, {{1, 1.6}, {4, .45}, {10, .08}}},
    {"bell",    0.002, 0.85,      1.00, 0.7, 0.0012, 0.40, 0.12, 0.30, {{1, .9}, {2, .2}, {4, .22}, {6.27, .06}, {8.9, .03}}},
    {"steel",   0.008, 0.42,      0.30, 0.4, 0.0030, 0.70, 0.14, 0.25, {{1, 1.1}, {2, .7}, {3, .28}, {4.02, .12}}},
    {"harp",    0.004, 0.80,      0.60, 0.9, 0.0005, 0.70, 0.18, 0.25, {{1, 1}, {2, .45}, {3, .2}, {4, .1}, {5, .05}}},
    {"guitar",  0.002, 0.60,      0.09, 0.7, 0.0008, 0.70, 0.20, 0.30, {{1, 1}, {2, .75}, {3, .5}, {4, .3}, {5, .1}, {6, .16}, {7, .12}, {8, .07}}},
    {"bass",    0.006, 0.90,      0.05, 0.6, 0.0006, 0.60, 0.14, 0.15, {{1, .9}, {2, .6}, {3, .3}, {4, .12}, {5, .05}}},
    {"flute",   0.050, 4,         0.07, 0.2, 0.0025, 0.25, 0.50, 0.20, {{1, .7}, {2, .17}, {3, .07}, {4, .02}}},
    {"reed",    0.025, 3,         0.05, 0.2, 0.0020, 0.30, 0.50, 0.10, {{1, .6}, {2, .05}, {3, .28}, {5, .13}, {7, .05}, {9, .02}}},
    {"organ",   0.010, Sustained, 0.04, 0,   0.0030, 0.25, 0.10, 0.10, {{1, .45}, {2, .32}, {3, .2}, {4, .12}, {6, .05}, {8, .04}}},
    {"brass",   0.035, 2.5,       0.07, 0.6, 0.0030, 0.50, 0.60, 0.08, {{1, .5}, {2, .42}, {3, .32}, {4, .22}, {5, .15}, {6, .1}, {7, .06}, {8, .03}}},
    {"strings", 0.180, Sustained, 0.22, 0,   0.0045, 0.25, 1.00, 0.06, {{1, .55}, {2, .26}, {3, .16}, {4, .1}, {5, .07}, {6, .045}, {7, .03}, {8, .02}}},
};
// clang-format on

/// A tone that falls in pitch, and noise.
struct Drum {
  std::string_view name;
  double attack;
  double decay;
  double from, to;  ///< In hertz.
  double tone;
  double lowest, highest;  ///< The band of the noise, in hertz.
  double noise;
};

// clang-format off
constexpr Drum Drums[] = {
    {"kick",   0.001, 0.085, 150, 52,   1.7, 0,    0,     0},
    {"tom",    0.001, 0.140, 190, 115,  1.2, 300,  2000,  0.3},
    {"snare",  0.001, 0.055, 240, 185,  0.5, 1200, 6000,  1.6},
    {"block",  0.001, 0.022, 1000, 880, 1.0, 0,    0,     0},
    {"hat",    0.001, 0.022, 0,   0,    0,   6000, 12000, 2.8},
    {"shaker", 0.014, 0.032, 0,   0,    0,   4000, 9000,  2.2},
    {"cymbal", 0.003, 0.450, 0,   0,    0,   4500, 11000, 1.1},
};
// clang-format on

std::size_t Count(double seconds) { return std::lround(seconds * SampleRate); }

/// What a level is multiplied by from one sample to the next.
double Fading(double seconds) { return std::exp(-1 / (seconds * SampleRate)); }

void AddPartial(Samples& samples, double frequency, double level, double decay) {
  // A fading sine is its last two samples, each times a constant.
  const double angle = Turn * frequency / SampleRate, fading = Fading(decay);
  const double ofLast = 2 * fading * std::cos(angle), ofEarlier = -fading * fading;
  double earlier = -level * std::sin(angle) / fading, last = 0;
  float* sample = samples.data();
  for (const float* end = sample + std::min(samples.size(), Count(decay * FadesToSilence)); sample != end; ++sample) {
    *sample += last;
    const double next = ofLast * last + ofEarlier * earlier;
    earlier = last;
    last = next;
  }
}

/// Between two pitches, in hertz. Equal seeds sound alike.
class Noise {
 public:
  Noise(double lowest, double highest, std::size_t seed)
      : toHighest(Smoothing(highest)), toLowest(Smoothing(lowest)), random(seed) {}

  double Next() {
    belowHighest += toHighest * (2.0 * random() / random.max() - 1 - belowHighest);
    belowLowest += toLowest * (belowHighest - belowLowest);
    return belowHighest - belowLowest;
  }

 private:
  static double Smoothing(double hertz) { return 1 - std::exp(-Turn * hertz / SampleRate); }

  const double toHighest, toLowest;
  double belowHighest = 0, belowLowest = 0;
  std::mt19937 random;
};

void AddOnset(Samples& samples, const Instrument& instrument, const Score::Note& note) {
  for (int i = 2; i <= MostOvertones && note.frequency * i < HighestPartial; ++i) {
    AddPartial(samples, note.frequency * i, instrument.brightness / i, instrument.glow / std::sqrt(i));
  }
  Noise noise(2000, 9000, Count(note.start));
  const double fading = Fading(3 * instrument.attack);
  double level = instrument.noise;
  for (float& sample : samples) sample += (level *= fading) * noise.Next();
}

/// Without this a sound would begin with a click.
void FadeIn(Samples& samples, double seconds) {
  const std::size_t count = std::min(Count(seconds), samples.size());
  for (std::size_t i = 0; i < count; ++i) samples[i] *= std::sin(Turn / 4 * i / count);
}

Samples Play(const Instrument& instrument, const Score::Note& note) {
  if (note.frequency == 0) throw ContentError("The {} plays notes. Only drums take x and o.", instrument.name);
  // A little air between two notes lets a repeated one be heard.
  const double held = (note.end - note.start) * 0.94;
  Samples samples(Count(std::min(held + instrument.release * FadesToSilence, instrument.decay * FadesToSilence)));
  for (const auto& [multiple, level] : instrument.partials) {
    const double frequency = note.frequency * multiple,
                 decay = instrument.decay / std::pow(multiple, instrument.damping);
    if (level == 0 || frequency > HighestPartial) continue;
    const double ofSecond = instrument.chorus > 0 ? 0.25 : 0;
    AddPartial(samples, frequency, level * (1 - ofSecond), decay);
    if (ofSecond > 0) AddPartial(samples, frequency * (1 + instrument.chorus), level * ofSecond, decay);
  }
  AddOnset(samples, instrument, note);
  FadeIn(samples, instrument.attack);
  const double fading = Fading(instrument.release);
  double left = 1;
  for (std::size_t i = Count(held); i < samples.size(); ++i) samples[i] *= left *= fading;
  return samples;
}

Samples Play(const Drum& drum, const Score::Note& hit) {
  if (hit.frequency != 0)
    throw ContentError("The {} has no notes. Write x for a hit, and o for a soft one.", drum.name);
  Noise noise(drum.lowest, drum.highest, Count(hit.start));
  const double fading = Fading(drum.decay), falling = Fading(0.03);
  Samples samples(Count(drum.decay * FadesToSilence));
  double level = 1, above = drum.from - drum.to, angle = 0;
  for (float& sample : samples) {
    angle += Turn * (drum.to + (above *= falling)) / SampleRate;
    sample = (level *= fading) * (drum.tone * std::sin(angle) + drum.noise * noise.Next());
  }
  FadeIn(samples, drum.attack);
  return samples;
}

Samples Play(const std::string& name, const Score::Note& note) {
  std::vector<std::string> names;
  for (const Instrument& instrument : Instruments) {
    if (names.emplace_back(instrument.name) == name) return Play(instrument, note);
  }
  for (const Drum& drum : Drums) {
    if (names.emplace_back(drum.name) == name) return Play(drum, note);
  }
  throw ContentError("There is no instrument \"{}\".{}", name, DidYouMean(name, names));
}

}  // namespace

std::vector<float> Render(const Score& score, bool loops) {
  Samples mix(Count(score.seconds));
  for (const Score::Voice& voice : score.voices) {
    for (const Score::Note& note : voice.notes) {
      const Samples played = Play(voice.instrument, note);
      std::size_t at = Count(note.start);
      if (!loops && mix.size() < at + played.size()) mix.resize(at + played.size());
      for (const float sample : played) mix[at++ % mix.size()] += sample * note.level;
    }
  }
  float peak = 0;
  for (const float sample : mix) peak = std::max(peak, std::abs(sample));
  if (peak == 0) throw ContentError("Expected at least one note.");
  for (float& sample : mix) sample *= 0.25f / peak;
  return mix;
}

}  // namespace Pelzo::Synthesizer
