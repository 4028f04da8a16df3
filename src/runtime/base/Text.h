#pragma once

#include <charconv>
#include <cmath>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace Pelzo {

/// Small text helpers that the standard library lacks. Letter case is changed for ASCII only, whatever the locale.
std::string ToLower(std::string_view text);
std::string ReplaceAll(std::string_view text, std::string_view sought, std::string_view replacement);
/// Keeps empty pieces, so the result is never empty.
std::vector<std::string> Split(std::string_view text, char separator);
/// The bytes of the first UTF-8 character. A byte that begins none counts as one.
std::string_view FirstCharacter(std::string_view text);
/// As many whole UTF-8 characters as fit into so many bytes.
std::string_view CutToBytes(std::string_view text, std::size_t mostBytes);
/// The pieces between spaces and line breaks.
std::vector<std::string> Words(std::string_view text);
inline bool Contains(std::string_view text, std::string_view sought) { return text.find(sought) != text.npos; }

/// The number that the whole text writes, whatever the locale. A "+" may lead it. Infinity is none.
template <class Number>
std::optional<Number> ParseNumber(std::string_view text) {
  if (text.starts_with('+') && !text.starts_with("+-")) text.remove_prefix(1);
  Number number{};
  const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
  if (error != std::errc() || end != text.data() + text.size() || !std::isfinite(number)) return std::nullopt;
  return number;
}

}  // namespace Pelzo
