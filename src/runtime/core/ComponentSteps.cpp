#include "runtime/core/ComponentSteps.h"

#include "runtime/base/Log.h"

namespace Pelzo {

void ComponentSteps::Add(Component& component) {
  if (!component.started) Join(Start, component);
  for (int list = 0; list < Component::RepeatedCount; ++list) {
    if (component.repeats[list]) Join(list, component);
  }
}

void ComponentSteps::Remove(Component& component) {
  for (std::size_t list = 0; list < lists.size(); ++list) {
    const int place = std::exchange(component.places[list], -1);
    if (place < 0) continue;
    lists[list].entries[place] = nullptr;
    lists[list].hasGaps = true;
  }
}

void ComponentSteps::BeginFrame() {
  for (int list = 0; list < Component::RepeatedCount; ++list) CloseGaps(list);
  dueFrameSteps = lists[Component::Frame].entries.size();
}

void ComponentSteps::RunStartSteps() {
  auto& waiting = lists[Start].entries;
  for (std::size_t i = 0; i < waiting.size(); ++i) {
    Component* component = waiting[i];
    if (!component) continue;
    component->places[Start] = -1;
    component->started = true;
    Guarded([component] { component->StartStep(); });
  }
  waiting.clear();
}

void ComponentSteps::RunFixedSteps() {
  RunStartSteps();
  Run<&Component::FixedStep>(Component::Fixed, lists[Component::Fixed].entries.size());
}

void ComponentSteps::RunFrameSteps() {
  RunStartSteps();
  Run<&Component::FrameStep>(Component::Frame, dueFrameSteps);
}

void ComponentSteps::RunLateSteps() {
  RunStartSteps();
  Run<&Component::LateStep>(Component::Late, lists[Component::Late].entries.size());
}

void ComponentSteps::Join(int list, Component& component) {
  component.places[list] = static_cast<int>(lists[list].entries.size());
  lists[list].entries.push_back(&component);
}

void ComponentSteps::CloseGaps(int list) {
  if (!std::exchange(lists[list].hasGaps, false)) return;
  std::erase(lists[list].entries, nullptr);
  int place = 0;
  for (Component* component : lists[list].entries) component->places[list] = place++;
}

template <void (Component::*Step)()>
void ComponentSteps::Run(int list, std::size_t count) {
  for (std::size_t i = 0; i < count; ++i) {
    if (Component* component = lists[list].entries[i]) Guarded([component] { (component->*Step)(); });
  }
}

}  // namespace Pelzo
