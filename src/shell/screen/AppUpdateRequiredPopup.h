#pragma once

#include "runtime/text/Label.h"
#include "toolkit/popups/IEventComponent.h"
#include "toolkit/popups/PopupCTAComponent.h"

namespace Pelzo::Casino {

/// Sends the player to the store for a newer version. It never closes, as this version can go no further.
class AppUpdateRequiredPopup : public PopupCTAComponent, public IEventComponent {
 public:
  static void Describe(Description<AppUpdateRequiredPopup>& d);

  void SetData(const IEventData& eventData) override;

 protected:
  void CTAClickHandler() override;

 private:
  Ref<Label> messageText;

  std::string actionUrl;
};

}  // namespace Pelzo::Casino
