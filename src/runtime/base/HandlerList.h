#pragma once

#include <array>
#include <cstdint>
#include <functional>
#include <memory>
#include <optional>
#include <vector>

#include "runtime/base/Tracked.h"

namespace Pelzo {

/// One entry of a `Callback`, with its argument types erased.
struct Handler {
  /// A method on one object. The address of a virtual method is only its number within its class, so the part of the
  /// object that is of that class belongs to it.
  struct Method {
    bool operator==(const Method&) const = default;

    const void* object;
    std::array<std::uintptr_t, 2> address;
  };
  using Call = std::function<void(void* arguments)>;

  bool IsListening() const { return (!owner || owner->listening) && (!scope || scope->listening); }
  /// A lambda is the same only as its copies.
  bool IsSame(const Handler& other) const { return method ? method == other.method : call == other.call; }

  std::shared_ptr<const Call> call;  ///< Shared by all copies, so that a lambda has one state.
  std::optional<Method> method;
  std::shared_ptr<const Life> owner;
  std::shared_ptr<const Life> scope;  ///< Set when a `Subscriptions` group can end it before its owner ends.
};

/// The part of `Callback` that needs no argument types. A list that a raise under way or a copy reads too is replaced,
/// not changed, so those keep it as it stood.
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
  /// The last of those that listen and are the same; null when there is none.
  const Handler* Find(const Handler& sought) const;
  /// Makes room for so many more in a list that nobody else reads.
  void Reserve(std::size_t more);

  std::shared_ptr<std::vector<Handler>> handlers;
};

}  // namespace Pelzo
