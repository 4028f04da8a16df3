#pragma once

#include "bonuses/zorb/ZorbParametersForwarder.h"
#include "bonuses/zorb/wheel/ZorbWheelRing.h"

namespace Pelzo::Games {

/// Drives three rings around a hub. The middle one turns against the others, and only the outer one teases. One ring
/// at a time is active: its segments light up and chime as they pass the pointer.
class ZorbWheel : public Component, public IZorbAudioUser {
 public:
  static void Describe(Description<ZorbWheel>& d);

  Event<ZorbRing> RingStopped;
  /// After the values have appeared one by one.
  Event<> AllWheelValuesVisible;

  ZorbWheelRing& Ring(ZorbRing ring) const { return *rings[ring]; }
  bool IsSpinning() const { return rings.outer->IsSpinning(); }

  void DisplayGeometry(bool enable);
  void DisplayValues(bool enable, bool displayInstantly);

  /// The inner ring is the active one, and the others are dimmed by half.
  void SpinWheels(WheelThrow thrown);
  /// Aims the rings at the stops that have come.
  void SignalDataAvailable();
  void SnapWheels();
  void ResetWheelsRotation();
  /// Follows the player's finger.
  void OnWheelRotationChanged(float angle);

  /// Dims the losers of a ring that has stopped, and lets its winner blink.
  void ShowWinner(ZorbRing ring);
  /// Makes it the active ring.
  void Undim(ZorbRing ring);
  void InstantlyDimAllNonWinningSegments();
  void ResetWheelsBrightness();

 protected:
  void WakeStep() override;
  void StartStep() override { wheelParentObject->SetActive(true); }
  void FixedStep() override;

 private:
  Ref<Object> wheelParentObject;
  Ref<Object> center;
  PerRing<Ref<ZorbWheelRing>> rings;
  Ref<ZorbParametersForwarder> zorbParametersForwarder;
  int timesToBlinkWinningSegment = 3;
  float segmentBlinkDuration = 1;

  std::optional<ZorbRing> activeWheel;
  RoutineHandle valuesAppearing;
  bool anticipationSoundPlaying = false;
};

}  // namespace Pelzo::Games
