#pragma once

#include "sandbox/accounts/Credentials.h"
#include "sandbox/accounts/Mailbox.h"
#include "sandbox/house/House.h"

namespace Pelzo::Sandbox {

class WebHost;

/// A player's address and password: adding and changing them, the reset, and the verification with its reward.
/// A change is always made to the session's own account, whatever address the request names as the present one.
class EmailAccounts {
 public:
  EmailAccounts(House& house, const WebHost& web, Mailbox mailbox);

  /// Someone has opened the link of a verification mail. Says whether that link is good.
  bool Verify(const std::string& token);

 private:
  void Check(Call& call);
  void Add(Call& call);
  void ChangeAddress(Call& call);
  void ChangePassword(Call& call);
  void ResetPassword(Call& call);
  void MailVerification(Call& call);
  void TellWhetherVerified(Call& call);
  void RewardVerification(Call& call);

  bool IsFreeFor(PlayerId player, const std::string& address);
  bool IsVerified(PlayerId player);
  void RequirePassword(const Call& call);
  void Report(Call& call, const std::string& address);

  House& house;
  const WebHost& web;
  Mailbox mailbox;
  Credentials credentials{house.database};
};

}  // namespace Pelzo::Sandbox
