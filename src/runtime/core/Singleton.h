#pragma once

#include "runtime/core/Application.h"

namespace Pelzo {

/// The running application's one `T`, created on first use. An interface must have been given to `App().Provide`.
template <class T>
T& Instance() {
  return App().GetSingletons().Get<T>();
}

/// The same without creating it: for disable and destroy steps and destructors, which also run as the application ends.
template <class T>
T* Existing() {
  return App().GetSingletons().Find<T>();
}

/// Gives a class `T::Instance()` and `T::Existing()`. A singleton that needs steps or routines is a component with a
/// `static constexpr auto ObjectName`.
template <class T>
class Singleton {
 public:
  static T& Instance() { return Pelzo::Instance<T>(); }
  static T* Existing() { return Pelzo::Existing<T>(); }
};

}  // namespace Pelzo
