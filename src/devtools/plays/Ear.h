#pragma once

#include <set>

#include "devtools/plays/Obstacle.h"
#include "runtime/base/Callback.h"

namespace Pelzo::Plays {

class Theatre;

/// What a play can hear: sounds that play above volume 0, by their names. A short one may be over before a step asks
/// for it, so it is remembered until the play taps again.
class Ear : public Tracked {
 public:
  explicit Ear(Theatre& theatre);

  Obstacle WhyNotHeard(const std::string& pattern) const;
  /// None when nothing that fits plays at this moment.
  Obstacle WhyNotSilent(const std::string& pattern) const;
  void Forget() { heard.clear(); }

 private:
  void FrameEndedHandler();

  std::set<std::string> heard;
};

}  // namespace Pelzo::Plays
