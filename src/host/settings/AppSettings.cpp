#include "host/settings/AppSettings.h"

#include "BuildSettings.h"
#include "runtime/device/Device.h"

namespace Pelzo {

AppSettings::AppSettings()
    : ClientBuildVersion(BuildSettings::BuildVersion),
      ClientBuildNumber(BuildSettings::BuildNumber),
      Platform(BuildSettings::Platform),
      Environment(BuildSettings::Environment),
      AppId(BuildSettings::AppId),
      LoginHash(BuildSettings::LoginHash),
      LoginTimestamp(BuildSettings::LoginTimestamp),
      ServerHost(BuildSettings::ServerHost),
      CaFile(BuildSettings::CaFile),
      AboutPageUrl(BuildSettings::WebSite),
      FanPageUrl(BuildSettings::FanPage),
      ShortLinksUrl(BuildSettings::ShortLinks),
      CasinoHostAddress(BuildSettings::CasinoHost),
      ErrorServiceUrl(BuildSettings::ErrorService),
      AirbrakeId(BuildSettings::ErrorProjectId),
      AirbrakeKey(BuildSettings::ErrorProjectKey),
      AppsFlyerKey(BuildSettings::AttributionKey) {
  // What the program came with is found wherever the player has put it.
  if (!CaFile.empty()) CaFile = Device::ProgramFolder() / CaFile;
  // The defaults lead to the sandbox that a developer may be playing on, so a test must name its own servers.
  if (App().GetOptions().stepped) {
    ServerHost.clear();
    ErrorServiceUrl.clear();
  }
}

}  // namespace Pelzo
