#pragma once

#include "runtime/describe/FieldCodec.h"

namespace Pelzo {

/// A way from one state of a state machine into another, taken when all that it asks for holds.
struct Transition {
  struct Condition {
    std::string parameter;
    bool (*compare)(double value, double operand);
    double operand = 0;
    std::size_t parameterIndex = 0;
  };

  std::string target;
  bool atEnd = false;  ///< It waits for the end of the clip, or of a lap of its loop.
  std::vector<Condition> conditions;
  std::size_t targetIndex = 0;
};

/// A map from states to what leads there, `{ Land: end and wedge == 3, Idle: Reset or not Busy }`, tried in its order.
/// The name of a state alone leads there at the end.
template <>
struct FieldCodec<std::vector<Transition>> {
  static void Read(std::vector<Transition>& field, ValueReader& reader);
};

}  // namespace Pelzo
