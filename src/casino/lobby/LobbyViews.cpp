#include "casino/lobby/LobbyViews.h"

#include <ranges>

#include "casino/lobby/LobbyView.h"
#include "host/network/messages/IDataUpdate.h"
#include "runtime/core/UiRect.h"

namespace Pelzo::Casino {
namespace {

bool CountsAsPopup(LobbyView name) {
  using enum LobbyView;
  return name != AccountManagement && name != ProgressiveBetSelector && name != PromoBonusRush;
}

}  // namespace

void LobbyViews::Add(LobbyView name, IVisualComponent& view) {
  views[name] = view;
  if (auto* receiver = dynamic_cast<IDataUpdate*>(&view)) MessageEvent.AddOnce({receiver, &IDataUpdate::UpdateData});
  if (auto* keeper = dynamic_cast<IPlayerKeeper*>(&view)) {
    playerChangedEvent.AddOnce({keeper, &IPlayerKeeper::ForgetPlayer});
  }
}

void LobbyViews::Hide(LobbyView name) const {
  if (IsUp(name)) Find(name)->Hide();
}

bool LobbyViews::IsPopupShowing() const {
  return std::ranges::any_of(views | std::views::keys,
                             [&](LobbyView name) { return CountsAsPopup(name) && IsUp(name); });
}

void LobbyViews::HideAll() const {
  for (const LobbyView name : views | std::views::keys) Hide(name);
}

Object& LobbyViews::CreateHostObject(std::string name) const {
  Object& object = Object::Create(std::move(name), popupContainer.Get(), false);
  object.Add<UiRect>().anchor = {Vec2(0), Vec2(1)};
  return object;
}

}  // namespace Pelzo::Casino
