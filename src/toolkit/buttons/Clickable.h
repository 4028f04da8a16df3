#pragma once

#include "runtime/base/Callback.h"
#include "runtime/pointer/PointerTargets.h"

namespace Pelzo {

/// Whatever the player clicks: every button, and the widgets that are one as a whole.
class Clickable : public IClickTarget {
 public:
  /// Each class says when it raises it. A handler that serves several of them captures the one that it is added to.
  Event<> ClickEvent;

  /// Whether it accepts input. The component's own flag is another matter: while that is off, it hears no pointer.
  bool EnabledState() const { return enabledState; }
  virtual void Enable() { enabledState = true; }
  virtual void Disable() { enabledState = false; }

  void SetEnabledState(bool on) {
    if (on) {
      Enable();
    } else {
      Disable();
    }
  }

 private:
  bool enabledState = true;
};

}  // namespace Pelzo
