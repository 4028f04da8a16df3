#pragma once

#include "cabinet/dash/DashController.h"
#include "tests/survival/monkey/Outing.h"

namespace Pelzo::Plays {

/// Watches the player's fingers. As one lifts, it may stake, buy or send only what it has come down on. Anything else
/// logs an error, which ends the outing.
class Witness : public Tracked {
 public:
  explicit Witness(Outing& outing);

 private:
  /// A finger on the screen, and what the player could read on the thing that it pressed: as it came down, and at the
  /// end of the last frame.
  struct Press {
    PointerState state;
    std::string met;
    std::string now;
    bool metPrice;
  };
  struct Tap {
    double time;
    Vec2 place;
    bool metPrice;
  };

  void FrameEndedHandler();
  /// Follows the fingers, and gives those that were lifted in this frame. One that came down in it too has met nothing
  /// else.
  std::vector<Press> TakeLifted();
  void NoteTap();

  // Whether it has begun in this frame.

  bool Stakes();
  bool Buys();
  bool Sends();

  Outing& outing;
  std::vector<Press> presses;
  std::optional<Tap> lastTap;
  bool isHasty = false;

  Ref<DashController> dash;
  bool isSpinning = false;
  /// Since a tap last started a spin. Without it, auto-play is nobody's choice.
  bool hasHeldSpin = false;
  bool isBuying = false;
  /// A gift card that was handed in is no purchase, though it shows the same dialog.
  double lastCard = -1;
  std::size_t sent = 0;
};

}  // namespace Pelzo::Plays
