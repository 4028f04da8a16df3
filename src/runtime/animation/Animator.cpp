/*
 * Runs a state machine on one object. Advance gives any notice that is due, then moves the
 * playhead leg by leg; each leg may pose the clip, raise its events and take a transition, while
 * there is more to do. A change of state goes through Enter, which only marks the notices as due
 * and leaves them to a later round of Advance. The slots, the machine's states and `current` share
 * one index, so their order must stay the same.
 */
#include "runtime/animation/Animator.h"

#include "runtime/base/Log.h"
#include "runtime/core/Object.h"

namespace Pelzo {

PELZO_REGISTER(Animator);

void Animator::Describe(Description<Animator>& d) {
  d.Field("machine", &Animator::machine, Required).Field("speed", &Animator::speed);
}

void Animator::Play(AnimatorName state) {
  const auto index = RequireState(state);
  if (index && (*index != current || playhead.IsResting())) Enter(*index, 0);
}

void Animator::Play(AnimatorName state, float normalizedTime) {
  if (const auto index = RequireState(state)) Enter(*index, normalizedTime);
}

StateInfo Animator::CurrentState() const {
  // Before anything has prepared the animator, `current` is 0, so this describes the first state.
  if (!machine) return {};
  StateInfo info = machine->InfoOf(current);
  info.normalizedTime = static_cast<float>(playhead.NormalizedTime());
  return info;
}

void Animator::Pose(AnimatorName state, float time) {
  const auto index = RequireState(state);
  // The playhead is not moved, so the running state goes on from its own time.
  if (index) slots[*index].clip.Pose(Owner(), time < 0 ? std::numeric_limits<float>::max() : time);
}

void Animator::Advance(float seconds) {
  if (!Prepare()) return;
  double left = seconds * speed;
  // A notice costs a round too. CanRun is asked again before each one, because a notice, a pose or
  // an event may have switched the animator off.
  for (int legs = 0; legs < Playhead::MostLegs && CanRun(); ++legs) {
    if (!isAnnounced) {
      Announce();
    } else if (!AdvanceLeg(left)) {
      return;
    }
  }
}

void Animator::ResetParameter(AnimatorName name) {
  if (const auto index = RequireParameter(name); index && Prepare()) values[*index].reset();
}

void Animator::Check(const Report& report) {
  if (!machine) return;
  for (const auto& [name, state] : machine->states) {
    if (state.clip) BoundClip::Check(*state.clip, Owner(), report);
  }
}

void Animator::EnableStep() {
  AnimationDriver::EnableStep();
  isOn = true;
}

void Animator::DisableStep() {
  AnimationDriver::DisableStep();
  ForgetIfSwitchedOff();
}

/// The disable steps before this animator's own may ask for something already, and that must not be forgotten.
void Animator::ForgetIfSwitchedOff() {
  // The first call after a switch-off, from Prepare or DisableStep, sets isOn to false; later ones
  // then return early and keep what was set in between. Clearing `entered` means that the old
  // state's behaviours hear of no exit.
  const bool wasOn = std::exchange(isOn, IsActiveAndEnabled() && CanRun());
  if (!wasOn || isOn || slots.empty()) return;
  std::ranges::fill(values, std::nullopt);
  entered.reset();
  Enter(0, 0);
}

/// Calls may come before the wake step, so whichever is first sets the animator up.
bool Animator::Prepare() {
  ForgetIfSwitchedOff();
  if (!machine || !slots.empty()) return machine != nullptr;
  for (const auto& [name, state] : machine->states)
    slots.push_back({BoundClip(state.clip), state.behaviours.MakeCopies()});
  // The new entries are none, which ValueAt reads as the parameter's default.
  values.resize(machine->parameters.size());
  Enter(0, 0);
  return true;
}

std::optional<std::size_t> Animator::RequireState(AnimatorName name) {
  const auto index = Prepare() ? machine->FindState(name) : std::nullopt;
  if (!index) Log::Error(R"(The animator of "{}" has no state "{}".)", Owner().Path(), name.Spelled());
  return index;
}

std::optional<std::size_t> Animator::RequireParameter(AnimatorName name) const {
  const auto index = machine ? machine->FindParameter(name) : std::nullopt;
  if (!index) Log::Error(R"(The animator of "{}" has no parameter "{}".)", Owner().Path(), name.Spelled());
  return index;
}

double Animator::Get(AnimatorName name) const {
  const auto index = RequireParameter(name);
  return index ? ValueAt(*index) : 0;
}

void Animator::Set(AnimatorName name, double value) {
  // Prepare has to come before the write: it gives `values` its size, and may still clear it after
  // a switch-off.
  if (const auto index = RequireParameter(name); index && Prepare()) values[*index] = value;
}

double Animator::ValueAt(std::size_t parameter) const {
  const double initial = machine->parameters[parameter].second.initial;
  // A parameter can be read before Prepare has run, when `values` is still empty.
  return values.empty() ? initial : values[parameter].value_or(initial);
}

void Animator::Enter(std::size_t state, float normalizedTime) {
  const AssetRef<Clip>& clip = slots[state].clip.GetClip();
  const float length = clip ? clip->Length() : 0;
  current = state;
  // A normalized time of 0.5 in a clip of 2 s seeks to 1 s. Without a clip the length is 0, and so
  // is the moment.
  playhead.Seek(static_cast<double>(normalizedTime) * length, length);
  // `entered` still holds the old state, so its exit comes first. A state that is left before its
  // entry was announced gets neither notice.
  isAnnounced = false;
  AskForFirstPose();
}

/// Plays on to the clip's end at the most, leaves the unused time in `seconds`, and says whether there is more to do.
bool Animator::AdvanceLeg(double& seconds) {
  const StateMachine::State& state = machine->states[current].second;
  BoundClip& clip = slots[current].clip;
  const double rate = state.speed * (state.speedParameter.empty() ? 1 : Get(state.speedParameter));
  const bool loops = state.clip && state.clip->Wrap() == WrapMode::Loop;
  const Playhead::Leg leg = playhead.Move(seconds * rate, loops);
  // This turns clip time back into the caller's seconds: at a rate of 2, 1 s beyond the end leaves
  // 0.5 s for the next leg. A rate of 0 cannot be divided by and ends the time instead.
  seconds = rate == 0 ? 0 : leg.beyond / rate;

  // Steps and handlers that run from here may play another state or switch the animator off.
  const unsigned seeks = playhead.Seeks();
  if (leg.setsOut || leg.to != leg.from) clip.Pose(Owner(), leg.to);
  if (playhead.Seeks() == seeks) clip.RaiseEvents(Owner(), leg, playhead);
  if (playhead.Seeks() != seeks) return false;
  // A resting state counts as at its end on later calls too, so an end transition is still taken
  // when its conditions come true afterwards.
  return TakeTransition(leg.arrives || playhead.IsResting()) || (leg.arrives && loops);
}

/// Gives the next notice that is due: the exit of the last state, or else the entry of the current one.
void Animator::Announce() {
  const bool isEntry = !entered;
  const std::size_t state = entered.value_or(current);
  // These are set before the behaviours run, as one of them may play another state, and the
  // isAnnounced that Enter resets must not be overwritten. Going from A to B takes two calls: A's
  // exit, then B's entry.
  entered = isEntry ? std::optional(current) : std::nullopt;
  isAnnounced = isEntry;
  for (const auto& behaviour : slots[state].behaviours) {
    const StateInfo info = machine->InfoOf(state);
    Guarded([&] {
      if (isEntry) {
        behaviour->OnStateEnter(*this, info);
      } else {
        behaviour->OnStateExit(*this, info);
      }
    });
  }
}

bool Animator::TakeTransition(bool atEnd) {
  const auto holds = [this](const Transition::Condition& condition) {
    return condition.compare(ValueAt(condition.parameterIndex), condition.operand);
  };
  for (const Transition& transition : machine->states[current].second.next) {
    // The first transition that fits wins, so their order matters. One without conditions holds at
    // once, or at the end if it is marked so.
    if ((transition.atEnd && !atEnd) || !std::ranges::all_of(transition.conditions, holds)) continue;
    for (const Transition::Condition& condition : transition.conditions) {
      const auto kind = machine->parameters[condition.parameterIndex].second.kind;
      // Just the triggers of the transition taken are used up. Storing none instead of 0 would
      // bring back the default, which may be set.
      if (kind == StateMachine::Parameter::Kind::Trigger) values[condition.parameterIndex] = 0;
    }
    Enter(transition.targetIndex, 0);
    return true;
  }
  return false;
}

}  // namespace Pelzo
