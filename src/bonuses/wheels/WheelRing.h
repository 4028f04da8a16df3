#pragma once

#include "bonuses/wheels/WheelSegment.h"
#include "bonuses/wheels/spin/WheelRotationController.h"

namespace Pelzo::Games {

/// A ring of wedges, and what turns it.
class WheelRing : public Component, public IWheel {
 public:
  using Values = std::vector<std::int64_t>;

  static void Describe(Description<WheelRing>& d);

  /// The wedge on which the next spin or snap ends.
  int SegmentOffset = 0;

  const WheelSegments& Segments() const { return wheelSegments; }
  bool IsTeasing() const { return wheelRotationController->IsTeasing(); }
  bool IsOuterWheel() const;
  /// How far the ring is turned when that wedge stands under the pointer.
  virtual float GetStopAngle(int stopIndex) const { return wheelRotationController->StopAngleOf(stopIndex); }

  virtual void SpinWheel(float initialSpeed, WheelRotation rotation, bool enableTeasing);
  void SlamWheel(bool fireWheelSpinComplete = true) { wheelRotationController->Slam(fireWheelSpinComplete); }
  void SnapWheel() { RotateWheel(GetStopAngle(SegmentOffset)); }
  void RotateWheel(float angle) { SetWheelAngle(*pivotPoint, angle); }
  /// Also ends a spin without a word, and puts the wedges back as they were.
  void ResetWheelRotation();

  void DisplayGeometry(bool enable);
  /// Hands the wedges their values one by one, and gives the seconds that this takes. Without values it clears them.
  float DisplayValues(const Values& values, bool enable);
  void DisplayValuesInstantly(const Values& values, bool enable);

  virtual bool PerformSegmentAtPointerEffects(bool /*chimeOnly*/) { return false; }
  /// Whether the outer ring creeps past one of its four highest values.
  bool CheckAudioAnticipation(std::int64_t segmentValue) const;

  void LoadAudio() { wheelRotationController->LoadAudio(); }
  void UnloadAudio() { wheelRotationController->UnloadAudio(); }

 protected:
  void WakeStep() override;
  void StartStep() override;

  Ref<WheelRotationController> wheelRotationController;
  /// The largest first. It is for a subclass to fill.
  Values sortedWheelValues;

 private:
  Routine DisplayValuesRoutine(Values values);

  Ref<Object> pivotPoint;
  std::vector<Ref<Object>> borderObjects;
  WheelSegments wheelSegments;
  float secondsBetweenValuesActivating = 0.08334f;

  float restAngle = 0;
  RoutineHandle displaying;
};

}  // namespace Pelzo::Games
