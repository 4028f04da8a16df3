#pragma once

#include "tests/survival/monkey/Outing.h"

namespace Pelzo::Plays {

/// Watches the player's fingers. As one lifts, it may stake, buy or send only what it has come down on. Anything else
/// logs an error, which ends the outing.
class Witness : public Tracked {
 public:
  explicit Witness(Outing& outing);

 private:
  /// A finger, and what the player has read on the thing below it.
  struct Press {
    int finger;
    Vec2 place;
    double time;
    Ref<const Object> thing;
    /// As the finger came down.
    std::string met;
    /// As it lifted.
    std::string now;
    bool metPrice;
    /// The second of two quick taps on one spot, of which the first has met no price.
    bool isHasty = false;

    bool ReadsAsBefore() const { return met == now; }
  };

  void FrameBeginsHandler();
  void FrameEndedHandler();
  void SpinStartedHandler();
  void Follow(const PointerInput& input);
  void Meet(const PointerInput& input);
  /// One of the fingers that lift must have meant the deed.
  void Check(std::string_view deed, const std::function<bool(const Press&)>& isMeant) const;

  // Whether it has begun in this frame.

  bool Buys();
  bool Sends();

  Outing& outing;
  /// Those that last.
  std::vector<Press> presses;
  /// Those that end in this frame. They may have begun in it, too.
  std::vector<Press> lifted;
  std::optional<Press> lastPress;

  /// Since a tap last started a spin. Without it, auto-play is nobody's choice.
  bool hasHeldSpin = false;
  bool isBuying = false;
  /// A gift card that was handed in is no purchase, though it shows the same dialog.
  double lastCard = -1;
  std::size_t sent = 0;
};

}  // namespace Pelzo::Plays
