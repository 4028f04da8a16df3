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
/// `static constexpr auto ObjectName`. With an `Interface` it is kept as that, for the layers below to find.
template <class T, class Interface = T>
class Singleton {
 public:
  static Interface& Instance() { return App().GetSingletons().Get<Interface, T>(); }
  static Interface* Existing() { return Pelzo::Existing<Interface>(); }
};

}  // namespace Pelzo
