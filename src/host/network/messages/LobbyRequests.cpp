/*
 * Turns the arguments of account, gift, bonus and event actions into requests, each a command with
 * its parameters in a fixed order. The functions keep no state and check nothing, so texts such as
 * an email address go in as the caller gives them. Sending the result is left to the caller.
 */
#include "host/network/messages/LobbyRequests.h"

#include "host/network/messages/ClientData.h"
#include "host/network/messages/ServerCommands.h"

namespace Pelzo {

// Besides the credentials, the login describes the build and the device as they are at this call.
// It does not include `ClientData::UniqueDeviceId`.
ServerRequest EmailLoginRequest(std::string_view email, std::string_view password) {
  return {
      ServerCommands::LoginEmail,
      {StringData("email", email), StringData("password", password), ClientData::Platform(), ClientData::BuildVersion(),
       ClientData::BuildNumber(), ClientData::TimeOffset(), ClientData::DeviceModel(), ClientData::OsVersion()}};
}

ServerRequest AddEmailRequest(std::string_view email, std::string_view password) {
  return {ServerCommands::AddEmail, {StringData("email", email), StringData("password", password)}};
}

ServerRequest CheckEmailRequest(std::string_view email) {
  return {ServerCommands::CheckEmail, {StringData("email", email)}};
}

ServerRequest ForgotPasswordRequest(std::string_view email) {
  return {ServerCommands::ForgotPassword, {StringData("email", email)}};
}

ServerRequest ResendVerificationEmailRequest(std::string_view email) {
  return {ServerCommands::ResendVerificationEmail, {StringData("email", email)}};
}

// All three arguments have the same type, so the compiler accepts them in the wrong order. `email`
// and `password` go under their own keys, apart from "newEmail".
ServerRequest UpdateEmailRequest(std::string_view email, std::string_view password, std::string_view newEmail) {
  return {ServerCommands::UpdateEmail,
          {StringData("email", email), StringData("password", password), StringData("newEmail", newEmail)}};
}

ServerRequest UpdatePasswordRequest(std::string_view email, std::string_view password, std::string_view newPassword) {
  return {ServerCommands::UpdatePassword,
          {StringData("email", email), StringData("password", password), StringData("newPassword", newPassword)}};
}

ServerRequest PrivacyTermsAcceptedRequest(std::string_view id) {
  return {ServerCommands::PrivacyTermsAccepted, {StringData("id", id)}};
}

ServerRequest UpdateSettingsRequest(bool shareFlag) {
  return {ServerCommands::UpdateSettings, {BoolData("shareFlag", shareFlag)}};
}

ServerRequest CollectGiftRequest(const std::vector<std::string>& giftList) {
  return {ServerCommands::CollectGifts, {StringArrayData("ids", giftList)}};
}

// The flag holds for the whole list: to accept some ids and decline others takes two requests.
ServerRequest SendHelpRequest(const std::vector<std::string>& helpIdList, bool declined) {
  return {ServerCommands::SendHelp, {StringArrayData("ids", helpIdList), BoolData("declined", declined)}};
}

ServerRequest DailyBonusCollectRequest(bool facebookConnected) {
  return {ServerCommands::DailyBonusCollect, {BoolData("facebookConnected", facebookConnected)}};
}

ServerRequest HourlyBonusCollectRequest() {
  return {ServerCommands::HourlyBonusCollect, {StringData("gameId", "HourlyBonusMinigame")}};
}

ServerRequest PromoGoodieBagCollectRequest() { return ServerRequest(ServerCommands::PromoGoodieBagCollect); }

// Hands the object back under the key "passThrough", whatever its own name was. Nodes are
// immutable, so the caller's node keeps its name.
ServerRequest AcknowledgeEventRequest(const INetworkData& callbackObject) {
  return {ServerCommands::AcknowledgeEvent, {Renamed("passThrough", callbackObject)}};
}

// Neither text is shortened here, so their length is up to the caller.
ServerRequest LogErrorRequest(std::string_view message, std::string_view stackTrace) {
  return {ServerCommands::LogError, {StringData("message", message), StringData("stacktrace", stackTrace)}};
}

ServerRequest ReturnToLobby() { return ServerRequest(ServerCommands::ReturnToLobby); }

}  // namespace Pelzo
