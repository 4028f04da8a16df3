#include "toolkit/widgets/NotificationCount.h"

#include "runtime/core/Object.h"

namespace Pelzo {

PELZO_REGISTER(NotificationCount);

void NotificationCount::Describe(Description<NotificationCount>& d) {
  d.Field("Count", &NotificationCount::count).Field("countText", &NotificationCount::countText);
}

void NotificationCount::SetCount(int newCount) {
  count = newCount;
  if (countText) countText->SetText(std::to_string(count));
}

void NotificationCount::Show() { Owner().SetActive(true); }

void NotificationCount::Hide() { Owner().SetActive(false); }

}  // namespace Pelzo
