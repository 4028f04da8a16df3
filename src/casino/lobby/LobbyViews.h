#pragma once

#include <map>

#include "casino/lobby/ViewRoles.h"
#include "host/network/messages/INetworkData.h"
#include "runtime/core/Object.h"
#include "toolkit/assets/AssetTemplates.h"
#include "toolkit/panels/IVisualComponent.h"

namespace Pelzo::Casino {

/// For those who only pass it on. LobbyView.h has the names.
enum class LobbyView : int;

/// The views that have joined the lobby. Whatever leads to one that has not does nothing, and its events are dropped.
class LobbyViews {
 public:
  LobbyViews(Object& popupContainer, Event<>& playerChangedEvent)
      : popupContainer(popupContainer), playerChangedEvent(playerChangedEvent) {}

  /// Every message that has "data", after the model has taken it.
  Event<const INetworkData&> MessageEvent;
  Event<const INetworkData&> ServerErrorEvent;

  /// A view that is an `IDataUpdate` gets every message from now on, an `IEventComponent` its event before it shows,
  /// and an `IPlayerKeeper` forgets the last player when another logs in.
  void Add(LobbyView name, IVisualComponent& view);

  /// Adds a copy of the template "bundle/Template". Throws when there is none, after the reason was logged.
  template <class View>
  View& Create(LobbyView name, std::string_view assetId) {
    View& view = LoadTemplate<View>(AssetId(assetId)).Instantiate(popupContainer.Get());
    Add(name, view);
    return view;
  }

  /// Adds a host that needs no template, on an object that covers the screen and is off until it is shown.
  template <class Host>
  Host& Create(LobbyView name) {
    Host& host = CreateHostObject(TypeName(typeid(Host))).template Add<Host>();
    Add(name, host);
    return host;
  }

  /// Null when the view has not joined, or does not play that role.
  template <class Role = IVisualComponent>
  Role* Find(LobbyView name) const {
    const auto found = views.find(name);
    return found == views.end() ? nullptr : dynamic_cast<Role*>(found->second.Get());
  }

  bool IsUp(LobbyView name) const { return Find(name) && Find(name)->ShownOrShowing(); }
  void Hide(LobbyView name) const;

  /// The account screens, the bet selector and the bonus rush do not count as popups, as they keep neither the queue
  /// nor the reels waiting.
  bool CountsAsPopup(const IVisualComponent& view) const;
  bool IsPopupShowing() const;
  void HideAll() const;

 private:
  Object& CreateHostObject(std::string name) const;

  Ref<Object> popupContainer;
  Event<>& playerChangedEvent;
  std::map<LobbyView, Ref<IVisualComponent>> views;
};

}  // namespace Pelzo::Casino
