#pragma once

#include <array>
#include <cstdint>
#include <functional>
#include <memory>
#include <vector>

#include "runtime/base/Tracked.h"

namespace Pelzo {

/// One entry of a `Callback`, with its argument types erased.
struct Handler {
  /// The bytes of a method's address, or a serial number for a lambda.
  using Identity = std::array<std::uintptr_t, 2>;
  static Identity NewIdentity();

  bool IsListening() const { return (!owner || owner->listening) && (!scope || scope->listening); }
  bool IsSame(const Handler& other) const { return owner == other.owner && identity == other.identity; }

  std::function<void(void* arguments)> call;
  Identity identity;
  std::shared_ptr<const Life> owner;
  std::shared_ptr<const Life> scope;  ///< Set when a `Subscriptions` group can end it before its owner ends.
};

/// The part of `Callback` that needs no argument types. The list is replaced, never changed, so a raise under way and
/// every copy keep the list as it stood.
class HandlerList {
 public:
  HandlerList() = default;
  explicit HandlerList(Handler handler);

  void Add(const HandlerList& added, const std::shared_ptr<const Life>& scope = nullptr);
  void Remove(const HandlerList& removed);
  bool Contains(const HandlerList& sought) const;
  bool IsEmpty() const;
  void Call(void* arguments) const;

 private:
  std::vector<Handler> Listening() const;

  std::shared_ptr<const std::vector<Handler>> handlers;
};

}  // namespace Pelzo
