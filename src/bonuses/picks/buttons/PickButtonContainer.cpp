/*
 * Applies one operation to a whole set of pick buttons, so that a presentation need not handle
 * them singly. The buttons themselves hold all the state.
 */
#include "bonuses/picks/buttons/PickButtonContainer.h"

namespace Pelzo::Games {

PELZO_REGISTER(PickButtonContainer);

void PickButtonContainer::Describe(Description<PickButtonContainer>& d) {
  d.Field("pickButtons", &PickButtonContainer::pickButtons, Required);
}

std::vector<int> PickButtonContainer::PickIndices() const {
  std::vector<int> indices;
  for (const auto& button : pickButtons) indices.push_back(button->PickIndex());
  return indices;
}

bool PickButtonContainer::AnyEnabled() const {
  return std::ranges::any_of(pickButtons, [](const auto& button) { return button->Enabled(); });
}

void PickButtonContainer::OnButtonPicked(Subscriptions& group, const Callback<int>& handler) {
  // One handler serves every button and tells them apart by the pick index it receives. The
  // subscriptions last as long as the caller's group keeps them.
  for (const auto& button : pickButtons) group.Add(button->onPickButtonPressed, handler);
}

void PickButtonContainer::Enable(bool enable) {
  for (const auto& button : pickButtons) button->Enable(enable);
}

void PickButtonContainer::SetPicked(int pickIndex, bool picked) {
  for (const auto& button : pickButtons) {
    // The search goes on after a match, so buttons that share an index are all marked.
    if (button->PickIndex() == pickIndex) button->Picked = picked;
  }
}

void PickButtonContainer::ClearPicked() {
  // Only the flags are reset. A tap area that was switched off stays off until Enable is called
  // with true.
  for (const auto& button : pickButtons) button->Picked = false;
}

}  // namespace Pelzo::Games
