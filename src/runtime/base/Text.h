#pragma once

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
inline bool Contains(std::string_view text, std::string_view sought) { return text.find(sought) != text.npos; }

}  // namespace Pelzo
