#pragma once

#include "casino/lobby/LobbyViews.h"
#include "model/events/IEventData.h"
#include "runtime/base/Subscriptions.h"
#include "runtime/core/Routine.h"

namespace Pelzo::Casino {

struct Lobby;

/// Shows one view at a time, whether the queue or a button asks for it, and tells the `PopupRun` how far that is.
/// Whatever follows a popup, a dialog or a game ignores taps at first, be it another one or what lay beneath, as they
/// are meant for that.
class PopupPresenter : public Tracked {
 public:
  explicit PopupPresenter(Lobby& lobby);

  Event<const IVisualComponent&> HiddenEvent;

  /// In place of the view that is up. While an animation holds the lobby, it waits for that to end.
  void Show(LobbyView name);
  /// With the event that brings it, if it has one. Its opening then counts as automatic.
  void ShowComponent(IVisualComponent& component, const IEventData* event = nullptr);
  /// Whether there is a view that does not count as a popup, so that the game may spin under it.
  bool LetsGamePlay() const;
  /// The animation has ended.
  void ShowIfWaiting();
  /// Every view goes, be it up or still waiting.
  void HideAll();

  /// For a moment, as those of a hasty thumb are meant for what has just gone.
  void IgnoreTaps();

 private:
  struct Presented {
    Ref<IVisualComponent> view;
    bool isAutomatic = false;
    bool followsAnother = false;
  };

  void ShowPresented();
  void ComponentShowingHandler(IVisualComponent& component);
  void ComponentHidingHandler();
  void ComponentHiddenHandler(IVisualComponent& component);

  Lobby& lobby;
  Presented presented;
  Subscriptions following;
};

}  // namespace Pelzo::Casino
