#pragma once

#include <optional>

#include "casino/lobby/ViewRoles.h"
#include "model/events/PromoEvents.h"
#include "toolkit/popups/EventPopupHost.h"

namespace Pelzo::Casino {

/// The host of a promotion that its tile can open again. It keeps the last `Announcement`, and makes the popup anew
/// from it until the promotion ends. Use it with a `TimedPromoPopup`, which closes at that end.
template <std::derived_from<TimedPromoEvent> Announcement = TimedPromoEvent>
class TimedPromoHost : public EventPopupHost, public IPromotionHost, public IPlayerKeeper {
 public:
  void SetData(const IEventData& data) override {
    if (const auto* news = dynamic_cast<const Announcement*>(&data)) announcement = *news;
    EventPopupHost::SetData(data);
  }

  void CreateInfoPopup() override {
    if (announcement) EventPopupHost::SetData(*announcement);
  }

  void ForgetPlayer() override { announcement.reset(); }

 protected:
  using EventPopupHost::EventPopupHost;

 private:
  std::optional<Announcement> announcement;
};

}  // namespace Pelzo::Casino
