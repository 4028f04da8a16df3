/*
 * Keeps the counts for its subclasses and decides when they redraw everything.
 */
#include "titles/pindlevast/points/WheelCountsDisplay.h"

namespace Pelzo::Games {

void WheelCountsDisplay::Describe(Description<WheelCountsDisplay>& d) {
  d.Field("dataForwarder", &WheelCountsDisplay::dataForwarder, Required);
}

void WheelCountsDisplay::WakeStep() {
  dataForwarder->onDataReceived += {this, &WheelCountsDisplay::OnWheelDataReceived};
}

void WheelCountsDisplay::EnableStep() {
  // No triggering symbols means that no counts have come yet; the first reply that has them then
  // draws once.
  updateOnDataReceived = counts.triggeringSymbols == 0;
  if (!updateOnDataReceived) ShowAll();
}

void WheelCountsDisplay::OnWheelDataReceived(const ForwarderData& data) {
  counts.Read(data);
  numSectionsAdded = 0;
  if (counts.triggeringSymbols > 0 && std::exchange(updateOnDataReceived, false)) ShowAll();
}

void WheelCountsDisplay::Interrupt() {
  numSectionsAdded = 0;
  ShowAll();
}

int WheelCountsDisplay::AddPoint() {
  const int shown = counts.PointsBeforeSpin() + ++numSectionsAdded;
  // With 5 points before a spin of 2, the calls give 6 and 7, and then the adding starts over.
  if (numSectionsAdded >= counts.pointsOfSpin) numSectionsAdded = 0;
  return shown;
}

}  // namespace Pelzo::Games
