/*
 * Keeps the counts of the last reply and writes them to two meters, either with the points of its
 * spin or without them.
 */
#include "titles/pindlevast/points/DelayedSetPointerMeters.h"

namespace Pelzo::Games {

PELZO_REGISTER(DelayedSetPointerMeters);

void DelayedSetPointerMeters::Describe(Description<DelayedSetPointerMeters>& d) {
  d.Field("dataForwarder", &DelayedSetPointerMeters::dataForwarder)
      .Field("pointersMeter", &DelayedSetPointerMeters::pointersMeter, Required)
      .Field("totalPointsMeter", &DelayedSetPointerMeters::totalPointsMeter, Required)
      .Field("addSpinPointsOnDelay", &DelayedSetPointerMeters::addSpinPointsOnDelay);
}

void DelayedSetPointerMeters::WakeStep() {
  if (dataForwarder) dataForwarder->onDataReceived += {this, &DelayedSetPointerMeters::OnDataReceived};
}

void DelayedSetPointerMeters::OnDataReceived(const ForwarderData& data) {
  // Counts that this reply lacks thus become zero instead of staying from the one before.
  counts = {};
  counts.Read(data);
  DisplayMeters(false);
}

void DelayedSetPointerMeters::DisplayMeters(bool addPointsFromSpin) const {
  // With 9 points of which 2 are the spin's, the points' meter shows 7 for false and 9 for true.
  pointersMeter->SetValue(addPointsFromSpin ? counts.pointers : counts.PointersBeforeSpin());
  totalPointsMeter->SetValue(addPointsFromSpin ? counts.points : counts.PointsBeforeSpin());
}

}  // namespace Pelzo::Games
