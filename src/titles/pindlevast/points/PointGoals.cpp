/*
 * Chooses between two patterns and fills in the missing points, for a single added point as for
 * the full count.
 */
#include "titles/pindlevast/points/PointGoals.h"

#include "runtime/text/TextPattern.h"

namespace Pelzo::Games {

PELZO_REGISTER(PointGoals);

void PointGoals::Describe(Description<PointGoals>& d) {
  d.Base<WheelCountsDisplay>()
      .Field("label", &PointGoals::label, Required)
      .Field("bothGoals", &PointGoals::bothGoals, Required)
      .Field("lastGoal", &PointGoals::lastGoal, Required);
}

void PointGoals::Write(int points) {
  const int toPointer = counts.PointsToPointer(points), toMayhem = counts.PointsToMayhem(points);
  // The label is blank while the trigger is unknown and once mayhem needs no more points.
  if (!counts.HasKnownTrigger() || toMayhem == 0) return label->SetText("");
  label->SetText(FillPattern(toPointer > 0 ? bothGoals : lastGoal,
                             {{"%Pointer%", std::to_string(toPointer)}, {"%Mayhem%", std::to_string(toMayhem)}}));
}

}  // namespace Pelzo::Games
