#pragma once

#include "runtime/content/ContentNode.h"

namespace Pelzo {

/// Writes one entry of a "set" into an expanded object. Its key is "field", "Path.field" or "Path:Class.field".
/// Throws a `ContentError` unless the key leads to one field of each object that the path means.
void SetSingleField(ContentNode& object, ContentNode entry);

}  // namespace Pelzo
