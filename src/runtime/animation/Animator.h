#pragma once

#include "runtime/animation/AnimationDriver.h"
#include "runtime/animation/BoundClip.h"
#include "runtime/animation/StateMachine.h"

namespace Pelzo {

/// Animates its object by a state machine. A state leaves alone what its clip does not write.
///
/// Switching the animator or its object off forgets the state and the parameters; what is played or set while it is off
/// takes hold when it comes on. Naming a state or parameter that the machine lacks is a logged error.
class Animator : public AnimationDriver {
 public:
  static void Describe(Description<Animator>& d);
  static constexpr int Hash(std::string_view name) { return AnimatorName::Hash(name); }

  /// Multiplies the speed of every state. 0 freezes.
  float speed = 1;

  const AssetRef<StateMachine>& Machine() const { return machine; }

  /// Switches to a state at once. One that is running is left alone; one that has ended starts again.
  void Play(AnimatorName state);
  /// Always starts anew, at a fraction of the state's clip.
  void Play(AnimatorName state, float normalizedTime);
  StateInfo CurrentState() const;
  bool IsIn(AnimatorName state) const { return CurrentState().Is(state); }
  /// Shows a state's clip at a moment, whatever plays and also while switched off. A negative time is the clip's end.
  void Pose(AnimatorName state, float time);
  void Advance(float seconds) override;

  bool HasParameter(AnimatorName name) const { return machine && machine->FindParameter(name); }
  bool GetBool(AnimatorName name) const { return Get(name) != 0; }
  int GetInteger(AnimatorName name) const { return static_cast<int>(Get(name)); }
  float GetFloat(AnimatorName name) const { return static_cast<float>(Get(name)); }
  void SetBool(AnimatorName name, bool value) { Set(name, value); }
  void SetInteger(AnimatorName name, int value) { Set(name, value); }
  void SetFloat(AnimatorName name, float value) { Set(name, value); }
  /// A trigger stays set until a transition uses it up.
  void SetTrigger(AnimatorName name) { Set(name, 1); }
  void ResetTrigger(AnimatorName name) { Set(name, 0); }
  /// Gives a parameter of any kind its default.
  void ResetParameter(AnimatorName name);

  void Check(const Report& report) override;

 protected:
  void EnableStep() override;
  void DisableStep() override;

 private:
  /// This animator's own share of a state.
  struct Slot {
    BoundClip clip;
    std::vector<AssetRef<StateBehaviour>> behaviours;
  };

  bool Prepare();
  void ForgetIfSwitchedOff();
  std::optional<std::size_t> RequireState(AnimatorName name);
  std::optional<std::size_t> RequireParameter(AnimatorName name) const;
  double Get(AnimatorName name) const;
  void Set(AnimatorName name, double value);
  double ValueAt(std::size_t parameter) const;

  void Enter(std::size_t state, float normalizedTime);
  bool AdvanceLeg(double& seconds);
  void Announce();
  bool TakeTransition(bool atEnd);

  AssetRef<StateMachine> machine;

  std::vector<Slot> slots;
  std::vector<std::optional<double>> values;  ///< None where a parameter has its default.
  std::size_t current = 0;
  Playhead playhead;
  bool isOn = false;
  bool isAnnounced = false;
  /// The state whose behaviours have heard of its entry and not yet of its exit.
  std::optional<std::size_t> entered;
};

}  // namespace Pelzo
