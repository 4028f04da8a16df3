#pragma once

#include "runtime/pointer/PointerTargets.h"
#include "toolkit/audio/ClipLease.h"

namespace Pelzo {

class Animator;

/// An animated switch. It starts as on; its owner shows the real state with `SetToggleState(state, false)`.
class ToggleControl : public Component, public IPressTarget, public IClickTarget {
 public:
  enum class ToggleState { Off, On };

  static void Describe(Description<ToggleControl>& d);

  /// Has the states "On", "Off", "ToggleOn" and "ToggleOff".
  Ref<Animator> ToggleAnimations;
  ClipLease AudioClick{*this};
  /// It flips at the press instead of the click.
  bool UsePointerDown = false;

  /// Raised after the player has flipped it.
  Event<ToggleState> ToggleStateChangeEvent;

  /// Writing it plays nothing.
  ToggleState State = ToggleState::On;
  /// Slides to another state. Without `animate` it jumps there, also when the state is the same.
  void SetToggleState(ToggleState state, bool animate = true);

 protected:
  void PointerPressed(const PointerState&) override;
  void PointerClicked(const PointerState&) override;
  /// An animator forgets its state while it is switched off.
  void EnableStep() override { SetToggleState(State, false); }

 private:
  void Flip();
};

}  // namespace Pelzo
