#pragma once

#include <coroutine>
#include <span>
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
/// It can `co_await` a `Wait`, a `RoutineHandle`, another `Routine`, and a pointer to any load that has `IsDone()`.
/// An awaited `Routine` runs on the same component as one of its own: stopping the outer one alone leaves it running.
/// A routine also ends with the thing that it is a member of, whichever component runs it.
class [[nodiscard]] Routine {
 public:
  class Promise {
   public:
    Promise() = default;
    /// For a member routine. g++ 12 deduces `Self` as a reference there.
    template <class Self, class... Args>
      requires std::derived_from<std::remove_cvref_t<Self>, Tracked>
    explicit Promise(Self& self, Args&...) : self(static_cast<const Tracked&>(self).GetLife()) {}

    Routine get_return_object() { return Routine(std::coroutine_handle<Promise>::from_promise(*this)); }
    std::suspend_always initial_suspend() { return {}; }
    std::suspend_always final_suspend() noexcept { return {}; }
    void return_void() {}
    void unhandled_exception();

    struct Pause {
      bool isNeeded;
      bool await_ready() const noexcept { return !isNeeded; }
      void await_suspend(std::coroutine_handle<>) const noexcept {}
      void await_resume() const noexcept {}
    };

    Pause await_transform(Wait wait);
    Pause await_transform(RoutineHandle other);
    Pause await_transform(Routine nested);
    template <class Load>
      requires requires(Load load) { load->IsDone(); }
    Pause await_transform(Load load) {
      return await_transform(Wait(Wait::Kind::Condition, [load] { return !load || load->IsDone(); }));
    }

   private:
    friend class RoutineScheduler;

    std::shared_ptr<const Life> self;
    RoutineState* state = nullptr;
  };

  Routine(Routine&& other) noexcept : body(std::exchange(other.body, nullptr)) {}
  ~Routine();

 private:
  friend class RoutineScheduler;

  explicit Routine(std::coroutine_handle<Promise> body) : body(body) {}

  std::coroutine_handle<Promise> body;
};

/// False for the types that only look at what the caller holds.
template <class T>
constexpr bool OutlivesItsCall = !std::is_reference_v<T> && !std::is_same_v<T, std::string_view>;
template <class T, std::size_t Extent>
constexpr bool OutlivesItsCall<std::span<T, Extent>> = false;

}  // namespace Pelzo

template <>
struct std::coroutine_traits<Pelzo::Routine> {
  using promise_type = Pelzo::Routine::Promise;
};

template <class Self, class... Args>
struct std::coroutine_traits<Pelzo::Routine, Self, Args...> {
  // Pointers are compared because a lambda's class is still incomplete here.
  static_assert(Pelzo::OutlivesItsCall<Self> || std::is_convertible_v<std::remove_cvref_t<Self>*, Pelzo::Tracked*>,
                "A routine is a member of a tracked class, or a free function that takes its arguments by value. A "
                "lambda's captures would be gone when it resumes.");
  static_assert((Pelzo::OutlivesItsCall<Args> && ...),
                "A routine outlives its call, so it takes its arguments by value.");
  using promise_type = Pelzo::Routine::Promise;
};
