#pragma once

#include <filesystem>

#include "devtools/plays/Step.h"

namespace Pelzo::Plays {

/// What a tester would do, a step a line. docs/plays.md tells the language.
struct Play {
  /// Reads a file with all that it includes. A mistake in any line throws, before anything is played.
  static Play Read(const std::filesystem::path& file);

  std::string name;
  std::vector<Step> steps;
};

}  // namespace Pelzo::Plays
