#pragma once

#include "runtime/text/ITextSink.h"
#include "titles/pindlevast/points/WheelCountsDisplay.h"

namespace Pelzo::Games {

/// Writes how many points are missing for the next pointer and for mayhem. Perform it once for each point.
class PointGoals : public WheelCountsDisplay {
 public:
  static void Describe(Description<PointGoals>& d);

 protected:
  void Act() override { Write(AddPoint()); }
  void ShowAll() override { Write(counts.points); }

 private:
  void Write(int points);

  Ref<ITextSink> label;
  /// With "%Pointer%" and "%Mayhem%".
  std::string bothGoals;
  /// With "%Mayhem%", for when all pointers are full.
  std::string lastGoal;
};

}  // namespace Pelzo::Games
