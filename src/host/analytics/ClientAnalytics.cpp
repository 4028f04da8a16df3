#include "host/analytics/ClientAnalytics.h"

namespace Pelzo {

PELZO_REGISTER(ClickAnalytic);
PELZO_REGISTER(OpenAnalytic);
PELZO_REGISTER(CloseAnalytic);

UIEventParameters IClientAnalytic::Parameters() const { return {UniqueId.value_or(uniqueId), Description, Value}; }

void ClickAnalytic::Send() { AnalyticsManager::SendClickEvent(Parameters()); }

void OpenAnalytic::Send() { AnalyticsManager::SendOpenEvent(Parameters(), Auto); }

void CloseAnalytic::Send() { AnalyticsManager::SendCloseEvent(Parameters(), std::exchange(ExitCondition, {})); }

}  // namespace Pelzo
