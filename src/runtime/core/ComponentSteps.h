#pragma once

#include <array>

#include "runtime/core/Component.h"
#include "runtime/core/Roster.h"

namespace Pelzo {

/// Runs the start, fixed, frame and late steps of the enabled components, in the order in which they were enabled.
class ComponentSteps {
 public:
  void Add(Component& component);
  void Remove(Component& component);

  void BeginFrame();
  void RunStartSteps();
  void RunFixedSteps();
  void RunFrameSteps();
  void RunLateSteps();

 private:
  static constexpr int Start = Component::RepeatedCount;

  template <void (Component::*Step)()>
  void Run(int list, std::size_t count);

  std::array<Roster<Component>, Start + 1> lists;
  /// Those behind this many joined during the frame, and have their first frame step in the next.
  std::size_t dueFrameSteps = 0;
};

}  // namespace Pelzo
