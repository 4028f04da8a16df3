#include "bonuses/wheels/spin/SpinPlan.h"

#include <algorithm>
#include <cmath>

#include "bonuses/wheels/spin/WheelRotation.h"

namespace Pelzo::Games {

SpinStateInfo SpinStateInfo::AccelerateAtSpeed(double startSpeed, double endSpeed, double accelerationSpeed) {
  const double duration = (endSpeed - startSpeed) / accelerationSpeed;
  return {startSpeed, duration < 0 ? -accelerationSpeed : accelerationSpeed, std::abs(duration)};
}

SpinStateInfo SpinStateInfo::AccelerateForDuration(double startSpeed, double endSpeed, double duration) {
  return {startSpeed, (endSpeed - startSpeed) / duration, duration};
}

SpinPlan::SpinPlan(const SpinTuning& tuning, double startAngle, double initialSpeed) : tuning(tuning) {
  const double top = tuning.MaxRotationSpeed;
  const double slow = tuning.CreepDistance != 0 ? tuning.CreepSpeed : 0;
  Stretch(SpinState::Accelerate) = SpinStateInfo::AccelerateAtSpeed(initialSpeed, top, tuning.Acceleration);
  Stretch(SpinState::Coast) = SpinStateInfo::SpeedForDuration(top, HUGE_VAL);
  Stretch(SpinState::Decelerate) = SpinStateInfo::AccelerateForDuration(top, slow, tuning.DecelerationTime);
  if (slow != 0) Stretch(SpinState::Creep) = SpinStateInfo::SpeedForDuration(slow, tuning.CreepDistance / slow);
  ChangeStates(SpinState::Accelerate, startAngle);
}

void SpinPlan::AimAt(double angle) {
  using enum SpinState;
  if (state != Accelerate && state != Coast) return;
  endAngle = angle;
  const double speed = std::abs(tuning.MaxRotationSpeed);
  const double from = state == Coast ? Angle() : stateStartingAngle + Info(Accelerate).SpinDistance();
  const double gap = angle - from - Info(Decelerate).SpinDistance() - Info(Creep).SpinDistance();
  double coast = (state == Coast ? stateTime : 0) + WrapAngle(tuning.MaxRotationSpeed < 0 ? -gap : gap) / speed;

  const double rest = Info(Accelerate).StateDuration + Info(Decelerate).StateDuration + Info(Creep).StateDuration;
  while (coast + rest < tuning.MinSpinTime) coast += WHEEL_DEGREES / speed;
  Stretch(Coast).StateDuration = coast;
}

double SpinPlan::Advance(double seconds) {
  if (!IsSpinning()) return Angle();
  stateTime += seconds;
  if (stateTime <= Info(state).StateDuration - ACCEPTABLE_TIME_DELTA) return Angle();
  const double reached = stateStartingAngle + Info(state).SpinDistance();
  ChangeStates(NextState(), reached);
  return reached;
}

void SpinPlan::Finish() { ChangeStates(SpinState::Stopped, endAngle.value_or(Angle())); }

double SpinPlan::Angle(double secondsAhead) const {
  const SpinStateInfo& info = Info(state);
  return stateStartingAngle + info.CalculateCurrentAngle(std::min(stateTime + secondsAhead, info.StateDuration));
}

SpinState SpinPlan::NextState() const {
  using enum SpinState;
  if (state == Accelerate) return Coast;
  if (state == Coast) return Decelerate;
  return state == Decelerate && Info(Creep).StateDuration > 0 ? Creep : Stopped;
}

void SpinPlan::ChangeStates(SpinState next, double angle) {
  state = next;
  stateTime = 0;
  stateStartingAngle = WrapAngle(angle);
}

}  // namespace Pelzo::Games
