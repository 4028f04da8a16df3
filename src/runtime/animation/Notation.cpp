#include "runtime/animation/Notation.h"

#include <fmt/format.h>

#include <charconv>
#include <cmath>

#include "runtime/base/Text.h"

namespace Pelzo::Notation {

std::vector<std::string> Words(std::string_view text) {
  auto words = Split(text, ' ');
  std::erase(words, "");
  return words;
}

std::optional<double> Number(std::string_view text) {
  if (text == "true" || text == "false") return text == "true";
  double number = 0;
  const auto [stop, error] = std::from_chars(text.begin(), text.end(), number);
  if (error != std::errc() || stop != text.end() || !std::isfinite(number)) return std::nullopt;
  return number;
}

std::optional<float> Moment(std::string_view text, ValueReader& reader) {
  if (text == "end") return End;
  if (const auto seconds = Number(text); seconds && *seconds >= 0) return *seconds;
  reader.Fail(fmt::format(R"(Expected seconds from 0 up or "end", not "{}".)", text));
  return std::nullopt;
}

bool TakeOptionalMark(std::string& name) {
  if (!name.starts_with('(') || !name.ends_with(')')) return false;
  name = name.substr(1, name.size() - 2);
  return true;
}

}  // namespace Pelzo::Notation
