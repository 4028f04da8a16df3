#pragma once

#include "model/events/IEventData.h"
#include "toolkit/popups/PopupComponent.h"

namespace Pelzo {

/// A popup with a call-to-action button, which answers whenever the popup is enabled, also while it animates.
/// The click does not hide the popup: that is up to its owner.
class PopupCTAComponent : public PopupComponent {
 public:
  static void Describe(Description<PopupCTAComponent>& d);

  Ref<Pressable> CTAButton;

  Event<> CTAClickEvent;
  Event<> CTADownEvent;

  /// Fills the popup from its event, often before it has woken. The event is only lent: copy what is needed later.
  virtual void SetData(const Casino::IEventData&) {}

 protected:
  virtual void CTAClickHandler();
  virtual void CTADownHandler();

  void EnableStep() override;
  void DisableStep() override;

 private:
  void SetButtonsEnabled(bool on);
};

}  // namespace Pelzo
