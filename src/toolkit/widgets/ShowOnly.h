#pragma once

#include <vector>

#include "runtime/core/Object.h"

namespace Pelzo {

/// Switches an object on or off, if the content has given one.
inline void ShowIf(const Ref<Object>& object, bool shown) {
  if (object) object->SetActive(shown);
}

/// Switches on the object at this position, and all others off. A position that the list doesn't have shows none.
inline void ShowOnly(const std::vector<Ref<Object>>& objects, int index) {
  for (int i = 0; i < std::ssize(objects); ++i) ShowIf(objects[i], i == index);
}

}  // namespace Pelzo
