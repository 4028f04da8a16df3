#include "model/events/ClientEvents.h"

#include "host/network/messages/ServerEvents.h"
#include "model/events/PromoEvents.h"
#include "runtime/base/Log.h"
#include "runtime/core/Singleton.h"

namespace Pelzo::Casino {
namespace {

using namespace ClientEvents;

struct EventPriority {
  int startOfQueue = -10'000;
};

template <class Class = IEventData>
std::shared_ptr<Class> Make(std::string_view type, int priority) {
  return std::make_shared<Class>(EventKind{type, priority});
}

std::shared_ptr<IEventData> First(std::string_view type) {
  return Make(type, Instance<EventPriority>().startOfQueue--);
}

}  // namespace

std::shared_ptr<IEventData> TriggerAccountManagementScreenEvent() { return First(TriggerAccountManagementScreen); }
std::shared_ptr<IEventData> TriggerCoinStoreEvent() { return First(TriggerCoinStore); }
std::shared_ptr<IEventData> TriggerCrashOutPopupEvent() { return First(TriggerCrashOutPopup); }
std::shared_ptr<IEventData> TriggerCurrentDealPopupEvent() { return First(TriggerCurrentDealPopup); }
std::shared_ptr<IEventData> TriggerGiftingPopupEvent() { return First(TriggerGiftingPopup); }
std::shared_ptr<IEventData> TriggerPiggyBankPopupEvent() { return First(TriggerPiggyBankPopup); }
std::shared_ptr<IEventData> TriggerPushNotificationPopupEvent() { return First(TriggerPushNotificationPopup); }
std::shared_ptr<IEventData> TriggerVipRewardsPopupEvent() { return First(TriggerVipRewardsPopup); }

std::shared_ptr<IEventData> TriggerCoinStoreAfterVIPPopupEvent() { return Make(TriggerCoinStore, 26); }

std::shared_ptr<IEventData> TournamentInfoEvent() {
  const auto event = Make(ServerEvents::TournamentInfo, 30);
  event->Asset = AssetId("casino_elements_2", "Popup_Tournament_Info");
  return event;
}

std::shared_ptr<IEventData> TriggerPromoInviteFriendsEndedPopupEvent() {
  return Make(TriggerPromoInviteFriendsEndedPopup, 19);
}

std::shared_ptr<IEventData> TriggerPromoSpinToWinEndedPopupEvent(int winCount, const AssetId& endedId) {
  const auto event = Make<TriggerPromoSpinToWinPopupEvent>(TriggerPromoSpinToWinEndedPopup, 16);
  event->WinCount = winCount;
  if (std::ranges::count(endedId.Text, '/') == 1) {
    event->Asset = endedId;
  } else {
    Log::Error("Unable to find promo spin to win ended asset: {}", endedId.Text);
  }
  return event;
}

}  // namespace Pelzo::Casino
