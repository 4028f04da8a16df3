#pragma once

#include <unordered_map>

#include "runtime/base/Ref.h"

namespace Pelzo {

/// Pairs the objects and components of an original with those of its copy, to lead inner references into the copy.
class CopyMap {
 public:
  void Add(const Tracked& original, Tracked& copy) {
    if (const Life* life = original.ExistingLife()) copies.emplace(life, &copy);
  }

  /// A reference that points outside the original stays as it is.
  template <class T>
  Ref<T> Redirect(const Ref<T>& reference) const {
    const auto found = copies.find(reference.GetLife());
    return found == copies.end() ? reference : Ref<T>(dynamic_cast<T*>(found->second));
  }

 private:
  std::unordered_map<const Life*, Tracked*> copies;
};

}  // namespace Pelzo
