#include "runtime/core/World.h"

#include <ranges>

#include "runtime/core/Application.h"

namespace Pelzo {

World::World() { root.activeInHierarchy = true; }

void World::FreeDestroyed() {
  while (!destroyed.empty()) {
    // A destroy step may destroy more, and all of them must still reach one another.
    for (std::size_t i = 0; i < destroyed.size(); ++i) destroyed[i]->RunDestroySteps();
    const auto doomed = std::exchange(destroyed, {});
    for (const auto& object : doomed) object->Vanish();
  }
}

void World::Close(const std::function<bool(const Object&)>& spared) {
  root.destroyed = true;
  const auto objects = root.Children();
  for (Object* object : objects | std::views::reverse) {
    if (!spared(*object)) object->Destroy();
  }
  FreeDestroyed();
}

}  // namespace Pelzo
