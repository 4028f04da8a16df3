#pragma once

#include "toolkit/buttons/ImageButton.h"
#include "toolkit/panels/AnimatedComponent.h"

namespace Pelzo {

/// A panel at the side of the screen, with a button that switches to the next such widget.
class CasinoWidget : public AnimatedComponent {
 public:
  static void Describe(Description<CasinoWidget>& d);

  Ref<ImageButton> SwitchViewButton;

  Event<> SwitchViewClickEvent;

  // Whether there is another widget to switch to. The widget remembers it.
  void EnableSwitchViewButton();
  void DisableSwitchViewButton();

  // Locks the widget for a while, and brings back what it remembers.
  virtual void EnableAllInteraction();
  virtual void DisableAllInteraction() { SetButtonEnabled(false); }

 protected:
  void EnableStep() override;

 private:
  void SwitchViewClickHandler() { SwitchViewClickEvent(); }
  void SetButtonEnabled(bool on);

  bool switchViewEnabled = false;
};

}  // namespace Pelzo
