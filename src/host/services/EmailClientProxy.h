#pragma once

#include "host/network/messages/INetworkData.h"

namespace Pelzo {

/// Opens the player's mail program with feedback or an invitation.
class EmailClientProxy {
 public:
  /// Takes its texts and the player's referral link from the "data" of a login reply.
  explicit EmailClientProxy(const INetworkData& login);

  void SendFeedback() const;
  void SendInvites() const;

 private:
  std::string referralUrl;
  std::string referralId;
  INetworkData texts;
};

}  // namespace Pelzo
