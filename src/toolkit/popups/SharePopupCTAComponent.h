#pragma once

#include "toolkit/buttons/Checkbox.h"
#include "toolkit/popups/IEventComponent.h"
#include "toolkit/popups/PopupCTAComponent.h"

namespace Pelzo {

/// A popup whose call to action first shares its event's link, if the player leaves the box ticked.
/// `CTAClickEvent` then waits until the sharing is over, or until the player clicks again some seconds later, and the
/// popup does not close by itself meanwhile. The event does not come once the popup has begun to hide, nor without a
/// link while the box is ticked.
class SharePopupCTAComponent : public PopupCTAComponent, public IEventComponent {
 public:
  static void Describe(Description<SharePopupCTAComponent>& d);

  /// Shown only while the player can share.
  Ref<Checkbox> ShareCheckbox;

  std::string ShareUrl;

  /// Throws unless the event is a `ShareableEventData`.
  void SetData(const Casino::IEventData& data) override;

 protected:
  void CTAClickHandler() override;
  virtual void ContentSharedHandler() { CompleteCallToAction(); }

  void EnableStep() override;
  void ShowShareBox(bool shown);

 private:
  /// Also stops waiting for a sharing, which would complete it a second time.
  void CompleteCallToAction();
  bool WantsToShare() const;

  RoutineHandle patience;
};

}  // namespace Pelzo
