#include "runtime/device/SecureStore.h"

#include "runtime/core/Random.h"

namespace Pelzo {

SecureStore::SecureStore()
    : dataFolder(App().GetOptions().dataFolder),
      secrets(App().GetOptions().dataFolder / "secure" / "secrets.json", {.ownerOnly = true}) {}

std::optional<std::string> SecureStore::Get(const std::string& key) const {
  const auto* found = secrets.Find<std::string>(key);
  return found ? std::optional(*found) : std::nullopt;
}

std::string SecureStore::LastingId(const std::string& key) {
  if (!Get(key)) Set(key, NewGuid());
  return *Get(key);
}

}  // namespace Pelzo
