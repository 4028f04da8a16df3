#include "devtools/plays/Play.h"

#include <fmt/ranges.h>

#include <algorithm>

#include "devtools/plays/Verb.h"
#include "runtime/base/Text.h"
#include "runtime/device/Files.h"

namespace Pelzo::Plays {
namespace {

constexpr std::size_t DeepestInclude = 16;
constexpr auto Blanks = " \t\r";

Word TakeWord(std::string_view& rest) {
  const auto take = [&](std::size_t length) {
    return std::string(std::exchange(rest, rest.substr(length)), 0, length);
  };
  if (rest.starts_with('"')) {
    const std::size_t end = rest.find('"', 1);
    if (end == rest.npos) throw PlayError("The text has no closing quote.");
    return {take(end + 1).substr(1, end - 1), Word::Kind::Quoted};
  }
  if (rest.starts_with('{')) {
    if (rest.rfind('}') == rest.npos) throw PlayError("The JSON has no closing brace on this line.");
    return {take(rest.rfind('}') + 1), Word::Kind::Json};
  }
  return {take(std::min(rest.find_first_of(Blanks), rest.size()))};
}

std::vector<Word> WordsOf(std::string_view rest) {
  std::vector<Word> words;
  while (true) {
    rest.remove_prefix(std::min(rest.find_first_not_of(Blanks), rest.size()));
    if (rest.empty() || rest.starts_with('#')) return words;
    words.push_back(TakeWord(rest));
  }
}

Step StepOf(std::span<const Word> words, std::string place) {
  Step step{.place = std::move(place)};
  if (const auto limit = words.size() > 2 ? Fit("within NUMBER", words.last(2)) : std::nullopt) {
    step.patience = limit->Number(0);
    words = words.first(words.size() - 2);
  }
  std::tie(step.verb, step.arguments) = Understand(words);
  return step;
}

/// Gathers the steps of a play and of the parts that it includes.
class PlayReader {
 public:
  explicit PlayReader(std::filesystem::path folder) : folder(std::move(folder)) {}

  /// `values` take the place of "$1", "$2" and so on.
  void ReadLines(const std::filesystem::path& file, std::span<const Word> values = {}) {
    auto text = ReadFile(file);
    if (!text) throw PlayError("There is no play {}.", file.string());
    for (std::size_t i = 0; i < values.size(); ++i) text = ReplaceAll(*text, fmt::format("${}", i + 1), values[i].text);
    for (int number = 0; const std::string& line : Split(*text, '\n')) {
      places.push_back(fmt::format("{}:{}: {}", file.string(), ++number, line));
      ReadLine(WordsOf(line));
      places.pop_back();
    }
  }

  std::string Place() const { return fmt::format("{}", fmt::join(places, "\n")); }

  std::vector<Step> steps;

 private:
  void ReadLine(const std::vector<Word>& words) {
    if (words.empty()) return;
    if (words[0].text != "include") return steps.push_back(StepOf(words, Place()));
    if (words.size() < 2) throw PlayError("Expected the name of a file of parts/ after \"include\".");
    if (places.size() > DeepestInclude) throw PlayError("These parts include each other in a circle.");
    ReadLines(folder / "parts" / (words[1].text + ".play"), std::span(words).subspan(2));
  }

  std::filesystem::path folder;
  /// The line that is being read, after those that included it.
  std::vector<std::string> places;
};

}  // namespace

Play Play::Read(const std::filesystem::path& file) {
  PlayReader reader(file.parent_path());
  try {
    reader.ReadLines(file);
  } catch (const PlayError& mistake) {
    throw PlayError("{}\n{}", reader.Place(), mistake.what());
  }
  if (reader.steps.empty()) throw PlayError("{} has no steps.", file.string());
  return {file.stem(), std::move(reader.steps)};
}

}  // namespace Pelzo::Plays
