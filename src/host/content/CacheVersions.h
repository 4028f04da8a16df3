#pragma once

#include "runtime/core/Component.h"

namespace Pelzo {

// Numbers that nothing reads. Raising one changes its bundle's digest, so that every player fetches the bundle anew.

struct ManualCacheVersion : Component {
  static void Describe(Description<ManualCacheVersion>& d) {
    d.Field("cacheVersion", &ManualCacheVersion::cacheVersion);
  }

  int cacheVersion = 0;
};

struct ScriptDependenciesCache : Component {
  static void Describe(Description<ScriptDependenciesCache>& d) {
    d.Field("version", &ScriptDependenciesCache::version);
  }

  int version = 0;
};

}  // namespace Pelzo
