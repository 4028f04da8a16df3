/*
 * Turns the written voices of a tune into notes with start, end, frequency and level. Score::Parse
 * first counts the bars of all voices, since the longest sets the length, then has each read by a
 * VoiceWriter of its own. That splits a bar into groups of equal time and a group into words, and
 * counts in bars until Seconds applies swing and tempo. An error gains the bar and then the voice
 * on its way out.
 */
#include "runtime/authoring/baking/Score.h"

#include <cmath>
#include <regex>
#include <span>

#include "runtime/authoring/baking/Workbench.h"
#include "runtime/base/Text.h"
#include "runtime/content/ContentError.h"

namespace Pelzo {
namespace {

// In seconds. At 100 beats a minute and 4 beats a bar, 50 bars just fit.
constexpr double LongestScore = 120;

double FrequencyOf(const std::string& note) {
  static const std::regex form("([A-G])([#b]?)([1-7])");
  std::smatch parts;
  if (!std::regex_match(note, parts, form)) {
    throw ContentError(R"(Expected a note from C1 to B7, such as F#4 or Bb3, or one of - . x o, but found "{}".)",
                       note);
  }
  // A letter's place in the text is its semitones above C. F#4 gives 5 + 1 = 6, three below A4, so
  // 440 * 2^(-3/12), about 370 Hz.
  const int step = std::string_view("C D EF G A B").find(parts.str(1)) + (parts[2] == "#") - (parts[2] == "b");
  return 440 * std::exp2((step - 9) / 12.0 + std::stoi(parts[3]) - 4);
}

/// The words of a bar, in groups that each take the same time: one word, or those in parentheses.
std::vector<std::vector<std::string>> GroupsOf(const std::string& bar) {
  std::vector<std::vector<std::string>> groups;
  bool isOpen = false;
  for (const std::string& word : Words(ReplaceAll(ReplaceAll(bar, "(", " ( "), ")", " ) "))) {
    if (word == (isOpen ? "(" : ")")) throw ContentError("Expected parentheses in pairs, and none within others.");
    // Outside parentheses each word opens a group, "(" included, so "C5 - (E5 G5) ." gives four,
    // and E5 lasts from 0.5 to 0.625 of the bar.
    if (!isOpen) groups.emplace_back();
    if (word == "(" || word == ")") {
      isOpen = !isOpen;
    } else {
      groups.back().push_back(word);
    }
  }
  if (isOpen) throw ContentError("Expected a \")\" before the bar ends.");
  return groups;
}

/// Writes the bars of one voice down as notes.
class VoiceWriter {
 public:
  VoiceWriter(const Score::Metre& metre, double level) : metre(metre), level(level) {}

  void AddBar(const std::string& bar) try {
    const auto groups = GroupsOf(bar);
    if (groups.empty()) throw ContentError("Expected notes. A bar of rest is written as a dot.");
    for (double start = barsDone; const auto& group : groups) {
      const double share = 1.0 / groups.size();
      for (std::size_t i = 0; i < group.size(); ++i) {
        AddWord(group[i], start + share * i / group.size(), start + share * (i + 1) / group.size());
      }
      start += share;
    }
    ++barsDone;
  } catch (const ContentError& error) {
    throw ContentError("bar {}: {}", barsDone + 1, error.what());
  }

  std::vector<Score::Note> notes;

 private:
  /// From and to count in bars.
  void AddWord(const std::string& word, double from, double to) {
    // Must come before notes are added. A dash leaves it alone, so the last chord is held, even
    // over a bar line. A dot moves it past the end, so a dash after it prolongs nothing.
    if (word != "-") firstSounding = notes.size();
    if (word != "-" && word != ".") {
      const std::vector<std::string> chord = Split(word, '+');
      // The root keeps the power of a chord near that of one note: each of three gets 0.58 of the
      // level.
      const double each = level * Stress(from) * (word == "o" ? 0.45 : 1) / std::sqrt(chord.size());
      const bool isHit = word == "x" || word == "o";
      for (const std::string& note : chord) notes.push_back({Seconds(from), 0, isHit ? 0 : FrequencyOf(note), each});
    }
    for (Score::Note& note : std::span(notes).subspan(firstSounding)) note.end = Seconds(to);
  }

  /// A player leans on the first beat of a bar, and goes lightly between the beats.
  double Stress(double bars) const {
    // Starts are sums of fractions such as 1/3, which may narrowly miss a whole number.
    const auto isWhole = [](double number) { return std::abs(number - std::round(number)) < 1e-6; };
    if (isWhole(bars)) return 1;
    return isWhole(bars * metre.beats) ? 0.9 : 0.78;
  }

  double Seconds(double bars) const {
    const double beats = bars * metre.beats, within = beats - std::floor(beats);
    // The shift is greatest in mid-beat and nothing on the beat. With swing 1, 0.5 becomes 0.5 +
    // 0.5 / 3 = 0.667, two thirds of the beat.
    return (beats + metre.swing / 3 * std::min(within, 1 - within)) * 60 / metre.tempo;
  }

  const Score::Metre& metre;
  double level;
  int barsDone = 0;
  std::size_t firstSounding = 0;
};

/// A bar line may close the last bar too.
std::vector<std::string> BarsOf(const ContentNode& voice) {
  if (voice.children.size() != 1 || voice.children[0].text.empty()) {
    throw ContentError("Expected an instrument and its notes for each voice, as in \"- piano: C4 E4 G4 - | C5\".");
  }
  std::vector<std::string> bars = Split(voice.children[0].text, '|');
  // A lone blank bar stays for AddBar to refuse, so ReadVoice does not divide by zero.
  if (bars.size() > 1 && Words(bars.back()).empty()) bars.pop_back();
  return bars;
}

Score::Voice ReadVoice(const ContentNode& written, std::size_t barCount, const Score::Metre& metre) try {
  static const std::regex form(R"((\w+)(?: +([-+]?\d\d?))?)");
  std::smatch heading;
  // The child exists because Parse has already run BarsOf on every voice.
  if (!std::regex_match(written.children[0].key, heading, form)) {
    throw ContentError("expected an instrument, and behind it perhaps whole decibels, as in \"piano -6\".");
  }
  const std::vector<std::string> bars = BarsOf(written);
  // If the longest has 8 bars, 4 play twice and 3 are refused.
  if (barCount % bars.size() != 0) {
    throw ContentError("its {} bars cannot repeat to fill the {} of the longest voice.", bars.size(), barCount);
  }
  // Decibels become a factor: -6 gives 10^(-6/20), about 0.5.
  VoiceWriter writer(metre, heading[2].matched ? std::pow(10, std::stoi(heading[2]) / 20.0) : 1);
  for (std::size_t i = 0; i < barCount; ++i) writer.AddBar(bars[i % bars.size()]);
  return {heading[1], std::move(writer.notes)};
} catch (const ContentError& error) {
  throw ContentError("The voice \"{}\", {}", written.children[0].key, error.what());
}

}  // namespace

Score Score::Parse(const ContentNode& voices, const Metre& metre) {
  if (voices.form != ContentNode::Form::List) throw ContentError("Expected a list of voices, each behind a dash.");
  std::size_t barCount = 0;
  for (const ContentNode& voice : voices.children) barCount = std::max(barCount, BarsOf(voice).size());

  Score score{.seconds = barCount * metre.beats * 60 / metre.tempo};
  if (score.seconds > LongestScore) throw ContentError("Expected at most {} seconds of music.", LongestScore);
  for (const ContentNode& voice : voices.children) score.voices.push_back(ReadVoice(voice, barCount, metre));
  return score;
}

}  // namespace Pelzo
