#include "runtime/device/SettingsStore.h"

namespace Pelzo {

SettingsStore::SettingsStore() : values(App().GetOptions().dataFolder / "settings.json", {}) {}

}  // namespace Pelzo
