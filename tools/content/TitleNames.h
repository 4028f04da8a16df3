#pragma once

#include "runtime/authoring/Sources.h"

namespace Pelzo {

/// Reports what is missing of the assets that the client finds by a title's name, and names of titles that do not
/// exist. Misspelt, they would only cost the player a popup.
void CheckTitleNames(Sources& sources);

}  // namespace Pelzo
