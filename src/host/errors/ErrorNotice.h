#pragma once

#include "host/errors/ISessionReporter.h"
#include "host/network/messages/INetworkData.h"
#include "runtime/base/Log.h"

namespace Pelzo {

/// What this run has done so far, oldest first.
struct NoticeHistory {
  /// Where the service keeps the notices that it has accepted.
  std::vector<std::string> previousAirbrakeUrls;
  std::vector<std::string> preloadedAssets;
};

/// A report in the error-reporting service's version-3 format, with the state of the player and the device.
INetworkData ErrorNotice(const LogMessage& report, const SessionReport& session, const NoticeHistory& history);

}  // namespace Pelzo
