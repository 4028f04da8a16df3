#pragma once

#include "host/network/messages/ServerRequest.h"

// The requests that the outside services lead to.

namespace Pelzo {

/// What every login tells of the outside services.
struct LoginDetails {
  std::string appsFlyerId;
  std::optional<std::string> advertisingId;
  std::optional<std::string> appLinkURL;
  std::string pushToken;
  bool pushEnabled = false;
};

ServerRequest AutoLoginRequest(std::string_view sessionToken, const LoginDetails& details);
ServerRequest FacebookLoginRequest(std::string_view accessToken, const LoginDetails& details);
ServerRequest GuestLoginRequest(const LoginDetails& details);

// The id is that of the social network's app request.
ServerRequest SendGiftsRequest(std::string_view requestId, const std::vector<std::string>& userIdList);
ServerRequest AskForHelpRequest(std::string_view requestId, const std::vector<std::string>& userIdList);
ServerRequest SendInvitesRequest(std::string_view requestId, const std::vector<std::string>& userIdList);

ServerRequest ValidateReceiptRequest(std::string_view productId, std::string_view receipt);
ServerRequest SubmitAppLinkURL(std::string_view appLinkURL);
ServerRequest RateAppRequest(int rating);
ServerRequest SubmitNotificationsAccessToken(std::string_view token);
ServerRequest SubmitNotificationsState(bool enabled);

}  // namespace Pelzo
