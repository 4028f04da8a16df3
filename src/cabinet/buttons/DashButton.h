#pragma once

#include "integration/CabinetTypes.h"
#include "toolkit/buttons/ImageButton.h"
#include "toolkit/buttons/LongPress.h"

namespace Pelzo {

/// A button that the dash's manager knows by type and by name. Hovering neither sounds nor changes its picture.
class DashButton : public ImageButton {
 public:
  static void Describe(Description<DashButton>& d);

  DashButtonType type = DashButtonType::Custom;
  /// Only a custom button needs one.
  std::string buttonName;

  /// Its own name, or else that of its type.
  std::string Name() const;
  /// Enables or disables it. Without a value it is only drawn anew.
  void UpdateButtonState(std::optional<bool> enable);
  /// Whether a `PriceGuard` keeps hurried presses off it.
  void SetGuarded(bool on);

 protected:
  void PointerEntered(const PointerState&) override { HoveredState = true; }
};

class LongPressImageButton : public LongPress<DashButton> {};

}  // namespace Pelzo
