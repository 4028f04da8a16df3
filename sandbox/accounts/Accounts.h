#pragma once

#include "sandbox/accounts/Credentials.h"
#include "sandbox/house/House.h"

namespace Pelzo::Sandbox {

/// Logins, sessions and a player's own settings.
class Accounts {
 public:
  explicit Accounts(House& house);

  /// The player whose session a call shows. It refuses a stranger.
  PlayerId PlayerOf(const Call& call);

 private:
  void GuestLogin(Call& call);
  void FacebookLogin(Call& call);
  void EmailLogin(Call& call);
  void LogIn(Call& call);
  void Authenticate(Call& call);
  void UpdateSettings(Call& call);
  void Acknowledge(Call& call);

  void CreatePlayer(Call& call, Credential kind, const std::string& secret);

  House& house;
  Credentials credentials{house.database};
};

}  // namespace Pelzo::Sandbox
