#pragma once

#include "runtime/authoring/Sources.h"
#include "runtime/authoring/baking/Baker.h"

namespace Pelzo {

/// The files of one content build, by name: every bundle, and the manifest.
using ContentFiles = std::map<std::string, std::string>;

/// Expands, checks, bakes and packs. It needs a running application, as loading assets does. Throws one `ContentError`
/// with all mistakes, a line for each.
ContentFiles BuildContent(Sources sources, const std::filesystem::path& cacheFolder = Baker::SharedCacheFolder());

/// Makes a folder hold these files and no others. Those that are up to date are left alone.
void WriteContent(const ContentFiles& files, const std::filesystem::path& folder);

}  // namespace Pelzo
