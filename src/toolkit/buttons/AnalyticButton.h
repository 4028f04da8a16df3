#pragma once

#include "toolkit/buttons/Pressable.h"

namespace Pelzo {

/// The base of the buttons: while enabled, it sounds when pressed and reports a click before it raises it.
class AnalyticButton : public Pressable {
 public:
  static void Describe(Description<AnalyticButton>& d);

  /// Only the collider on its own object presses it. Otherwise whatever catches the pointer on or below it does.
  bool useCollider = false;

  bool DownState = false;
  /// Only a subclass that cares about hovering sets it, in its `PointerEntered`. It is cleared here.
  bool HoveredState = false;

  // What the pointer leads to. Code may call these to act as the player would.

  virtual void OnInputEnter() {}
  virtual void OnInputDown();
  virtual void OnInputUp() { DownState = false; }
  virtual void OnInputClick();
  virtual void OnInputExit() { HoveredState = false; }

  /// A click means something else from now on, so a press that has begun comes to none. A hold goes on.
  void ForgetPress();

 protected:
  void PointerPressed(const PointerState& pointer) override;
  void PointerReleased(const PointerState&) override { OnInputUp(); }
  void PointerClicked(const PointerState& pointer) override;
  void PointerExited(const PointerState&) override { OnInputExit(); }

  /// It may come back as another row's, or in another popup's showing.
  void DisableStep() override;

 private:
  bool IsPressedBy(const PointerState& pointer) const;

  /// The last time that a click came to mean something else.
  double meaningChange = -1;
};

}  // namespace Pelzo
