/*
 * Reads a state machine and resolves its names once it is loaded. Reading leaves transitions with
 * the names of their targets and parameters; Loaded then has Link look these up and store indexes,
 * and spreads the transitions from any state over the states. Mistakes are collected on the way
 * and thrown together at the end, so that one load reports them all. Names are looked up by hash.
 */
#include "runtime/animation/StateMachine.h"

#include <fmt/ranges.h>

#include <ranges>

#include "runtime/animation/Notation.h"
#include "runtime/base/Text.h"

namespace Pelzo {
namespace {

template <class T>
std::string Unknown(const std::string& state, std::string_view kind, const std::string& name, const Named<T>& known) {
  return fmt::format(R"("{}" names the {} "{}", which is not among [{}].)", state, kind, name,
                     fmt::join(known | std::views::keys, ", "));
}

}  // namespace

PELZO_REGISTER(StateMachine);

void FieldCodec<StateMachine::Parameter>::Read(StateMachine::Parameter& field, ValueReader& reader) {
  constexpr std::array<std::string_view, 4> Kinds = {"bool", "int", "float", "trigger"};
  auto words = Words(reader.ReadText().value_or(""));
  // A kind alone gets the default 0, so "int" reads like "int 0".
  if (words.size() == 1) words.push_back("0");
  const auto kind = words.size() == 2 ? std::ranges::find(Kinds, words[0]) : Kinds.end();
  const auto initial = kind != Kinds.end() ? Notation::Number(words[1]) : std::nullopt;
  if (!initial) return reader.Fail(R"(Expected bool, int, float or trigger, and perhaps a default: "float 1".)");
  // The place in Kinds becomes the enum's value, so both must keep the same order: "float 1" is at
  // place 2, Kind::Float, and starts at 1.
  field = {static_cast<StateMachine::Parameter::Kind>(kind - Kinds.begin()), *initial};
}

void FieldCodec<StateMachine::State>::Read(StateMachine::State& field, ValueReader& reader) {
  // Anything but a map is read as the clip itself, and the other fields are left alone.
  if (reader.GetForm() != ValueReader::Form::Map) return ReadField(field.clip, reader);
  reader.ReadRecord(ClassOf<StateMachine::State>(), &field);
}

void StateMachine::State::Describe(Description<State>& d) {
  d.Field("clip", &State::clip)
      .Field("speed", &State::speed)
      .Field("speedParameter", &State::speedParameter)
      .Field("next", &State::next)
      .Field("behaviours", &State::behaviours);
}

void StateMachine::Describe(Description<StateMachine>& d) {
  d.Field("parameters", &StateMachine::parameters)
      .Field("states", &StateMachine::states, Required)
      .Field("fromAny", &StateMachine::fromAny);
}

std::optional<std::size_t> StateMachine::FindParameter(AnimatorName name) const {
  for (std::size_t i = 0; i < parameters.size(); ++i) {
    if (AnimatorName::Hash(parameters[i].first) == name.hash) return i;
  }
  return std::nullopt;
}

std::optional<std::size_t> StateMachine::FindState(AnimatorName name) const {
  for (std::size_t i = 0; i < states.size(); ++i) {
    if (InfoOf(i).Is(name)) return i;
  }
  return std::nullopt;
}

StateInfo StateMachine::InfoOf(std::size_t index) const {
  const auto& [name, state] = states[index];
  const float length = state.clip ? state.clip->Length() : 0;
  // Neither the sign nor a speed of 0 may spoil the length: a clip of 2 seconds at speed -0.5
  // lasts 4, and at 0 it keeps its 2.
  return {name, AnimatorName::Hash(name), AnimatorName::Hash(Name() + "." + name),
          state.speed == 0 ? length : length / std::abs(state.speed)};
}

void StateMachine::Loaded() {
  std::vector<std::string> mistakes;
  if (states.empty()) mistakes.push_back("A state machine needs at least one state.");
  // These are linked first, because the copies that go into the states below take their indexes
  // along.
  for (Transition& transition : fromAny) Link(transition, "fromAny", mistakes);
  for (auto& [name, state] : states) {
    // A clip that stands in place goes by its field's key, which tells nobody anything.
    if (state.clip && state.clip->Name() == "clip") state.clip->SetName(name);
    if (!state.speedParameter.empty() && !FindParameter(state.speedParameter)) {
      mistakes.push_back(Unknown(name, "parameter", state.speedParameter, parameters));
    }
    for (Transition& transition : state.next) Link(transition, name, mistakes);
    // They go in front, so they are tried before the state's own. With fromAny leading to Hurt and
    // Die, the state Hurt gets only Die, ahead of its own transitions.
    std::ranges::copy_if(fromAny, std::inserter(state.next, state.next.begin()),
                         [&own = name](const Transition& transition) { return transition.target != own; });
  }
  if (!mistakes.empty()) throw std::invalid_argument(fmt::format("{}", fmt::join(mistakes, " ")));
}

void StateMachine::Link(Transition& transition, const std::string& from, std::vector<std::string>& mistakes) const {
  const auto target = FindState(transition.target);
  if (!target) mistakes.push_back(Unknown(from, "state", transition.target, states));
  // An unknown name leaves index 0, but the mistake noted with it makes Loaded throw.
  transition.targetIndex = target.value_or(0);
  for (Transition::Condition& condition : transition.conditions) {
    const auto parameter = FindParameter(condition.parameter);
    if (!parameter) mistakes.push_back(Unknown(from, "parameter", condition.parameter, parameters));
    condition.parameterIndex = parameter.value_or(0);
  }
}

}  // namespace Pelzo
