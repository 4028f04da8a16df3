/*
 * Keeps the list of wedges under the pointers up to date and adjusts how the wheel's presentation
 * grows, resets and shows its hint. WakeStep subscribes to the bonus data, and each arrival works
 * the list out anew from the stop, the pointers and the number of wedges.
 */
#include "titles/pindlevast/wheel/PindleWheelPresentationElements.h"

#include "titles/pindlevast/wheel/PindleWheelBonusData.h"
#include "titles/pindlevast/wheel/PindleWheelUtilities.h"

namespace Pelzo::Games {

PELZO_REGISTER(PindleWheelPresentationElements);

void PindleWheelPresentationElements::Describe(Description<PindleWheelPresentationElements>& d) {
  d.Base<WheelBonusPresentationElementsWithProgressives>()
      .Field("pindleWheelBonusData", &PindleWheelPresentationElements::pindleWheelBonusData, Required)
      .Field("onWheelSpinStarted", &PindleWheelPresentationElements::onWheelSpinStarted);
}

void PindleWheelPresentationElements::WakeStep() {
  // The base wakes first, and the handlers are added after it.
  WheelBonusPresentationElementsWithProgressives::WakeStep();
  pindleWheelBonusData->onDataReceived += {this, [this](const ForwarderData&) { SaveWheelStopIndices(); }};
  WedgeSlammedEvent += {this, &PindleWheelPresentationElements::OnSlam};
}

void PindleWheelPresentationElements::SaveWheelStopIndices() {
  // Clearing comes before the check, so that without wheel data no wedges of an earlier spin
  // remain.
  wheelStopIndices.clear();
  if (!wheelData) return;
  const ForwarderData& data = pindleWheelBonusData->Data();
  const auto values = data.ValueOr<std::vector<std::string>>(PindleWheelBonusData::WHEEL_VALUES);
  // One pointer is assumed when the data gives none. The wheel's size is the number of its wedge
  // texts.
  wheelStopIndices = PindleWheelUtilities::GetWedgeIndices(wheelData->WheelStopIndex,
                                                           data.ValueOr(PindleWheelBonusData::WHEEL_POINTERS, 1),
                                                           static_cast<int>(values.size()));
}

void PindleWheelPresentationElements::SnapWedgeGrow(const WheelSegments& segments) {
  // Only the segments that Landed picks from those given are put at their grown state.
  for (const auto& segment : Landed(segments)) segment->SnapWedgeGrow();
}

/// After a refused throw the zoom may still be under way.
void PindleWheelPresentationElements::ResetPresentationElements() {
  onWheelSpinStarted.Interrupt(false);
  WheelBonusPresentationElementsWithProgressives::ResetPresentationElements();
}

void PindleWheelPresentationElements::ToggleTouchAndDragAnimation(bool play) {
  // Stopping the animation leaves the text showing; a call to play it does nothing here.
  if (!play) ToggleTouchDragText(true);
}

}  // namespace Pelzo::Games
