#pragma once

#include "bonuses/wheels/spin/WheelRotationController.h"
#include "bonuses/zorb/wheel/ZorbSpinInfo.h"
#include "bonuses/zorb/wheel/ZorbWheelSegment.h"

namespace Pelzo::Games {

/// Twelve segments on a pivot, numbered clockwise from the pointer. It begins to spin before its stop is known.
class ZorbWheelRing : public Component, public IZorbAudioUser {
 public:
  static constexpr float SEGMENT_WEDGE_ANGLE = WHEEL_DEGREES / ZorbSegmentsPerRing;
  /// A segment lights up within this angle of the pointer.
  static constexpr float ONE_THIRD_WEDGE_ANGLE = 10.0002f;

  static void Describe(Description<ZorbWheelRing>& d);

  Event<>& WheelSpinComplete() const { return wheelRotationController->WheelSpinComplete; }
  bool IsSpinning() const { return wheelRotationController->IsSpinning(); }
  ZorbWheelSegment& SegmentAtPointer() const;

  void DisplayGeometry(bool enable);
  void DisplayValuesInstantly(const ZorbRingValues& values);
  /// Shows one after another, and gives the seconds that this takes.
  float DisplayValues(const ZorbRingValues& values);
  /// Of the segment at the stop.
  void SetSegmentValueActive(bool active);

  /// It coasts until `UpdateSpin`.
  void SpinWheel(WheelThrow thrown, WheelType type, bool enableTeasing);
  void UpdateSpin(int stopIndex);
  /// Jumps onto its stop, and reports that.
  void SnapWheel() { wheelRotationController->Slam(true); }
  /// Clockwise from its rest. A spin ends without a word.
  void RotateWheel(float angle);

  /// Lights and chimes what passes the pointer. It says whether the ring creeps towards one of its three best values.
  bool PerformSegmentAtPointerEffects(bool chimeOnly);
  /// Two at a time, from the far side towards the winner.
  void DimNonWinningSegments() { Run(dimming, DimTowardsWinner()); }
  void InstantlyDimNonWinningSegments();
  void SetWheelRingMidDim();
  void UndimWheelRing();

 protected:
  void WakeStep() override;

 private:
  /// Positive while a clockwise turn brings it nearer.
  float DistanceFromPointer(int segment) const;
  bool IsAmongBestThree(std::int64_t value) const;
  Routine RevealValues(ZorbRingValues values);
  Routine DimTowardsWinner();

  Ref<Object> pivotPoint;
  Ref<WheelRotationController> wheelRotationController;
  Ref<ZorbSpinInfo> wheelSpinInfo;
  std::vector<Ref<Drawable>> borderObjects;
  std::vector<Ref<ZorbWheelSegment>> wheelSegments;
  float secondsBetweenSegmentsDimming = 0.1f;
  float segmentChimeProximityThreshold = 0.7f;
  float secondsBetweenValuesActivating = 0.08334f;

  /// Its stop, or -1.
  int segmentOffset = -1;
  float restAngle = 0;
  WheelRotation rotationDirection = WheelRotation::Clockwise;
  RoutineHandle dimming;
  RoutineHandle revealing;
};

}  // namespace Pelzo::Games
