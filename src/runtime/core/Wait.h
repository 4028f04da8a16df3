#pragma once

#include <functional>
#include <type_traits>

namespace Pelzo {

/// What a routine waits for with `co_await`. Only `EndOfFrame` and `AsSoonAs` may end in the frame that they began in.
class Wait {
 public:
  enum class Kind { Condition, OtherRoutine, EndOfFrame };

  Wait() : Wait(Kind::Condition, nullptr) {}
  Wait(Kind kind, std::function<bool()> isOver) : kind(kind), isOver(std::move(isOver)) {}

  Kind kind;
  std::function<bool()> isOver;  ///< Without one the wait is over as soon as it may be.
  bool isNeeded = true;          ///< Otherwise the routine goes on without a pause.
};

Wait NextFrame();
/// Scaled seconds; 0 waits for the next frame.
Wait Seconds(double seconds);
Wait RealSeconds(double seconds);
/// After drawing. Begun in that phase, it waits for the end of the next frame.
Wait EndOfFrame();

/// Tests the condition once a frame, from the next frame on.
template <class Condition>
Wait Until(Condition condition) {
  // g++ 12 destroys the captures of a lambda inside a co_await twice.
  static_assert(std::is_trivially_destructible_v<Condition>,
                "Capture by reference: a routine's locals outlive its waits.");
  return {Wait::Kind::Condition, condition};
}

/// The same, but a condition that holds already costs no frame.
template <class Condition>
Wait AsSoonAs(Condition condition) {
  Wait wait = Until(condition);
  wait.isNeeded = !condition();
  return wait;
}

}  // namespace Pelzo
