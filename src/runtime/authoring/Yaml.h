#pragma once

#include "runtime/authoring/Mistakes.h"

namespace Pelzo {

/// The nodes of a YAML text, each with its line. A text that cannot be parsed is a mistake, and gives an empty node.
ContentNode ParseYaml(const std::string& yaml, const Origin& file, Mistakes& mistakes);

}  // namespace Pelzo
