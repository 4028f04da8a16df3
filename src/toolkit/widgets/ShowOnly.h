#pragma once

#include <vector>

#include "runtime/core/Object.h"

namespace Pelzo {

/// Switches on the object at this position, and all others off. A position that the list doesn't have shows none.
inline void ShowOnly(const std::vector<Ref<Object>>& objects, int index) {
  for (int i = 0; i < std::ssize(objects); ++i) SetActive(objects[i], i == index);
}

}  // namespace Pelzo
