/*
 * Reads numbers, moments and optional marks from the text of clips and state machines.
 */
#include "runtime/animation/Notation.h"

#include <fmt/format.h>

#include "runtime/base/Text.h"

namespace Pelzo::Notation {

std::optional<double> Number(std::string_view text) {
  if (text == "true" || text == "false") return text == "true";
  return ParseNumber<double>(text);
}

std::optional<float> Moment(std::string_view text, ValueReader& reader) {
  if (text == "end") return End;
  // A negative number is refused because End is -1: a written -1 would otherwise pass for "end".
  if (const auto seconds = Number(text); seconds && *seconds >= 0) return *seconds;
  reader.Fail(fmt::format(R"(Expected seconds from 0 up or "end", not "{}".)", text));
  return std::nullopt;
}

bool TakeOptionalMark(std::string& name) {
  // Both parentheses must be there, or the name stays as it is.
  if (!name.starts_with('(') || !name.ends_with(')')) return false;
  name = name.substr(1, name.size() - 2);
  return true;
}

}  // namespace Pelzo::Notation
