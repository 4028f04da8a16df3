#pragma once

#include <stdexcept>

#include "runtime/base/Tracked.h"

namespace Pelzo {

/// A pointer that tests as absent once its target is gone. Keep a `Ref`; pass a plain reference or pointer.
/// Following an absent one throws, which ends the running step or handler with a logged error instead of a crash.
template <class T>
class Ref {
 public:
  Ref() = default;
  Ref(std::nullptr_t) {}
  Ref(T* target) : target(target), life(target ? LifeOf(*target) : nullptr) {}
  Ref(T& target) : Ref(&target) {}
  template <class Derived>
    requires std::is_convertible_v<Derived*, T*>
  Ref(const Ref<Derived>& other) : Ref(other.Get()) {}

  T* Get() const { return life && life->reachable ? target : nullptr; }
  explicit operator bool() const { return Get() != nullptr; }
  T* operator->() const { return &**this; }
  T& operator*() const {
    if (!Get()) throw std::logic_error("A reference was followed that is not set, or whose target is gone.");
    return *target;
  }

  bool operator==(const Ref& other) const { return Get() == other.Get(); }
  bool operator==(const T* other) const { return Get() == other; }

  const Life* GetLife() const { return life.get(); }

 private:
  T* target = nullptr;
  std::shared_ptr<const Life> life;
};

}  // namespace Pelzo
