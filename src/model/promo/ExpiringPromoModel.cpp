/*
 * Tracks the running promotions against the server's clock. An update refreshes the expiry time;
 * once that has passed, CheckPromoExpiration reports it, but the promotion stays active until End
 * or GeneratePromoEndedEvent is called. Both notify the listener, and the second also returns the
 * event that the subclass makes.
 */
#include "model/promo/ExpiringPromoModel.h"

#include "host/network/messages/ServerEvents.h"
#include "model/CheckedNumbers.h"
#include "model/ServerClock.h"
#include "model/events/ClientEvents.h"

namespace Pelzo::Casino {

void ExpiringPromoModel::UpdateData(const INetworkData& record) { ReadChecked(record, "expiryTime", ExpiryTime); }

bool ExpiringPromoModel::CheckPromoExpiration() const { return active && ExpiryTime < ServerClock::Instance().Now(); }

void ExpiringPromoModel::End() {
  // If no shared pointer owns the object, this is null rather than an exception.
  const auto keptAlive = weak_from_this().lock();  // The listener may be its last owner.
  // Cleared before the listener runs, so that it already sees an ended promotion.
  active = false;
  PromoExpiredEvent.Take()(*this);
}

std::shared_ptr<IEventData> ExpiringPromoModel::GeneratePromoEndedEvent() {
  // The event is made first because the object may be gone once End returns.
  const auto event = MakeEndedEvent();
  End();
  return event;
}

void PromoSpinToWinModel::UpdateData(const INetworkData& record) {
  // All numbers are read before any is kept, so that an unreadable one leaves the promotion as it was.
  const std::tuple progress(CheckedFloat(record, "progressBar"), CheckedInt(record, "spinCount"),
                            CheckedInt(record, "spinTarget"), CheckedInt(record, "winCount"));
  // This can throw too, so it runs before the progress is stored.
  ExpiringPromoModel::UpdateData(record);
  std::tie(ProgressBar, SpinCount, SpinTarget, WinCount) = progress;
  record.Read("endedAssetId", EndedId);
  record.Read("panelAssetId", WidgetId);
}

std::vector<std::string_view> PromoSpinToWinModel::ConflictingEvents() const {
  return {ServerEvents::TriggerPromoSpinToWinProgressPopup, ServerEvents::TriggerPromoSpinToWinAchievedPopup};
}

std::shared_ptr<IEventData> PromoSpinToWinModel::MakeEndedEvent() const {
  return TriggerPromoSpinToWinEndedPopupEvent(WinCount, EndedId);
}

std::vector<std::string_view> PromoInviteFriendsModel::ConflictingEvents() const {
  return {ServerEvents::TriggerPromoInviteFriendsProgressPopup};
}

std::shared_ptr<IEventData> PromoInviteFriendsModel::MakeEndedEvent() const {
  return TriggerPromoInviteFriendsEndedPopupEvent();
}

}  // namespace Pelzo::Casino
