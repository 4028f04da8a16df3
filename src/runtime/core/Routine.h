#pragma once

#include <coroutine>
#include <string_view>
#include <utility>

#include "runtime/base/Tracked.h"
#include "runtime/core/RoutineHandle.h"
#include "runtime/core/Wait.h"

namespace Pelzo {

/// The result of a coroutine that a component runs over several frames:
///
///     Routine Notice::CloseLater() {
///       co_await Seconds(closeAfter);
///       Hide();
///     }
///     Run(CloseLater());
///
/// It can `co_await` a `Wait`, a `RoutineHandle`, another `Routine` (which then runs on the same component), and a
/// pointer to any load that has `IsDone()`.
class [[nodiscard]] Routine {
 public:
  class Promise {
   public:
    Routine get_return_object() { return Routine(std::coroutine_handle<Promise>::from_promise(*this)); }
    std::suspend_always initial_suspend() { return {}; }
    std::suspend_always final_suspend() noexcept { return {}; }
    void return_void() {}
    void unhandled_exception();

    std::suspend_always await_transform(Wait wait);
    std::suspend_always await_transform(RoutineHandle other);
    std::suspend_always await_transform(Routine nested);
    template <class Load>
    requires requires(Load load) { load->IsDone(); }
    std::suspend_always await_transform(Load load) {
      return await_transform(Wait(Wait::Kind::Condition, [load] { return !load || load->IsDone(); }));
    }

   private:
    friend class RoutineScheduler;

    RoutineState* state = nullptr;
  };

  Routine(Routine&& other) noexcept : body(std::exchange(other.body, nullptr)) {}
  ~Routine();

 private:
  friend class RoutineScheduler;

  explicit Routine(std::coroutine_handle<Promise> body) : body(body) {}

  std::coroutine_handle<Promise> body;
};

template <class T>
concept OutlivesItsCall = !std::is_reference_v<T> && !std::is_same_v<T, std::string_view>;

}  // namespace Pelzo

template <>
struct std::coroutine_traits<Pelzo::Routine> {
  using promise_type = Pelzo::Routine::Promise;
};

template <class Self, class... Args>
struct std::coroutine_traits<Pelzo::Routine, Self, Args...> {
  static_assert(Pelzo::OutlivesItsCall<Self> || std::is_base_of_v<Pelzo::Tracked, std::remove_cvref_t<Self>>,
                "A routine is a member of a tracked class or a free function. A lambda's captures would be gone when "
                "it resumes.");
  static_assert((Pelzo::OutlivesItsCall<Args> && ...),
                "A routine outlives its call, so it takes its arguments by value.");
  using promise_type = Pelzo::Routine::Promise;
};
