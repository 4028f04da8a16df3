#include "runtime/core/ComponentSteps.h"

#include "runtime/base/Log.h"

namespace Pelzo {

void ComponentSteps::Add(Component& component) {
  for (int list = 0; list <= Start; ++list) {
    const bool joins = list == Start ? !component.started : component.repeats[list];
    if (joins) lists[list].Add(component, component.places[list]);
  }
}

void ComponentSteps::Remove(Component& component) {
  for (int list = 0; list <= Start; ++list) lists[list].Remove(component.places[list]);
}

void ComponentSteps::BeginFrame() {
  for (Roster<Component>& list : lists) list.CloseGaps();
  dueFrameSteps = lists[Component::Frame].Size();
}

void ComponentSteps::RunStartSteps() {
  Roster<Component>& waiting = lists[Start];
  for (std::size_t i = 0; i < waiting.Size(); ++i) {
    Component* component = waiting.At(i);
    if (!component) continue;
    waiting.Remove(component->places[Start]);
    component->started = true;
    Guarded([component] { component->StartStep(); });
  }
  waiting.CloseGaps();
}

void ComponentSteps::RunFixedSteps() {
  RunStartSteps();
  Run<&Component::FixedStep>(Component::Fixed, lists[Component::Fixed].Size());
}

void ComponentSteps::RunFrameSteps() {
  RunStartSteps();
  Run<&Component::FrameStep>(Component::Frame, dueFrameSteps);
}

void ComponentSteps::RunLateSteps() {
  RunStartSteps();
  Run<&Component::LateStep>(Component::Late, lists[Component::Late].Size());
}

template <void (Component::*Step)()>
void ComponentSteps::Run(int list, std::size_t count) {
  for (std::size_t i = 0; i < count; ++i) {
    if (Component* component = lists[list].At(i)) Guarded([component] { (component->*Step)(); });
  }
}

}  // namespace Pelzo
