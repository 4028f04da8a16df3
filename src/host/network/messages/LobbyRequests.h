/*
 * Declares functions that each turn typed arguments into one ServerRequest and hand it back by
 * value, so callers deal with parameters and not with message trees.
 */
#pragma once

#include "host/network/messages/ServerRequest.h"

namespace Pelzo {

// The account.

ServerRequest EmailLoginRequest(std::string_view email, std::string_view password);
ServerRequest AddEmailRequest(std::string_view email, std::string_view password);
ServerRequest CheckEmailRequest(std::string_view email);
ServerRequest ForgotPasswordRequest(std::string_view email);
ServerRequest ResendVerificationEmailRequest(std::string_view email);
// Three views of one type stand side by side, so the compiler accepts them in any order: current
// address, its password, then the new address.
ServerRequest UpdateEmailRequest(std::string_view email, std::string_view password, std::string_view newEmail);
ServerRequest UpdatePasswordRequest(std::string_view email, std::string_view password, std::string_view newPassword);
ServerRequest PrivacyTermsAcceptedRequest(std::string_view id);
ServerRequest UpdateSettingsRequest(bool shareFlag);

// Gifts and bonuses.

ServerRequest CollectGiftRequest(const std::vector<std::string>& giftList);
// One flag covers the whole list, so ids to accept and ids to decline need separate calls.
ServerRequest SendHelpRequest(const std::vector<std::string>& helpIdList, bool declined);
ServerRequest DailyBonusCollectRequest(bool facebookConnected);
ServerRequest HourlyBonusCollectRequest();
ServerRequest PromoGoodieBagCollectRequest();

// The rest.

/// Gives the "passThrough" object of a push back, unchanged.
ServerRequest AcknowledgeEventRequest(const INetworkData& callbackObject);
ServerRequest LogErrorRequest(std::string_view message, std::string_view stackTrace);
ServerRequest ReturnToLobby();

}  // namespace Pelzo
