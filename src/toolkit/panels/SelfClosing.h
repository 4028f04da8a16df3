#pragma once

#include "runtime/pointer/Pointer.h"
#include "toolkit/panels/ReversableAnimatedComponent.h"

namespace Pelzo {

/// Makes a kind of panel close at the next release of the primary pointer, anywhere: a tooltip or a dropdown.
template <std::derived_from<AnimatedComponent> Panel>
class SelfClosing : public Panel {
 public:
  using Panel::Show;
  /// The release that opens the panel this way does not close it. `Show(autoClose)` has no such grace.
  void Show() override {
    Panel::Show();
    shownThisFrame = true;
  }

 protected:
  void FrameStep() override {
    if (std::exchange(shownThisFrame, false)) return;
    if (Pointer::Instance().WasReleasedThisFrame() && this->ShownOrShowing()) Panel::Hide();
  }

 private:
  bool shownThisFrame = false;
};

class SelfClosingAnimatedComponent : public SelfClosing<AnimatedComponent> {};
class SelfClosingReversableAnimatedComponent : public SelfClosing<ReversableAnimatedComponent> {};

}  // namespace Pelzo
