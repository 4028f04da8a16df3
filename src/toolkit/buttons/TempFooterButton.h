#pragma once

#include "toolkit/buttons/Pressable.h"

namespace Pelzo {

/// A simpler footer button that is silent and cannot be disabled. The animator on its own object has the states
/// "Click", "HoverOn" and "HoverOff".
class TempFooterButton : public Pressable {
 protected:
  void PointerEntered(const PointerState&) override;
  void PointerPressed(const PointerState&) override { DownEvent(); }
  void PointerClicked(const PointerState&) override;
  void PointerExited(const PointerState&) override;

 private:
  void Play(const char* state) const;

  /// A click ends the hovering look by itself.
  bool playHoverOffState = false;
};

}  // namespace Pelzo
