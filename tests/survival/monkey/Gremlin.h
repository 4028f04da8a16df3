#pragma once

#include "tests/survival/monkey/Outing.h"

namespace Pelzo::Plays {

/// Makes the link, the server, the outside services and the program itself fail, in ways that the client must outlast.
class Gremlin : public Tracked {
 public:
  explicit Gremlin(Outing& outing);

  /// Between two moves of the player.
  void Strike();
  /// All works again.
  void Rest();

 private:
  struct Prank {
    int weight;
    const char* name;
    void (*play)(Gremlin&);
  };
  static const Prank Pranks[];

  /// Mostly one that moves coins or changes the scene, and otherwise any that the client has sent.
  std::string AnyCommand();
  void CutOff();
  void RefuseFreeGames();
  void HoldMessages();
  void Stall();
  /// In seconds. The longest outlast the player's patience, and some of the client's.
  double AnyDelay();
  void Delay();
  void DelayLogins();
  void SlowDown();
  void OccupySocialNetwork();
  void SetSocialDelay(double seconds);
  void MoveClock();
  void UpsetStore();
  void EndWhatIsOver();

  Outing& outing;
  Sandbox::Script& script = outing.Script();
  double outageEnd = 0;
  double stallEnd = 0;
  double slownessEnd = 0;
};

}  // namespace Pelzo::Plays
