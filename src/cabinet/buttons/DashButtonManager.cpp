#include "cabinet/buttons/DashButtonManager.h"

#include "runtime/Runtime.h"

namespace Pelzo {

PELZO_REGISTER(DashButtonManager);

void DashButtonManager::Describe(Description<DashButtonManager>& d) {
  d.Field("dashButtons", &DashButtonManager::dashButtons).Field("debugMode", &DashButtonManager::debugMode);
}

void DashButtonManager::AddButton(DashButton& button) {
  if (!HasButton(button.Name())) dashButtons.emplace_back(button);
}

void DashButtonManager::RemoveButton(LayerId layer, DashButton& button) {
  ReleaseButton(layer, button.Name());
  if (HoldOf(button.Name()).refCount == 0) std::erase(dashButtons, &button);
}

std::vector<DashButton*> DashButtonManager::GetButtons(const DashButtonId& id) const {
  std::vector<DashButton*> found;
  for (const auto& button : dashButtons) {
    if (button && (id.type ? button->type == id.type : button->Name() == id.name)) found.push_back(button.Get());
  }
  return found;
}

bool DashButtonManager::ButtonIsAvailable(LayerId layer, const DashButtonId& id) const {
  const LayerId holder = HoldOf(id.name).holder;
  return holder == layer || holder == CabinetLayerCategory;
}

void DashButtonManager::SetButtonEnabled(LayerId layer, const DashButtonId& id, bool enable) {
  for (DashButton* button : GetButtons(id)) {
    if (!ButtonIsAvailable(layer, button->Name())) continue;
    button->SetEnabledState(enable);
    TraceCount(enable ? "Enable" : "Disable", button->Name());
  }
}

void DashButtonManager::GuardButton(LayerId layer, const DashButtonId& id, bool on) {
  for (DashButton* button : GetButtons(id)) {
    if (ButtonIsAvailable(layer, button->Name())) button->SetGuarded(on);
  }
}

void DashButtonManager::ControlButton(LayerId layer, const DashButtonId& id, bool enable) {
  for (const DashButton* button : GetButtons(id)) {
    const std::string name = button->Name();
    if (!ButtonIsAvailable(layer, name)) continue;
    if (HoldOf(name).holder != layer) EndPress(name);
    controllingHandles[name] = {layer, HoldOf(name).refCount + 1};
    TraceCount("Control", name);
    if (layer != CabinetLayerCategory) {
      Trace("InvokeDefaultBehaviorRemoved", name);
      DefaultBehaviorRemoved(name);
    }
    SetButtonEnabled(layer, name, enable);
  }
}

void DashButtonManager::ReleaseButton(LayerId layer, const DashButtonId& id) {
  for (const DashButton* button : GetButtons(id)) {
    const std::string name = button->Name();
    if (HoldOf(name).holder != layer) continue;
    const int left = --controllingHandles[name].refCount;
    TraceCount("Release", name);
    if (left <= 0) Restore(name);
  }
}

void DashButtonManager::ReleaseAll() {
  for (const auto& button : std::vector(dashButtons)) {
    if (!button) continue;
    EndPress(button->Name());
    if (button->HasCustomSkin()) button->SetSkin(std::nullopt);
    if (HoldOf(button->Name()).refCount > 0) Restore(button->Name());
  }
}

void DashButtonManager::RegisterButtonClick(const DashButtonId& id, const Callback<>& action) {
  for (DashButton* button : GetButtons(id)) button->ClickEvent += action;
}

void DashButtonManager::UnregisterButtonClick(const DashButtonId& id, const Callback<>& action) {
  for (DashButton* button : GetButtons(id)) button->ClickEvent -= action;
}

DashButtonManager::ReferenceInfo DashButtonManager::HoldOf(const std::string& name) const {
  const auto found = controllingHandles.find(name);
  return found == controllingHandles.end() ? ReferenceInfo() : found->second;
}

void DashButtonManager::EndPress(const std::string& name) const {
  for (DashButton* button : GetButtons(name)) {
    button->OnInputUp();
    button->ForgetPress();
  }
}

void DashButtonManager::Restore(const std::string& name) {
  EndPress(name);
  controllingHandles.erase(name);
  GuardButton(CabinetLayerCategory, name, false);
  Trace("InvokeDefaultBehaviorRestored", name);
  DefaultBehaviorRestored(name);
}

void DashButtonManager::Trace(std::string_view what, const std::string& name) const {
  if (debugMode) Log::Info("{0:-<24}DashButtonManager - {1} ({2}){0:-<24}", "", what, name);
}

void DashButtonManager::TraceCount(std::string_view what, const std::string& name) const {
  if (debugMode) Trace(what, fmt::format("{}) ({}", name, HoldOf(name).refCount));
}

}  // namespace Pelzo
