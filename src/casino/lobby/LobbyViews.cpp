#include "casino/lobby/LobbyViews.h"

#include <algorithm>
#include <array>
#include <ranges>

#include "casino/lobby/LobbyView.h"
#include "host/network/messages/IDataUpdate.h"
#include "runtime/core/UiRect.h"

namespace Pelzo::Casino {
namespace {

constexpr std::array NotPopups{LobbyView::AccountManagement, LobbyView::ProgressiveBetSelector,
                               LobbyView::PromoBonusRush};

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

bool LobbyViews::CountsAsPopup(const IVisualComponent& view) const {
  return std::ranges::none_of(NotPopups, [&](LobbyView name) { return Find(name) == &view; });
}

bool LobbyViews::IsPopupShowing() const {
  return std::ranges::any_of(views | std::views::keys,
                             [&](LobbyView name) { return IsUp(name) && CountsAsPopup(*Find(name)); });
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
