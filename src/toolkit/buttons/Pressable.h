#pragma once

#include "runtime/pointer/PointerTargets.h"
#include "toolkit/audio/ClipLease.h"

namespace Pelzo {

class ClickAnalytic;

/// What the controls that are pressed have in common: two sounds, a click analytic and an enabled state.
/// What a disabled one still does differs, so each subclass answers the pointer itself.
class Pressable : public Component, public IHoverTarget, public IPressTarget, public IClickTarget {
 public:
  static void Describe(Description<Pressable>& d);

  ClipLease AudioDown{*this};
  ClipLease AudioOver{*this};

  /// Whether it accepts input. The component's own flag is another matter: while that is off, it hears no pointer.
  bool EnabledState() const { return enabledState; }
  virtual void Enable() { enabledState = true; }
  virtual void Disable() { enabledState = false; }
  void SetEnabledState(bool on) { on ? Enable() : Disable(); }

  /// The one on its own object, or null.
  ClickAnalytic* GetClickAnalytic() const;

 protected:
  virtual void SendClickAnalytic();

 private:
  bool enabledState = true;
};

}  // namespace Pelzo
