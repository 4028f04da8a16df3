#pragma once

#include "runtime/core/Component.h"
#include "runtime/pointer/PointerTargets.h"

namespace Pelzo {

/// A simpler footer button that cannot be disabled. The animator on its own object has the states "Click", "HoverOn"
/// and "HoverOff".
class TempFooterButton : public Component, public IHoverTarget, public IPressTarget, public IClickTarget {
 public:
  Event<> ClickEvent;

 protected:
  void PointerEntered(const PointerState&) override;
  void PointerClicked(const PointerState&) override;
  void PointerExited(const PointerState&) override;

 private:
  void Play(const char* state) const;

  /// A click ends the hovering look by itself.
  bool playHoverOffState = false;
};

}  // namespace Pelzo
