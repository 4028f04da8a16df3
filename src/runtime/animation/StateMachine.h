#pragma once

#include "runtime/animation/Clip.h"
#include "runtime/animation/StateBehaviour.h"
#include "runtime/animation/Transition.h"

namespace Pelzo {

/// The states, parameters and transitions that an `Animator` follows. It starts in the first state.
class StateMachine : public Asset {
 public:
  /// Written as its kind, and then its default if that is not zero: `trigger`, `bool true`, `int`, `float 1`.
  struct Parameter {
    enum class Kind { Bool, Int, Float, Trigger };

    Kind kind = Kind::Float;
    double initial = 0;
  };

  /// The name of a clip alone stands for a state that just plays it.
  struct State {
    static void Describe(Description<State>& d);

    AssetRef<Clip> clip;
    float speed = 1;
    std::string speedParameter;  ///< Multiplies the speed, if it is given.
    std::vector<Transition> next;
    StateBehaviours behaviours;
  };

  static void Describe(Description<StateMachine>& d);

  Named<Parameter> parameters;
  Named<State> states;

  std::optional<std::size_t> FindParameter(AnimatorName name) const;
  /// By its name or either of its hashes.
  std::optional<std::size_t> FindState(AnimatorName name) const;
  StateInfo InfoOf(std::size_t state) const;

  void Loaded() override;

 private:
  void Link(Transition& transition, const std::string& from, std::vector<std::string>& mistakes) const;

  /// Transitions out of every state but their target. They are tried before a state's own.
  std::vector<Transition> fromAny;
};

template <>
struct FieldCodec<StateMachine::Parameter> {
  static void Read(StateMachine::Parameter& field, ValueReader& reader);
};

template <>
struct FieldCodec<StateMachine::State> {
  static void Read(StateMachine::State& field, ValueReader& reader);
};

}  // namespace Pelzo
