#pragma once

#include <array>
#include <vector>

#include "runtime/core/Component.h"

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

  /// A component that leaves makes a gap, so that a list can change while it is walked.
  struct List {
    std::vector<Component*> entries;
    bool hasGaps = false;
  };

  void Join(int list, Component& component);
  void CloseGaps(int list);
  template <void (Component::*Step)()>
  void Run(int list, std::size_t count);

  std::array<List, Start + 1> lists;
  /// Those behind this many joined during the frame, and have their first frame step in the next.
  std::size_t dueFrameSteps = 0;
};

}  // namespace Pelzo
