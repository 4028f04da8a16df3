#pragma once

#include "runtime/core/Component.h"
#include "runtime/pointer/PointerTargets.h"

namespace Pelzo {

/// The tick box of the player's share setting. It takes that setting whenever it comes up, and a click changes it.
class Checkbox : public Component, public IClickTarget {
 public:
  enum class CheckState { Off, On };

  static void Describe(Description<Checkbox>& d);

  Ref<Object> Checked;
  Ref<Object> Unchecked;

  /// Raised after a click has flipped the box.
  Event<CheckState> CheckboxStateChangeEvent;

  CheckState State() const { return state; }
  /// Changes only the box: neither the setting nor the event follows.
  void SetState(CheckState newState);

 protected:
  void PointerClicked(const PointerState&) override;
  /// A popup may come up again after the player has answered in another.
  void EnableStep() override;

 private:
  CheckState state = CheckState::Off;
};

}  // namespace Pelzo
