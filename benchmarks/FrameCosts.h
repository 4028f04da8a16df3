#pragma once

#include "devtools/plays/Theatre.h"

namespace Pelzo {

/// What one frame of a play in real time has cost.
struct FrameCost {
  /// Seconds of the frame's thread on the processor, outside the graphics driver and inside it.
  double own = 0;
  double driver = 0;
  double screensFilled = 0;
  double drawCalls = 0;
};

/// The most that the textures on the graphics chip have taken at any time since the program began.
double PeakTextureMegabytes();

/// Notes the cost of each frame of a theatre for as long as it lives.
class FrameCosts : public Tracked {
 public:
  explicit FrameCosts(Plays::Theatre& theatre);

  /// Drops the frames so far.
  void Forget() { frames.clear(); }

  /// With a share of 0.5 it is the median, and with 1 the worst.
  double Quantile(double FrameCost::* cost, double share) const;

 private:
  std::vector<FrameCost> frames;
  double frameBegan = 0;
};

}  // namespace Pelzo
