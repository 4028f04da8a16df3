/*
 * Each component here gathers the texts of its element and hands them to AnalyticsManager as one
 * interface event.
 */
#include "host/analytics/ClientAnalytics.h"

#include "runtime/core/Object.h"

namespace Pelzo {

PELZO_REGISTER(ClickAnalytic);
PELZO_REGISTER(OpenAnalytic);
PELZO_REGISTER(CloseAnalytic);

UIEventParameters IClientAnalytic::Parameters() const {
  const std::string id = uniqueId.empty() ? AnalyticsManager::FormatNameString(Owner().Name()) : uniqueId;
  return {UniqueId.value_or(id), Description, Value};
}

void ClickAnalytic::Send() { AnalyticsManager::SendClickEvent(Parameters()); }

void OpenAnalytic::Send() { AnalyticsManager::SendOpenEvent(Parameters(), Auto); }

// The condition is taken out before the event goes, so the next close cannot report the reason of
// this one.
void CloseAnalytic::Send() { AnalyticsManager::SendCloseEvent(Parameters(), std::exchange(ExitCondition, {})); }

}  // namespace Pelzo
