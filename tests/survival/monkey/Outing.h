#pragma once

#include <deque>

#include "devtools/plays/Actor.h"
#include "devtools/plays/Finger.h"
#include "devtools/plays/titles/Gambler.h"
#include "tests/survival/monkey/Dice.h"

namespace Pelzo::Plays {

/// The whole client before a sandbox, for those who play without a script. It keeps a diary of the last steps.
class Outing : public Tracked {
 public:
  Outing(unsigned seed, const std::string& scenario, double frameLength = 1.0 / 20);

  Actor actor;
  Finger finger{actor};
  Dice dice;

  /// Of game time, since the outing began.
  double Seconds() const { return actor.theatre.Seconds(); }
  Sandbox::Script& Script() { return actor.Server().script; }

  /// The lobby's messages wait for new content, while the games hear theirs. Each try to load it fails within a second,
  /// or has no answer and takes nine.
  void HoldMessages(int failingTries, bool silently);
  bool MayMessagesWait() const { return Seconds() < longestHoldEnd; }

  void Note(const std::string& step);
  /// The last steps and what the client may be waiting for. With PELZO_PICTURES it also keeps a picture.
  std::string Report(const std::string& pictureName);

  /// Null while the load screen is up.
  static Casino::Lobby* Lobby();
  static Sandbox::PlayerId Player();
  /// Whether a tap on it buys something.
  static bool Sells(const Object* met);
  /// For the title that is open, once it is fully in; otherwise null.
  Gambler* AtTheMachine();
  /// The last to have been open, or nothing.
  const std::string& LastTitle() const { return seat.first; }

  /// A point on any one of the objects of that path, if the pointer can reach it.
  std::optional<Vec2> PointOn(const std::string& path);
  /// A point on any one of the things that the pointer can reach.
  std::optional<Vec2> AnyTarget();
  Vec2 AnyPoint();

 private:
  double longestHoldEnd = 0;
  std::deque<std::string> diary;
  std::optional<Gambler> gambler;
  std::pair<std::string, Sandbox::PlayerId> seat;
};

/// A number from the environment, by which a long run differs from the suite's.
int Setting(const char* name, int usual);

}  // namespace Pelzo::Plays
