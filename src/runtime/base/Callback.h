#pragma once

#include <bit>
#include <tuple>
#include <utility>

#include "runtime/base/HandlerList.h"

namespace Pelzo {

/// Zero or more handlers as one value, to be passed on, stored, combined and called.
///
///     Callback<int> done = {this, &Meter::RollupHandler};  // Known by object and method, so it can be removed again.
///     done += {this, [this] { Hide(); }};                  // A handler may leave all arguments out.
///     done.Take()(5);                                      // Called once, and free to be set again meanwhile.
///
/// Handlers run in order, over the list as it stood when the call began. One whose owner was destroyed is skipped; one
/// that throws is logged, and the rest still run. Calling an empty callback does nothing.
template <class... Args>
class Callback {
  template <class Function, class... Bound>
  static constexpr bool Fits =
      std::is_invocable_v<Function, Bound..., Args&...> || std::is_invocable_v<Function, Bound...>;

 public:
  Callback() = default;
  Callback(std::nullptr_t) {}

  template <class Owner, class Method>
    requires std::is_member_function_pointer_v<Method> && Fits<Method, Owner*>
  Callback(Owner* owner, Method method)
      : handlers({std::make_shared<Handler::Call>([=](void* arguments) { Invoke(arguments, method, owner); }),
                  Identify(owner, method), LifeOf(*owner)}) {}

  template <class Owner, class Function>
    requires std::is_class_v<Function> && Fits<Function&>
  Callback(const Owner* owner, Function function)
      : handlers({Erase(std::move(function)), std::nullopt, LifeOf(*owner)}) {}

  /// A handler without an owner. Whatever it captures must outlive it, so prefer the forms above.
  template <class Function>
    requires(!std::is_base_of_v<Callback, Function> && Fits<Function&>)
  Callback(Function function) : handlers({Erase(std::move(function))}) {}

  void operator()(Args... args) const {
    std::tuple<Args&...> arguments(args...);
    handlers.Call(&arguments);
  }

  void operator+=(const Callback& added) { handlers.Add(added.handlers); }
  /// Takes one of the same handlers away, if there is one.
  void operator-=(const Callback& removed) { handlers.Remove(removed.handlers); }
  friend Callback operator+(Callback first, const Callback& second) { return first += second, first; }

  /// Removes, then adds, which leaves one.
  void AddOnce(const Callback& added) { *this -= added, *this += added; }
  bool Contains(const Callback& sought) const { return handlers.Contains(sought.handlers); }
  explicit operator bool() const { return !handlers.IsEmpty(); }

  /// Hands the handlers over and leaves this empty.
  [[nodiscard]] Callback Take() { return std::exchange(*this, {}); }
  void Clear() { handlers = {}; }

 private:
  friend class Subscriptions;

  template <class Function, class... Bound>
  static void Invoke(void* arguments, Function& function, Bound... bound) {
    if constexpr (std::is_invocable_v<Function&, Bound..., Args&...>) {
      std::apply([&](Args&... args) { std::invoke(function, bound..., args...); },
                 *static_cast<std::tuple<Args&...>*>(arguments));
    } else {
      std::invoke(function, bound...);
    }
  }

  template <class Function>
  static auto Erase(Function function) {
    return std::make_shared<Handler::Call>(
        [function = std::move(function)](void* arguments) mutable { Invoke(arguments, function); });
  }

  template <class Signature, class Holder>
  static Handler::Method Identify(const std::type_identity_t<Holder>* object, Signature Holder::* method) {
    return {object, std::bit_cast<decltype(Handler::Method::address)>(method)};
  }

  HandlerList handlers;
};

/// A callback that is a public member for others to subscribe to: `button.ClickEvent += {this, &Popup::CloseHandler}`.
/// It cannot be assigned or copied, so no subscriber is dropped by accident.
template <class... Args>
class Event : public Callback<Args...> {
 public:
  Event() = default;
  Event(const Event&) = delete;
  Event& operator=(const Event&) = delete;
};

}  // namespace Pelzo
