#pragma once

#include "runtime/base/Ref.h"

namespace Pelzo::Casino {

struct Lobby;

/// Popups that follow each other are one run. It begins with a view that shows or an event that is taken, and ends when
/// nothing is up and nothing more waits. Its three facts alone decide what is locked for it, whether the backdrop is
/// up, and whether the game hears of the end. docs/lobby.md has the table.
class PopupRun : public Tracked {
 public:
  /// How far the presented view is.
  enum class View {
    None,      ///< The run has had none. Its events have led to a dialog or a game instead.
    Held,      ///< It waits for an animation to end.
    Up,        ///< The next one waits until it has gone.
    Yielding,  ///< It is up, but does not count as a popup, and the lobby was idle since. The next takes its place.
    Leaving,   ///< It is hiding.
    Gone,      ///< The run goes on without one, until the next may come.
  };

  enum class Course {
    Over,
    On,
    IntoGame,  ///< It has led into a game, which must not hear of its end: that game has had no popup yet.
  };

  explicit PopupRun(Lobby& lobby) : lobby(lobby) {}

  // What its neighbours report.

  /// An event is taken, whatever it leads to.
  void Begin() { course = Course::On; }
  /// A view comes, in the place of any other. The game rests under it at first.
  void Present(bool isHeld);
  void SetView(View stage);
  /// The lobby is idle again, under a view that does not count as a popup.
  void Yield();
  /// The game has its dash back under such a view, or loses it as a popup waits.
  void LetGamePlay(bool play);
  /// The queue has taken all that it may for now.
  void GoOn();
  /// The spinner, which shares the backdrop, has come or gone.
  void UpdateBackdrop() const;

  // What they ask.

  bool IsHeld() const { return view == View::Held; }
  /// Whether a view is waiting, showing, shown or hiding.
  bool IsPresenting() const { return view != View::None && view != View::Gone; }
  /// Whether the next view may come.
  bool IsFree() const { return !IsPresenting() || view == View::Yielding; }
  /// Between two views it stays, unless the game has a spin to end first.
  bool WantsBackdrop() const;

 private:
  void UpdateLocks() const;
  void End();

  Lobby& lobby;
  View view = View::None;
  bool gamePlays = false;
  Course course = Course::Over;
};

}  // namespace Pelzo::Casino
