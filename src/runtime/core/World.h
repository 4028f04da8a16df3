#pragma once

#include <functional>
#include <memory>
#include <vector>

#include "runtime/core/Object.h"

namespace Pelzo {

/// Holds every living object, and the destroyed ones until the frame's end.
class World {
 public:
  World();

  /// The nameless object whose children are the scenes and the objects made without a parent.
  Object& Root() { return root; }

  /// The first component of a class or interface anywhere, inactive ones included.
  template <class T>
  T* FindFirst() {
    return root.FindInChildren<T>();
  }

  /// Runs the destroy steps of all that was destroyed, then frees it. Never call it from inside a step or handler.
  void FreeDestroyed();

 private:
  friend class Application;
  friend class Object;

  /// Ends the objects, newest first. Whatever is put into the world from now on is destroyed before it can wake.
  void Close(const std::function<bool(const Object&)>& spared);

  Object root{""};
  std::vector<std::unique_ptr<Object>> destroyed;
};

}  // namespace Pelzo
