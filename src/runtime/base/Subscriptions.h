#pragma once

#include "runtime/base/Callback.h"

namespace Pelzo {

/// A group of subscriptions that end together, before their owner does: at `Clear`, or with the group.
/// The events may be gone by then.
class Subscriptions {
 public:
  Subscriptions() = default;
  Subscriptions(Subscriptions&&) = default;
  ~Subscriptions() { Clear(); }

  /// Subscribes a handler; adding the same method again leaves one.
  template <class... Args>
  void Add(Callback<Args...>& event, const std::type_identity_t<Callback<Args...>>& handler) {
    if (!scope) scope = std::make_shared<Life>();
    event -= handler;
    event.handlers.Add(handler.handlers, scope);
  }

  void Clear() {
    if (scope) std::exchange(scope, nullptr)->listening = false;
  }

 private:
  std::shared_ptr<Life> scope;
};

}  // namespace Pelzo
