#pragma once

#include "devtools/plays/Actor.h"
#include "devtools/plays/Finger.h"
#include "devtools/plays/titles/Ledger.h"
#include "engine/slot/game/TransitionController.h"

namespace Pelzo::Casino {
struct Lobby;
}

namespace Pelzo::Plays {

/// A player who can finish a round of any title without knowing it: they close the popups, and tap in turn all that
/// the game lets them tap. What goes wrong throws a `PlayError`.
class Gambler {
 public:
  Gambler(Actor& actor, std::string title, Sandbox::PlayerId player = Sandbox::FirstPlayer);

  /// The seconds between two taps.
  double pause = 0.7;

  /// From the load screen to the lobby, as a new guest or as one who is known.
  void LogIn();
  /// Goes into the title. A bonus that was left unfinished is not waited for.
  void Open();
  void GoHome();
  /// Presses Spin, asking for this outcome. A long press starts auto-play.
  void Spin(const std::string& cheat, double heldSeconds = 0);
  /// At once, whether it is at rest and enabled or not. It says whether the pointer reached it.
  bool Tap(const std::string& path) { return finger.Tap(path); }

  /// Plays on until that holds, or else to the round's end. It says whether it held.
  bool PlayUntil(const std::function<bool()>& goal);
  /// Plays on until the server's round is over, all has been presented, and the cabinet has the next move.
  void FinishRound();
  /// Why the round is not over.
  Obstacle WhyBusy();
  /// Taps once, if there is anything to tap.
  void Move();

  // These hold the client against the server's books.
  void CheckBalance();
  void CheckWinMeter();
  void CheckWindow();

  /// Of the open game's cheats that share the name before the dot, the first that is no tease and no plain win.
  static std::vector<std::string> OneCheatOfEachFeature();
  Sandbox::Round Round() { return ledger.RoundOf(title); }
  static Casino::Lobby& Lobby();

 private:
  Games::TransitionController& Transitions();
  bool ClosePopup();
  std::vector<const Object*> ThingsToTap();

  Actor& actor;
  Finger finger{actor};
  std::string title;
  Ledger ledger;
  Ref<Games::TransitionController> transitions;
  std::size_t moves = 0;
};

}  // namespace Pelzo::Plays
