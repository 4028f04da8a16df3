#pragma once

#include "runtime/content/ContentNode.h"

namespace Pelzo {

/// Those below an expanded object that a name, a path or a pattern means. Throws a `ContentError` when there is none.
std::vector<ContentNode*> ObjectsAt(ContentNode& object, std::string_view path);
/// As in "/Body/Title".
std::string PathDownTo(const ContentNode& below, ContentNode& object);

/// Writes one entry of a "set" into an expanded object. Its key is "field", "Path.field" or "Path:Class.field".
/// Throws a `ContentError` unless the key leads to one field of each object that the path means.
void SetSingleField(ContentNode& object, ContentNode entry);

}  // namespace Pelzo
