#pragma once

#include <array>
#include <bitset>
#include <boost/describe/enum.hpp>
#include <string>

#include "model/ApplicationState.h"

namespace Pelzo::Casino {

/// A reason why some of the interface does not answer.
enum class Lock {
  LoadScreen,   ///< It outlasts the first login by a few seconds.
  Popup,        ///< From the first popup of a run until the last has hidden.
  PopupOnDash,  ///< As long, unless the game enables the dash under a view that does not count as a popup.
  Dialog,
  Animation,  ///< A widget's clip holds the lobby.
  Launch,     ///< A game is on its way in.
  Leaving,    ///< Home was tapped, and the server has yet to answer.
  Spin,       ///< From a spin's start to the end of its roll-up.
  Outcome,    ///< From a spin's start to the start of a roll-up, while a new score would give the win away.
  Round,      ///< From a spin's start until the player's next turn: through auto-play, free games and bonuses.
  GameHoldsTopHud,
  GameHoldsWidgets,
  HourlyBonus,  ///< It is being collected.
  Count,
};
BOOST_DESCRIBE_ENUM(Lock, LoadScreen, Popup, PopupOnDash, Dialog, Animation, Launch, Leaving, Spin, Outcome, Round,
                    GameHoldsTopHud, GameHoldsWidgets, HourlyBonus)

/// What the locks act on, and the scene with them. LobbyLocks.cpp tells which stops which.
enum class Control {
  Idle,   ///< `ApplicationState::Idle`.
  Queue,  ///< The next event may be taken, once the last popup has hidden.
  TopHud,
  Home,
  Footer,
  HourlyBonus,
  Carousel,
  Notices,      ///< The toasts, and the tournament's notifications.
  SideWidgets,  ///< With the tournament's info button.
  Leaderboard,  ///< It draws the scores that come.
  Balance,      ///< It shows a win that no roll-up has counted.
  RoundEnd,     ///< The round is over, if it is the player's turn.
  Dash,
  Count,
};

/// The one set of reasons why the interface is locked. A control answers while none of its reasons holds, so no part
/// of the lobby can unlock what another still needs locked.
class LobbyLocks : public Tracked {
 public:
  using Locks = std::initializer_list<Lock>;

  LobbyLocks();

  void Take(Locks locks) { Change(locks, true); }
  void Release(Locks locks) { Change(locks, false); }
  void Set(Lock lock, bool on) { Change({lock}, on); }

  bool Holds(Lock lock) const { return held[static_cast<std::size_t>(lock)]; }
  /// The names of all that are held, for whoever wonders why a button is grey.
  std::string Held() const;
  bool Allows(Control control) const;
  /// Tells the handler whether the control may answer: now, and at every change.
  void Watch(Control control, const Callback<bool>& handler);

 private:
  struct Watched {
    Event<bool> ChangedEvent;
    bool allowed = false;
  };

  void Change(Locks locks, bool on);
  unsigned Reasons() const;
  void Apply();

  std::bitset<static_cast<std::size_t>(Lock::Count)> held;
  const ApplicationState& state = ApplicationState::Instance();
  std::array<Watched, static_cast<std::size_t>(Control::Count)> controls;
};

}  // namespace Pelzo::Casino
