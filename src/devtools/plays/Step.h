#pragma once

#include <fmt/format.h>

#include <stdexcept>
#include <string>
#include <vector>

namespace Pelzo::Plays {

/// A mistake in a play, or a step that the game did not go along with.
class PlayError : public std::runtime_error {
 public:
  template <class... Args>
  explicit PlayError(fmt::format_string<Args...> format, Args&&... args)
      : std::runtime_error(fmt::vformat(format, fmt::make_format_args(args...))) {}
};

/// One piece of a line.
struct Word {
  enum class Kind { Bare, Quoted, Json };

  std::string text;
  Kind kind = Kind::Bare;
};

/// What stands in a line where its verb's form has capitals.
struct Arguments : std::vector<std::string> {
  double Number(std::size_t index) const { return std::stod(at(index)); }
};

struct Verb;

/// One line of a play.
struct Step {
  /// For messages: the file, the number and the text of the line, and of the lines that included it.
  std::string place;
  const Verb* verb = nullptr;
  Arguments arguments;
  /// The seconds that it waits at most.
  double patience = 30;
};

}  // namespace Pelzo::Plays
