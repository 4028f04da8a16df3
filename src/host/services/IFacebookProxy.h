#pragma once

#include <vector>

#include "host/services/IPurchaseProxy.h"
#include "host/services/IShareProxy.h"

namespace Pelzo {

namespace FacebookPermissions {

inline constexpr auto PublicProfile = "public_profile";
inline constexpr auto Email = "email";
inline constexpr auto UserFriends = "user_friends";

}  // namespace FacebookPermissions

/// The Facebook login and the requests to friends, as the lobby sees them.
class IFacebookProxy : public IShareProxy, public IPurchaseProxy {
 public:
  using Names = std::vector<std::string>;

  // Each with the id of the app request and the ids of its recipients.
  Event<const std::string&, const Names&> GiftsSentEvent;
  Event<const std::string&, const Names&> HelpRequestsSentEvent;
  Event<const std::string&, const Names&> InvitesSentEvent;
  /// The access token and the permissions granted.
  Event<const std::string&, const Names&> LoggedInEvent;
  /// Only for a logout while nobody was logged in.
  Event<> LoggedOutEvent;

  virtual bool LoggedIn() const = 0;
  // Both are empty while nobody is logged in.
  virtual Names Permissions() const = 0;
  virtual std::string UserAccessToken() const = 0;

  virtual void Logout() = 0;
  virtual void RedeemGiftCard() = 0;
  virtual void SendGifts(const Names& userIdList, bool giftBack) = 0;
  virtual void SendHelpRequests(const Names& userIdList) = 0;
  virtual void SendInvites() = 0;
  /// It opens nothing, and only names the product of the next payment result.
  virtual void ShowCreditCardPromotionDialog(const std::string& productId) = 0;
};

}  // namespace Pelzo
