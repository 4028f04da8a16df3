#pragma once

#include <optional>
#include <span>

#include "devtools/plays/Step.h"

namespace Pelzo::Plays {

class Actor;

/// One row of the table in Verbs.cpp.
struct Verb {
  /// How its line is written: "hold OBJECT NUMBER". Small words stand for themselves. NUMBER takes a number, TEXT what
  /// stands in quotes, TEXT... one or more of these, JSON what stands in braces, and other capitals any other word.
  std::string_view form;
  /// It runs frames for as long as it needs, and throws when it fails.
  void (*perform)(Actor&, const Arguments&);
};

std::span<const Verb> Verbs();

/// The arguments of a line, if it has this form.
std::optional<Arguments> Fit(std::string_view form, std::span<const Word> words);
/// The first verb that fits, of those that begin most like the line. When none does, the error tells the forms that
/// were probably meant.
std::pair<const Verb*, Arguments> Understand(std::span<const Word> words);

}  // namespace Pelzo::Plays
