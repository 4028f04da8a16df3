#pragma once

#include "runtime/authoring/Mistakes.h"

namespace Pelzo {

/// Replaces each asset of a file, and each child within one, that says "repeat" by its copies.
void UnrollRepeats(ContentNode& assets, Mistakes& mistakes);

}  // namespace Pelzo
