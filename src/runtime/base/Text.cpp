/*
 * Wraps Boost's string algorithms, and finds where UTF-8 text may be cut by looking for
 * continuation bytes.
 */
#include "runtime/base/Text.h"

#include <boost/algorithm/string.hpp>

namespace Pelzo {
namespace {

constexpr std::size_t LongestCharacter = 4;

// The bytes after a character's first have the form 10xxxxxx. Past the end the answer is false,
// which ends the loops below.
bool ContinuesCharacter(std::string_view text, std::size_t at) { return at < text.size() && (text[at] & 0xC0) == 0x80; }

}  // namespace

std::string ToLower(std::string_view text) { return boost::to_lower_copy(std::string(text), std::locale::classic()); }

std::string ReplaceAll(std::string_view text, std::string_view sought, std::string_view replacement) {
  return boost::replace_all_copy(std::string(text), sought, replacement);
}

std::vector<std::string> Split(std::string_view text, char separator) {
  std::vector<std::string> pieces;
  boost::split(pieces, text, [separator](char c) { return c == separator; });
  return pieces;
}

std::vector<std::string> Words(std::string_view text) {
  std::vector<std::string> words;
  boost::split(words, text, boost::is_space(std::locale::classic()));
  // Two spaces in a row, or one at either end, leave an empty piece.
  std::erase(words, "");
  return words;
}

std::string_view FirstCharacter(std::string_view text) {
  std::size_t length = 1;
  while (length < LongestCharacter && ContinuesCharacter(text, length)) ++length;
  return text.substr(0, length);
}

// Steps back from the limit to where a character begins: in "aé", which has three bytes, a limit
// of 2 falls inside the "é", so only "a" is left.
std::string_view CutToBytes(std::string_view text, std::size_t mostBytes) {
  while (mostBytes > 0 && ContinuesCharacter(text, mostBytes)) --mostBytes;
  return text.substr(0, mostBytes);
}

}  // namespace Pelzo
