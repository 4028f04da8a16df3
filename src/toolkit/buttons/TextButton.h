#pragma once

#include "toolkit/buttons/Pressable.h"

namespace Pelzo {

/// A link made of the label on its own object. It raises its click at the press, not at the release.
/// While disabled it still sounds and sends its analytic.
class TextButton : public Pressable {
 public:
  bool HoveredState() const { return hoveredState; }
  void SetText(std::string_view text);

 protected:
  void PointerEntered(const PointerState&) override;
  void PointerPressed(const PointerState&) override;
  void PointerClicked(const PointerState&) override { SendClickAnalytic(); }
  void PointerExited(const PointerState&) override { hoveredState = false; }

 private:
  bool hoveredState = false;
};

}  // namespace Pelzo
