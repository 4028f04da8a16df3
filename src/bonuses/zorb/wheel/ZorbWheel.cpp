#include "bonuses/zorb/wheel/ZorbWheel.h"

namespace Pelzo::Games {

PELZO_REGISTER(ZorbWheel);

void ZorbWheel::Describe(Description<ZorbWheel>& d) {
  d.Field("wheelParentObject", &ZorbWheel::wheelParentObject, Required)
      .Field("center", &ZorbWheel::center, Required)
      .Field("rings", &ZorbWheel::rings, Required)
      .Field("zorbParametersForwarder", &ZorbWheel::zorbParametersForwarder, Required)
      .Field("timesToBlinkWinningSegment", &ZorbWheel::timesToBlinkWinningSegment)
      .Field("segmentBlinkDuration", &ZorbWheel::segmentBlinkDuration)
      .Operation("ResetWheelsRotation", &ZorbWheel::ResetWheelsRotation)
      .Operation("InstantlyDimAllNonWinningSegments", &ZorbWheel::InstantlyDimAllNonWinningSegments);
}

void ZorbWheel::WakeStep() {
  for (const ZorbRing ring : ZorbRings) Ring(ring).WheelSpinComplete() += {this, [this, ring] { RingStopped(ring); }};
}

void ZorbWheel::FixedStep() {
  if (!activeWheel) return;
  const bool due = Ring(*activeWheel).PerformSegmentAtPointerEffects(false);
  if (!std::exchange(anticipationSoundPlaying, due) && due) PlaySound(AudioType::Anticipation);
}

void ZorbWheel::DisplayGeometry(bool enable) {
  activeWheel.reset();
  center->SetActive(enable);
  for (const ZorbRing ring : ZorbRings) Ring(ring).DisplayGeometry(enable);
}

void ZorbWheel::DisplayValues(bool enable, bool displayInstantly) {
  valuesAppearing.Stop();
  const auto values = enable ? zorbParametersForwarder->Latest().Values : PerRing<ZorbRingValues>();
  if (displayInstantly || !enable) {
    for (const ZorbRing ring : ZorbRings) Ring(ring).DisplayValuesInstantly(values[ring]);
    return;
  }
  float seconds = 0;
  for (const ZorbRing ring : ZorbRings) seconds = Ring(ring).DisplayValues(values[ring]);
  valuesAppearing = After(seconds, {this, [this] { AllWheelValuesVisible(); }});
}

void ZorbWheel::SpinWheels(WheelThrow thrown) {
  for (const ZorbRing ring : ZorbRings) {
    const WheelThrow own{ring == ZorbRing::Middle ? -thrown.WheelSpeed : thrown.WheelSpeed};
    if (ring != ZorbRing::Inner) Ring(ring).SetWheelRingMidDim();
    Ring(ring).SpinWheel(own, zorbParametersForwarder->Latest().WheelType, ring == ZorbRing::Outer);
  }
  activeWheel = ZorbRing::Inner;
}

void ZorbWheel::SignalDataAvailable() {
  for (const ZorbRing ring : ZorbRings) Ring(ring).UpdateSpin(zorbParametersForwarder->Latest().StopIndex[ring]);
}

void ZorbWheel::SnapWheels() {
  for (const ZorbRing ring : ZorbRings) Ring(ring).SnapWheel();
}

void ZorbWheel::ResetWheelsRotation() {
  for (const ZorbRing ring : ZorbRings) Ring(ring).RotateWheel(0);
}

void ZorbWheel::OnWheelRotationChanged(float angle) {
  for (const ZorbRing ring : ZorbRings) Ring(ring).RotateWheel(ring == ZorbRing::Middle ? -angle : angle);
}

void ZorbWheel::ShowWinner(ZorbRing ring) {
  Ring(ring).DimNonWinningSegments();
  Ring(ring).SegmentAtPointer().Face().BlinkSegmentThreeTimes(timesToBlinkWinningSegment, segmentBlinkDuration);
}

void ZorbWheel::Undim(ZorbRing ring) {
  Ring(ring).UndimWheelRing();
  activeWheel = ring;
}

void ZorbWheel::InstantlyDimAllNonWinningSegments() {
  for (const ZorbRing ring : ZorbRings) Ring(ring).InstantlyDimNonWinningSegments();
}

void ZorbWheel::ResetWheelsBrightness() {
  for (const ZorbRing ring : ZorbRings) Ring(ring).UndimWheelRing();
}

}  // namespace Pelzo::Games
