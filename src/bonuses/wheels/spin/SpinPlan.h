#pragma once

#include <array>
#include <optional>

namespace Pelzo::Games {

enum class SpinState { Stopped, Accelerate, Coast, Decelerate, Creep };

/// A stretch of a spin with a constant acceleration.
struct SpinStateInfo {
  /// A start that is faster than the end slows down instead, whatever the sign of the acceleration.
  static SpinStateInfo AccelerateAtSpeed(double startSpeed, double endSpeed, double accelerationSpeed);
  static SpinStateInfo AccelerateForDuration(double startSpeed, double endSpeed, double duration);
  static SpinStateInfo SpeedForDuration(double speed, double duration) { return {speed, 0, duration}; }

  double CalculateCurrentAngle(double time) const { return startSpeed * time + accelerationSpeed * time * time / 2; }
  double SpinDistance() const { return CalculateCurrentAngle(StateDuration); }

  double startSpeed = 0;
  double accelerationSpeed = 0;
  double StateDuration = 0;
};

/// What one spin shall be like. Speeds, the acceleration and the distance have the sign of its direction.
struct SpinTuning {
  double MaxRotationSpeed = 0;
  double Acceleration = 0;
  double CreepSpeed = 0;
  /// With 0 the wheel slows down to a stand, and does not creep.
  double CreepDistance = 0;
  double DecelerationTime = 0;
  double MinSpinTime = 0;
};

/// A spin that is planned, not simulated: it accelerates, coasts, decelerates, perhaps creeps, and stops. The coast is
/// as long as it takes to end on the wanted angle, plus whole turns to fill the least time. It knows no objects.
class SpinPlan {
 public:
  /// A state ends in the step that comes this near to its end.
  static constexpr double ACCEPTABLE_TIME_DELTA = 0.01;

  /// A wheel at rest.
  SpinPlan() = default;
  /// It coasts without end until it is aimed.
  SpinPlan(const SpinTuning& tuning, double startAngle, double initialSpeed);

  /// Plans the rest of the spin to end on this angle. Once the wheel slows down it is too late, and nothing changes.
  void AimAt(double angle);
  /// Moves on by one step, and gives the angle that it reached. That counts on from the state's start without a wrap.
  double Advance(double seconds);
  /// Stops at once, on the angle aimed at if there is one.
  void Finish();

  SpinState State() const { return state; }
  bool IsSpinning() const { return state != SpinState::Stopped; }
  /// Where the wheel is, or will be a moment later within the same state.
  double Angle(double secondsAhead = 0) const;
  const SpinStateInfo& Info(SpinState of) const { return states[static_cast<int>(of)]; }

 private:
  SpinStateInfo& Stretch(SpinState of) { return states[static_cast<int>(of)]; }
  SpinState NextState() const;
  void ChangeStates(SpinState next, double angle);

  SpinTuning tuning;
  std::array<SpinStateInfo, 5> states;
  SpinState state = SpinState::Stopped;
  double stateTime = 0;
  double stateStartingAngle = 0;
  std::optional<double> endAngle;
};

}  // namespace Pelzo::Games
