#include "casino/promotions/TimedPromoPopup.h"

#include "model/events/PromoEvents.h"

namespace Pelzo::Casino {

PELZO_REGISTER(TimedPromoPopup);

TimedPromoPopup::TimedPromoPopup() { CountdownExpiredEvent += {this, &TimedPromoPopup::TimeExpiredHandler}; }

void TimedPromoPopup::SetData(const IEventData& data) { SetExpirationTime(data.As<TimedPromoEvent>().ExpiryTime); }

}  // namespace Pelzo::Casino
