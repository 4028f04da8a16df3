#pragma once

#include "runtime/drawing/OpacityGroup.h"
#include "runtime/pointer/PointerTargets.h"
#include "toolkit/audio/ClipLease.h"

namespace Pelzo {

/// A tick box that stands for nothing by itself.
class PlainToggle : public Component, public IClickTarget {
 public:
  static void Describe(Description<PlainToggle>& d);

  /// Raised for a change by code too.
  Event<bool> ValueChangedEvent;

  bool IsOn() const { return on; }
  void SetOn(bool now);

  /// Otherwise it is dimmed, and only code changes it.
  void SetInteractive(bool now);

 protected:
  void PointerClicked(const PointerState&) override;
  void WakeStep() override { Show(); }

 private:
  void Show();

  Ref<Object> mark;
  Ref<OpacityGroup> dimmer;
  ClipLease clickSound{*this};
  bool on = false;
  bool interactive = true;
};

}  // namespace Pelzo
