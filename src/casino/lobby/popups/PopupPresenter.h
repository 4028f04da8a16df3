#pragma once

#include "casino/lobby/LobbyViews.h"
#include "model/events/IEventData.h"
#include "runtime/base/Subscriptions.h"
#include "runtime/core/Routine.h"

namespace Pelzo::Casino {

struct Lobby;

/// Shows one view at a time, whether the queue or a button asks for it. The backdrop, the lowered music and the lock
/// on the interface stay until `Uncover` and the end of the run, which the queue decides. Whatever follows a popup, a
/// dialog or a game ignores taps at first, be it another one or what lay beneath, as they are meant for that.
class PopupPresenter : public Tracked {
 public:
  explicit PopupPresenter(Lobby& lobby);

  Event<> HidingEvent;
  Event<const IVisualComponent&> HiddenEvent;

  /// In place of the view that is up. While an animation holds the lobby, it waits for that to end.
  void Show(LobbyView name);
  /// With the event that brings it, if it has one. Its opening then counts as automatic.
  void ShowComponent(IVisualComponent& component, const IEventData* event = nullptr);
  /// Whether a view is waiting, showing, shown or hiding.
  bool IsPresenting() const { return static_cast<bool>(presented.view); }
  /// Whether the queue may show its next. A view that does not count as a popup gives way to it once a dialog or a spin
  /// has come and gone.
  bool IsFree() const { return !IsPresenting() || (!presented.countsAsPopup && presented.wasIdleSince); }
  /// Whether the game may spin under the view that is up.
  bool LetsGamePlay() const { return IsPresenting() && !presented.countsAsPopup; }
  /// The animation has ended.
  void ShowIfWaiting();
  /// Every view goes, be it up or still waiting.
  void HideAll();

  /// Takes the backdrop away, and brings the music back.
  void Uncover();
  /// Keeps the backdrop up without a popup, behind the spinner.
  void HoldBackdrop(bool hold);
  /// For a moment, as those of a hasty thumb are meant for what has just gone.
  void IgnoreTaps();

 private:
  struct Presented {
    Ref<IVisualComponent> view;
    bool isPopup = false;
    bool isAutomatic = false;
    bool followsAnother = false;
    bool countsAsPopup = true;
    bool wasIdleSince = false;
  };

  void ShowPresented();
  void ComponentShowingHandler(IVisualComponent& component);
  void ComponentHidingHandler();
  void ComponentHiddenHandler(IVisualComponent& component);
  void WantBackdrop(bool wanted);

  Lobby& lobby;
  Presented presented;
  Subscriptions following;
  bool waitsForAnimation = false;
  bool backdropWanted = false;
  bool backdropHeld = false;
};

}  // namespace Pelzo::Casino
