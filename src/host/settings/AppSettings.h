#pragma once

#include <filesystem>
#include <string>

#include "runtime/core/Singleton.h"

namespace Pelzo {

/// The build's identity and its outside addresses and keys, from cmake/Settings.cmake. Only tests change them.
struct AppSettings : Singleton<AppSettings> {
  static constexpr auto AppsFlyerCallbacksClassName = "AppsFlyerTrackerCallbacks";
  static constexpr bool Debug = false;

  AppSettings();

  std::string ClientBuildVersion;
  std::string ClientBuildNumber;
  std::string Platform;
  std::string Environment;
  std::string AppId;
  /// Placeholders that every login carries.
  std::string LoginHash;
  int LoginTimestamp;

  /// The game server's host, with its port unless that is 443.
  std::string ServerHost;
  /// The certificates that may vouch for the game server, and beside the system's for all other hosts. Empty means
  /// those of the system.
  std::filesystem::path CaFile;

  std::string AboutPageUrl;
  std::string FanPageUrl;
  std::string ShortLinksUrl;
  /// Where players of the top VIP tiers write to their host.
  std::string CasinoHostAddress;

  /// The scheme and host that take error notices. When it is empty, none are posted.
  std::string ErrorServiceUrl;
  std::string AirbrakeId;

  // The two keys are secrets, never to be logged or shown.
  std::string AirbrakeKey;
  std::string AppsFlyerKey;

  std::string AssetMapId() const { return ClientBuildVersion + "." + ClientBuildNumber; }
  std::string ServerUrl() const { return "wss://" + ServerHost + "/" + ClientBuildVersion + "/application/connect"; }
  std::string PrivacyPageUrl() const { return AboutPageUrl + "/privacy-policy.html"; }
  std::string TermsOfServicePageUrl() const { return AboutPageUrl + "/terms-service.html"; }
  std::string AppFanPageUrl() const { return "fb://facewebmodal/f?href=" + FanPageUrl; }
  std::string InstagramPageUrl() const { return ShortLinksUrl + "/VraskInstagram"; }
  std::string TwitterPageUrl() const { return ShortLinksUrl + "/VraskTwitter"; }
  std::string YoutubePageUrl() const { return ShortLinksUrl + "/Vrask_YouTube"; }
};

}  // namespace Pelzo
