#include "host/errors/Backtrace.h"

#include "runtime/base/Text.h"

namespace Pelzo {
namespace {

constexpr auto None = std::string_view::npos;

/// The digits behind the last colon.
std::optional<int> LineNumber(std::string_view place) {
  if (!Contains(place, ":")) return {};
  std::string digits(place.substr(place.rfind(':')));
  std::erase_if(digits, [](char c) { return c < '0' || c > '9'; });
  return ParseNumber<int>(digits);
}

bool IsOwn(std::string_view file, std::string_view place) {
  const bool inReporter = Contains(file, "ErrorLogger") || Contains(file, ".Tracer");
  return !inReporter && !file.starts_with("std.") && !Contains(place, "src/runtime/");
}

StackFrame ParseFrame(std::string_view text) {
  std::string_view head = text.substr(0, text.find(Contains(text, "(at ") ? "(at " : " in "));
  const std::string_view place = text.substr(head.size());
  // As a word of its own, for a method may well be named "Format".
  if (const auto at = head.find_first_not_of(" \t"); at != None && head.substr(at).starts_with("at ")) {
    head.remove_prefix(at + 3);
  }
  std::string_view file = head.substr(0, head.rfind('('));
  file = file.substr(0, file.rfind(Contains(file, ":") ? ':' : '.'));
  return {.file = std::string(file),
          .line = LineNumber(place),
          .function = std::string(head.substr(std::min(file.size() + 1, head.size()))),
          .isOwn = IsOwn(file, place)};
}

}  // namespace

std::vector<StackFrame> ParseBacktrace(std::string_view stack) {
  std::vector<StackFrame> frames;
  for (const std::string& line : Split(stack, '\n')) {
    if (!line.empty()) frames.push_back(ParseFrame(line));
  }
  return frames;
}

}  // namespace Pelzo
