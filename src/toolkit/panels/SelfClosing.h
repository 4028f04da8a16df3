#pragma once

#include "toolkit/panels/ClosingTap.h"
#include "toolkit/panels/ReversableAnimatedComponent.h"

namespace Pelzo {

/// Makes a kind of panel close at the next release of the primary pointer: a tooltip, a dropdown or a drawer.
template <std::derived_from<AnimatedComponent> Panel>
class SelfClosing : public Panel {
 public:
  using Panel::Show;
  /// The release that opens the panel this way does not close it. `Show(autoClose)` has no such grace.
  void Show() override {
    Panel::Show();
    closingTap.Spare();
  }

 protected:
  /// Whether a tap where the pointer is belongs to the panel, and so leaves it open.
  virtual bool IsPointerInside() const { return false; }
  void FrameStep() override {
    if (closingTap.HasCome() && this->ShownOrShowing() && !IsPointerInside()) this->Hide();
  }
  /// It goes with its parent for good, as no release can reach it there.
  void DisableStep() override {
    this->Owner().SetActive(false);
    Panel::DisableStep();
  }

 private:
  ClosingTap closingTap;
};

class SelfClosingAnimatedComponent : public SelfClosing<AnimatedComponent> {};
class SelfClosingReversableAnimatedComponent : public SelfClosing<ReversableAnimatedComponent> {};

}  // namespace Pelzo
