#pragma once

#include <map>

#include "toolkit/assets/AssetTemplates.h"

namespace Pelzo {

/// Loads each template once, and keeps it whatever becomes of its bundle. One that was missing is tried again.
template <class T>
class TemplateCache {
 public:
  /// A copy under `parent`, or null with a logged error.
  T* Instantiate(const AssetId& id, Object& parent) {
    Template<T>& kept = templates[id.Text];
    if (!kept) kept = LoadTemplate<T>(id);
    return kept ? &kept.Instantiate(&parent) : nullptr;
  }

 private:
  std::map<std::string, Template<T>> templates;
};

}  // namespace Pelzo
