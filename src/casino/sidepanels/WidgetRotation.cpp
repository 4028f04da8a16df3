#include "casino/sidepanels/WidgetRotation.h"

#include <algorithm>

#include "runtime/core/Object.h"

namespace Pelzo::Casino {

bool WidgetRotation::Contains(const CasinoWidget* widget) const {
  return widget && std::ranges::count(availableWidgets, widget, &Ref<CasinoWidget>::Get) > 0;
}

void WidgetRotation::Add(CasinoWidget* widget) {
  if (!widget || Contains(widget)) return;
  availableWidgets.emplace_back(widget);
  UpdateButtons();
}

void WidgetRotation::Remove(const CasinoWidget* widget) {
  std::erase_if(availableWidgets, [&](const Ref<CasinoWidget>& each) { return each == widget; });
  UpdateButtons();
}

void WidgetRotation::StartWith(CasinoWidget& widget) {
  if (currentWidget) currentWidget->Owner().SetActive(false);
  widget.Owner().SetActive(false);
  currentWidget = nullptr;
  SwitchTo(widget);
}

void WidgetRotation::SwitchTo(CasinoWidget& widget) {
  if (const Ref<CasinoWidget> last = std::exchange(currentWidget, widget); last && last != &widget) {
    last->Owner().SetSiblingIndex(0);
    last->Hide();
  }
  widget.Show();
  UpdateButtons();
}

void WidgetRotation::Switch() {
  if (availableWidgets.empty()) return;
  auto next = std::ranges::find(availableWidgets, currentWidget.Get(), &Ref<CasinoWidget>::Get);
  if (next == availableWidgets.end() || ++next == availableWidgets.end()) next = availableWidgets.begin();
  SwitchTo(**next);
}

void WidgetRotation::AllowInteraction(bool allowed) {
  interactionEnabled = allowed;
  UpdateButtons();
}

void WidgetRotation::UpdateButtons() {
  const auto update = [&](CasinoWidget& widget) {
    const bool hasOthers = std::ssize(availableWidgets) > (Contains(&widget) ? 1 : 0);
    hasOthers ? widget.EnableSwitchViewButton() : widget.DisableSwitchViewButton();
    interactionEnabled ? widget.EnableAllInteraction() : widget.DisableAllInteraction();
  };
  for (const Ref<CasinoWidget>& widget : availableWidgets) update(*widget);
  if (currentWidget) update(*currentWidget);
}

}  // namespace Pelzo::Casino
