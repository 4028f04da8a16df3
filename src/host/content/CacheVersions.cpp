#include "host/content/CacheVersions.h"

namespace Pelzo {

PELZO_REGISTER(ManualCacheVersion);
PELZO_REGISTER(ScriptDependenciesCache);

}  // namespace Pelzo
