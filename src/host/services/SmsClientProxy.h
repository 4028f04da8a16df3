#pragma once

#include "host/network/messages/INetworkData.h"

namespace Pelzo {

/// Opens the player's messaging program with an invitation.
class SmsClientProxy {
 public:
  /// Takes the player's referral link from the "data" of a login reply.
  explicit SmsClientProxy(const INetworkData& login) : referralUrl(login.Text("player.smsReferralLink")) {}

  void SendInvites() const;

 private:
  std::string referralUrl;
};

}  // namespace Pelzo
