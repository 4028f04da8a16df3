#include "model/promo/ExpiringPromoModel.h"

#include "host/network/messages/ServerCommands.h"
#include "model/CheckedNumbers.h"
#include "model/ServerClock.h"
#include "model/events/ClientEvents.h"

namespace Pelzo::Casino {

void ExpiringPromoModel::UpdateData(const INetworkData& record) { ReadChecked(record, "expiryTime", ExpiryTime); }

bool ExpiringPromoModel::CheckPromoExpiration() const { return active && ExpiryTime < ServerClock::Instance().Now(); }

std::shared_ptr<IEventData> ExpiringPromoModel::GeneratePromoEndedEvent() {
  const auto keptAlive = weak_from_this().lock();  // The listener may be its last owner.
  active = false;
  PromoExpiredEvent.Take()(*this);
  return MakeEndedEvent();
}

void PromoSpinToWinModel::UpdateData(const INetworkData& record) {
  ExpiringPromoModel::UpdateData(record);
  record.Read("endedAssetId", EndedId);
  record.Read("panelAssetId", WidgetId);
  ProgressBar = CheckedFloat(record, "progressBar");
  SpinCount = CheckedInt(record, "spinCount");
  SpinTarget = CheckedInt(record, "spinTarget");
  WinCount = CheckedInt(record, "winCount");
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
