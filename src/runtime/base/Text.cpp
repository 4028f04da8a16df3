#include "runtime/base/Text.h"

#include <boost/algorithm/string.hpp>

namespace Pelzo {

std::string ToLower(std::string_view text) { return boost::to_lower_copy(std::string(text), std::locale::classic()); }

std::string ReplaceAll(std::string_view text, std::string_view sought, std::string_view replacement) {
  return boost::replace_all_copy(std::string(text), sought, replacement);
}

std::vector<std::string> Split(std::string_view text, char separator) {
  std::vector<std::string> pieces;
  boost::split(pieces, text, [separator](char c) { return c == separator; });
  return pieces;
}

}  // namespace Pelzo
