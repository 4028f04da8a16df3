#pragma once

#include <boost/describe/enum_to_string.hpp>

#include "runtime/Runtime.h"

namespace Pelzo::Games {

BOOST_DEFINE_ENUM_CLASS(MessageTopic, PerformDelayAction, InterruptReset, State, PreviousIndex, CurrentIndex, NextIndex,
                        Skipped, Play, Snap, Stop, StopAll, DelayComplete, SwapTo, InterruptSwap, SwapBack)

/// What a cycle of messages tells the log of its work: `diagnostics: { debugMode: true, show: [State, Play] }`.
struct MessageDiagnostics {
  static void Describe(Description<MessageDiagnostics>& d);

  bool Shows(MessageTopic topic) const { return debugMode && (showAllDebugs || std::ranges::count(show, topic) > 0); }

  /// A line with the time in it.
  void PrintDebug(const Component& source, MessageTopic topic, std::string_view message) const;

  bool debugMode = false;
  bool showAllDebugs = false;
  std::vector<MessageTopic> show;
};

/// "NEXT INDEX changed: 1 -> 2", for one of the three topics of indices.
std::string IndexChange(MessageTopic topic, int from, int to);

template <class State>
std::string StateChange(State from, State to) {
  return fmt::format("MESSAGE STATE changed: {} -> {}", boost::describe::enum_to_string(from, ""),
                     boost::describe::enum_to_string(to, ""));
}

/// An index past one end of the list lands on its other end.
inline int WrapIndex(int index, int count) { return index >= count || count == 0 ? 0 : index < 0 ? count - 1 : index; }

}  // namespace Pelzo::Games
