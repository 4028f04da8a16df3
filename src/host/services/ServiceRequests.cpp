#include "host/services/ServiceRequests.h"

#include "host/network/messages/ClientData.h"
#include "host/network/messages/ServerCommands.h"
#include "host/settings/AppSettings.h"

namespace Pelzo {
namespace {

using namespace ClientData;

/// The parameters that only the logins send. Each sends them in an order of its own.
struct LoginFields {
  const LoginDetails& details;
  INetworkData appsFlyerId = StringData("appsFlyerId", details.appsFlyerId);
  INetworkData advertisingId = StringData("advertisingId", details.advertisingId);
  INetworkData deeplink = StringData("deeplink", details.appLinkURL);
  INetworkData pushToken = StringData("pushNotificationsToken", details.pushToken);
  INetworkData pushEnabled = BoolData("pushNotificationsEnabled", details.pushEnabled);
  INetworkData hash = StringData("hash", AppSettings::Instance().LoginHash);
  INetworkData timestamp = IntData("timestamp", AppSettings::Instance().LoginTimestamp);
};

}  // namespace

ServerRequest AutoLoginRequest(std::string_view sessionToken, const LoginDetails& details) {
  const LoginFields login{details};
  return {ServerCommands::LoginAuto,
          {StringData("appToken", sessionToken), login.appsFlyerId, login.advertisingId, Platform(), BuildVersion(),
           BuildNumber(), TimeOffset(), login.deeplink, login.pushToken, login.pushEnabled, DeviceModel(), OsVersion(),
           login.hash, login.timestamp}};
}

ServerRequest FacebookLoginRequest(std::string_view accessToken, const LoginDetails& details) {
  const LoginFields login{details};
  return {ServerCommands::LoginFacebook,
          {StringData("userAccessToken", accessToken), UniqueDeviceId(), Platform(), login.appsFlyerId,
           login.advertisingId, BuildVersion(), BuildNumber(), TimeOffset(), login.deeplink, login.pushToken,
           login.pushEnabled, login.hash, DeviceModel(), OsVersion(), login.timestamp}};
}

ServerRequest GuestLoginRequest(const LoginDetails& details) {
  const LoginFields login{details};
  return {ServerCommands::LoginGuest,
          {UniqueDeviceId(), login.appsFlyerId, login.advertisingId, Platform(), BuildVersion(), BuildNumber(),
           TimeOffset(), login.deeplink, login.pushToken, login.pushEnabled, DeviceModel(), OsVersion(), login.hash,
           login.timestamp}};
}

ServerRequest SendGiftsRequest(std::string_view requestId, const std::vector<std::string>& userIdList) {
  return {ServerCommands::SendGifts, {StringData("requestId", requestId), StringArrayData("ids", userIdList)}};
}

ServerRequest AskForHelpRequest(std::string_view requestId, const std::vector<std::string>& userIdList) {
  return {ServerCommands::AskForHelp, {StringData("requestId", requestId), StringArrayData("ids", userIdList)}};
}

ServerRequest SendInvitesRequest(std::string_view requestId, const std::vector<std::string>& userIdList) {
  return {ServerCommands::SendInvite,
          {StringData("requestId", requestId), StringArrayData("ids", userIdList), StringArrayData("tokenIds", {})}};
}

ServerRequest ValidateReceiptRequest(std::string_view productId, std::string_view receipt) {
  return {ServerCommands::ValidateReceipt,
          {StringData("productId", productId), StringData("receipt", receipt), BoolData("sandbox", false)}};
}

ServerRequest SubmitAppLinkURL(std::string_view appLinkURL) {
  return {ServerCommands::AppLinkURL, {StringData("deeplink", appLinkURL)}};
}

ServerRequest RateAppRequest(int rating) { return {ServerCommands::RateApp, {IntData("rating", rating)}}; }

ServerRequest SubmitNotificationsAccessToken(std::string_view token) {
  return {ServerCommands::NotificationAccessToken, {StringData("token", token)}};
}

ServerRequest SubmitNotificationsState(bool enabled) {
  return {ServerCommands::NotificationsEnabled, {BoolData("pushNotificationsEnabled", enabled)}};
}

}  // namespace Pelzo
